import type { ComponentType } from "preact";
import type { Role } from "../../../model/roles";
import type { Task, TaskData, TaskSystem } from "../../../model/tasks";
import type { BadgeField } from "../../patterns/badgeCounts";
import type { PageName } from "../../runtime/pages";
import type { Wording } from "../../runtime/texts";
import type {
  ActionRequiredInputHelper,
  ActionRequiredInputItem,
  TaskRequiredInputType,
  TaskView,
  TaskViewModel,
} from "./views";

/**
 * A back-end system that gives people tasks. All of them work alike: list, my requests, details,
 * action, result. What differs stands in its row, which is plain data: the badge on the landing page
 * reads it, and must not load forms for that. What only one of them does is code of its own, named by
 * its `OwnWays`, never a condition in the shared code.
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
  about: Wording;
  /** Under which its launches are counted. */
  usageLabel: string;
  /** Where the badge cache keeps its count. */
  badge: BadgeField;
  /** Whose badge and overview it is part of. */
  roles: readonly Role[];
  isOn?: () => boolean;

  /** The titles of its lists and of a task's page, where they are not made of its name as usual. */
  tasksTitle?: Wording;
  requestsTitle?: (count: number) => Wording;
  taskTitle?: (AppItemId: string) => Wording;
  /** The list of what the person has asked for, with the controls that it offers; left out, there is none. */
  myRequests?: { search?: boolean; sort?: boolean };
  /** What the filters search for, where that is not a process. */
  searchedName?: Wording;
  /** Loads its list of tasks anew at a tap on its tile and whenever the page over the list is left. */
  isLive?: boolean;
  /** Shows the heading of a table without rows. */
  showsEmptyTables?: boolean;
  /** Beside the documents that can be shown, lists those that can't. */
  namesAllDocuments?: boolean;
  /** The caption that opens a document, for a source that says nothing else of it than its name. */
  viewDocument?: Wording;

  /** The kinds of inputs that its forms show, by the system's names in lower case. Others are sent without being shown. */
  inputs: Readonly<Record<string, TaskRequiredInputType>>;
  /** The number by which the inputs of a form are put in order; left out, they come as the system sends them. */
  inputOrder?: "__Index" | "Order";
  /** Marks needed texts that are left empty, but lets the form be sent all the same. */
  marksEmptyTexts?: boolean;
  /** The popup that searches for a person, where a form asks for one. */
  personSearch?: PersonSearch;
  /** Says on a page of its own that the system has refused an action; the reason stands behind a link. */
  refusesOnPage?: boolean;
  /** Opens its list anew after an action, in place of the one that lies below. */
  reopensList?: boolean;
}

/** What one source does in a way of its own; it comes with the task pages, from `sources/ownWays.ts`. */
export interface OwnWays {
  /** Runs on the page of its tasks after each load of the list. Rows that are still there are the same objects. */
  loaded?: (view: TaskViewModel) => unknown;
  /** Before the card of each task, where a tap doesn't open the task. */
  RowStart?: ComponentType<{ of: TaskView }>;
  /** At the right of that card. */
  RowMark?: ComponentType<{ of: Task }>;
  /** Below the list of tasks, whatever it is scrolled to. */
  ListTools?: ComponentType<{ of: TaskViewModel }>;
  /** On a task's page, between its lines and its tables. */
  Blocks?: ComponentType<{ of: TaskData; row: TaskView }>;
  /** When the form of an action opens: fills in and hides inputs. */
  formOpens?: (form: ActionRequiredInputHelper) => void;
  /** When the user has made a choice; its text is the input's value then. */
  choiceMade?: (input: ActionRequiredInputItem, form: ActionRequiredInputHelper) => void;
  /** Before a form is sent: marks what is wrong by `HasValidationError`, and answers whether it may be sent. */
  mayBeSent?: (form: ActionRequiredInputHelper) => boolean;
}

/** A source as its task pages know it. */
export type SourceOfPages = TaskSource & OwnWays;

export type PersonSearch = Extract<PageName, `${string}SearchUserModel_NewEdit`>;

/** A new source adds its name here, its row to `sources/index.ts` and its pages to `feature.ts`. */
export type TaskSourceName = "SAPHR" | "Morpa" | "Zelta" | "Quendor" | "Tolvik" | "Marven" | "KaltoPlus";

/** Those that list requests, too. */
export type RequestsSource = TaskSource & { name: Exclude<TaskSourceName, "Morpa"> };
export const hasRequests = (source: TaskSource): source is RequestsSource => !!source.myRequests;
