/*
 * Holds the state of deputations and the steps that change it, from listing and deleting to
 * creating and sending, and puts a deputation into words. The overview gets the server's list,
 * from which its two tabs are filtered by the user's employee number. A new Deputation starts with
 * the sender from the current profile and is changed in place by the form and the search. Sending
 * checks the days, gives the deputation to the server and then writes the fresh list into the
 * overviews that are open.
 */
import { dayText, startOf } from "../../model/dates";
import { date, Entity } from "../../model/entity";
import type { Employee } from "../../model/people";
import { currentProfile } from "../patterns/current";
import { refusalText, Told } from "../runtime/flow";
import { formatDate } from "../runtime/format";
import { toast, withProgress } from "../runtime/messages";
import { change, create } from "../runtime/objects";
import { stack } from "../runtime/openPages";
import type { ParamsOf } from "../runtime/pages";
import { running, sending } from "../runtime/running";
import { type Answer, server } from "../runtime/server";
import { closePages, leavePages, open } from "../runtime/stack";
import type { Wording } from "../runtime/texts";
import { valid, warnAt } from "../runtime/validation";

/**
 * One entry of the server's answer, derived from its type, so a change there shows up here at
 * compile time.
 */
export type ListedDeputation = Answer<"delegations", "list">[number];

/** For some days the receiver decides in the place of the sender. */
export class Deputation extends Entity {
  /**
   * The request to the server carries the id, the receiver's number and the two days; the names
   * and titles aren't part of it.
   */
  SenderFullName = "";
  SenderPerNo = "";
  SenderTitle = "";
  RecieverFullName = "";
  ReceiverPerNo = "";
  ReceiverTitle = "";
  /**
   * The first day. It may still be unset, which is why sending tests both days before comparing
   * them.
   */
  StartDate = date();
  /** The last day. */
  EndDate = date();
}

/** The overview, or the search for somebody who stands in. */
export class DeputationViewModel extends Entity {
  /**
   * Search and HasMore serve the search, ShownTab and Deputations the overview; each page leaves
   * the other pair at its defaults.
   */
  Search = "";
  HasMore = false;
  ShownTab = 0;
  Deputations: readonly ListedDeputation[] = [];
}

/** Opens the overview as the server has it now, in place of an older one. */
export async function NAV_Deputation_Mobile(): Promise<void> {
  // The list is awaited before the page opens, so the overview doesn't appear empty first.
  const Deputations = await withProgress("", "loads", () => server.delegations.list());
  await open(overview, { DeputationViewModel: create(DeputationViewModel, { Deputations }) }, { close: overview });
}

/**
 * Also the name by which sending finds the open overviews.
 */
const overview = "Kalto_Mobile.Deputation_ViewMobile";

export const DS_DeputationSentMobile = (view: DeputationViewModel) => own(view, "SenderPerNo");
export const DS_DeputationReceivedMobile = (view: DeputationViewModel) => own(view, "ReceiverPerNo");

/**
 * The row goes only after the server has answered, so a rejected removal leaves the list as it
 * was.
 */
export async function ACT_DeputationDeleteMobile({ id }: ListedDeputation, view: DeputationViewModel): Promise<void> {
  await server.delegations.remove({ id });
  // Its answer may come after that to another deletion, and lists what is gone by then.
  view.Deputations = view.Deputations.filter((other) => other.id !== id);
}

/**
 * Without a current profile the sender's fields are empty, and the form opens all the same.
 */
export function ACT_DeputationCreateMobile(): Promise<void> {
  const { FullName = "", EmployeeNumber = "", Title = "" } = currentProfile() ?? {};
  const sender = { SenderFullName: FullName, SenderPerNo: EmployeeNumber, SenderTitle: Title };
  return open("Kalto_Mobile.Deputation_CreateDeputationMobile", { Deputation: create(Deputation, sender) });
}

/**
 * Passes the Deputation itself, not a copy: the choice made in the search has to arrive in the
 * form.
 */
export const NAV_DeputationSelectPerson = (Deputation: Deputation) =>
  open("Kalto_Mobile.Deputation_SearchReceiverMobile", {
    DeputationViewModel: create(DeputationViewModel),
    Deputation,
  });

export function OCH_DeputationSelectedReceiverMobile(
  { Ename, Pernr, PlansText }: Employee,
  to: Deputation,
): Promise<void> {
  // Name, number and title change together, so a second choice leaves nothing of the first person
  // behind.
  change(to, { RecieverFullName: Ename, ReceiverPerNo: Pernr, ReceiverTitle: PlansText });
  return leavePages();
}

/**
 * Checks stop at the first failure, and each later one relies on those before it: the days are
 * compared only once both are there. The checks written out here concern the days; a refusal by
 * the server is shown at the receiver.
 */
export async function ACT_DeputationSendMobile(deputation: Deputation): Promise<void> {
  const { id, StartDate, EndDate, ReceiverPerNo } = deputation;
  valid(deputation);
  const tell = (at: "StartDate" | "EndDate" | "ReceiverPerNo", text: Wording) => warnAt(deputation, [at], text);
  if (!StartDate) return tell("StartDate", ["Lütfen başlangıç tarihi yazınız.", "Please enter start date."]);
  // Compared with the start of today, not with the present moment, so that a deputation can begin
  // today.
  if (StartDate < startOf("day", new Date()))
    return tell("StartDate", ["Başlangıç tarihi bugünden erken olamaz.", "Start date cant be earlier than today."]);
  if (!EndDate) return tell("EndDate", ["Lütfen bitiş tarihi yazınız.", "Please enter end date."]);
  // Equal dates pass: a deputation may last a single day.
  if (EndDate < StartDate)
    return tell("EndDate", [
      "Bitiş tarihi başlangıç tarihinden önce olamaz.",
      "End date cant be earlier than start day.",
    ]);
  const days = { StartDate: dayText(StartDate), EndDate: dayText(EndDate) };
  // Not awaited yet. An await here would hold the call for the list back until the answer had
  // come, and the two could no longer share a request.
  const given = sending(server.delegations.give({ id, ReceiverPerNo, ...days }));
  // In the same request. Where only the list doesn't come, the delegation is stored all the same.
  const listed = server.delegations.list().catch(console.warn);
  // A falsy answer means that the deputation was accepted; otherwise it is a key of `refusals`.
  // The throw skips all that follows, so the form stays open with what was entered.
  const refusal = await given;
  if (refusal) throw new Told(refusalText(refusals, refusal), (text) => tell("ReceiverPerNo", text));
  const Deputations = await listed;
  // There may be no running flow; the toast then takes the plain wording, as it does while the
  // user hasn't gone elsewhere.
  const flow = running();
  toast(flow?.isAway() ? flow.fromAfar(saved) : saved);
  // When the list failed, Deputations is undefined and the spread adds nothing: the overview
  // changes its tab and keeps its old entries.
  const shown = { ShownTab: 0, ...(Deputations && { Deputations }) };
  // The overview may have been opened anew meanwhile.
  for (const { name, params } of stack.peek())
    if (name === overview) change((params as ParamsOf<typeof overview>).DeputationViewModel, shown);
  // Comes last, when the overviews already hold the new list.
  closePages(deputation);
}

const saved: Wording = ["Delegasyonunuz kaydedildi.", "Your deputation has been saved."];

/** A delegation in one sentence: "Zeynep Arslan decides for you, 3 to 10 March". */
export function sentenceOf(given: Omit<ListedDeputation, "id" | "DeputationCreateDate">, isReceived = false): Wording {
  // Both wordings are made each time, and only the period and one name differ between rows.
  const [turkish, english] = periodOf(given);
  return isReceived
    ? [
        `${given.SenderFullName} yerine siz karar verirsiniz, ${turkish}`,
        `You decide for ${given.SenderFullName}, ${english}`,
      ]
    : [
        `Sizin yerinize ${given.RecieverFullName} karar verir, ${turkish}`,
        `${given.RecieverFullName} decides for you, ${english}`,
      ];
}

/**
 * Leaves out what both days share. 5 to 7 March 2026 lie in one year, so `day` has no year, and in
 * one month, so the start is just "5": "5 to 7 March". Across two years both ends carry their
 * year.
 */
function periodOf({ StartDate, EndDate }: Pick<Deputation, "StartDate" | "EndDate">) {
  // Two days lie in one span when they look the same in its pattern. The month's pattern includes
  // the year, or March 2026 and March 2027 would pass for one month.
  const isInOne = (span: string) => formatDate(StartDate, span) === formatDate(EndDate, span);
  const day = isInOne("yyyy") ? "d MMMM" : "d MMMM yyyy";
  const last = formatDate(EndDate, day);
  if (isInOne("dd.MM.yyyy")) return [last, last];
  const start = formatDate(StartDate, isInOne("MM.yyyy") ? "d" : day);
  return [`${start} - ${last}`, `${start} to ${last}`];
}

/**
 * Shared by two of the refusals below.
 */
const noPerson: Wording = ["Lütfen kişi seçiniz.", "Please select a person."];
/**
 * The Record type demands a wording for each refusal that the server's answer can be, so a new one
 * there won't compile until it has its text here.
 */
const refusals: Record<Exclude<Answer<"delegations", "give">, "">, Wording> = {
  1: noPerson,
  2: noPerson,
  3: [
    "Bu kişiye seçili tarihte zaten delegasyon yetkisi verdiniz.",
    "You already gave deputation this person for selected date.",
  ],
  4: ["Kendinize delegasyon yetkisi veremezsiniz.", "You cant give deputation yourself."],
  5: [
    "Bu kişi KALTO+ kullanmıyor, sizin yerinize karar veremez.",
    "This person doesn't use KALTO+ and can't decide for you.",
  ],
};

/**
 * `filter` makes a new array, so the sort, earliest start first, doesn't reorder the list in the
 * view. Without a profile the number is undefined and no entry matches.
 */
function own({ Deputations }: DeputationViewModel, side: "SenderPerNo" | "ReceiverPerNo") {
  const number = currentProfile()?.EmployeeNumber;
  return Deputations.filter((deputation) => deputation[side] === number).sort(
    (a, b) => Number(a.StartDate) - Number(b.StartDate),
  );
}
