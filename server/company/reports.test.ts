import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { json } from "node:stream/consumers";
import { afterAll, expect, test, vi } from "vitest";
import { Feedback, FeedbackImage } from "../../model/feedback";
import { newId } from "../../model/id";
import { startDemo } from "../testing";
import { FormPicture } from "./formPictures";
import { keepSendingReports, Report, sendSurely } from "./reports";

const taken: { to: string; text: string; files?: { name: string; type: string; base64: string }[] }[] = [];
let refuses = "Kapı";
/** Until then the gateway doesn't answer to files, nor to floods. */
let files = Promise.resolve();
let atOnce = 0;
let mostAtOnce = 0;
const gateway = createServer(async (request, response) => {
  mostAtOnce = Math.max(mostAtOnce, ++atOnce);
  response.once("finish", () => atOnce--);
  const message = (await json(request)) as (typeof taken)[0];
  if (message.files || message.text.includes("Sel")) await files;
  const isTaken = !message.text.includes(refuses);
  if (isTaken) taken.push(message);
  // An idle connection would end just when a busy machine sends the next message.
  response.writeHead(isTaken ? 200 : 503, { connection: "close" }).end();
}).listen(0);
const { port } = gateway.address() as AddressInfo;
afterAll(() => gateway.close());
const server = await startDemo({ settings: { MessageGateway: `http://localhost:${port}` } });

test("a report waits until the gateway takes it, and holds up no other", async () => {
  const ayse = await server.signIn("ayse");
  const send = async (Title: string, picture: Uint8Array) => {
    const [feedback, image] = [newId(), newId()];
    const { status } = await ayse.request("PUT", `file/Kalto_Web.FeedbackImage/${image}`, picture);
    const write = (type: typeof Feedback | typeof FeedbackImage, id: string, values: object) => ({
      key: newId(),
      entity: type.stored.name,
      id,
      values,
      isNew: true,
    });
    const answer = await ayse.request("POST", "sync", {
      since: Number.MAX_SAFE_INTEGER,
      writes: [
        write(FeedbackImage, image, { FeedbackImage_Feedback: feedback, HasContents: true, Name: "a.png" }),
        write(Feedback, feedback, { Title, Content: "…" }),
      ],
    });
    return [status, Object.values(((await answer.json()) as { left: object }).left)];
  };
  const png = new Uint8Array([0x89, 0x50, 0x4e, 0x47]);
  expect(await send("Kapı", png)).toEqual([200, []]);
  expect(await send("Pencere", new TextEncoder().encode("<script>"))).toEqual([400, ["refused"]]);
  await expect
    .poll(() => taken.map(({ text, files }) => [/: (\S+)/.exec(text)?.[1], files]))
    .toEqual([["Pencere", undefined]]);
  refuses = "?";
  keepSendingReports({ ...server, log: console.log });
  await expect
    .poll(() => taken[1])
    .toMatchObject({ files: [{ name: "a.png", type: "image/png", base64: "iVBORw==" }] });
});

test("what waits for a mailbox goes to its new address, and the log names the mailbox that is refused", async () => {
  const ayse = await server.signIn("ayse");
  taken.length = 0;
  refuses = "Masa";
  await ayse.ethics.report({ id: newId(), Title: "Masa", Description: "…", Pictures: [] });
  await expect.poll(() => server.log).toContain("EthicsMailbox: The message gateway answered 503");
  refuses = "?";
  server.settings.EthicsMailbox = "committee@kalto.example";
  keepSendingReports({ ...server, log: console.log });
  await expect.poll(() => taken).toMatchObject([{ to: "committee@kalto.example" }]);
});

test("reports with files leave one after another, so that many that wait don't fill the memory", async () => {
  const { id } = server.db.insert(FormPicture, { Name: "a.png" });
  server.db.writeFile(FormPicture, id, new Uint8Array(9));
  taken.length = mostAtOnce = 0;
  for (let report = 0; report < 5; report++)
    sendSurely({ ...server, log: console.log }, "a@kalto.example", "Foto", {
      files: [{ of: FormPicture, id, name: "a.png" }],
    });
  await expect.poll(() => taken).toHaveLength(5);
  expect(mostAtOnce).toBe(1);
});

test("while the gateway hangs on a photo, a text that it refused gets its next try", async () => {
  vi.useFakeTimers({ toFake: ["setInterval"] });
  const { id } = server.db.first(FormPicture) ?? { id: "" };
  const log: string[] = [];
  const sender = { ...server, log: (line: string) => void log.push(line) };
  keepSendingReports(sender);
  taken.length = 0;
  refuses = "!";
  sendSurely(sender, "a@kalto.example", "Foto!", { files: [{ of: FormPicture, id, name: "a.png" }] });
  sendSurely(sender, "a@kalto.example", "Alarm!");
  await expect.poll(() => log).toHaveLength(2);

  let answer = () => {};
  files = new Promise((resolve) => {
    answer = resolve;
  });
  vi.advanceTimersByTime(60_000);
  await expect.poll(() => log).toHaveLength(3);
  refuses = "?";
  vi.advanceTimersByTime(60_000);
  await expect.poll(() => taken).toMatchObject([{ text: "Alarm!" }]);
  answer();
  await expect.poll(() => taken).toMatchObject([{ text: "Alarm!" }, { text: "Foto!" }]);
  vi.useRealTimers();
});

test("what is too large for one message leaves in several", async () => {
  const files = [6, 6, 6].map((megabytes, place) => {
    const { id } = server.db.insert(FormPicture, { Name: `${place}.png` });
    server.db.writeFile(FormPicture, id, new Uint8Array(megabytes * 1_000_000));
    return { of: FormPicture, id, name: `${place}.png` };
  });
  taken.length = 0;
  sendSurely({ ...server, log: console.log }, "a@kalto.example", "Fotoğraflar", { files });
  const arrived = () => taken.map(({ text, files }) => [text, files?.map(({ name }) => name)]).sort();
  await expect.poll(arrived).toEqual([
    ["Fotoğraflar\n\n(1/2)", ["0.png", "1.png"]],
    ["Fotoğraflar\n\n(2/2)", ["2.png"]],
  ]);
});

test("one phone can't flood a mailbox: its messages wait, and an alarm passes those that the gateway hangs on", async () => {
  let answer = () => {};
  files = new Promise((resolve) => {
    answer = resolve;
  });
  taken.length = mostAtOnce = 0;
  const mehmet = await server.signIn("mehmet");
  const writes = Array.from({ length: 50 }, (_, key) => ({
    ...{ key: String(key), entity: Feedback.stored.name, id: newId(), isNew: true },
    values: { Title: "Sel", Content: "…" },
  }));
  await mehmet.request("POST", "sync", { since: Number.MAX_SAFE_INTEGER, writes });
  await expect.poll(() => atOnce).toBe(10);
  sendSurely({ ...server, log: console.log }, "EmergencyMailbox", "Alarm!");
  await expect.poll(() => taken).toMatchObject([{ text: "Alarm!" }]);
  answer();
  await expect.poll(() => taken).toHaveLength(1 + 30);
  expect(mostAtOnce).toBe(11);

  const waiting = () => server.db.all(Report).length;
  await expect.poll(waiting).toBe(20);
  server.setTime(new Date(server.now().getTime() + 20 * 60_000));
  keepSendingReports({ ...server, log: console.log });
  await expect.poll(waiting).toBe(10);
});

test("an alarm that the gateway refuses is tried again every five seconds, for a minute", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout"] });
  const log: string[] = [];
  refuses = "Yangın";
  sendSurely({ ...server, log: (line) => void log.push(line) }, "EmergencyMailbox", "Yangın!");
  for (const tries of [1, 2, 3]) {
    await expect.poll(() => [log.length, vi.getTimerCount()]).toEqual([tries, 1]);
    if (tries === 3) server.setTime(new Date(server.now().getTime() + 60_000));
    vi.advanceTimersByTime(5000);
  }
  await expect.poll(() => log).toHaveLength(4);
  await expect.poll(() => vi.getTimerCount()).toBe(0);
  vi.useRealTimers();
  refuses = "?";
});

test("a report that was sent is not sent again while the database can't remove it", async () => {
  const log: string[] = [];
  const sender = { ...server, log: (line: string) => void log.push(line) };
  for (const { id } of server.db.all(Report)) server.db.remove(Report, id);
  taken.length = 0;
  server.db.sql`CREATE TRIGGER full BEFORE DELETE ON ${Report} BEGIN SELECT RAISE(ABORT, 'disk is full'); END`;
  sendSurely(sender, "a@kalto.example", "Bir kez");
  await expect.poll(() => log).toHaveLength(1);
  keepSendingReports(sender);
  await expect.poll(() => log).toHaveLength(2);
  expect(log[1]).toMatch(/^A report was sent.*disk is full/s);
  server.db.sql`DROP TRIGGER full`;
  keepSendingReports(sender);
  await expect.poll(() => server.db.all(Report)).toEqual([]);
  expect(taken).toHaveLength(1);
});
