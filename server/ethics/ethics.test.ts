import { expect, test } from "vitest";
import { dayLength } from "../../model/dates";
import { newId } from "../../model/id";
import { FormPicture } from "../company/formPictures";
import { undelivered } from "../company/gateway";
import { dropReports, keepSendingReports } from "../company/reports";
import { startDemo } from "../testing";
import { EthicalFeedback, forgetReports } from "./ethics";

const server = await startDemo();

test("a report reaches the committee once, with all its pictures; no log tells it and no phone gets it", async () => {
  const phone = await server.signIn("mehmet");
  const Pictures = [newId(), newId()];
  for (const id of Pictures)
    await phone.ethics.picture({ id, Name: "kanit.jpg", Base64: Buffer.from([0xff, 0xd8, 0xff]).toString("base64") });
  const report = { id: newId(), Title: "Hediye", Description: "Tedarikçiden saat alındı.", Pictures };
  // The first try waits for the gateway; then its user sends it again, changed.
  server.settings.MessageGateway = "none:";
  await phone.ethics.report({ ...report, Title: "Hediye?" });
  await expect.poll(() => server.log.join("\n")).toContain("can't be reached");
  server.settings.MessageGateway = "";
  await phone.ethics.report(report);
  await phone.ethics.report(report);
  keepSendingReports({ ...server, log: console.log });
  const arrived = () => undelivered.filter(({ to }) => to === "ethics@kalto.example");
  const file = { name: "kanit.jpg", type: "image/jpeg" };
  const text = expect.stringMatching(/Hediye\n.*saat alındı.*Mehmet Kaya/s);
  await expect.poll(arrived).toMatchObject([{ text, files: [file, file] }]);
  expect(server.log.join("\n")).not.toMatch(/Hediye|saat alındı/);

  const answers = [
    await phone.request("POST", "sync", { since: 0, writes: [] }),
    await phone.request("GET", `file/Kalto_Company.FormPicture/${Pictures[0]}`),
  ];
  expect(answers.map(({ status }) => status)).toEqual([200, 404]);
  expect(await answers[0]?.text()).not.toContain("Hediye");
  const twice = { ...report, id: newId(), Pictures: [...Pictures, ...Pictures] };
  await expect(phone.ethics.report(twice)).rejects.toMatchObject({ code: "invalid" });
  const hasan = await server.signIn("hasan");
  await expect(hasan.ethics.report({ ...report, id: newId() })).rejects.toMatchObject({ code: "forbidden" });
});

test("nothing stays of a report two days after it was written, unless it has yet to leave", async () => {
  const { db } = server;
  const phone = await server.signIn("mehmet");
  const [kept = "", removed = ""] = [newId(), newId()];
  for (const id of [kept, removed])
    await phone.ethics.picture({ id, Name: "a.jpg", Base64: Buffer.from([0xff, 0xd8, 0xff]).toString("base64") });
  // Its form was opened long ago.
  const report = { id: "0".repeat(24), Title: "Yakıt", Description: "Fişler şişirildi." };
  server.settings.MessageGateway = "none:";
  await phone.ethics.report({ ...report, Pictures: [kept, removed] });
  await phone.ethics.report({ ...report, Pictures: [kept] });

  const after = async (days: number) => {
    server.setTime(new Date(Date.now() + days * dayLength));
    await forgetReports(server);
    const files = db.sql<{ id: string }>`SELECT id FROM _file WHERE entity = ${FormPicture.stored.name}`;
    return [...db.all(EthicalFeedback), ...db.all(FormPicture), ...files].map(({ id }) => id);
  };
  const all = [report.id, kept, kept];
  expect(await after(1.9)).toEqual(expect.arrayContaining(all));
  expect(await after(2.1)).toEqual(all);
  // As it goes when the gateway has taken it.
  dropReports(db, report.id);
  expect(await after(2.1)).toEqual([]);
});
