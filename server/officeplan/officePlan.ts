import * as v from "valibot";
import { isDirectorOrAbove } from "../../model/account";
import { dayText, startOf } from "../../model/dates";
import type { Row } from "../../model/entity";
import { type LunvikUserType, workingPlanTypes, workingPlanTypesDirectorAndAbove } from "../../model/officePlan";
import { planners } from "../../model/roles";
import { superiorOf } from "../company/chiefs";
import { type Employee, employeeOf, teamOf } from "../company/company";
import { requirePerson } from "../company/delegation";
import { rowOf } from "../company/task";
import { action, day, Refusal, type Session, text } from "../runtime/action";
import { occupancyOf } from "./occupancy";
import { type DayChoice, hasPlanningTask, type PlannedDay, weekOf } from "./plans";
import { validate } from "./rules";
import { isRecorded, sendPlan, withChoices } from "./sending";
import {
  type Building,
  buildingOf,
  buildingsOf,
  OfficeWorker,
  ownPlanner,
  type Planner,
  plannerOf,
  requirePlanner,
} from "./workers";

const choice = v.strictObject({
  PlanType: v.picklist(["", ...Object.keys(workingPlanTypes)] as DayChoice["PlanType"][]),
  DiningHall: v.boolean(),
  Shuttle: v.boolean(),
});
/** What the user has chosen for a week, from Monday to Friday. */
const chosen = { FirstDayOfWeek: day, Days: v.pipe(v.array(choice), v.length(5)) };

/** The user's plan for each week, and who of their team is where. */
export const officePlan = {
  /** The week of a day; without one, this week or the next. Nothing for somebody who takes no part in office planning. */
  week: action(
    { Day: v.optional(day), IsNext: v.boolean() },
    ({ Day, IsNext }, session) => {
      const planner = ownPlanner(session);
      if (!planner) return;
      const moment = Day ?? startOf("week", session.now(), IsNext ? 1 : 0);
      const { monday, status, days, task } = weekOf(session, planner, moment, true);
      return {
        FirstDayOfWeek: dayText(monday),
        Status: status,
        HasTask: !!task,
        Building: nameOf(buildingOf(session.db, planner)),
        Days: days.map(({ day, ...choice }) => ({ PlanDate: dayText(day), ...choice })),
        Rates: ratesOf(session, planner, monday),
        People: [
          describe(planner, "_1User", days),
          ...colleaguesOf(session, planner).map(([colleague, type]) => {
            const week = weekOf(session, colleague, monday);
            return describe(colleague, type, week.days, week.status === "InProgress");
          }),
        ],
      };
    },
    planners,
  ),

  /** How full the user's building is, from Monday to Friday; nothing without one. */
  buildingRates: action(
    { FirstDayOfWeek: day },
    ({ FirstDayOfWeek }, session) => ratesOf(session, requirePlanner(session), startOf("week", FirstDayOfWeek)),
    planners,
  ),

  /** Whether the user has a building. True also for those who take no part in office planning and need none. */
  hasBuilding: action(
    {},
    (_, session) => {
      const planner = plannerOf(session.db, employeeOf(session));
      return !planner || !!buildingOf(session.db, planner);
    },
    planners,
  ),

  buildings: action(
    {},
    (_, session) =>
      buildingsOf(session.db, requirePlanner(session))
        .map((building) => nameOf(building))
        .sort((a, b) => a.BuildingName.localeCompare(b.BuildingName, "tr", { numeric: true })),
    planners,
  ),

  saveBuilding: action(
    { id: text },
    ({ id }, session) => {
      const planner = requirePlanner(session);
      const building = buildingsOf(session.db, planner).find((building) => building.id === id);
      if (!building) throw new Refusal("forbidden", "a building that was not offered");
      session.db.update(OfficeWorker, planner.worker.id, { Building: building.id });
    },
    planners,
  ),

  /** What keeps a plan from being sent, and the warnings and hints about it. */
  validate: action(
    chosen,
    (plan, session) => {
      const planner = requirePlanner(session);
      const week = offeredWeek(session, planner, plan);
      const RecordExists = isRecorded(week);
      const BuildingSelected = !!buildingOf(session.db, planner);
      if (!RecordExists || !BuildingSelected) return { RecordExists, BuildingSelected };
      const { Warnings, Infos, Errors, ...judged } = validate(session, planner, week);
      const inWords = <T extends { Value: readonly [string, string] }>(remark: T) => ({
        ...remark,
        Value: session.say(remark.Value),
      });
      const LunvikSendValidationResponse = {
        ...judged,
        Warnings: Warnings.map(inWords),
        Infos: Infos.map(inWords),
        Errors: Errors.map(inWords),
      };
      return { RecordExists, BuildingSelected, LunvikSendValidationResponse };
    },
    planners,
  ),

  /** Where the plan stands now; false when it can't be sent as it is, or not any more. */
  send: action(
    chosen,
    (plan, session) => {
      const planner = requirePlanner(session);
      return (
        sendPlan(session, planner, offeredWeek(session, planner, plan)) &&
        weekOf(session, planner, plan.FirstDayOfWeek, true).status
      );
    },
    planners,
  ),

  /** The newest request to the manager about a week's plan; nothing when there was none. */
  processTask: action(
    { FirstDayOfWeek: day },
    ({ FirstDayOfWeek }, session) => {
      const planner = requirePlanner(session);
      const { task } = weekOf(session, planner, FirstDayOfWeek, true);
      return task && { Task: rowOf(session, task, true), TaskPernr: planner.person.EmployeeNumber };
    },
    planners,
  ),

  /** How many weeks somebody still has to plan: themselves, or the user in their place. */
  openTasks: action({ TasksForPerson: text }, ({ TasksForPerson }, session) => {
    const planner = plannerOf(session.db, requirePerson(session, TasksForPerson));
    return planner && hasPlanningTask(session, planner) ? 1 : 0;
  }),
};

function ratesOf(session: Session, planner: Planner, monday: Date) {
  const building = buildingOf(session.db, planner);
  if (!building) return [];
  return occupancyOf(session, building, monday).map((Planned) => ({ Planned, Capacity: building.Capacity }));
}

function offeredWeek(
  session: Session,
  planner: Planner,
  { FirstDayOfWeek, Days }: { FirstDayOfWeek: Date; Days: readonly DayChoice[] },
) {
  const offered = isDirectorOrAbove(planner.person.DirectorLevel) ? workingPlanTypesDirectorAndAbove : workingPlanTypes;
  // Directors may keep what they had planned before they became directors.
  const { days: known } = weekOf(session, planner, FirstDayOfWeek, true);
  const week = withChoices(session, planner, FirstDayOfWeek, Days);
  const isOffered = (type: DayChoice["PlanType"], place: number) =>
    !type || type in offered || type === known[place]?.PlanType;
  if (!week.days.every(({ lock, PlanType }, place) => lock || isOffered(PlanType, place)))
    throw new Refusal("invalid", "a day that was not offered");
  return week;
}

/** Whose plans the user may see: their manager's, and those of the people beside and below them. */
function colleaguesOf({ db }: Session, { person }: Planner): [Planner, LunvikUserType][] {
  const manager = superiorOf(db, person);
  // Each is cut by itself: a manager's many teammates must not hide the people who report to them.
  const group = (people: readonly (Row<Employee> | undefined)[], type: LunvikUserType, most = 150) =>
    people
      .filter((colleague) => colleague?.id !== person.id)
      .flatMap((colleague): [Planner, LunvikUserType][] => {
        const planner = plannerOf(db, colleague);
        return planner ? [[planner, type]] : [];
      })
      .sort(([a], [b]) => a.person.FullName.localeCompare(b.person.FullName, "tr"))
      .slice(0, most);
  return [
    ...group([manager], "_2Manager"),
    ...group(manager ? teamOf(db, manager) : [], "_3Teammate"),
    ...group(teamOf(db, person), "_4Employee", 500),
  ];
}

const describe = (
  { person, worker }: Planner,
  UserType: LunvikUserType,
  days: readonly PlannedDay[],
  InProgress = false,
) => ({
  EmployeeNumber: person.EmployeeNumber,
  FullName: person.FullName,
  UserType,
  InProgress,
  WorkingModelType: worker.WorkingModelType,
  OfficeDayCount: worker.OfficeDayCount,
  PlanTypes: days.map(({ PlanType }) => PlanType),
  Site: person.Site,
});

const nameOf = <T extends Row<Building> | undefined>(building: T) =>
  (building && { id: building.id, BuildingName: building.Name }) as T extends undefined
    ? undefined | { id: string; BuildingName: string }
    : { id: string; BuildingName: string };
