import { expect, test } from "vitest";
import { Profile, ProfilePicture } from "../../model/account";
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
});
