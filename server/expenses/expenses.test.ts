/*
 * Sends expense requests to a demo server as an employee, and checks the budget, the refusals and
 * what the manager is shown. All tests share one server, its database and its clock, so they build
 * on each other: requests left waiting by one still weigh on the budget in the next. Later tests
 * therefore compare with a figure read beforehand, and the last one moves the clock to another
 * year.
 */
import { expect, test } from "vitest";
import { amountText } from "../../model/amountText";
import type { Row } from "../../model/entity";
import { Employee } from "../company/company";
import { StoredTask } from "../company/task";
import { startDemo } from "../testing";

const server = await startDemo();
const ayse = await server.signIn("ayse");
const done = { Statu: true, Message: "" };

/**
 * The `_Text` fields are the names that the phone showed beside the codes. Currency USD brings in
 * the demo's rate of 38.5.
 */
const Header = {
  Faturasirketi: "1000",
  Masrafmerkezi: "1010",
  Parabirimi: "USD",
  Lokasyon: "IST",
  Faturasirketi_Text: "Kalto Holding A.Ş.",
  Masrafmerkezi_Text: "Ürün Geliştirme",
  Parabirimi_Text: "USD",
  Lokasyon_Text: "İstanbul",
};
/**
 * Comes to 423.50 TL: 10 USD without VAT, 11 with 10% added, times 38.5. The other tests spread
 * this line and change `SiraNo`, for firm, serial and order number together tell one receipt from
 * another.
 */
const meal = {
  KalemNo: "1",
  BelgeTarihi: "2026-02-27",
  SeriNo: "B",
  SiraNo: "7",
  BelgeTuru: "F",
  HarcamaTuru: "FOD",
  PlakaBilgisi: "",
  KiralikAracGunSuresi: "",
  AlindigiFirma: "Lokanta",
  Tutar: "10",
  TutarTip: "2",
  KDVOran: "0,10",
  Aciklama: "Müşteri yemeği",
  PYPOgesi: "",
  BelgeTuru_T: "Fatura",
  HarcamaTuru_T: "Yemek",
  PlakaBilgisi_T: "",
  TutarTip_T: "KDV hariç",
  KDVOran_T: "0,10",
};
/**
 * Meals of centre 1010 start with 40000 less 39200, so 800 are left before the first test.
 */
const budget = () => ayse.expenses.budget({ FaturaSirketi: "1000", MasrafMerkezi: "1010", HarcamaTuru: "FOD" });
/**
 * Only requests that wait for a decision; the taxi ride that the demo begins with is approved and
 * so left out.
 */
const requests = () =>
  server.db.all(StoredTask).filter(({ Kind, CompletedAction }) => Kind === "expense" && !CompletedAction);

test("what is sent again counts once; it waits in the budget until the manager decides, and is not paid twice", async () => {
  const request = { Form: "first", Header, KALEMBilgisi: [meal] };
  expect(await ayse.expenses.sendExpense(request)).toEqual(done);
  // The same form with the same content is answered as before, although its receipt is claimed by
  // now.
  expect(await ayse.expenses.sendExpense(request)).toEqual(done);
  expect(requests()).toMatchObject([{ Source: "Zelta", Amount: 423.5 }]);
  // 800 less the waiting 423.5 leaves 376.5.
  expect(await budget()).toEqual({ Butce: 40000, FiiliButce: 39200, OnayBekleyen: 423.5, Kullanilabilir: 376.5 });
  // A number not claimed so far, so that the refusal can only come from its standing twice in one
  // request.
  const fresh = { ...meal, SiraNo: "9" };
  const twice = await ayse.expenses.sendExpense({ ...request, Form: "twice", KALEMBilgisi: [fresh, fresh] });
  expect(twice).toEqual({ Statu: false, Message: "Bu belge talepte iki kez yer alıyor: Lokanta, B 9" });
  // Other words and another form do not make it another receipt.
  const other = { ...request, KALEMBilgisi: [{ ...meal, Aciklama: "Akşam yemeği" }] };
  const again = await ayse.expenses.sendExpense({ ...other, Form: "second" });
  expect(again).toEqual({ Statu: false, Message: "Bu belge daha önce talep edilmiş: Lokanta, B 7" });

  const id = requests()[0]?.id ?? "";
  server.db.update(StoredTask, id, { CompletedAction: "approve" });
  // Approval moves 423.5 from waiting to spent, 39200 + 423.5 = 39623.5, and what is left stays
  // the same.
  expect(await budget()).toEqual({ Butce: 40000, FiiliButce: 39623.5, OnayBekleyen: 0, Kullanilabilir: 376.5 });
  expect(await ayse.expenses.sendExpense({ ...request, Form: "paid" })).toEqual(again);
  // A rejected request sets its receipt free. The one sent next stays undecided, and the last test
  // opens it.
  server.db.update(StoredTask, id, { CompletedAction: "reject" });
  expect(await ayse.expenses.sendExpense({ ...request, Form: "after a refusal" })).toEqual(done);
});

/** What a task's page tells whoever decides. */
async function opened({ AppItemId = "", Approver }: Partial<Row<StoredTask>> = {}) {
  const phone = await server.signIn("zeynep");
  // The task is looked up under the approver's employee number, not that of whoever asked for the
  // money.
  const TaskPernr = server.db.get(Employee, Approver)?.EmployeeNumber ?? "";
  const { Answer } = await phone.tasks.detail({ source: "Zelta", AppItemId, TaskPernr });
  const lines = Object.fromEntries(Answer?.FormData.map(({ Text, Value }) => [Text, Value]) ?? []);
  return { lines, table: Answer?.TableData[0] };
}

test("the manager sees each receipt as it was entered, and what the budget has left", async () => {
  // Type "1" includes VAT, so nothing is added: 245.5 × 38.5 = 9451.75.
  const taxi = { HarcamaTuru: "TAX", SiraNo: "21", Tutar: "245.5", TutarTip: "1", PYPOgesi: "P-2026-01 Fuar" };
  const car = { HarcamaTuru: "PRK", SiraNo: "22", KiralikAracGunSuresi: "3" };
  const KALEMBilgisi = [
    { ...meal, SiraNo: "20", Tutar: "100" },
    { ...meal, ...taxi },
    { ...meal, ...car },
  ];
  // Meals still wait from the first test, so what is expected starts from here and not from 800.
  const before = (await budget()).Kullanilabilir;
  expect(await ayse.expenses.sendExpense({ Form: "seen", Header, KALEMBilgisi })).toEqual(done);

  const { lines, table } = await opened(requests().at(-1));
  // Of the three receipts only the meal lowers this budget: 100 × 1.1 × 38.5 = 4235. That is more
  // than is left, which does not stop the request; the manager sees a figure below zero.
  expect(lines).toMatchObject({
    "Fatura şirketi": "Kalto Holding A.Ş.",
    "Masraf merkezi": "Ürün Geliştirme",
    Lokasyon: "İstanbul",
    "Bekleyen tüm taleplerden sonra kalan bütçe: Yemek": amountText(before - 4235, "tr_TR", "TL"),
  });
  // The stored table holds both languages; the phone below gets just one of them.
  expect(requests().at(-1)?.Table?.rows?.[0]).toContainEqual(["100,00 USD, KDV hariç", "100.00 USD, without VAT"]);
  const titles = table?.Headers.map(({ Text }) => Text) ?? [];
  // Pairs each value with its column's title, so that a value under the wrong heading fails the
  // test.
  const cards = table?.Rows?.map(({ Values }) => Object.fromEntries(titles.map((title, at) => [title, Values[at]])));
  const common = { Açıklama: "Müşteri yemeği", Firma: "Lokanta", "Belge tarihi": "27.02.2026", "KDV oranı": "%10" };
  expect(cards).toEqual([
    {
      ...common,
      "Harcama türü": "Yemek",
      "Seri ve sıra no": "B 20",
      "Girilen tutar": "100,00 USD, KDV hariç",
      "KDV dahil tutar": "4.235,00 TL",
      Araç: "-",
      Proje: "-",
    },
    {
      ...common,
      "Harcama türü": "Taksi ve toplu taşıma",
      "Seri ve sıra no": "B 21",
      "Girilen tutar": "245,50 USD, KDV dahil",
      "KDV dahil tutar": "9.451,75 TL",
      Araç: "-",
      Proje: "P-2026-01 Fuar",
    },
    {
      ...common,
      "Harcama türü": "Otopark ve köprü",
      "Seri ve sıra no": "B 22",
      "Girilen tutar": "10,00 USD, KDV hariç",
      "KDV dahil tutar": "423,50 TL",
      Araç: "Kiralık, 3 gün",
      Proje: "-",
    },
  ]);
});

test("what a budget has left is told as it is when the task is opened, whichever request came first", async () => {
  // The form's id serves as the order number too, which makes each receipt a new one.
  const ask = async (Form: string) => {
    await ayse.expenses.sendExpense({ Form, Header, KALEMBilgisi: [{ ...meal, SiraNo: Form }] });
    return requests().at(-1);
  };
  const first = await ask("one");
  // Read while only the first request has been added, so it is what the manager should see for
  // that one alone.
  const left = (await budget()).Kullanilabilir;
  const told = async () => (await opened(first)).lines["Bekleyen tüm taleplerden sonra kalan bütçe: Yemek"];
  const alone = await told();
  const second = await ask("two");
  const both = await told();
  const decide = (CompletedAction: "approve" | "reject") =>
    server.db.update(StoredTask, second?.id ?? "", { CompletedAction, CompletedOn: server.now() });
  decide("approve");
  const approved = await told();
  decide("reject");
  // In turn: alone, with the second waiting, with it approved, with it rejected. Approval changes
  // nothing, since waiting money was already taken off; rejection gives the 423.5 back.
  const amounts = [left, left - 423.5, left - 423.5, left].map((amount) => amountText(amount, "tr_TR", "TL"));
  expect([alone, both, approved, await told()]).toEqual(amounts);
});

// Each row changes one thing in a valid request, in the line or in the header. These reject with
// "invalid", unlike a receipt claimed twice, which gets an answer with a message.
test.each([
  ["an amount that may be a thousand", { Tutar: "1.250" }, {}],
  ["a day to come", { BelgeTarihi: "2026-03-05" }, {}],
  ["a plate of another company", { PlakaBilgisi: "41 KLT 201" }, {}],
  ["a car rented for -3 days", { HarcamaTuru: "GAS", KiralikAracGunSuresi: "-3" }, {}],
  ["fuel without a vehicle", { HarcamaTuru: "GAS" }, {}],
  ["another company's expense centre", {}, { Masrafmerkezi: "2010" }],
])("refused: %s", async (Form, line, header) => {
  // Number 8 is never claimed, so nothing but the changed field can be the reason.
  const request = { Form, Header: { ...Header, ...header }, KALEMBilgisi: [{ ...meal, SiraNo: "8", ...line }] };
  await expect(ayse.expenses.sendExpense(request)).rejects.toMatchObject({ code: "invalid" });
});

test("only who may enter expenses is served", async () => {
  const zeynep = await server.signIn("zeynep");
  await expect(zeynep.expenses.formLoad()).rejects.toMatchObject({ code: "forbidden" });
});

test("money given back frees a budget only once that is approved, each centre has its own, and each year a new one", async () => {
  const before = await budget();
  // −1000 × 1.1 × 38.5 = −42350 for meals. The second line is for fuel and leaves the meals'
  // budget alone.
  const back = { ...meal, SiraNo: "back", Tutar: "-1000", KiralikAracGunSuresi: "0" };
  const long = { ...meal, HarcamaTuru: "GAS", SiraNo: "long", KiralikAracGunSuresi: "15000" };
  expect(await ayse.expenses.sendExpense({ Form: "back", Header, KALEMBilgisi: [back, long] })).toEqual(done);
  // A negative amount is left out of the sums while it waits, or it could be spent before anybody
  // agreed to it.
  expect(await budget()).toEqual(before);
  const { id = "" } = requests().at(-1) ?? {};
  server.db.update(StoredTask, id, { CompletedAction: "approve", CompletedOn: server.now() });
  expect((await budget()).Kullanilabilir).toBe(before.Kullanilabilir + 42350);

  const other = { FaturaSirketi: "1000", MasrafMerkezi: "1020", HarcamaTuru: "FOD" };
  // Centre 1020 has twice the share, and none of the requests for 1010 show in it.
  expect(await ayse.expenses.budget(other)).toMatchObject({ Butce: 80000, FiiliButce: 78400 });
  // Sent in 2026 and still undecided when the year changes.
  const waits = requests()[0];
  server.setTime("2027-01-01T00:00");
  const phone = await server.signIn("ayse");
  expect(await phone.expenses.budget({ ...other, MasrafMerkezi: "1010" })).toMatchObject({
    FiiliButce: 0,
    OnayBekleyen: 0,
  });
  // The manager is told nothing of a budget, because the new year's does not pay for last year's
  // request.
  expect(Object.keys((await opened(waits)).lines).filter((label) => label.includes("bütçe"))).toEqual([]);
});
