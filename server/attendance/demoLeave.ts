import { dayLength, endOf, startOf } from "../../model/dates";
import type { Row } from "../../model/entity";
import type { Employee } from "../company/company";
import type { Company } from "../company/demoCompany";
import { demoShifts } from "../company/demoShifts";
import { daysTaken, isHourly, isOpenOrApproved, leavesOf, sendRequest, touches } from "../company/leaveRequests";
import { type End, rejectionReason } from "../company/taskSystems/system";
import { isWorkday } from "../company/workdays";
import type { Pair } from "../runtime/action";
import type { Db } from "../runtime/db";
import { demoQuota } from "./demoQuota";

interface Sample {
  first: Date;
  /** How many days after the first one the leave ends. */
  later?: number;
  /** Without one, nobody has decided yet. */
  end?: End;
  Type?: string;
  Reason?: string;
  Comment?: string;
  /** Why it was rejected. */
  Rejection?: Pair;
}

/** Mehmet has leave of every kind and state, and every manager finds requests of their people. */
export function seedLeave(db: Db, { people, users, day }: Company): void {
  const week = (later: number, weekday = 0) => startOf("day", startOf("week", day(0), later), weekday);

  function ask(person: Row<Employee>, { first: from, later = 0, end, Type = "0100", Rejection, ...request }: Sample) {
    const others = leavesOf(db, person.id).filter(isOpenOrApproved);
    const isTaken = (day: Date) => others.some((other) => touches(other, day, endOf("day", day, later)));
    let first = from;
    while (!isWorkday(person, first) || isTaken(first)) first = startOf("day", first, 1);
    // Leave by the hour takes the second and third hour of the shift.
    const begin = demoShifts(person, first, first)[0]?.from.getHours() ?? 0;
    const at = (hour: number) => new Date(new Date(first).setHours(begin + hour));
    const period = isHourly(Type)
      ? { StartDate: at(1), EndDate: at(3) }
      : { StartDate: first, EndDate: startOf("day", first, later) };
    const asked = { ...request, ...period, Type };
    const sentBefore =
      first < day(0) ? Math.round((Number(first) - Number(day(0))) / dayLength) - 12 : -(later % 5) - 1;
    sendRequest(db, person, asked, {
      Approver: person.Manager,
      SentOn: day(sentBefore, 10, later * 7),
      ...(end && { CompletedAction: end, CompletedOn: day(sentBefore, 16), CompletedBy: person.Manager }),
      ...(Rejection && { Entered: [[rejectionReason.label, Rejection]] }),
    });
  }

  const mehmet = users.mehmet.employee;
  const unpaid = { Type: "0900", Reason: "02" };
  const hours = { Type: "0910", Reason: "03" };
  for (const sample of [
    {
      first: startOf("day", startOf("year", day(0)), -3),
      later: 4,
      end: "approve",
      Comment: "Yılbaşında köye gidiyoruz.",
    },
    {
      first: week(-7),
      later: 2,
      end: "reject",
      Rejection: ["Bu günlerde hatta bakım var.", "The line is being serviced on these days."],
    },
    { first: week(-5), later: 1, end: "withdraw" },
    { ...unpaid, first: week(-3, 1), end: "approve" },
    { ...hours, first: week(-1, 2), end: "approve", Comment: "Nüfus müdürlüğünde randevum var." },
    { ...hours, first: week(1, 2), end: "approve" },
    { first: week(2), later: 2, end: "approve", Comment: "Kardeşimin düğünü var." },
    { ...unpaid, Reason: "01", first: week(3, 1), end: "approve" },
    { ...hours, first: week(4, 3), Comment: "Tapu dairesinde işim var." },
    { first: week(9), later: 4, Comment: "Ailemle birlikte tatil yapmak istiyorum." },
  ] satisfies Sample[]) {
    ask(mehmet, sample);
  }

  for (const manager of people) {
    const team = people.filter((person) => person.Manager === manager.id && person !== mehmet);
    const earliest = week(-4 - 2 * team.length);
    const entitled = team.filter(
      (person) => demoQuota(person, earliest) && demoQuota(person, day(0)) > daysTaken(db, person, day(0)),
    );
    for (const [place, person] of entitled.entries())
      ask(person, { first: week(-4 - 2 * place), later: 4, end: "approve" });
    const open = manager.id === users.zeynep.employee.id ? 6 : 2;
    for (let place = 0; place < open && entitled.length; place++) {
      // Each round through the team begins one person later, so that nobody asks for the same again.
      const person = entitled[(place + Math.floor(place / entitled.length)) % entitled.length] as Row<Employee>;
      ask(person, { first: week(2 + place), later: place % 2 ? 11 : 2 });
    }
  }
}
