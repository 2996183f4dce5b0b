import { startOf } from "../../model/dates";
import type { Row } from "../../model/entity";
import { Employee } from "../company/company";
import { type Company, sites } from "../company/demoCompany";
import { sendRequest } from "../company/leaveRequests";
import { workdaysIn } from "../company/workdays";
import type { Db } from "../runtime/db";
import { takeDoorReport } from "./doors";
import { atHome, atOffice, type DayChoice, keyOf, WeekPlan, weekOf } from "./plans";
import { sendPlan, withChoices } from "./sending";
import { Building, OfficeWorker, plannerOf } from "./workers";

/**
 * The offices with their buildings, and the plans of the people there for four weeks, the next one being the last.
 * Ayşe has yet to choose a building, and has leave on the last workday of next week. Some people did not come last week.
 */
export function seedOfficePlans(db: Db, { people, users, day }: Company): void {
  const buildings = sites.flatMap(({ name, code }) =>
    (code === "IST" ? ["A Blok", "B Blok"] : [name]).map((Name, place) =>
      db.insert(Building, { Name, Site: name, Capacity: place ? 40 : 12 }),
    ),
  );
  const planners = people.filter(({ Team }) => !["Montaj", "Boyahane", "QDX"].includes(Team));
  for (const [place, person] of planners.entries()) {
    const model = models[person.FullName] ?? (person.DirectorLevel ? office : hybrid);
    const Building = buildings.find(({ Site }) => Site === person.Site)?.id;
    db.insert(OfficeWorker, {
      ...model,
      Person: person.id,
      Building: person.id === users.ayse.employee.id ? undefined : Building,
    });
    for (const later of [-2, -1, 0, 1]) {
      const Days = choicesFor(person, place, later);
      const monday = startOf("week", day(0), later);
      if (Days) db.insert(WeekPlan, { Key: keyOf(person, monday), Person: person.id, Days });
    }
  }

  // Gizem's plan waits for her manager, because it has one day more at the office than her working model.
  const nextWeek = startOf("week", day(0), 1);
  const plannerNamed = (name: string) =>
    plannerOf(db, db.get(Employee, people.find(({ FullName }) => FullName === name)?.id));
  const gizem = plannerNamed("Gizem Polat");
  const yesterday = {
    db,
    now: () => day(-1, 10),
    settings: { "Kalto_Lunvik.LunvikButtonVisibilityTestMode": true },
  };
  if (gizem) sendPlan(yesterday, gizem, withChoices(yesterday, gizem, nextWeek, choicesOf("OORRO")));

  const missing = ["Kemal Aksoy", "Zeynep Arslan", "Ayşe Demir", "Can Erdoğan"].flatMap((name) => {
    const planner = plannerNamed(name);
    const { days } = planner ? weekOf(yesterday, planner, startOf("week", day(0), -1)) : { days: [] };
    const office = days.filter(({ PlanType }) => PlanType === "Office").slice(0, 2);
    return office.map(({ day }) => ({ Person: planner?.person.id, Day: day, Site: planner?.person.Site }));
  });
  for (const { name } of sites) {
    const here = missing.filter(({ Site }) => Site === name);
    takeDoorReport(db, name, day(-1), here);
  }

  const { employee: ayse } = users.ayse;
  const last = workdaysIn(ayse, nextWeek, startOf("day", nextWeek, 4)).at(-1);
  if (!last) return;
  sendRequest(
    db,
    ayse,
    { Type: "0100", StartDate: last, EndDate: last },
    {
      Approver: ayse.Manager,
      SentOn: day(-6, 10),
      CompletedAction: "approve",
      CompletedOn: day(-5, 9),
      CompletedBy: ayse.Manager,
    },
  );
}

type Model = Pick<Row<OfficeWorker>, "WorkingModelType" | "OfficeDayCount">;
const office: Model = { WorkingModelType: "Office", OfficeDayCount: 5 };
const hybrid: Model = { WorkingModelType: "Hybrid", OfficeDayCount: 3 };

const models: Record<string, Model> = {
  "Gizem Polat": { WorkingModelType: "Hybrid", OfficeDayCount: 2 },
  "Emre Güneş": { WorkingModelType: "Remote", OfficeDayCount: 1 },
  "Pelin Acar": { WorkingModelType: "Remote", OfficeDayCount: 0 },
  "Cem Duran": office,
};

/** Nothing where they have not planned yet. */
function choicesFor({ FullName, DirectorLevel }: Row<Employee>, place: number, later: number): DayChoice[] | undefined {
  // If Ayşe plans next Tuesday at the office, it is her third in a row, which needs her manager's approval.
  const own = { "Ayşe Demir": ["OOROR", "ROORO", "ROROO"], "Zeynep Arslan": ["OROOR", "OROOR"], "Gizem Polat": [] }[
    FullName
  ];
  const days = own ? own[later + 2] : weeks[(place + later + 2) % weeks.length];
  return days && !DirectorLevel ? choicesOf(days) : undefined;
}

/** A week from Monday on, a letter a day. */
export const choicesOf = (days: string) => [...days].map((letter) => choices[letter] ?? atHome(""));

const weeks = ["OROOR", "ROORO", "OORRO", "OROAO", "LOORO"];
const choices: Record<string, DayChoice> = {
  O: atOffice,
  R: atHome("Remote"),
  L: atHome("OnLeave"),
  A: atHome("Attendant"),
};
