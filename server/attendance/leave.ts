import * as v from "valibot";
import { dayText, endOf, formatDate } from "../../model/dates";
import { employeeOf } from "../company/company";
import { type Leave, leavesOf, lengthOf, touches } from "../company/leaveRequests";
import { leaveGroups, leaveType } from "../company/leaveTypes";
import { withdraw } from "../company/task";
import { action, type Pair, Refusal, type Session } from "../runtime/action";
import { daysLeft, quotaOf } from "./leaveQuota";
import { create, foremenOf, type LeaveRequestReturnMessage } from "./newLeave";

/** The user's own leave. */
export const leave = {
  /** The types of leave with the days that are left, where they are known, and the foremen among whom a blue-collar worker chooses. */
  types: action({}, async (_, session) => {
    const { say } = session;
    // The app takes an empty quota for one that is not connected, and any other that is no number for a failure.
    const unknown = quotaOf.isConnected(session) ? "?" : "";
    const left = String((await daysLeft(session, employeeOf(session))) ?? unknown);
    return {
      LeaveTypes: leaveGroups.map(({ code, name, hasQuota, types, reasons = [] }) => ({
        AWART: code,
        ATEXT: say(name),
        QUOTA: hasQuota ? left : "",
        LeaveSubTypes: types.map((type) => ({
          AWART: type.code,
          ATEXT: say(type.name),
          SAATLIK: type.isHourly ? "X" : "",
          Reasons: reasons.map((reason) => ({ IZIN_NEDENI: reason.code, IZIN_TXT: say(reason.name) })),
        })),
      })),
      LeaveTypeManagers: foremenOf(session).map(({ EmployeeNumber, FullName }) => ({
        EmployeeNumber,
        EmployeeName: FullName,
      })),
    };
  }),

  /**
   * The user's requests that touch a period, or were refused or withdrawn in it; without a period, those on which nobody
   * has decided yet.
   */
  search: action(
    { BeginDateHistory: v.optional(v.date()), EndDateHistory: v.optional(v.date()) },
    ({ BeginDateHistory: from, EndDateHistory: to }, session) =>
      leavesOf(session.db, employeeOf(session).id)
        .filter((leave) =>
          from && to ? touches(leave, from, to) || isSettledIn(leave, from, to) : !leave.task.CompletedAction,
        )
        .map((leave) => describe(leave, session)),
  ),

  dayCount: action({ RequestNumber: v.number() }, ({ RequestNumber }, session) => ({
    LeaveCount: lengthOf(ownLeave(RequestNumber, session), employeeOf(session)),
  })),

  create,

  /** Cancels a request, or approved leave that has not begun. */
  cancel: action({ RequestNumber: v.number() }, ({ RequestNumber }, session): LeaveRequestReturnMessage => {
    const { now, say } = session;
    const { StartDate, task } = ownLeave(RequestNumber, session);
    const { CompletedAction: end } = task;
    if (end === "reject" || (end === "approve" && StartDate <= now()))
      return { MessageType: "Error", Message: say(end === "reject" ? rejected : begun) };
    if (end !== "withdraw") withdraw(session, task, employeeOf(session).id);
    return { MessageType: "Success", Message: "" };
  }),
};

function ownLeave(number: number, session: Session): Leave {
  const found = leavesOf(session.db, employeeOf(session).id).find(({ Number }) => Number === number);
  if (!found) throw new Refusal("forbidden", "not the user's own leave");
  return found;
}

/** Whether nothing has come of a request since a decision in this period. The phone's clock may be slow. */
const isSettledIn = ({ task: { CompletedAction: end, CompletedOn } }: Leave, from: Date, to: Date) =>
  (end === "reject" || end === "withdraw") && !!CompletedOn && CompletedOn >= from && CompletedOn <= endOf("day", to);

function describe(leave: Leave, { say, now }: Session) {
  const { group, type } = leaveType(leave.Type) ?? {};
  const { code, text } = statusOf(leave, now());
  // Whoever rejects a request says why.
  const reasons = leave.task.Entered.map(([, reason]) => say(reason));
  return {
    RequestNumber: leave.Number,
    LeaveTypeDescription: group ? say(group.name) : "",
    ATEXT: type ? say(type.name) : "",
    LeaveDate: dayText(leave.StartDate),
    ReturnDate: dayText(leave.EndDate),
    LeaveTime: formatDate(leave.StartDate, "HH:mm:ss"),
    ReturnTime: formatDate(leave.EndDate, "HH:mm:ss"),
    Status: code,
    StatusDescription: [say(text), ...reasons].join(": "),
  };
}

/** Approved leave that needs a doctor's note is shown as waiting for it until the leave begins. */
function statusOf({ Type, Reason, StartDate, task }: Leave, now: Date) {
  if (task.CompletedAction !== "approve") return statuses[task.CompletedAction || "waits"];
  const reason = leaveType(Type)?.group.reasons?.find(({ code }) => code === Reason);
  return statuses[reason?.needsPaper && StartDate > now ? "lacksPaper" : "approve"];
}

/** The app finds approved leave by the codes 3 and 5. */
const statuses = {
  waits: { code: "1", text: ["Onay bekliyor", "Waiting for approval"] },
  lacksPaper: { code: "3", text: ["Onaylandı, belge bekleniyor", "Approved, document pending"] },
  reject: { code: "4", text: ["Reddedildi", "Rejected"] },
  approve: { code: "5", text: ["Onaylandı", "Approved"] },
  withdraw: { code: "6", text: ["İptal edildi", "Canceled"] },
} as const satisfies Record<string, { code: string; text: Pair }>;

const rejected: Pair = ["Bu talep reddedilmiş.", "This request was rejected."];
const begun: Pair = ["Başlamış bir izin iptal edilemez.", "Leave that has already started can't be canceled."];
