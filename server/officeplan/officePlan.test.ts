/*
 * Plays a few weeks of office planning against one demo server, mostly through the actions that
 * phones call, and at times through the planning functions or the database directly. The tests
 * share the clock and the database and build on the demo plans, so their order matters: plans,
 * leave and moves made in one are still there in the next. Tests up to the one on cancelled leave
 * put the clock back to `start` when they have moved it; the later ones set their own time and
 * leave it there.
 */
import { expect, test } from "vitest";
import type { Row } from "../../model/entity";
import { errorsBlock, type PlanError, type PlanRemark } from "../../model/officePlan";
import { Employee, readerOf } from "../company/company";
import { sendRequest } from "../company/leaveRequests";
import { StoredTask } from "../company/task";
import { Access } from "../runtime/accounts";
import { startDemo, type TestPhone } from "../testing";
import { choicesOf } from "./demoPlans";
import { type Letter, letters } from "./letters";
import { isPlanningOpen, weekOf } from "./plans";
import { validate } from "./rules";
import { withChoices } from "./sending";
import { Building, OfficeWorker, plannerOf } from "./workers";

const server = await startDemo();
const [ayse, zeynep, kemal] = [
  await server.signIn("ayse"),
  await server.signIn("zeynep"),
  await server.signIn("kemal"),
];
const start = server.now();
const [thisWeek, nextWeek] = ["02.03.2026", "09.03.2026"];
const thursday = "2026-03-05T09:00";
const personOf = (FullName: string) => server.db.first(Employee, { FullName });
const numberOf = (name: string) => personOf(name)?.EmployeeNumber ?? "";
/**
 * A letter a day from Monday on, as in `choicesOf`: O office, R remote, L leave, A attendant.
 * Another sign, here a dash, leaves the day without a choice.
 */
const plan = (Days: string, FirstDayOfWeek = nextWeek) => ({ FirstDayOfWeek, Days: choicesOf(Days) });
/**
 * Gives the first letter of each day's type, so O stands for Office and for OnLeave alike, and a
 * dash for a day without a choice. A plan sent as OROOR thus reads OROOO when Friday is leave. The
 * result is undefined where the person has no week at all.
 */
const typesOf = async (phone: TestPhone, Day = nextWeek) =>
  (await phone.officePlan.week({ Day, IsNext: false }))?.Days.map(({ PlanType }) => PlanType[0] ?? "-").join("");
const statusOf = async (Day = nextWeek) => (await ayse.officePlan.week({ Day, IsNext: false }))?.Status;
const openTasks = (phone: TestPhone, name: string) => phone.officePlan.openTasks({ TasksForPerson: numberOf(name) });

test("the next week is planned from Thursday on, the present one until it is over", () => {
  // Months count from 0 in `Date`, so these are 9 and 16 March, both Mondays.
  const [monday, far] = [new Date(2026, 2, 9), new Date(2026, 2, 16)];
  // Asks at 10:00 on each of so many days in a row, beginning with the given day of March.
  const open = (week: Date, from: number, days: number) =>
    Array.from({ length: days }, (_, later) => isPlanningOpen(week, new Date(2026, 2, from + later, 10)));
  expect(open(monday, 2, 7)).toEqual([false, false, false, true, true, true, true]);
  expect(open(monday, 9, 8)).toEqual([true, true, true, true, true, true, true, false]);
  // What lies further ahead, the days themselves lock.
  expect(open(far, 2, 7)).toEqual([true, true, true, true, true, true, false]);
});

test("errors keep a plan from being sent by their kind, the leave beside them and the working model", () => {
  const errors = (...types: PlanError["ErrorType"][]) => types.map((ErrorType) => ({ ErrorType, Value: "", Days: [] }));
  // The columns are the errors, the leave beside them, `isAllowed`, the working model and, last,
  // whether the plan is blocked. A lone Monday error passes for a remote worker without leave, but
  // not with leave on Friday. Monday and Friday errors together pass in the hybrid row, while the
  // kind Both blocks even where `isAllowed` is true.
  const cases = [
    [errors(), "FridayOnLeave", false, "Office", false],
    [errors("Monday", "Both"), "", true, "Remote", true],
    [errors("Monday"), "FridayOnLeave", true, "Remote", true],
    [errors("Monday"), "", false, "Remote", false],
    [errors("Monday", "Friday"), "", true, "Hybrid", false],
    [errors("Friday"), "", false, "Hybrid", true],
    [errors("Friday"), "MondayOnLeave", true, "Office", true],
  ] as const;
  const blocked = cases.map(([Errors, OnLeaveCheck, isAllowed, model]) =>
    errorsBlock({ Errors, OnLeaveCheck, isAllowed }, model),
  );
  expect(blocked).toEqual(cases.map(([, , , , blocks]) => blocks));
});

test("a plan is checked against the working model, the last weeks, the building and what is on record", async () => {
  // Zeynep was at the office on Monday, Wednesday and Thursday of both last weeks.
  const cases = [
    ["OROOR", ["134 üç haftadır"], ["13 binanızda doluluk"], []],
    ["RORRO", ["134 çalışma modelinize"], ["25 binanızda doluluk"], []],
    ["OOOOR", ["1234 çalışma modelinize", "134 üç haftadır"], ["123 binanızda doluluk"], []],
    ["OLAOO", ["14 üç haftadır"], ["2 kayıtlı izniniz", "3 kayıtlı görev", "15 binanızda doluluk"], []],
    [
      "RAORR",
      ["145 çalışma modelinize", "3 üç haftadır"],
      ["2 kayıtlı görev", "3 binanızda doluluk"],
      ["15 aynı haftanın"],
    ],
    ["LOOOR", ["34 üç haftadır"], ["1 kayıtlı izniniz", "23 binanızda doluluk"], ["5 haftanın diğer"]],
  ] as const;
  // The days, Monday being the first, and how the text about them begins.
  const short = ({ Value, Days }: PlanRemark) =>
    `${Days.map((day) => Number(day.slice(0, 2)) - 1).join("")} ${/: (\S+ \S+)/.exec(Value)?.[1]}`;
  // `said` holds the warnings, infos and errors, in the order in which they are compared below.
  // `short` turns dates into weekdays by taking one off the day of the month, which works because
  // this Monday is the 2nd: 02, 04 and 05 March become 134.
  for (const [days, ...said] of cases) {
    const { LunvikSendValidationResponse: answer } = await zeynep.officePlan.validate(plan(days, thisWeek));
    const { Warnings = [], Infos = [], Errors = [] } = answer ?? {};
    expect(
      [Warnings, Infos, Errors].map((remarks) => remarks.map(short)),
      days,
    ).toEqual(said);
  }
  // With a capacity of 0 there is no share to tell, so the remark on occupancy that the same plan
  // got above, for Tuesday and Friday, is gone. The row found here is written back at the end,
  // since later tests use the building too.
  const building = server.db.first(Building, { Site: personOf("Zeynep Arslan")?.Site }) ?? expect.fail();
  server.db.update(Building, building.id, { Capacity: 0 });
  const { LunvikSendValidationResponse: uncounted } = await zeynep.officePlan.validate(plan("RORRO", thisWeek));
  expect(uncounted?.Infos).toEqual([]);
  server.db.update(Building, building.id, building);
});

test("nobody is held up for a plan that is just what their working model asks", () => {
  server.setTime(thursday);
  for (const [name, days] of [
    ["Pelin Acar", "RRRRR"],
    ["Cem Duran", "OOOOO"],
  ] as const) {
    // These two have no phone here, so the planning functions are called directly.
    const planner = plannerOf(server.db, personOf(name));
    if (!planner) throw new Error(name);
    const week = withChoices(server, planner, new Date(2026, 2, 9), choicesOf(days));
    expect(validate(server, planner, week), name).toMatchObject({ Warnings: [], Errors: [] });
    // Whoever has no days at the office finds all others chosen from the start.
    const { days: later } = weekOf(server, planner, new Date(2026, 2, 23));
    // Two weeks on, Pelin's days are already Remote because her model has no office days. Cem's
    // stay without a choice, though his model leaves him none either: only directors are given the
    // office from the start.
    expect(later.map(({ PlanType }) => PlanType)).toEqual(Array(5).fill(name === "Pelin Acar" ? "Remote" : ""));
  }
  server.setTime(start);
});

test("a week without warnings stands at once; with warnings the manager decides, and may let it be mended", async () => {
  // One minute before planning opens there is no task yet; at 09:00 there is.
  server.setTime("2026-03-05T08:59");
  expect(await openTasks(ayse, "Ayşe Demir")).toBe(0);
  server.setTime(thursday);
  expect(await openTasks(ayse, "Ayşe Demir")).toBe(1);
  // Without a building the plan isn't checked, and sending it gives false rather than an error.
  expect(await ayse.officePlan.validate(plan("ROORR"))).toEqual({ RecordExists: true, BuildingSelected: false });
  expect(await ayse.officePlan.send(plan("OOORR"))).toBe(false);
  const buildings = await ayse.officePlan.buildings();
  expect(buildings.map(({ BuildingName }) => BuildingName)).toEqual(["A Blok", "B Blok"]);
  // The second building, B Blok. The demo data put everybody else at this site into the first, so
  // the occupancy figures further down count Ayşe alone.
  await ayse.officePlan.saveBuilding({ id: buildings[1]?.id ?? "" });
  // Wednesday has no choice, so there is no whole plan to check.
  expect(await ayse.officePlan.validate(plan("RO-RR"))).toEqual({ RecordExists: false, BuildingSelected: true });

  // Friday is a day of leave, whatever the phone says.
  const { LunvikSendValidationResponse: refused } = await ayse.officePlan.validate(plan("ROORO"));
  // The demo data hold approved leave for her on this Friday, which outweighs the O that was sent.
  // A remote Monday beside it would make a longer absence, and that error keeps the plan from
  // being sent.
  expect(refused).toMatchObject({ OnLeaveCheck: "FridayOnLeave", Errors: [{ ErrorType: "Monday", Days: [nextWeek] }] });
  expect(await ayse.officePlan.send(plan("ROORO"))).toBe(false);
  expect(await openTasks(ayse, "Ayşe Demir")).toBe(1);

  // Tuesday would be the third in a row.
  expect(await ayse.officePlan.send(plan("OOORO"))).toBe("InProgress");
  expect(await openTasks(ayse, "Ayşe Demir")).toBe(0);
  // The last O is the leave on Friday, not a day at the office.
  expect(await typesOf(ayse)).toBe("OOORO");
  expect(await statusOf()).toBe("InProgress");
  const own = { FirstDayOfWeek: nextWeek };
  // The id of the task is kept to show that sending again, the same or something else, goes on
  // with this task instead of opening a second one for the manager.
  const first = (await ayse.officePlan.processTask(own))?.Task.AppItemId ?? "";
  // The first answer got lost, or another phone has sent something else meanwhile.
  expect(await ayse.officePlan.send(plan("OOORO"))).toBe("InProgress");
  expect((await ayse.officePlan.processTask(own))?.Task.AppItemId).toBe(first);
  expect(await ayse.officePlan.send(plan("OORRO"))).toBe("InProgress");
  const AppItemId = (await ayse.officePlan.processTask(own))?.Task.AppItemId ?? "";
  expect(AppItemId).toBe(first);

  // Ayşe reports to Zeynep, so the decision comes from Zeynep's phone and under her number.
  const decide = async (AppItemId: string, ActionId: string) => {
    const TaskPernr = numberOf("Zeynep Arslan");
    const Inputs = [{ Key: "comment", RootValue: "", Value: "Salı yerine çarşamba", Checkbox: false }];
    return zeynep.tasks.complete({ source: "KaltoPlus", AppItemId, TaskPernr, ActionId, Inputs });
  };
  const { Answer } = await zeynep.tasks.detail({
    source: "KaltoPlus",
    AppItemId,
    TaskPernr: numberOf("Zeynep Arslan"),
  });
  const warnings = Answer?.FormData.filter(({ Text }) => Text === "Uyarı").map(({ Value }) => Value);
  // OORRO has two office days where the model asks for three, so the remote Wednesday and Thursday
  // are named. The demo weeks before were OOROR and ROORO: Tuesday is the one office day they
  // share, and this plan would make it the third.
  expect(warnings).toEqual([
    "Çarşamba, Perşembe: çalışma modeline göre haftada 3 gün ofiste olması beklenir.",
    "Salı: üç haftadır aynı gün ofiste.",
  ]);
  expect((await decide(AppItemId, "reject")).Answer?.End).toBe("reject");
  expect(await statusOf()).toBe("Rejected");
  expect(await typesOf(ayse)).toBe("OORRO");
  expect(await openTasks(ayse, "Ayşe Demir")).toBe(1);
  // She is the only one in her building.
  const planned = async () => (await ayse.officePlan.buildingRates(own)).map(({ Planned }) => Planned);
  // A rejected plan that replaced nothing counts for no day, though her phone still shows what she
  // had chosen.
  expect(await planned()).toEqual([0, 0, 0, 0, 0]);
  // At the deadline the automatic plan takes the place of the rejected one: three office days from
  // Monday on, then remote, and leave on Friday. The occupancy counts the three and leaves out the
  // leave.
  server.setTime("2026-03-08T12:00");
  expect([await statusOf(), await typesOf(ayse)]).toEqual(["Automatic", "OOORO"]);
  expect(await planned()).toEqual([1, 1, 1, 0, 0]);
  // Going back before the deadline makes the week open for sending again, since the automatic plan
  // depends on the clock.
  server.setTime(thursday);

  expect(await ayse.officePlan.send(plan("OROOR"))).toBe("Approved");
  expect(await statusOf()).toBe("Approved");
  // A plan without warnings is approved at once, and there is no task to show.
  expect(await ayse.officePlan.processTask(own)).toBeUndefined();

  // A change that is rejected leaves the plan as it was, for her as for everybody else, however often she tries.
  server.setTime("2026-03-09T10:00");
  expect(await ayse.officePlan.send(plan("RAAAR"))).toBe(false);
  // The second round matters: the plan to return to must still be the approved OROOR, not the one
  // that was rejected in the first.
  for (const _ of [1, 2]) {
    expect(await ayse.officePlan.send(plan("ORRRR"))).toBe("InProgress");
    expect(await statusOf()).toBe("InProgress");
    await decide((await ayse.officePlan.processTask(own))?.Task.AppItemId ?? "", "reject");
    expect([await statusOf(), await typesOf(ayse)]).toEqual(["Unchanged", "OROOO"]);
  }
  // Once the week is over, it shows the approved plan and no longer mentions the rejected change.
  server.setTime("2026-03-16T10:00");
  expect([await statusOf(), await typesOf(ayse)]).toEqual(["Approved", "OROOO"]);

  // Instead of an automatic plan, too, one may ask for another.
  const present = "16.03.2026";
  expect([await statusOf(present), await ayse.officePlan.send(plan("ORRRR", present))]).toEqual([
    "Automatic",
    "InProgress",
  ]);
  await decide((await ayse.officePlan.processTask({ FirstDayOfWeek: present }))?.Task.AppItemId ?? "", "reject");
  // What stays is the automatic plan. The O on Friday stands for a day off, as a hybrid plan of
  // three days has its office days from Monday to Wednesday.
  expect([await statusOf(present), await typesOf(ayse, present)]).toEqual(["Unchanged", "OOORO"]);
  server.setTime(start);
});

test("who has not planned by Sunday noon has an automatic plan, and directors always have one", async () => {
  const planner = plannerOf(server.db, personOf("Zeynep Arslan"));
  const status = () => planner && weekOf(server, planner, new Date(2026, 2, 9)).status;
  // The deadline is exact: at 11:59 the week is open and has a task, at 12:00 it is automatic and
  // the task is gone.
  server.setTime("2026-03-08T11:59");
  expect([status(), await openTasks(zeynep, "Zeynep Arslan")]).toEqual(["Open", 1]);
  // Zeynep stands in for Kemal, who as a director has no task.
  expect(await openTasks(zeynep, "Kemal Aksoy")).toBe(0);
  await expect(openTasks(ayse, "Zeynep Arslan")).rejects.toMatchObject({ code: "forbidden" });
  server.setTime("2026-03-08T12:00");
  expect([status(), await openTasks(zeynep, "Zeynep Arslan")]).toEqual(["Automatic", 0]);
  expect(await typesOf(zeynep)).toBe("OOORR");
  // This week is a month ahead and nobody has planned it, yet a director already has all five
  // days.
  expect(await typesOf(kemal, "06.04.2026")).toBe("OOOOO");
  // A director's remote day is refused with an error, unlike a plan that can't be sent for now,
  // which gives false.
  await expect(kemal.officePlan.send(plan("ROOOO"))).rejects.toMatchObject({ code: "invalid" });
  server.setTime(start);
});

test("a director's automatic plan has every day at the office, whatever their working model, and needs no approval", async () => {
  const { db } = server;
  const { id = "" } = plannerOf(db, personOf("Kemal Aksoy"))?.worker ?? {};
  const far = { FirstDayOfWeek: "06.04.2026" };
  const before = await kemal.officePlan.buildingRates(far);
  // The model now says two days, while the plan and the occupancy must go on as with five. The
  // occupancy is added up in SQL apart from `weekOf`, so both are looked at. The end of the test
  // sets the count back to 5.
  db.update(OfficeWorker, id, { OfficeDayCount: 2 });
  expect(await typesOf(kemal, far.FirstDayOfWeek)).toBe("OOOOO");
  expect(await kemal.officePlan.buildingRates(far)).toEqual(before);
  // Others would hear in the third of these weeks that they always choose the same days.
  for (const Day of [thisWeek, nextWeek, "16.03.2026"]) {
    // Each week is planned on its own Monday, when it is open: "09.03.2026" gives 9 March at
    // 09:00.
    server.setTime(`2026-03-${Day.slice(0, 2)}T09:00`);
    const { LunvikSendValidationResponse: answer } = await kemal.officePlan.validate(plan("OOOOO", Day));
    expect(answer?.Warnings, Day).toEqual([]);
    expect(await kemal.officePlan.send(plan("OOOOO", Day))).toBe("Approved");
    expect(await kemal.officePlan.week({ Day, IsNext: false })).toMatchObject({ Status: "Approved" });
  }
  server.setTime(start);
  db.update(OfficeWorker, id, { OfficeDayCount: 5 });
});

test("what somebody has planned before they became a director may stay", async () => {
  server.setTime(thursday);
  const setLevel = (DirectorLevel: string) =>
    server.db.update(Employee, personOf("Zeynep Arslan")?.id ?? "", { DirectorLevel });
  expect(await zeynep.officePlan.send(plan("OOORR"))).toBe("Approved");
  setLevel("Direktor");
  // Her Monday was planned at the office, so making it remote now is refused. The next plan keeps
  // the remote Thursday and Friday from before and passes, with Monday as attendant, which
  // directors may choose.
  await expect(zeynep.officePlan.validate(plan("ROORR"))).rejects.toMatchObject({ code: "invalid" });
  expect(await zeynep.officePlan.validate(plan("AOORR"))).toMatchObject({ RecordExists: true });
  setLevel("");
  server.setTime(start);
});

test("only days that are still to come are changed, and only in an open week", async () => {
  server.setTime("2026-03-04T10:00");
  const before = await typesOf(zeynep, thisWeek);
  // What is said about several days stands at the first one, which is no use at a day that is over.
  const { LunvikSendValidationResponse: answer } = await zeynep.officePlan.validate(plan("OOOOO", thisWeek));
  // It is Wednesday, so the days still to come stand first, and Monday and Tuesday, though part of
  // the warning, go to the end.
  expect(answer?.Warnings[0]?.Days).toEqual(["04.03.2026", "05.03.2026", "06.03.2026", "02.03.2026", "03.03.2026"]);
  expect(await zeynep.officePlan.send(plan("OAAOA", thisWeek))).toBe("InProgress");
  // Monday and Tuesday stay as they were, whatever was sent for them. Wednesday itself can still
  // be changed.
  expect(await typesOf(zeynep, thisWeek)).toBe(`${before?.slice(0, 2)}AOA`);
  // The first of these weeks is over, the next one opens on Thursday, and the days of the last are
  // still locked.
  for (const week of ["23.02.2026", nextWeek, "16.03.2026"])
    expect(await zeynep.officePlan.send(plan("OOOOO", week))).toBe(false);
  server.setTime(start);
});

test("a building is as full as the plans of its people, automatic ones and those of directors included", async () => {
  const { db } = server;
  const site = personOf("Murat Özkan")?.Site;
  const building = db.first(Building, { Site: site });
  // Read before Kemal moves in, so he is not among them and has to be added to the counts below.
  const people = db.all(OfficeWorker, { Building: building?.id });
  const rates = async (Day: string) => (await kemal.officePlan.buildingRates({ FirstDayOfWeek: Day }))[0]?.Planned;
  const own = db.first(OfficeWorker, { Person: personOf("Kemal Aksoy")?.id });
  db.update(OfficeWorker, own?.id ?? "", { Building: building?.id });
  db.update(Employee, personOf("Kemal Aksoy")?.id ?? "", { Site: site });
  const week = new Date(2026, 2, 16);
  // Counts by `plannerOf` and `weekOf`, person by person, who is at the office on Monday. The
  // figure for phones comes from one SQL statement with the same rules written again, and this
  // test holds the two together.
  const planned = () =>
    people.filter(({ Person }) => {
      const planner = plannerOf(db, db.get(Employee, Person));
      return planner && weekOf(server, planner, week).days[0]?.PlanType === "Office";
    }).length;
  expect(await rates("16.03.2026")).toBe(planned() + 1);
  // The deadline of this week has passed, so automatic plans count as well.
  server.setTime("2026-03-16T09:00");
  const murat = personOf("Murat Özkan") as Row<Employee>;
  const leave = { Type: "0100", StartDate: week, EndDate: week };
  sendRequest(db, murat, leave, { Approver: murat.Manager, SentOn: start, CompletedAction: "approve" });
  // Koray works there, too, but has no role with which he could open a plan.
  expect(planned()).toBe(people.length - 2);
  // Murat on leave and Koray without the role are taken off, and Kemal is added: two less and one
  // more than the people listed.
  expect(await rates("16.03.2026")).toBe(people.length - 1);
  server.setTime(start);
});

test("whoever can't open a plan has none, and the log says what is missing", async () => {
  server.setTime(thursday);
  const [esra, hasan] = [await server.signIn("esra"), await server.signIn("hasan")];
  expect(await openTasks(esra, "Esra Korkmaz")).toBe(0);
  const { id = "" } = server.db.get(Access, personOf("Hasan Çetin")?.Employee_Account) ?? {};
  // Hasan now has the role but still no working model, so the log must name the other reason.
  server.db.update(Access, id, { Roles: ["WhiteCollar", "LunvikUser"] });
  // Empties the log in place, so that it holds just what the three calls below write. They run one
  // after the other, which gives the lines their order.
  server.log.length = 0;
  expect([await typesOf(esra), await esra.tally.days(), await typesOf(hasan)]).toEqual(Array(3).fill(undefined));
  expect(server.log).toEqual([
    "esra: Takes no part in office planning without the role LunvikUser",
    "esra: Takes no part in office planning without the role LunvikUser",
    "hasan: Takes no part in office planning without the working model (OfficeWorker)",
  ]);
  server.setTime(start);
});

test("a missing day is taken once, and only as long as it is missing", async () => {
  const days = await ayse.tally.days();
  // Last week Ayşe had planned ROORO, and the demo doors miss her on the first two office days:
  // Tuesday the 24th and Wednesday the 25th.
  expect(days).toEqual(["24.02.2026", "25.02.2026"]);
  const typed = (PlanDate: string) => ({ PlanDate, PlanType: "Remote" as const });
  // She was not missed on the 26th. One such day refuses the whole list, so the 24th, sent along
  // with it, is not taken either.
  const other = await ayse.tally.send({ Days: ["24.02.2026", "26.02.2026"].map(typed) });
  expect(other.TallyPlanCreateUserListStatu).toBe(false);
  expect(other.TallyPlanCreateUserListMessage).toContain("26.02.2026");
  expect(await ayse.tally.days()).toEqual(days);
  expect((await ayse.tally.send({ Days: ["24.02.2026"].map(typed) })).TallyPlanCreateUserListStatu).toBe(true);
  // The answer got lost, and the same is sent again; something else is not taken any more.
  expect((await ayse.tally.send({ Days: ["24.02.2026"].map(typed) })).TallyPlanCreateUserListStatu).toBe(true);
  const changed = { PlanDate: "24.02.2026", PlanType: "OnLeave" as const };
  expect((await ayse.tally.send({ Days: [changed] })).TallyPlanCreateUserListStatu).toBe(false);

  // Leave that is approved afterwards explains the other one.
  const { person } = plannerOf(server.db, personOf("Ayşe Demir")) ?? {};
  const day = new Date(2026, 1, 25);
  if (person)
    sendRequest(
      server.db,
      person,
      { Type: "0100", StartDate: day, EndDate: day },
      { Approver: person.Manager, SentOn: start, CompletedAction: "approve" },
    );
  expect(await ayse.tally.days()).toEqual([]);
});

test("a remote Monday that is over doesn't keep the rest of a week with leave on Friday from being changed", async () => {
  server.setTime("2026-03-02T08:00");
  expect(await zeynep.officePlan.send(plan("ROORO", thisWeek))).toBe("InProgress");
  const person = personOf("Zeynep Arslan");
  const friday = new Date(2026, 2, 6);
  const leave = { Type: "0100", StartDate: friday, EndDate: friday };
  if (person)
    sendRequest(server.db, person, leave, { Approver: person.Manager, SentOn: start, CompletedAction: "approve" });
  // On Monday morning that day can still be changed, so a remote Monday beside the new leave on
  // Friday blocks the plan. By Wednesday it is over, and the same plan goes through.
  expect(await zeynep.officePlan.send(plan("ROOAO", thisWeek))).toBe(false);
  server.setTime("2026-03-04T10:00");
  expect(await zeynep.officePlan.send(plan("ROOAO", thisWeek))).toBe("InProgress");
  server.setTime(start);
});

test("when leave is cancelled, its day has to be planned, and is no hindrance once it is over", async () => {
  server.setTime("2026-03-19T09:00");
  const phone = await server.signIn("zeynep");
  const week = "23.03.2026";
  const [monday, friday] = [new Date(2026, 2, 23), new Date(2026, 2, 27)];
  const person = personOf("Zeynep Arslan") as Row<Employee>;
  const away = [monday, friday].map((day) => {
    const leave = { Type: "0100", StartDate: day, EndDate: day };
    return sendRequest(server.db, person, leave, { Approver: "", SentOn: start, CompletedAction: "approve" });
  });
  const seen = async () => {
    const { Status } = (await phone.officePlan.week({ Day: week, IsNext: false })) ?? {};
    return [await typesOf(phone, week), Status, await openTasks(phone, "Zeynep Arslan")];
  };
  // Monday and Friday need no choice while they are leave. The phone shows them as O, for OnLeave.
  expect(await phone.officePlan.send(plan("-OOO-", week))).toBe("Approved");
  expect(await seen()).toEqual(["OOOOO", "Approved", 0]);
  // Withdrawing the requests directly in the database leaves the stored plan untouched: the two
  // days turn out to have no choice, and the week is open again with a task.
  for (const { id } of away) server.db.update(StoredTask, id, { CompletedAction: "withdraw" });
  expect(await seen()).toEqual(["-OOO-", "Open", 1]);
  // The other days stand, even if the manager rejects the whole.
  expect(await phone.officePlan.send(plan("OOOOO", week))).toBe("InProgress");
  const { Task } = (await phone.officePlan.processTask({ FirstDayOfWeek: week })) ?? {};
  const { id = "" } = server.db.first(StoredTask, { AppItemId: Task?.AppItemId }) ?? {};
  server.db.update(StoredTask, id, { CompletedAction: "reject" });
  expect(await seen()).toEqual(["-OOO-", "Unchanged", 1]);
  server.setTime("2026-03-24T09:00");
  // On Tuesday the empty Monday no longer matters, but Friday is still to come and needs a choice.
  // With one, the plan is approved.
  expect(await phone.officePlan.send(plan("-OOO-", week))).toBe(false);
  expect(await phone.officePlan.send(plan("-OOOA", week))).toBe("Approved");
  expect(await seen()).toEqual(["-OOOA", "Approved", 0]);
  server.setTime(start);
});

test("the manager is told of a public holiday, not of leave", async () => {
  server.setTime("2026-04-16T09:00");
  const phone = await server.signIn("zeynep");
  const week = "20.04.2026";
  expect(await phone.officePlan.send(plan("OOOOO", week))).toBe("InProgress");
  const { Task } = (await phone.officePlan.processTask({ FirstDayOfWeek: week })) ?? {};
  const days = server.db.first(StoredTask, { AppItemId: Task?.AppItemId })?.Details.slice(0, 5);
  // The first five details are the days. Each is a label with a pair of texts, Turkish and
  // English, of which the English is compared.
  expect(days?.map(([, [, english]]) => english)).toEqual(["Office", "Office", "Office", "Public holiday", "Office"]);
});

test("a week away needs no plan, and no letter about one", async () => {
  const { db } = server;
  const person = personOf("Zeynep Arslan");
  if (!person) throw new Error("Zeynep works here");
  // Tuesday is a public holiday.
  const [monday, friday] = [new Date(2026, 4, 18), new Date(2026, 4, 22)];
  const week = { Type: "0100", StartDate: monday, EndDate: friday };
  const sent = { Approver: person.Manager, SentOn: start, CompletedOn: start };
  server.setTime("2026-05-14T10:00");
  expect(await openTasks(await server.signIn("zeynep"), "Zeynep Arslan")).toBe(1);
  sendRequest(db, person, week, { ...sent, CompletedAction: "approve" });
  expect(await openTasks(await server.signIn("zeynep"), "Zeynep Arslan")).toBe(0);
  // Friday at 9 and Sunday at 12, when a reminder and the letter about the automatic plan would be
  // due for this week.
  for (const moment of ["2026-05-15T09:00", "2026-05-17T12:00"]) {
    server.setTime(moment);
    // An empty string means that the letter goes out with nothing to add, as the reminders do, so
    // this must compare with undefined and not test for truth.
    const concerns = ({ to, more }: Letter) =>
      to === "planners" && more(server, person, monday, readerOf(db, person)) !== undefined;
    expect(letters.filter(concerns), moment).toEqual([]);
  }
});

test("buildings come by their names, and their numbers as numbers", async () => {
  const Site = personOf("Zeynep Arslan")?.Site;
  // Inserted out of order. As plain text "Blok 10" would come before "Blok 2", and Ç after all the
  // other letters here instead of before D.
  for (const Name of ["Depo", "Blok 10", "Blok 2", "Çatı"]) server.db.insert(Building, { Name, Site, Capacity: 1 });
  const phone = await server.signIn("zeynep");
  const names = (await phone.officePlan.buildings()).map(({ BuildingName }) => BuildingName);
  expect(names).toEqual(["A Blok", "B Blok", "Blok 2", "Blok 10", "Çatı", "Depo"]);
});
