import type { Role } from "../../../model/roles";
import type { TaskRequiredInputType, TaskReturnMessage, TaskSystem } from "../../../model/tasks";
import type { PageName } from "../../runtime/pages";
import type { Text } from "../../runtime/texts";
import type { BadgeField } from "./badge";

/**
 * A back-end system that gives people tasks. All of them work alike: list, my requests, details,
 * action, result. What differs stands here; what only one of them does is a component or function of
 * its own that its row names, never a condition in the shared code.
 *
 * The shared flows are named once. What the business calls `ACT_SAPHRRefresh` is `ACT_Refresh` with
 * the row of SAP HR, `NAV_SAPHRTasks` is `NAV_Tasks`, and so on.
 */
export interface TaskSource {
  /** As the names of its pages have it: `Tasks_SAPHR`, `Tasks_SAPHR_Details` … */
  name: TaskSourceName;
  system: TaskSystem;
  /** What people call it, and what it is for. */
  title: string;
  about: Text;
  /** Under which its launches are counted. */
  usageLabel: string;
  /** Where the badge cache keeps its count. */
  badge: BadgeField;
  /** Whose badge and overview it is part of. */
  roles: readonly Role[];
  isOn?: () => boolean;
  /** The list of what the person has asked for, with the controls that it offers; left out, there is none. */
  myRequests?: { search?: boolean; sort?: boolean };
  /** The title of a task's page. */
  taskTitle: (AppItemId: string) => Text;
  /** The kinds of inputs that its actions may ask for, by the names that the system gives them in lower case. */
  inputTypes: Readonly<Record<string, TaskRequiredInputType>>;
  /** The number by which the inputs of an action are put in order when they are made. */
  inputOrder: "__Index" | "Order";
  /** The kinds that its form shows. The others show nothing and are sent all the same. */
  form: readonly TaskRequiredInputType[];
  /** The popup that searches for a person, where the form asks for one. */
  personSearch?: PersonSearch;
  /** Tells the user that the system has refused an action. */
  refused: (message: TaskReturnMessage) => Promise<unknown>;
}

export type PersonSearch = Extract<PageName, `${string}SearchUserModel_NewEdit`>;

/** A new source adds its name here, its row to `sources/index.ts` and its pages to `feature.ts`. */
export type TaskSourceName = "SAPHR";
