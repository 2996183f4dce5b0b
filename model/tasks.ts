import { date, Entity, number, one, stored } from "./entity";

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

/** What the task badge of one bottom bar shows. */
export class TaskHelper extends Entity {
  TasksCount = 0;
  /** Whether the cached counts are too old, so that the sources are asked again. */
  Refresh = false;
}

/** Whose tasks the task area shows: the user's, or those of a person who delegated to the user. */
export class TasksForPersonHelper extends Entity {
  Pernr = "";
  Name = "";
  HasDelegations = false;
  /** The choice in the person picker; it stays when the switch to that person was refused. */
  SelectedPernr = "";
  SelectedDelegationPeriod = "";
  ShowTaskForModal = false;
}

/** The state of one list of a task source: what it asks for, and what the last answer held. */
export class TaskViewModel extends Entity {
  TasksForPerson = "";
  TasksForPersonName = "";
  /** Tasks that wait for the person; else the requests that the person started. */
  ViewingMyTasks = true;
  isFirstView = false;
  PageNumber = 1;
  Search = "";
  /** Past items in place of open ones. */
  SearchHistory = false;
  SortOrder: SortOrder = "Descending";
  StartDate = date();
  EndDate = date();
  /** At most 20, which stands for 20 or more. */
  TasksCount = 0;
  HasData = false;
  HasMoreData = false;
  ErrorOccured = false;
  ErrorMessage = "";
  Rows: readonly TaskView[] = [];
}

export type SortOrder = "Ascending" | "Descending";

/** One row of a task list. */
export class TaskView extends Entity {
  /** The person whose list the row came from; every later call about the task names them. */
  TaskPernr = "";
  TaskView_Task: Task = { id: "", AppItemId: "", EntegratedSystemType: "SapHR", Status: "", Texts: [] };
  TaskView_TaskViewModel = one(() => TaskViewModel);
  /** The detail as last loaded; the action buttons are read from it. */
  TaskView_TaskData?: TaskData = undefined;
}

/** The action that is being completed, with what the user enters for it. */
export class ActionRequiredInputHelper extends Entity {
  ActionId = "";
  ActionText = "";
  ActionColor = "";
  ActionPernr = "";
  AppItemId = "";
  ActionRequiredInputHelper_TaskView = one(() => TaskView);
  Inputs: readonly ActionRequiredInputItem[] = [];
}

export type TaskRequiredInputType = "dropdown" | "string" | "identity" | "checkbox";

export class ActionRequiredInputItem extends Entity {
  ActionRequiredInputItem_ActionRequiredInputHelper = one(() => ActionRequiredInputHelper);
  Key = "";
  Label = "";
  /** Empty for a kind that the source doesn't know; such an input shows nothing and is sent all the same. */
  InputType: TaskRequiredInputType | "" = "";
  RootValue = "";
  Index = 0;
  Order = 0;
  /** What the system says of a comment: "required" or "notRequired". */
  CommentRequired = "";
  Choices: readonly TaskActionRequiredInputItem[] = [];
  /** A text, the key of a choice, or the system's value for a person. */
  Value = "";
  /** What is shown for that person. */
  DisplayValue = "";
  Checkbox = false;
}

/** The search for the person whom an input asks for. */
export class TaskSearchUserModel extends Entity {
  Search = "";
  TaskSearchUserModel_ActionRequiredInputItem = one(() => ActionRequiredInputItem);
}

/** A task as a list shows it. */
export interface Task {
  id: string;
  AppItemId: string;
  EntegratedSystemType: TaskSystem;
  Status: string;
  /** The lines of its row; the first five are shown. */
  Texts: readonly string[];
}

/** What a task's page shows; lines, tables, cells and documents come in the order in which they are shown. */
export interface TaskData {
  /** The task's own page in its system. */
  DetailSourceLink: string;
  FormData: readonly TaskFormDataItem[];
  TableData: readonly TaskTableDataItem[];
  Documents: readonly TaskDocument[];
  ActionList: readonly TaskActionListItem[];
}

export interface TaskFormDataItem {
  _Type: "Header" | "Label" | (string & {});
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

/** A message that a task system gives in place of what was asked. */
export interface TaskReturnMessage {
  Message: string;
  /** Whether an action was refused because the task is decided already, so that it waits no longer. */
  IsCompleted?: boolean;
}
