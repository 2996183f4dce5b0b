import { date, Entity, number, stored } from "./entity";

/** The back-end systems that give people tasks. */
export const taskSystems = ["Zelta", "Morpa", "Quendor", "Tolvik", "SapHR", "KaltoPlus", "Marven"] as const;
export type TaskSystem = (typeof taskSystems)[number];

/** The badge cache: how many tasks each source last had for the user. One record, new at every start. */
export class TasksBadgeCountData extends Entity {
  static stored = stored<TasksBadgeCountData>("Kalto_Mobile.TasksBadgeCountData", "device");
  SapHrBadgeCount = 0;
  ZeltaBadgeCount = 0;
  TolvikBadgeCount = 0;
  MarvenBadgeCount = 0;
  QuendorBadgeCount = 0;
  MorpaBadgeCount = 0;
  KaltoPlusBadgeCount = 0;
  LunvikBadgeCount = number();
  LastRefreshedOn = date();
}

/** So many tasks come at a time. The app tells by it which page is next, and whether there is one. */
export const tasksPerPage = 20;

/** A task as a list shows it. */
export interface Task {
  id: string;
  /** Its number in that system; where a row stands for several tasks, theirs with commas between. */
  AppItemId: string;
  EntegratedSystemType: TaskSystem;
  Status: string;
  /** How a decision on it is signed, where it is. */
  EimzaType: "" | "Pades" | "Cades";
  /** The lines of its row: what is asked for, who asks or decides, when it was sent, how much, and what else tells it apart. */
  Texts: readonly string[];
}

/** What a task's page shows; lines, tables, cells and documents come in the order in which they are shown. */
export interface TaskData {
  /** The task's own page in its system. */
  DetailSourceLink: string;
  FormData: readonly TaskFormDataItem[];
  HtmlData: readonly TaskHtmlItem[];
  TableData: readonly TaskTableDataItem[];
  Documents: readonly TaskDocument[];
  ActionList: readonly TaskActionListItem[];
  /** What is asked for, in short: a decision names it, and holds for nothing else. */
  Version: string;
  /** Its row in a list, as it is now; several tasks have none. */
  Task?: Task;
  /** Once it is decided. */
  Outcome?: TaskOutcome;
}

interface TaskFormDataItem {
  _Type: "Header" | "Label" | (string & {});
  Text: string;
  Value: string;
}

/** A formatted text under its heading; `Value` is its HTML in UTF-8 and Base64. */
interface TaskHtmlItem {
  Text: string;
  Value: string;
}

export interface TaskTableDataItem {
  Header: string;
  /** The columns; a cell belongs to the one with its place as `__Index`. */
  Headers: readonly { Text: string; __Index: number }[];
  Rows?: readonly { __Index: number; Values: readonly string[] }[];
}

export interface TaskDocument {
  DocumentId: string;
  Text: string;
}

export interface TaskActionListItem {
  ActionId: string;
  Text: string;
  Color: string;
  __Index: number;
  RequiredInputs: readonly TaskActionRequiredInput[];
}

export interface TaskActionRequiredInput {
  Key: string;
  Text: string;
  _Type: string;
  RootValue: string;
  __Index: number;
  Order: number;
  CommentRequired: string;
  Items: readonly TaskActionRequiredInputItem[];
}

/** One choice of an input that offers some. */
export interface TaskActionRequiredInputItem {
  Key: string;
  Text: string;
  Sort: number;
}

/** A person whom a search has found, as the task's system knows them. */
export interface TaskSearchUserItem {
  ItemValue: string;
  ItemText: string;
}

/** A document's contents in Base64. */
export interface TaskDocumentData {
  Name: string;
  _type: string;
  File: string;
}

/** What has become of a task, in the words of its system. */
export interface TaskOutcome {
  Status: string;
  /** How it ended: decided, or withdrawn by whoever made the request. Left out for several that ended in different ways. */
  End?: "approve" | "reject" | "withdraw";
}

/** A message that a task system gives in place of what was asked. */
export interface TaskReturnMessage {
  Message: string;
  /** Where an action was refused because the task is decided already, what has become of it: it waits no longer. */
  Outcome?: TaskOutcome;
  /** Where only some of the tasks that were to be decided together are decided already: the others can be, without them. */
  OthersWait?: boolean;
  /** Where nothing was decided since the request has changed: the task's page must show the new version first. */
  HasChanged?: boolean;
}
