import { date, Entity, one } from "../../model/entity";
import type {
  LunvikUserType,
  PlanLock,
  PlanRemark,
  PlanStatus,
  TallyPlanType,
  WorkingPlanType,
  WorkingPlanTypeDirectorAndAbove,
} from "../../model/officePlan";
import type { Answer } from "../runtime/server";

/** What became of the days that the user has sent. */
export type TallyPlanCreateUserListResponse = Answer<"tally", "send">;

export type LunvikProfileBuilding = Answer<"officePlan", "buildings">[number];

/** The open weekly plan. Its pages share it, so that unsent choices stay while the user looks at another page. */
export class LunvikViewModel extends Entity {
  /** The user's own week, or the team. */
  ShownTab = 0;
  /** Whether it begins with the next week, or with this one. */
  IsNext = false;
  /** A day of the shown week. */
  FirstDayOfWeek = date();
  /** The day whose team is shown. */
  TeamPlanDate = date();
  SearchDate = date();
  DateVisibility = false;
  /** Whether the server has something newer, so that the next showing loads the week. */
  Refresh = true;
  /** The place of the shown week among all that were asked for: answers overtake each other. */
  Shown = 0;
  /** Whether the user has chosen something that is not sent. */
  HasChanges = false;
  /** Whether the plan can be sent. */
  ButtonVisibility = false;
  WarningVisibility = false;
  InfoVisibility = false;
  ErrorVisibility = false;
  Status: PlanStatus = "Open";
  /** Whether the manager was asked about this week. */
  HasTask = false;
  LunvikViewModel_LunvikProfileBuilding?: LunvikProfileBuilding = undefined;
  /** The user's own days in their order. */
  Plans: readonly LunvikWorkingPlan[] = [];
  /** The user first. */
  Profiles: readonly LunvikProfile[] = [];
  /** The server's remarks on the plan when it was last checked. */
  Remarks: readonly ShownRemark[] = [];
}

interface ShownRemark extends PlanRemark {
  of: "Warnings" | "Infos" | "Errors";
}

/** A day of the shown week. */
export class LunvikPlanDate extends Entity {
  PlanDate = date();
  /** Whether the choice for the day brings others with it, and whether these are shown. */
  isExpandable = false;
  isOnClick = false;
  Lock: PlanLock = "";
  /** How many have planned to come to the user's building, and how many desks it has. */
  Planned = 0;
  Capacity = 0;
}

/** The user's plan for a day. */
export class LunvikWorkingPlan extends Entity {
  LunvikWorkingPlan_LunvikPlanDate = one(() => LunvikPlanDate);
  PlanType: WorkingPlanType | "" = "";
  /** The same choice, as directors have it. */
  PlanTypeDirectorAndAbove: WorkingPlanTypeDirectorAndAbove | "" = "";
  DiningHall = false;
  Shuttle = false;
}

/** The user, or somebody whose plans the user may see. */
export class LunvikProfile extends Entity {
  EmployeeNumber = "";
  FullName = "";
  UserType: LunvikUserType = "_3Teammate";
  /** Where their office is. */
  Site = "";
  WorkingModelType = "";
  OfficeDayCount = 0;
  /** Whether the user wants to see their plans. */
  Selected = false;
  /** Whether their manager has yet to decide on the week. */
  InProgress = false;
  /** From Monday to Friday. */
  PlanTypes: readonly (WorkingPlanType | "")[] = [];
}

/** The days on which the company doesn't know where the user was. */
export class TallyPlanViewModel extends Entity {
  Days: readonly TallyPlanDate[] = [];
  /** The days that still have no type, one a line. */
  WarningText = "";
}

export class TallyPlanDate extends Entity {
  PlanDate = date();
  PlanType: TallyPlanType | "" = "";
  /** Whether there is more to do about the chosen type, and whether that is shown. */
  IsExpandable = false;
  isOnClick = false;
}
