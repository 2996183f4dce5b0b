/*
 * Leads a leave request from the choice of its type to its sending. One `NewLeaveRequestViewModel`
 * is created with the types, subtypes, reasons and foremen in it; the steps write their choices
 * into that object and open the next page with it, and the following list is read out of the
 * former choice without asking the server again. Both ways of sending, with a foreman's number or
 * without one, end in `send`.
 */
import { startOf } from "../../model/dates";
import { sendOnce } from "../patterns/sendOnce";
import { saying } from "../runtime/flow";
import { formatDay, formatTime } from "../runtime/format";
import { toast, withProgress } from "../runtime/messages";
import { change, create, refresh, sortBy } from "../runtime/objects";
import { server } from "../runtime/server";
import { showProblem } from "../runtime/showProblem";
import { open } from "../runtime/stack";
import { required } from "../runtime/systemTexts";
import { markInvalid } from "../runtime/validation";
import {
  type LeaveRequestReturnMessage,
  type LeaveSubType,
  type LeaveType,
  type LeaveTypeManager,
  MyRequestsDashboardItem,
  NewLeaveRequestViewModel,
  type Reason,
} from "./views";

/** Begins a request, and fetches all that its steps let the user choose from. */
export async function DS_NewLeaveRequestViewModel(): Promise<NewLeaveRequestViewModel> {
  const LeaveTypeResponse = await server.leave
    .types()
    .catch(saying(["İzin isteği kota ayrıntılarınız alınamadı.", "Couldn't retrieve your leave type details."]));
  return create(NewLeaveRequestViewModel, { LeaveTypeResponse });
}

export const DS_LeavTypes = ({ LeaveTypeResponse }: NewLeaveRequestViewModel) =>
  sortBy(LeaveTypeResponse.LeaveTypes, ({ AWART }) => AWART);
/**
 * Lists what belongs to the type stored by the step before; while none is stored, the list is
 * empty.
 */
export const DS_LeavSubTypes = ({ LeaveType }: NewLeaveRequestViewModel) =>
  sortBy(LeaveType?.LeaveSubTypes ?? [], ({ AWART }) => AWART);
export const DS_LeavSubTypes_2 = ({ LeaveSubType }: NewLeaveRequestViewModel) =>
  sortBy(LeaveSubType?.Reasons ?? [], ({ IZIN_NEDENI }) => IZIN_NEDENI);
export const DS_LeavManager = ({ LeaveTypeResponse }: NewLeaveRequestViewModel) =>
  sortBy(LeaveTypeResponse.LeaveTypeManagers, ({ EmployeeName }) => EmployeeName);

export async function ACT_ChooseLeaveSubType(LeaveType: LeaveType, view: NewLeaveRequestViewModel): Promise<void> {
  view.LeaveType = LeaveType;
  await open("Kalto_Mobile.LeaveRequest_NewRequest_Step2", { NewLeaveRequestViewModel: view });
}

/** Choosing another type clears the reason; leave by the day has no hours. */
export async function ACT_ShowNewRequestDetails(type: LeaveSubType, view: NewLeaveRequestViewModel): Promise<void> {
  // Today's midnight is also the earliest start that the date step offers.
  change(view, { LeaveSubType: type, ZHRPTS_SUBTXT: undefined, StartDate: startOf("day", new Date()) });
  // `isHourly` reads the subtype from the view, so this must follow the change above: asked
  // earlier, it would judge the former choice.
  if (!isHourly(view)) change(view, { StartTime: undefined, EndTime: undefined });
  // Only subtypes of type "9" pass through the step that asks for a reason; the others go straight
  // to the dates, with the reason left undefined.
  if (view.LeaveType?.AWART !== "9") return showDates(view);
  await open("Kalto_Mobile.LeaveRequest_NewRequest_Step2_2", { NewLeaveRequestViewModel: view }, titled(view));
}

/** Goes on with the chosen reason, or without one: the business calls that `ACT_ShowNewRequestDetails_3`. */
export async function ACT_ShowNewRequestDetails_2(reason: Reason | undefined, view: NewLeaveRequestViewModel) {
  view.ZHRPTS_SUBTXT = reason;
  await showDates(view);
}

const showDates = (view: NewLeaveRequestViewModel) =>
  open("Kalto_Mobile.LeaveRequest_NewRequest_Step3", { NewLeaveRequestViewModel: view }, titled(view));

/**
 * Needs the subtype to be stored already, as its text becomes part of the title: "Yıllık" gives
 * "Yıllık İzin talebi".
 */
const titled = ({ LeaveSubType }: NewLeaveRequestViewModel) => ({ title: `${LeaveSubType?.ATEXT} İzin talebi` });

export const isHourly = ({ LeaveSubType }: NewLeaveRequestViewModel) => LeaveSubType?.SAATLIK === "X";

/** Sends the request, or first lets a worker choose the foreman who decides on it. */
export async function ACT_SendNewLeaveRequest(view: NewLeaveRequestViewModel): Promise<void> {
  if (!SUB_CheckHasManagers(view)) return send(view);
  await open("Kalto_Mobile.LeaveRequest_NewRequest_Step4_BlueCollar", { NewLeaveRequestViewModel: view });
}

/** The server sends foremen only to users who must choose one. */
const SUB_CheckHasManagers = ({ LeaveTypeResponse }: NewLeaveRequestViewModel) =>
  LeaveTypeResponse.LeaveTypeManagers.length > 0;

export const ACT_SendNewLeaveRequest_BlueCollar = (
  { EmployeeNumber }: LeaveTypeManager,
  view: NewLeaveRequestViewModel,
) => send(view, EmployeeNumber);

const failed = saying(
  [
    "İzin talebiniz gönderilemedi, lütfen tekrar deneyin veya daha sonra tekrar deneyin.",
    "Couldn't send your leave request, please retry or try again at a later moment.",
  ],
  async (text) => toast(text),
);

/**
 * `Manager` stays empty when the request is sent straight from the date step, without a choice of
 * foreman.
 */
async function send(view: NewLeaveRequestViewModel, Manager = ""): Promise<void> {
  const { LeaveSubType, ZHRPTS_SUBTXT, StartDate, EndDate, StartTime, EndTime, Comment } = view;
  // The values are taken before anything is sent, so that later edits to the view don't reach this
  // request. A missing subtype or reason goes as an empty string.
  const asked = {
    LeaveSubType: LeaveSubType?.AWART ?? "",
    IZIN_NEDENI: ZHRPTS_SUBTXT?.IZIN_NEDENI ?? "",
    Manager,
    Comment,
    StartDate: formatDay(StartDate),
    EndDate: formatDay(EndDate),
    StartTime: formatTime(StartTime),
    EndTime: formatTime(EndTime),
  };
  // A function and not a promise, so that nothing is sent before `withProgress` calls it.
  const sent = () => sendOnce(view, (id) => server.leave.create({ id, ...asked }));
  const answer: LeaveRequestReturnMessage = await withProgress("", "sends", sent).catch((error) => {
    // The request may have arrived though the answer was lost: fresh counters show it.
    refresh(MyRequestsDashboardItem);
    // This must not return normally, since the code below needs an answer to read.
    return failed(error);
  });
  // The server judges the request; only after a refusal are empty fields looked for and marked.
  // Leave by the day with no end date gets a mark on `EndDate` alone, and the times are looked at
  // only for leave by the hour. The error page shows the server's message over the step, whose
  // view keeps what was entered.
  if (answer.MessageType !== "Success") {
    const needed = ["StartDate", "EndDate", ...(isHourly(view) ? (["StartTime", "EndTime"] as const) : [])] as const;
    for (const at of needed) if (!view[at]) markInvalid(view, at, required);
    showProblem();
    return open("Kalto_Mobile.LeaveRequest_Error_Page", { LeaveRequestReturnMessage: answer }, { over: view });
  }
  refresh(MyRequestsDashboardItem);
  // The steps are closed, so that nobody goes back and sends the request twice.
  await open("Kalto_Mobile.LeaveRequest_Info_Page", {}, { close: view });
}
