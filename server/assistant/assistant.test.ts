/*
 * Asks a running demo server what employees ask and checks the answers, through the same actions
 * that the app calls. Nearly all tests share one server and one session of ayse, so what one test
 * changes is there for the next. The table of questions therefore has to run before the test that
 * chooses a cafeteria, since it expects the pointer to "Yemekhane". Dates in the expected texts
 * rest on the demo's clock, which stands at Monday, 2 March. The last test starts a second server,
 * because it needs other settings.
 */
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { expect, test } from "vitest";
import { Account } from "../../model/account";
import { Access } from "../runtime/accounts";
import { startDemo } from "../testing";

const server = await startDemo();
const ayse = await server.signIn("ayse");
/**
 * Gives the bare text, in Turkish for ayse even where the question is English.
 */
const ask = async (Message: string) => (await ayse.assistant.answer({ ChatBotViewModel: { Message } })).Output;

/** What employees ask, endings and typing errors included, by the words of the right answer. */
const questions: Record<string, readonly string[]> = {
  "Bunu bilmiyorum": [
    "",
    "Doğum izni kaç hafta?",
    "How long is maternity leave?",
    "Evlenince kaç gün izin veriliyor?",
    "Stopaj oranım neden arttı?",
    "Kimlik kartımı kaybettim",
    "I lost my ID card",
    "Maaş avansı alabilir miyim?",
    "Maaşlar ne zaman yatacak?",
    "When do I get a raise?",
    "Kıyafet yardımı ne kadar?",
    "Yemek kartıma para yüklenmedi",
    "How do I stop the notifications?",
    "Resmimi nasıl değiştiririm?",
    "Teknik servisi nasıl ararım?",
    // She has no shifts and no overtime in the app.
    "Vardiyam ne?",
    "Fazla mesaimi nereye yazıyorum?",
  ],
  "İzin Talebi": [
    "Nasıl izin isterim?",
    "yillik iznm kac gun kaldi",
    "İzinlerimi kim onaylıyor?",
    "how do i ask for leave",
    "how many vacaton days do I have left",
    "Can I take a day off tomorrow?",
  ],
  Bordro: ["BORDROM NEREDE", "bodrom nerde", "Şubat maaş bordromu göremiyorum", "Where do I find my paysilp?"],
  "Ücret Mektubu": ["Ücret mektubumu nereden alırım?", "What is my salary?"],
  "Prim Mektubu": ["Primim ne kadar?"],
  Servis: [
    "Servis saatleri nedir?",
    "servsim kaçta kalkıyor",
    "Durağım değişti mi?",
    "When does the shuttle leave?",
    "Which bus goes to Gebze?",
  ],
  "Masraf Girişi": [
    "Faturamı nasıl gönderirim?",
    "Taksi fişlerini nereye giriyorum?",
    "How do I claim travel expences?",
  ],
  "Toplantı Odaları": ["Yarın için toplantı odası lazım", "Is there a free room at three?"],
  Yemekhane: ["Bugün yemekte ne var?", "Yemekhanenin menüsü", "What's for lunch?"],
  "Çalışma Belgesi": ["Bankaya çalışma belgesi lazım", "I need an employment letter for my visa"],
  Lunvik: ["Cuma evden çalışabilir miyim?", "Can I work from home on Friday?"],
  "Çalışma Saatleri": ["Çalışma saatlerimi nerede görürüm?"],
  "Etik Bildirim": [
    "Mobbinge uğruyorum",
    "How do I report harassment?",
    "My manager is harassing me",
    "Toplantıda hakarete uğradım",
  ],
  Yerleşkeler: ["Fabrikanın adresi ne?", "Where is the office?"],
  "Ankara Ofis: ": ["Where is the Ankara office?", "Ankara ofisinin adresi ne?"],
  "Bursa Fabrika: ": ["Where is the Bursa plant?", "Bursa'daki fabrika nerede?"],
  "Sıradaki resmî tatil: Ramazan Bayramı": [
    "Pazartesi tatil mi?",
    "Resmi tatil ne zaman?",
    "Bayramda çalışıyor muyuz?",
    "next public holiday?",
  ],
  "Görevler sayfası": ["Talebim onaylandı mı?", "Has my request been approved?"],
  "Kişiler sayfası": ["Mehmet Kaya'nın telefonu ne?", "Who is my manager?"],
  Delegasyonlarım: ["How do I delegate my approvals?"],
  Ayarlar: ["Uygulamanın dilini nasıl değiştiririm?"],
};

// One test for each expected text; the key may stand anywhere in the answer.
test.each(Object.entries(questions))(
  "the assistant answers with “%s” to whoever asks for it",
  async (answer, asked) => {
    // Each answer stays beside its question, so a failure lists the questions that went wrong and
    // what they got.
    const answers = await Promise.all(asked.map(async (question) => [question, await ask(question)] as const));
    expect(answers.filter(([, given]) => !given.includes(answer))).toEqual([]);
  },
);

// Any number will do: the test is about the sentence that is added when a balance is known.
test("it tells how many days of leave are left", async () => {
  expect(await ask("Kaç gün iznim var?")).toMatch(/Bu yıl \d+ gün yıllık izniniz kaldı/);
});

// The new roles are set before kemal signs in. They let him use the assistant but not see open
// positions, so that topic still fits best and its place is taken by the text for unknown
// questions.
test("it sends nobody to a feature that the Apps page does not offer them", async () => {
  const { id = "" } = server.db.first(Account, { Name: "kemal" }) ?? {};
  server.db.update(Access, id, { Roles: ["VIP", "AssistantUser"] });
  const kemal = await server.signIn("kemal");
  const { Output } = await kemal.assistant.answer({ ChatBotViewModel: { Message: "Açık pozisyon var mı?" } });
  expect(Output).toMatch(/^Bunu bilmiyorum/);
});

// The steps build on one another: no cafeteria chosen, then one with a menu, then one without. The
// questions about Bursa come while Ankara is chosen, so they also show that a named place goes
// before the user's own.
test("it tells the menu of the cafeteria that the user has chosen", async () => {
  expect(await ask("Bugün yemekte ne var?")).toMatch(/"Yemekhane"/);
  await ayse.cafeteria.choose({ DiningHallLocationViewModal: { Name: "Gebze Fabrika" } });
  expect(await ask("Bugün yemekte ne var?")).toMatch(/^Gebze Fabrika, bugün:\n\S+ çorbası\n/);
  await ayse.cafeteria.choose({ DiningHallLocationViewModal: { Name: "Ankara Ofis" } });
  expect(await ask("Bugün yemekte ne var?")).toBe("Ankara Ofis: bugün için menü yok.");
  // One day after Monday the 2nd; the date replaces "bugün" as soon as the day is not today.
  expect(await ask("Yarın yemekte ne var?")).toBe("Ankara Ofis: 3 Mart Salı için menü yok.");
  // It is Monday, the 2nd.
  for (const [when, day] of [
    ["on Friday", "6 Mart Cuma"],
    ["on 5 March", "5 Mart Perşembe"],
    ["on March 5th", "5 Mart Perşembe"],
    ["next Monday", "9 Mart Pazartesi"],
    ["haftaya cuma", "13 Mart Cuma"],
    ["27 Şubat'ta", "27 Şubat Cuma"],
  ])
    expect(await ask(`Lunch in Bursa ${when}`)).toMatch(new RegExp(`^Bursa Fabrika(, ${day}:\\n|: ${day} için)`));
});

// Answers are counted by `followUp` and not by `answer`, so the many questions asked above do not
// add to the 2 expected here.
test("a dislike reaches those who look after the app, without what was asked", async () => {
  await ayse.assistant.followUp();
  await ayse.assistant.followUp();
  await ayse.assistant.feedback();
  // Polled, as the report may reach the log after `feedback` has returned. The `s` flag lets the
  // pattern run across the lines of the message.
  await expect.poll(() => server.log.join("\n")).toMatch(/feedback@kalto.example.*Chatbot.*2 yanıt, 1 olumsuz/s);
  expect(server.log.join("\n")).not.toMatch(/izin/i);
  const mehmet = await server.signIn("mehmet");
  // Signing in is not enough: the action also wants one of the assistant's roles.
  await expect(mehmet.assistant.feedback()).rejects.toMatchObject({ code: "forbidden" });
});

test("the company's own assistant takes over by a setting", async () => {
  const asked: unknown[] = [];
  const service = createServer(async (request, response) => {
    const body = await new Response(request as unknown as ReadableStream).json();
    asked.push([request.headers.authorization, body]);
    response.end(JSON.stringify({ Output: "42" }));
  });
  // Port 0 has the system choose a free one, which is known only once the service listens. So this
  // must come before the address is built and the second demo starts with it.
  await new Promise<void>((resolve) => service.listen(0, resolve));
  const AssistantService = `http://localhost:${(service.address() as AddressInfo).port}/`;
  const other = await startDemo({ settings: { AssistantService, AssistantServiceKey: "key" } });
  const phone = await other.signIn("ayse");
  expect(await phone.assistant.answer({ ChatBotViewModel: { Message: "6 × 7?" } })).toEqual({ Output: "42" });
  // The service is called once, with the key as a bearer token, and its body holds nothing but the
  // question and the language.
  expect(asked).toEqual([["Bearer key", { question: "6 × 7?", language: "tr_TR" }]]);
  service.close();
});
