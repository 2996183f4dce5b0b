import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { expect, test } from "vitest";
import { Account } from "../../model/account";
import { Access } from "../runtime/accounts";
import { startDemo } from "../testing";

const server = await startDemo();
const ayse = await server.signIn("ayse");
const ask = async (Message: string) => (await ayse.assistant.answer({ ChatBotViewModel: { Message } })).Output;

test.each([
  ["Nasıl izin isterim?", /"İzin Talebi" bölümünü açın.*Bu yıl \d+ gün/],
  ["BORDROM NEREDE", /"Bordro"/],
  ["Resmi tatil ne zaman?", /Ramazan Bayramı/],
  ["how do i ask for leave", /"İzin Talebi"/],
  ["When does the shuttle leave?", /"Servis"/],
  ["Servis saatleri nedir?", /"Servis"/],
  ["Vardiyam ne?", /^Bunu bilmiyorum/],
  ["Faturamı nasıl gönderirim?", /"Masraf Girişi"/],
  ["", /^Bunu bilmiyorum/],
])("to “%s” the assistant answers with what the app has for this user", async (question, answer) => {
  expect(await ask(question)).toMatch(answer);
});

test("it sends nobody to a feature that the Apps page does not offer them", async () => {
  const { id = "" } = server.db.first(Account, { Name: "kemal" }) ?? {};
  server.db.update(Access, id, { Roles: ["VIP", "AssistantUser"] });
  const kemal = await server.signIn("kemal");
  const { Output } = await kemal.assistant.answer({ ChatBotViewModel: { Message: "Açık pozisyon var mı?" } });
  expect(Output).toMatch(/^Bunu bilmiyorum/);
});

test("it tells the menu of the cafeteria that the user has chosen", async () => {
  expect(await ask("Bugün yemekte ne var?")).toMatch(/"Yemekhane"/);
  await ayse.cafeteria.choose({ DiningHallLocationViewModal: { Name: "Gebze Fabrika" } });
  expect(await ask("Bugün yemekte ne var?")).toMatch(/^Gebze Fabrika, bugün:\n\S+ çorbası\n/);
  await ayse.cafeteria.choose({ DiningHallLocationViewModal: { Name: "Ankara Ofis" } });
  expect(await ask("Bugün yemekte ne var?")).toBe("Ankara Ofis: bugün için menü yok.");
});

test("a dislike reaches those who look after the app, without what was asked", async () => {
  await ayse.assistant.followUp();
  await ayse.assistant.followUp();
  await ayse.assistant.feedback();
  await expect.poll(() => server.log.join("\n")).toMatch(/feedback@kalto.example.*Chatbot.*2 yanıt, 1 olumsuz/s);
  expect(server.log.join("\n")).not.toMatch(/izin/i);
  const mehmet = await server.signIn("mehmet");
  await expect(mehmet.assistant.feedback()).rejects.toMatchObject({ code: "forbidden" });
});

test("the company's own assistant takes over by a setting", async () => {
  const asked: unknown[] = [];
  const service = createServer(async (request, response) => {
    const body = await new Response(request as unknown as ReadableStream).json();
    asked.push([request.headers.authorization, body]);
    response.end(JSON.stringify({ Output: "42" }));
  });
  await new Promise<void>((resolve) => service.listen(0, resolve));
  const AssistantService = `http://localhost:${(service.address() as AddressInfo).port}/`;
  const other = await startDemo({ settings: { AssistantService, AssistantServiceKey: "key" } });
  const phone = await other.signIn("ayse");
  expect(await phone.assistant.answer({ ChatBotViewModel: { Message: "6 × 7?" } })).toEqual({ Output: "42" });
  expect(asked).toEqual([["Bearer key", { question: "6 × 7?", language: "tr_TR" }]]);
  service.close();
});
