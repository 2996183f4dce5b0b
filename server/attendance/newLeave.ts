import { endOf, parseDate, startOf } from "../../model/dates";
import type { Row } from "../../model/entity";
import { foremanChoosers } from "../../model/roles";
import { chiefWith, managerOf } from "../company/chiefs";
import { Employee, employeeOf, noManager } from "../company/company";
import { formId, sendOnce } from "../company/forms";
import {
  type Asked,
  daysTakenWith,
  isHourly,
  isOpenOrApproved,
  LeaveRequest,
  leavesOf,
  overlap,
  sendRequest,
} from "../company/leaveRequests";
import { leaveType } from "../company/leaveTypes";
import { tellOnceStored } from "../company/push";
import { StoredTask } from "../company/task";
import { days } from "../company/words";
import { action, longText, type Pair, Refusal, type Session, text } from "../runtime/action";
import type { Db } from "../runtime/db";
import { workIn } from "./leaveDays";
import { knownQuota } from "./leaveQuota";

/** Whether the user's request or cancellation has worked; the message says why not. */
export interface LeaveRequestReturnMessage {
  MessageType: "Success" | "Error";
  Message: string;
}

/** Asks for leave, and tells whoever decides on it. */
export const create = action(
  {
    id: formId,
    LeaveSubType: text,
    IZIN_NEDENI: text,
    Manager: text,
    // As dd.MM.yyyy and HH:mm, since the midnight of a phone abroad may be another day here. Empty if not chosen.
    StartDate: text,
    EndDate: text,
    StartTime: text,
    EndTime: text,
    Comment: longText,
  },
  async ({ id, ...wanted }, session): Promise<LeaveRequestReturnMessage> => {
    const { LeaveSubType: Type, IZIN_NEDENI: Reason, Manager } = wanted;
    const { db, now, say } = session;
    const person = employeeOf(session);
    const { group } = leaveType(Type) ?? {};
    if (!group || (Reason && !group.reasons?.some(({ code }) => code === Reason))) throw new Refusal("invalid");
    const foreman = foremenOf(session).find(({ EmployeeNumber }) => EmployeeNumber === Manager);
    if (Manager && !foreman) throw new Refusal("forbidden", "a foreman who was not offered");

    // By the form as it was filled in: what follows from it may have changed since the first try.
    const once = (send: () => Row<StoredTask> | Pair): LeaveRequestReturnMessage =>
      db.transaction(() => {
        const refusal = sendOnce(session, id, wanted, LeaveRequest, send);
        return refusal ? { MessageType: "Error", Message: say(refusal) } : { MessageType: "Success", Message: "" };
      });
    const approver = foreman ?? managerOf(db, person);
    if (!approver) return once(() => noManager);
    const at = (day: string, time: string) =>
      parseDate(`${day} ${isHourly(Type) ? time : "00:00"}`, "dd.MM.yyyy HH:mm");
    const StartDate = at(wanted.StartDate, wanted.StartTime);
    const EndDate = at(wanted.EndDate, wanted.EndTime);
    if (!StartDate || !EndDate) return once(() => (isHourly(Type) ? problems.noHours : problems.noDays));

    const period = { Type, Reason, StartDate, EndDate, Comment: wanted.Comment.trim() };
    const mistake = mistakeIn(period, now());
    const work = mistake ? { Days: [] } : await workIn(period, person, session);
    const asked = { ...period, Days: work.Days };
    const quotas = group.hasQuota
      ? await Promise.all([StartDate, EndDate].map((year) => knownQuota(session, person, year)))
      : [];
    return once(() => {
      const problem = mistake ?? work.problem ?? takenAlready(asked, person, db) ?? tooMuch(asked, person, db, quotas);
      if (problem) return problem;
      const sent = sendRequest(db, person, asked, { Approver: approver.id, SentOn: now() });
      const [turkish, english] = group.name;
      const Body = [`${person.FullName}: ${turkish}`, `${person.FullName}: ${english}`] as const;
      if (approver.Employee_Account)
        tellOnceStored(session, approver.Employee_Account, () => {
          // A changed request takes the number of its first version.
          const { AppItemId: Identifier } = db.get(StoredTask, sent.id) ?? {};
          return Identifier ? { Actions: "LeaveRequestTask", Identifier, Title: asksForLeave, Body } : undefined;
        });
      return sent;
    });
  },
);

/** Whom a blue-collar worker may ask: their own foreman, and those who lead other teams at the same site. */
export function foremenOf(session: Session): Row<Employee>[] {
  const { db, hasRole } = session;
  const person = employeeOf(session);
  const own = hasRole(foremanChoosers) ? managerOf(db, person) : undefined;
  const others = own?.Manager ? db.all(Employee, { Manager: own.Manager, Site: own.Site }) : [];
  const leaders = others.filter(
    ({ id }) => id !== own?.id && chiefWith(db, id, person) && db.first(Employee, { Manager: id }),
  );
  return [...(own ? [own] : []), ...leaders];
}

/** What is wrong with a request whatever its user's shifts are. */
function mistakeIn({ Type, StartDate, EndDate, Comment }: Asked & { Comment: string }, now: Date): Pair | undefined {
  if (StartDate < startOf("day", now)) return problems.past;
  if (EndDate < StartDate || (isHourly(Type) && EndDate <= StartDate)) return problems.order;
  if (isHourly(Type) && EndDate <= now) return problems.pastHours;
  if (EndDate > endOf("year", now, 1)) return problems.tooLate;
  if (Comment.length > longestComment) return problems.longComment;
}

const takenAlready = (asked: Asked, person: Row<Employee>, db: Db): Pair | undefined =>
  leavesOf(db, person.id)
    .filter(isOpenOrApproved)
    .some((other) => overlap(other, asked))
    ? problems.overlap
    : undefined;

/** Says which year has not enough days of annual leave: the leave may lie in two. */
function tooMuch(asked: Asked, person: Row<Employee>, db: Db, quotas: readonly (number | undefined)[]) {
  for (const [place, day] of [asked.StartDate, asked.EndDate].entries()) {
    const quota = quotas[place];
    if (quota === undefined || daysTakenWith([asked], db, person, day) <= quota) continue;
    if (!quota) return problems.noneYet;
    const year = day.getFullYear();
    const [turkish, english] = days(Math.max(0, quota - daysTakenWith([], db, person, day)));
    return [
      `${year} için ${turkish} izniniz kaldı. Onay bekleyen talepleriniz de kullanılmış sayılır.`,
      `You have ${english} of leave left for ${year}. Requests waiting for approval count as used.`,
    ] as const;
  }
}

const asksForLeave: Pair = ["Yeni izin talebi", "New leave request"];

const longestComment = 500;

const problems = {
  noDays: ["Lütfen izninizin ilk ve son gününü seçiniz.", "Please choose the first and the last day of your leave."],
  noHours: ["Lütfen izninizin gününü ve saatlerini seçiniz.", "Please choose the day and the hours of your leave."],
  past: ["Geçmiş bir gün için izin isteyemezsiniz.", "You can't request leave for a past day."],
  pastHours: ["Geçmiş saatler için izin isteyemezsiniz.", "You can't request leave for past hours."],
  order: ["İzniniz başlamadan bitemez.", "Your leave can't end before it starts."],
  tooLate: [
    "En geç gelecek yılın sonuna kadar izin isteyebilirsiniz.",
    "You can request leave up to the end of next year.",
  ],
  longComment: [
    `Açıklamanız en fazla ${longestComment} karakter olabilir.`,
    `Your comment can have at most ${longestComment} characters.`,
  ],
  overlap: [
    "Bu tarihler için zaten bir izniniz ya da talebiniz var.",
    "You already have leave or a request for these days.",
  ],
  noneYet: ["Bu tarihte henüz yıllık izin hakkınız yok.", "You won't have any annual leave yet on that day."],
} as const satisfies Record<string, Pair>;
