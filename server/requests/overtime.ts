import * as v from "valibot";
import { parseDate } from "../../model/dates";
import { halfHours } from "../../model/halfHours";
import { hoursBetween, hoursText, lunchCodes, lunchTimes } from "../../model/overtime";
import { overtimeWorkers } from "../../model/roles";
import { chiefsOf } from "../company/chiefs";
import { employeeOf, jobOf, noManager } from "../company/company";
import { same } from "../company/words";
import { action, id, type Pair, Refusal, text } from "../runtime/action";
import { startWorkflow } from "./workflow";

export const overtime = {
  /** All that the form offers. */
  formData: action(
    {},
    (_, session) => {
      const { db, say } = session;
      const person = employeeOf(session);
      const { first, second } = chiefsOf(db, person);
      const refusal = person.DirectorLevel ? notForDirectors : first ? undefined : noManager;
      return {
        Info: { Status: refusal ? "E" : "S", Message: refusal ? say(refusal) : "" },
        OverTimeTypes: types.map(([OverTimeTypeCode, name]) => ({ OverTimeTypeCode, Text: say(name) })),
        Reasons: reasons.map(([ReasonID, text]) => ({ ReasonID, Text: say(text) })),
        Chiefs: first
          ? [
              {
                FirstChiefPernr: first.EmployeeNumber,
                SecondChiefPernr: second?.EmployeeNumber ?? "",
                Names: [first, second].flatMap((chief) => chief?.FullName ?? []),
              },
            ]
          : [],
      };
    },
    overtimeWorkers,
  ),

  currentEmployee: action(
    {},
    (_, session) => {
      const person = employeeOf(session);
      return { Pernr: person.EmployeeNumber, FullName: person.FullName, Title: session.say(jobOf(person)) };
    },
    overtimeWorkers,
  ),

  /** Asks for overtime. `TimeRange` is "18:00/20:30", `Date` "2026-03-05" and `TotalTime` "02:30". */
  start: action(
    {
      id,
      FirstChiefPernr: text,
      SecondChiefPernr: text,
      TotalTime: text,
      ReasonID: text,
      OverTimeTypeCode: text,
      Reason: v.pipe(v.string(), v.trim(), v.minLength(1), v.maxLength(100_000)),
      TimeRange: v.pipe(
        v.string(),
        v.transform((range) => range.split("/")),
        v.strictTuple([v.picklist(halfHours), v.picklist(halfHours)]),
      ),
      Date: v.pipe(
        v.string(),
        v.transform((text) => parseDate(text, "yyyy-MM-dd")),
        v.date(),
      ),
      LunchTime: v.picklist(Object.values(lunchCodes)),
    },
    ({ id, ...asked }, session) => {
      const { TimeRange, TotalTime, FirstChiefPernr, SecondChiefPernr, Reason, Date: StartDate } = asked;
      const { first, second } = chiefsOf(session.db, employeeOf(session));
      const type = types.find(([code]) => code === asked.OverTimeTypeCode);
      const reason = reasons.find(([code]) => code === asked.ReasonID);
      const areOffered =
        first?.EmployeeNumber === FirstChiefPernr && (second?.EmployeeNumber ?? "") === SecondChiefPernr;
      if (!type || !reason || !areOffered) throw new Refusal("invalid", "what was not offered");
      const Amount = hoursBetween(...TimeRange);
      if (!Amount || hoursText(Amount) !== TotalTime) throw new Refusal("invalid", "another total");
      const lunch = Object.values(lunchTimes)[Object.values(lunchCodes).indexOf(asked.LunchTime)] ?? same("");
      const refusal = startWorkflow(session, id, asked, Amount > longest ? tooLong : undefined, {
        Kind: "overtime",
        Amount,
        StartDate,
        Details: [
          [["Saatler", "Hours"], same(TimeRange.join(" - "))],
          [["Öğle arası", "Lunch break"], lunch],
          [["Mesai türü", "Overtime type"], type[1]],
          [["Gerekçe nedeni", "Justification reason"], reason[1]],
          [["Gerekçe", "Justification"], same(Reason)],
        ],
      });
      return { Status: refusal ? "E" : "S", Message: refusal ? session.say(refusal) : "" };
    },
    overtimeWorkers,
  ),
};

const types: readonly [code: string, name: Pair][] = [
  ["10", ["Hafta içi mesaisi", "Weekday overtime"]],
  ["20", ["Hafta sonu mesaisi", "Weekend overtime"]],
  ["30", ["Resmî tatil mesaisi", "Public holiday overtime"]],
];

const reasons: readonly [id: string, text: Pair][] = [
  ["1", ["Acil sipariş", "Urgent order"]],
  ["2", ["Stok sayımı", "Stock count"]],
  ["3", ["Makine arızası", "Machine breakdown"]],
  ["4", ["Eksik personel", "Staff shortage"]],
];

/** Nobody may ask for more hours in a day. */
const longest = 11;
const tooLong: Pair = ["Bir günde en fazla 11 saat çalışılabilir.", "No one may work more than 11 hours a day."];
const notForDirectors: Pair = ["Direktörler için fazla mesai yoktur.", "Directors can't request overtime."];
