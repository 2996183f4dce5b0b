import * as v from "valibot";
import { type Application, applications, QuickAccessApp } from "../../model/home";
import { Configuration } from "../../model/news";
import { grivoLearners } from "../../model/roles";
import { post } from "../company/post";
import { action, Refusal, type Server, type Session } from "../runtime/action";
import { type Db, everyone } from "../runtime/db";
import { signOnAtDemo } from "./demoAcademy";
import { specialDays } from "./specialDays";

export const home = {
  /** An address that signs the user in at the academy. */
  academySignOn: action({}, signOnAtAcademy, grivoLearners),

  /** The coming birthdays and job anniversaries among the people with whom the user works, by month. */
  specialDays: action(
    { SpecialDaysModule: v.strictObject({ HasBirthday: v.boolean(), HasJobBegin: v.boolean() }) },
    ({ SpecialDaysModule }, session) => specialDays(session, SpecialDaysModule),
  ),
};

/** Gives somebody who has no tiles yet the usual ones. */
export function seedQuickAccess({ db, account, bring }: Session): void {
  const [known] = db.sql`SELECT id FROM ${QuickAccessApp} WHERE _owner = ${account.id} LIMIT 1`;
  if (known) return;
  const tiles = [...usualOrder].map((Application, place) => ({ Application, Index: place + 1 }));
  bring(
    QuickAccessApp,
    db.transaction(() => tiles.map((tile) => db.insert(QuickAccessApp, tile, account.id))),
  );
}

/** What every phone of the company reads for its landing page. */
export function seedHome(db: Db): void {
  db.insert(Configuration, { AnnouncementCount: 7 }, everyone);
}

/** Lets people choose each feature as a tile, also one that is newer than the database. */
export function offerTiles({ db }: Pick<Server, "db">): void {
  const offered = db.sql<{ Application: Application }>`
    SELECT Application FROM ${QuickAccessApp} WHERE _owner = ${everyone} AND Platform = ${"Config"}`;
  const known = offered.map(({ Application }) => Application);
  for (const Application of usualOrder)
    if (!known.includes(Application)) db.insert(QuickAccessApp, { Application, Platform: "Config" }, everyone);
}

/** The tiles of a new user: the landing page shows the first six that this person may start. */
const usualOrder = new Set<Application>([
  "DiningHall",
  "TimeOffRequest",
  "BrenvoTransfer",
  "MeetingRoom",
  "Overtime",
  "Dravix",
  "WorkingHours",
  "InternalAds",
  "WorkPermissionLetter",
  "Payslip",
  "PayLetter",
  "BonusLetter",
  "SaleBonusPoints",
  "Mirt",
  "BelongingTracking",
  "HandoverBenefits",
  "Campuses",
  "ShiftPlanning",
  "Shuttle",
  ...(Object.keys(applications) as Application[]),
]);

async function signOnAtAcademy(_: object, session: Session): Promise<{ LoginUrl: string }> {
  const { settings, profile, log } = session;
  session.isSecret = true;
  const UserCode = /^\d+$/.test(profile.EmployeeNumber) ? Number(profile.EmployeeNumber) : undefined;
  if (!settings.AcademySignOn && settings.Demo) return { LoginUrl: signOnAtDemo(profile.FullName) };
  if (!settings.AcademySignOn) throw new Refusal("unconnected", "AcademySignOn is not set");
  const asked = { UserCode, Bypass2fa: true, PageID: "-1" };
  const response = await post(settings.AcademySignOn, settings.AcademySignOnKey, asked);
  const { success, output } = v.safeParse(v.object({ LoginUrl: v.string() }), await response.json().catch(() => {}));
  if (success) return output;
  log(`The academy answered ${response.status}`);
  throw new Refusal("failed");
}
