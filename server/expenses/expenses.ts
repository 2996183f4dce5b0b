/*
 * Serves the expense form: its choices, what a budget has left, and the sending of a request.
 * Whatever the phone sends is first checked for shape by the schemas, then each code is looked up
 * in the current offers. What a working form would not send is thrown as "invalid", while a
 * receipt claimed before or a missing manager comes back as a message for the employee. A request
 * that passes goes to `claim`, which stores the task and its receipts.
 */
import * as v from "valibot";
import { dayText, parseDate, startOf } from "../../model/dates";
import { amountTypes, vehicleNeeds } from "../../model/expenses";
import { parseDecimal, totalsOf } from "../../model/money";
import { claimants } from "../../model/roles";
import { managerOf } from "../company/chiefs";
import { employeeOf, noManager } from "../company/company";
import { sendOnce } from "../company/forms";
import { days, money, same } from "../company/words";
import { action, type Pair, Refusal, type Session, text } from "../runtime/action";
import { budgetOf, claim, isClaimed, type Line, numberOf, Receipt } from "./claims";
import { type Center, codeOf, type Item, type Offers, offersOf } from "./offers";

const done = { Statu: true, Message: "" };

/**
 * The cast is needed because `Object.fromEntries` forgets the names, and without them the schemas'
 * output would have no typed fields.
 */
const texts = <const Name extends string>(...names: Name[]) =>
  Object.fromEntries(names.map((name) => [name, text])) as Record<Name, typeof text>;

/** Choices come with their names, so that a request can still be read when the lists have changed. */
const header = v.strictObject({
  ...texts("Faturasirketi", "Masrafmerkezi", "Parabirimi", "Lokasyon"),
  ...texts("Faturasirketi_Text", "Masrafmerkezi_Text", "Parabirimi_Text", "Lokasyon_Text"),
});
/**
 * Firm, serial and order number identify a receipt, so none of them may be empty.
 */
const given = v.pipe(text, v.minLength(1));
/**
 * A rental is digits or nothing: "" means not rented, and "-3" is refused here.
 */
const line = v.strictObject({
  ...texts("KalemNo", "BelgeTarihi", "BelgeTuru", "HarcamaTuru", "PlakaBilgisi"),
  KiralikAracGunSuresi: v.pipe(text, v.regex(/^\d*$/)),
  ...texts("Tutar", "TutarTip", "KDVOran", "PYPOgesi"),
  ...texts("BelgeTuru_T", "HarcamaTuru_T", "PlakaBilgisi_T", "TutarTip_T", "KDVOran_T"),
  SeriNo: given,
  SiraNo: given,
  AlindigiFirma: given,
  Aciklama: v.pipe(v.string(), v.minLength(1), v.maxLength(2000)),
});

/**
 * At least one line is required, as `send` looks for the earliest date with a `reduce` that would
 * throw on an empty list.
 */
const request = {
  Form: text,
  Header: header,
  KALEMBilgisi: v.pipe(v.array(line), v.minLength(1), v.maxLength(200)),
};
type Asked = v.InferOutput<v.StrictObjectSchema<typeof request, undefined>>;

export const expenses = {
  formLoad: action(
    {},
    async (_, session) => {
      const { general: Data } = await offersOf(session);
      const hasManager = managerOf(session.db, employeeOf(session));
      // Without a manager the choices are still sent, but with the message that nobody could
      // decide on a request.
      return { ...(hasManager ? done : { Statu: false, Message: session.say(noManager) }), Data };
    },
    claimants,
  ),

  expenseCenter: action(
    { FaturaSirketi: text },
    async ({ FaturaSirketi }, session) => ({
      ...done,
      ExpenseCenterData: centerOf(await offersOf(session), FaturaSirketi),
    }),
    claimants,
  ),

  /** The choices for a line, and the exchange rate of its currency. */
  formLoadDetail: action(
    { ParaBirimi: text },
    async ({ ParaBirimi }, session) => {
      const { general, lineItems, rates } = await offersOf(session);
      choose(general.ParaBirimiList, ParaBirimi);
      // A currency without a rate, such as the lira in the demo, gets an empty string.
      return { ...done, FormDetailData: lineItems, KurObject: { ForexBuy: rates[ParaBirimi] ?? "" } };
    },
    claimants,
  ),

  budget: action(
    texts("FaturaSirketi", "MasrafMerkezi", "HarcamaTuru"),
    async ({ FaturaSirketi, MasrafMerkezi, HarcamaTuru }, session) => {
      const offers = await offersOf(session);
      // Both codes are checked before they go into the key, since `budgetOf` takes an unknown
      // budget for one of 0 and would not complain.
      choose(centerOf(offers, FaturaSirketi).MasrafMerkezi, MasrafMerkezi);
      choose(offers.lineItems.HarcamaTuruList, HarcamaTuru);
      return budgetOf(session.db, `${FaturaSirketi} ${MasrafMerkezi} ${HarcamaTuru}`, offers, session.now());
    },
    claimants,
  ),

  /** `Form` is the form's id. */
  sendExpense: action(
    request,
    async (asked, session) => {
      const offers = await offersOf(session);
      // The offers are awaited before the transaction, because `send` has to run without a pause:
      // no other request can then claim a receipt between the check and the insert.
      return session.db.transaction(() => send(asked, offers, session));
    },
    claimants,
  ),
};

/**
 * Throws for what was not offered or can't be read, and returns `Statu: false` for what the
 * employee should be told. All lines are worked out before anything is stored.
 */
function send({ Form, Header, KALEMBilgisi }: Asked, offers: Offers, session: Session): typeof done {
  const { db, now, say, log } = session;
  const { general, lineItems, rates } = offers;
  const person = employeeOf(session);
  const center = centerOf(offers, Header.Faturasirketi);
  const about = [
    [["Fatura şirketi", "Billing company"], choose(general.FaturaSirketleri, Header.Faturasirketi)],
    [["Masraf merkezi", "Expense center"], choose(center.MasrafMerkezi, Header.Masrafmerkezi)],
    [["Lokasyon", "Location"], center.LokasyonBilgisi.length ? choose(center.LokasyonBilgisi, Header.Lokasyon) : none],
  ] as const;
  const currency = choose(general.ParaBirimiList, Header.Parabirimi);
  const rate = currency.Text === "TL" ? "1" : (rates[Header.Parabirimi] ?? "");
  const lines = KALEMBilgisi.map((sent): Line => {
    // Called only for its refusal; the document type itself is not kept.
    choose(lineItems.BelgeTuruList, sent.BelgeTuru);
    // An empty plate is allowed and stays empty; any other must belong to the billing company.
    const plate = sent.PlakaBilgisi && choose(center.PlakaBilgisi, sent.PlakaBilgisi).Text;
    const type = choose(lineItems.HarcamaTuruList, sent.HarcamaTuru);
    const hasVehicle = sent.PlakaBilgisi || sent.KiralikAracGunSuresi;
    const amountType = choose(general.TutarTip, sent.TutarTip);
    const includesVat = codeOf(amountType) === amountTypes.withVat;
    // `Number` needs a point, so "245,5" is read as 245.5. An amount that is no number gives a
    // useless text here, but the next check refuses it.
    const [turkish, english] = money(Number(sent.Tutar.replace(",", ".")), currency.Text);
    if (!parseDecimal(sent.Tutar) || (type.HarcamaTuruTypeValue === vehicleNeeds.needed && !hasVehicle))
      throw new Refusal("invalid", "an incomplete receipt");
    // Dates are checked only after all lines are built, so `dayText` is also given those that will
    // be refused.
    return {
      firm: sent.AlindigiFirma,
      serial: sent.SeriNo,
      order: sent.SiraNo,
      reason: sent.Aciklama,
      day: dayText(parseDate(sent.BelgeTarihi, "yyyy-MM-dd")),
      amount: sent.Tutar,
      entered: [`${turkish}, ${amountType.Text}`, `${english}, ${includesVat ? "with VAT" : "without VAT"}`],
      name: type.Text,
      budget: `${Header.Faturasirketi} ${Header.Masrafmerkezi} ${sent.HarcamaTuru}`,
      vat: choose(general.KDVOranList, sent.KDVOran).Text,
      includesVat,
      vehicle: plate ? same(plate) : rentedFor(sent.KiralikAracGunSuresi),
      project: sent.PYPOgesi && choose(center.PypOgesi, sent.PYPOgesi).Text,
    };
  });
  const dates = KALEMBilgisi.map(({ BelgeTarihi }) => parseDate(BelgeTarihi, "yyyy-MM-dd"));
  // A phone abroad may have tomorrow's date already.
  const latest = startOf("day", now(), 1);
  // On 1 March, 2 March passes and 3 March is refused. `totalsOf` is tried here because `claim`
  // would fail with a plain error on amounts it can't add up.
  if (dates.some((day) => !day || day > latest) || !totalsOf(lines, rate)) throw new Refusal("invalid");

  const refuse = ([turkish, english]: Pair, about: string): Pair => {
    // The log leaves out `about`, for a receipt says where somebody was.
    log(`An expense request was refused: ${english}`);
    return [turkish + about, english + about];
  };
  // The checks belong inside the callback: a form sent again must be answered as done, and outside
  // they would find its own receipt already claimed.
  const refusal = sendOnce(session, Form, { Header, KALEMBilgisi }, Receipt, () => {
    const approver = managerOf(db, person);
    if (!approver) return refuse(noManager, "");
    // `isClaimed` knows only stored receipts, and those of this request are stored at the very
    // end, so repeats among its lines are caught here.
    const seen = new Set<string>();
    for (const line of lines) {
      const number = numberOf(line);
      const receipt = `: ${line.firm}, ${line.serial} ${line.order}`;
      if (seen.has(number)) return refuse(enteredTwice, receipt);
      if (isClaimed(db, number)) return refuse(claimedBefore, receipt);
      seen.add(number);
    }
    // The earliest receipt's day. None is missing by now; the tests for it only satisfy the types.
    const StartDate = dates.reduce((first, day) => (first && day && day < first ? day : first));
    // Drops the location of a company that has none.
    const Details = about.flatMap(([label, { Text }]) => (Text ? [[label, same(Text)] as const] : []));
    return claim(db, person, lines, rate, { Approver: approver.id, SentOn: now(), StartDate, Details });
  });
  return refusal ? { Statu: false, Message: say(refusal) } : done;
}

/**
 * Stands in for a location where the company offers none.
 */
const none: Item = { Text: "" };

/**
 * "3" becomes "Kiralık, 3 gün". An empty count reads as 0 days, but that text is thrown away.
 */
function rentedFor(count: string): Pair | undefined {
  const [turkish, english] = days(Number(count));
  return count ? [`Kiralık, ${turkish}`, `Rented for ${english}`] : undefined;
}

const claimedBefore: Pair = ["Bu belge daha önce talep edilmiş", "This receipt has been claimed before"];

const enteredTwice: Pair = ["Bu belge talepte iki kez yer alıyor", "This receipt appears twice in the request"];

/**
 * The company comes from the phone: without `hasOwn`, a name such as "constructor" would find
 * something that every object inherits.
 */
const centerOf = ({ centers }: Offers, company: string): Center =>
  offered(Object.hasOwn(centers, company) ? centers[company] : undefined);

function offered<T>(found: T | undefined): T {
  if (!found) throw new Refusal("invalid", "a choice that was not offered");
  return found;
}

/**
 * Compares whole codes, so one that differs by a space or a letter's case is refused too.
 */
const choose = <T extends Item>(among: readonly T[], code: string): T =>
  offered(among.find((item) => codeOf(item) === code));
