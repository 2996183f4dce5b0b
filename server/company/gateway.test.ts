/*
 * Runs `sendMessage` against small HTTP servers on this machine, and compares what it returns and
 * logs with what they were sent. In the first test all calls share one settings object, which is
 * changed on the way.
 */
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { text } from "node:stream/consumers";
import { expect, test } from "vitest";
import { readSettings } from "../settings";
import { sendMessage } from "./gateway";

test("hands messages to the gateway, and says when it did not take one", async () => {
  const taken: unknown[] = [];
  const gateway = createServer(async (request, response) => {
    // Any other recipient gets 503, so the numbers further down are refused too; only what arrived
    // matters there.
    const message = JSON.parse(await text(request));
    taken.push([request.headers.authorization, message]);
    response.writeHead(message.to === "+90500" ? 200 : 503).end();
  }).listen(0);
  const { port } = gateway.address() as AddressInfo;
  const settings = {
    ...readSettings({ Demo: "false" }),
    MessageGateway: `http://localhost:${port}`,
    MessageGatewayKey: "key",
  };
  const log: string[] = [];
  const send = (to: string) =>
    sendMessage({ settings, now: () => new Date(), log: (line) => log.push(line) }, to, "Code: 123456");

  expect([await send("+90500"), await send("ayse@kalto.example")]).toEqual([true, false]);
  expect(taken[0]).toEqual(["Bearer key", { to: "+90500", text: "Code: 123456" }]);
  // The last one, for example, is stripped to 009005301112235, becomes +9005301112235, and then
  // loses the 0 after +90. The two foreign numbers don't fit that pattern and keep their own
  // country codes.
  const numbers = ["5301112235", "0530 111 22 35", "+90 (530) 111-22-35", "90 530 1112235", "0090 0530 111 22 35"];
  for (const number of [...numbers, "+47 12 34 56 78", "0049 (0)151 23456789"]) await send(number);
  // The first two messages were those of the first expectation.
  expect(taken.slice(2).map((message) => (message as [string, { to: string }])[1].to)).toEqual([
    ...numbers.map(() => "+905301112235"),
    "+4712345678",
    "+4915123456789",
  ]);
  // `close` calls back only when no connection is left, so those kept alive are ended first.
  gateway.closeAllConnections();
  await new Promise((resolve) => gateway.close(resolve));
  expect(await send("+90500")).toBe(false);
  settings.MessageGateway = "";
  expect(await send("+90500")).toBe(false);
  expect(log.join()).not.toContain("123456");
});

test.each([301, 308])(
  "a message is not sent when the gateway answers %i, though the page there answers 200",
  async (status) => {
    // Whoever followed the redirect to /moved would get 200 and take the message for sent. Closing
    // each connection lets the server end without further help.
    const gateway = createServer((request, response) =>
      response.writeHead(request.url === "/" ? status : 200, { location: "/moved", connection: "close" }).end(),
    ).listen(0);
    const { port } = gateway.address() as AddressInfo;
    const log: string[] = [];
    const settings = { ...readSettings({}), MessageGateway: `http://localhost:${port}` };
    const sender = { settings, now: () => new Date(), log: (line: string) => log.push(line) };
    expect(await sendMessage(sender, "+90500", "Alarm!")).toBe(false);
    expect(log).toEqual([`The message gateway answered ${status}`]);
    gateway.close();
  },
);
