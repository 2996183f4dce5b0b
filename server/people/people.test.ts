import { expect, test } from "vitest";
import { Profile, ProfilePicture } from "../../model/account";
import { newId } from "../../model/id";
import { Employee } from "../company/company";
import { startDemo } from "../testing";

const server = await startDemo();
const ayse = await server.signIn("ayse");

test.each([
  ["ayse", ["Ayşe Demir"]],
  ["IŞIK", ["Ramazan Işık"]],
  [" demir  ay ", ["Ayşe Demir"]],
  ["özer", ["Hatice Özer"]],
  ["yıl", ["Deniz Yıldız"]],
  ["demir can", []],
  ["00010037", ["Nermin Aydın"]],
  [" 10037 ", ["Nermin Aydın"]],
  ["1003", []],
  ["  ", []],
  ["%", []],
])("the directory finds for %j: %j", async (SearchValue, names) => {
  const { People } = await ayse.people.search({ SearchValue });
  expect(People.map(({ Ename }) => Ename)).toEqual(names);
});

test("the directory sends the first 50 and says that there are more", async () => {
  const add = () => server.db.insert(Employee, { FullName: "Şule Çağlayan" });
  for (let count = 0; count < 50; count++) add();
  const search = () => ayse.people.search({ SearchValue: "caglayan" });
  expect(await search()).toMatchObject({ People: { length: 50 }, HasMore: false });
  add();
  expect(await search()).toMatchObject({ People: { length: 50 }, HasMore: true });
});

test("a private phone number stays out of the directory", async () => {
  const { id = "", EmployeeNumber: EmployeeId = "" } = server.db.first(Employee, { FullName: "Mehmet Kaya" }) ?? {};
  const phone = async () => (await ayse.people.employee({ EmployeeId }))?.Telefon;
  expect(await phone()).toBe("+905001049709");
  server.db.update(Employee, id, { IsPhonePrivate: true });
  expect(await phone()).toBe("");
});

test("only employees may search the directory", async () => {
  const nobody = await server.signIn();
  await expect(nobody.people.search({ SearchValue: "ayse" })).rejects.toMatchObject({ code: "expired" });
});

test("a profile follows the company's data and is never without a picture object", async () => {
  const person = server.db.first(Employee, { FullName: "Ayşe Demir" });
  const profile = server.db.first(Profile, { FullName: "Ayşe Demir" });
  server.db.update(Employee, person?.id ?? "", { Title: "Takım Lideri", Phone: "+905001112233" });
  server.db.update(Profile, profile?.id ?? "", { Profile_ProfilePicture: undefined, PIN: true });
  await ayse.people.refreshProfile();
  const [picture] = ayse.brought(ProfilePicture);
  expect(ayse.brought(Profile)).toEqual([
    { ...profile, Title: "Takım Lideri", GSM: "+905001112233", PIN: true, Profile_ProfilePicture: picture?.id },
  ]);

  // A phone names its user by the number, and has it right from its start on.
  const { db } = server;
  const since = db.upTo;
  db.update(Employee, person?.id ?? "", { EmployeeNumber: "00088001" });
  await ayse.session.start({ since });
  expect(ayse.brought(Profile).at(-1)).toMatchObject({ EmployeeNumber: "00088001" });
  const written = db.upTo;
  await ayse.session.start({ since: written });
  expect(db.upTo).toBe(written);
});

test("only giver and receiver can end a delegation, and nobody gives one for somebody else", async () => {
  const [kemal, zeynep, mehmet] = await Promise.all([
    server.signIn("kemal"),
    server.signIn("zeynep"),
    server.signIn("mehmet"),
  ]);
  const numberOf = (FullName: string) => server.db.first(Employee, { FullName })?.EmployeeNumber ?? "";
  const day = (date: number) => `${date}.03.2026`.padStart(10, "0");
  const give = (name: string, from: number, to: number, id = newId()) =>
    kemal.delegations.give({ id, ReceiverPerNo: numberOf(name), StartDate: day(from), EndDate: day(to) });
  const sentTwice = newId();
  // The first one is seeded: Zeynep stands in from 27 February to 13 March.
  const answers = [
    await give("", 2, 3),
    await give("Zeynep Arslan", 13, 20),
    await give("Kemal Aksoy", 2, 3),
    // Its answer is lost, and its last day changed before it is sent again.
    await give("Zeynep Arslan", 14, 15, sentTwice),
    await give("Zeynep Arslan", 14, 14, sentTwice),
  ];
  expect(answers).toEqual(["1", "3", "4", "", ""]);
  await expect(give("Ayşe Demir", 3, 2)).rejects.toMatchObject({ code: "invalid" });

  const [first] = await zeynep.delegations.list();
  const { id = "" } = first ?? {};
  await expect(ayse.delegations.remove({ id })).rejects.toMatchObject({ code: "forbidden" });
  await expect(mehmet.delegations.remove({ id })).rejects.toMatchObject({ code: "forbidden" });
  expect(await kemal.delegations.list()).toHaveLength(2);
  await zeynep.delegations.remove({ id });
  // At noon, it is the 14th on a phone abroad, too.
  const day14 = new Date("2026-03-14T12:00");
  const last = { SenderFullName: "Kemal Aksoy", StartDate: day14, EndDate: day14 };
  expect(await kemal.delegations.remove({ id })).toMatchObject([last]);
});

test("a phone that raises alarm after alarm doesn't bury those of others", async () => {
  const hasan = await server.signIn("hasan");
  const sent = (name: string) => server.log.filter((line) => line.includes(`ACİL DURUM: ${name}`)).length;
  for (let alarm = 0; alarm < 30; alarm++) await hasan.emergency.raise();
  await ayse.emergency.raise();
  await expect.poll(() => [sent("Hasan"), sent("Ayşe Demir")]).toEqual([10, 1]);
  expect(server.db.sql`SELECT id FROM "Kalto_Company.Report"`).toHaveLength(1);
});

test("only whoever raised an alarm adds a position to it", async () => {
  const CurrentGeolocation = { Latitude: 41, Longitude: 29, Accuracy: 20, Timestamp: server.now() };
  const DisasterNotification = await ayse.emergency.raise();
  const mehmet = await server.signIn("mehmet");
  await expect(mehmet.emergency.locate({ DisasterNotification, CurrentGeolocation })).rejects.toMatchObject({
    code: "forbidden",
  });
});
