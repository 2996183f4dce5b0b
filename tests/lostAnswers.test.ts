import { type AddressInfo, connect, createServer } from "node:net";
import { afterAll, expect, test } from "vitest";
import { JobApplication } from "../server/news/jobs.ts";
import { CampaignComment } from "../server/news/news.ts";
import { SurveyReply } from "../server/surveys/surveys.ts";
import { openPhone, server } from "./harness.ts";

/** Stands between phone and server, and cuts the connection in place of an answer to what contains this text. */
const cut = { text: "", times: 0 };
const road = createServer((phone) => {
  const onward = connect(Number(new URL(server.address).port));
  let isLost = false;
  phone.on("data", (data) => {
    isLost = cut.times > 0 && data.includes(cut.text);
    onward.write(data);
  });
  onward.on("data", (data) => {
    if (!isLost) return void phone.write(data);
    cut.times--;
    phone.destroy();
  });
  for (const [one, other] of [
    [phone, onward],
    [onward, phone],
  ] as const)
    one.on("close", () => other.destroy()).on("error", () => {});
});
await new Promise<void>((resolve) => road.listen(0, resolve));
afterAll(() => void road.close());

test.each([
  ["gets lost on the way, until the browser has sent it often enough", 2],
  ["never comes, so that the app asks what has become of it", Number.POSITIVE_INFINITY],
])("a comment whose answer %s, is written once", async (_, times) => {
  const before = server.db.all(CampaignComment).length;
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.page.goto(`http://localhost:${(road.address() as AddressInfo).port}`);
  await phone.tap("See all");
  // The landing page names the campaign, too.
  await phone.onTop(phone.page.getByRole("combobox")).waitFor();
  await phone.tap("Book early for the Aegean");
  await phone.tap("Send Feedback");
  await phone.type("Add a comment", "More of this!");
  Object.assign(cut, { text: "news.comment", times });
  await phone.tap("Submit");
  await phone.sees("Your comment was succesfully posted.");
  expect(cut.times).toBe(times === 2 ? 0 : times);
  expect(server.db.all(CampaignComment).length - before).toBe(1);
});

test("whoever taps again, since no answer came, has sent it once and reads that it is done", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.page.goto(`http://localhost:${(road.address() as AddressInfo).port}`);
  const sendTwice = async (button: string, failure: RegExp, done: string | RegExp) => {
    Object.assign(cut, { text: "/api/call", times: Number.POSITIVE_INFINITY });
    await phone.tap(button);
    await phone.sees(failure);
    cut.times = 0;
    // A toast goes by itself.
    if (await phone.page.locator("dialog[open]").count()) await phone.tap("OK");
    await phone.tap(button);
    await phone.sees(done);
  };
  await phone.tap("2 surveys are waiting for you");
  await phone.tap("Cafeteria satisfaction");
  await phone.tap("5 stars");
  await sendTwice("Send", /connection/, "Survey answers are sent!");
  await phone.tap("Ok");
  await phone.tap("Back");

  await phone.tap("Internal Ads");
  await phone.tap("View Internal Ads");
  await phone.tap("Forklift Operatörü");
  await sendTwice("Apply", /Couldn't apply for job/, /We have your application/);
  expect([server.db.all(SurveyReply).length, server.db.all(JobApplication).length]).toEqual([1, 1]);
  await phone.tap("Apply");
  await phone.sees("You have already applied for this position.");
});
