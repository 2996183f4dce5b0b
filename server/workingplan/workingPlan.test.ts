/*
 * Checks the rules for a single day directly through errorIn, and the saving and showing of weeks
 * through a signed-in phone. The tests share one server and its database, so days and roles
 * changed by one are still there for the next. The server's clock stands at Monday, 2 March 2026,
 * which decides what counts as this week.
 */
import { expect, test } from "vitest";
import { Account } from "../../model/account";
import type { PlannedLocation } from "../../model/workingPlan";
import { Employee } from "../company/company";
import { Access } from "../runtime/accounts";
import { startDemo } from "../testing";
import { errorIn } from "./days";

const server = await startDemo();
const deniz = await server.signIn("deniz");
const personOf = (FullName: string) => server.db.first(Employee, { FullName })?.id ?? "";
const at = (Name: string, StartTime = "", EndTime = ""): PlannedLocation => ({ Name, StartTime, EndTime });
/**
 * An empty Shown asks for no particular week, so a successful save answers the one around the
 * server's clock.
 */
const day = (PlanDate: string, ...Locations: PlannedLocation[]) => ({
  Shown: {},
  Person: personOf("Deniz Yıldız"),
  PlanDate,
  isAllDay: false,
  Description: "",
  Locations,
});

test("a day needs a place, and hours that follow one another", () => {
  const remote = "Uzaktan Çalışma";
  // Each case holds the locations, the number of other remote days in that week, and the expected
  // error. Hours that only touch, such as 12:00 and 12:00, don't overlap. Two places in the wrong
  // order give OrderError even though their hours are apart.
  const cases = [
    [[at("")], 0, "AllDay"],
    [[at("Saha")], 0, undefined],
    [[at(remote)], 2, undefined],
    [[at(remote)], 3, "RemoteWorking"],
    [[at("Saha", "12:00", "09:00")], 0, "HourBetweenError"],
    [[at("Saha", "09:00")], 0, "OrderError"],
    [[at("Saha", "09:00", "12:00"), at("Eğitim")], 0, "OrderError"],
    [[at("Saha", "09:00", "12:00"), at("Eğitim", "12:00", "15:00")], 0, undefined],
    [[at("Saha", "13:00", "15:00"), at("Eğitim", "09:00", "12:00")], 0, "OrderError"],
    [[at("Saha", "09:00", "12:00"), at("Eğitim", "11:00", "15:00")], 0, "Hour"],
  ] as const;
  const found = cases.map(([Locations, others]) => errorIn({ isAllDay: false, Locations }, others));
  expect(found).toEqual(cases.map(([, , error]) => error));
});

test("everybody changes their own days, and who looks after the plan those of the others", async () => {
  // The place goes out in English, is stored as "Saha", and comes back in English for this phone.
  const { Week, ...saved } = (await deniz.workingPlan.save(day("05.03.2026", at("Field Work")))) as never as {
    isSuccess: boolean;
    Week: Awaited<ReturnType<typeof deniz.workingPlan.week>>;
  };
  expect(saved).toEqual({ isSuccess: true });
  // Index 3 is Thursday, 5 March. The user comes first in the list, whatever the names of the
  // others.
  const [self, colleague] = Week.Days[3]?.Users ?? [];
  expect(self).toMatchObject({ FullName: "Deniz Yıldız", isUpdatable: true, Locations: [at("Field Work")] });
  expect(colleague?.isUpdatable).toBe(false);

  const others = { ...day("05.03.2026", at("Saha")), Person: personOf("Selin Toprak") };
  // In turn: a colleague's day without the role for it, the Friday before this week, and a
  // Saturday.
  for (const refused of [others, day("27.02.2026", at("Saha")), day("07.03.2026", at("Saha"))])
    await expect(deniz.workingPlan.save(refused)).rejects.toMatchObject({ code: "forbidden" });
  await expect(deniz.workingPlan.save(day("05.03.2026", at("Plaj")))).rejects.toMatchObject({ code: "invalid" });
  const { id = "" } = server.db.first(Account, { Name: "deniz" }) ?? {};
  // The phone stays signed in, so the new role has to count from its next call on.
  server.db.update(Access, id, { Roles: ["WhiteCollar", "QDXAdmin"] });
  expect((await deniz.workingPlan.save(others)).isSuccess).toBe(true);
  const ayse = await server.signIn("ayse");
  // weekOf doesn't look at roles, so this refusal comes from the roles that the action was given.
  await expect(ayse.workingPlan.week({})).rejects.toMatchObject({ code: "forbidden" });
});

test("a week begins on its Monday, names its holiday, and shows what was asked for", async () => {
  const People = [personOf("Selin Toprak"), personOf("Deniz Yıldız")];
  // The date is a Wednesday, to show that any day leads to its Monday. People are named in
  // reverse, to show that the answer keeps its own order.
  const week = await deniz.workingPlan.week({ FirstDayOfWeek: "22.04.2026", People });
  expect(week.FirstDayOfWeek).toBe("20.04.2026");
  const names = week.Days.map(({ Users }) => Users.map(({ FullName }) => FullName));
  const both = ["Deniz Yıldız", "Selin Toprak"];
  // Thursday is the holiday and nobody has a plan for it, so its list is empty.
  expect(names).toEqual([both, both, both, [], both]);
  expect(week.Days[3]?.Holiday).toBe("National Sovereignty and Children's Day");
  const { Days } = await deniz.workingPlan.week({ Types: ["Training"] });
  // The first place is enough here, because the demo plan with training has no other. An answer
  // without any days would fail too, since its set would be empty.
  const places = Days.flatMap(({ Users }) => Users.map(({ Locations }) => Locations[0]?.Name));
  expect(new Set(places)).toEqual(new Set(["Training"]));
});
