import { date, Entity, one } from "../../../model/entity";
import type { Task, TaskActionRequiredInputItem, TaskData, TaskOutcome } from "../../../model/tasks";
import type { server } from "../../runtime/server";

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
  /** What the error was, where users are told more than that there was one: the server or the task system was out of reach. */
  Cause: "offline" | "unconnected" | "" = "";
  Rows: readonly TaskView[] = [];
  /** What these rows were asked with; the fields above may hold by now what nothing has been asked with yet. */
  Asked?: TaskQuery = undefined;
}

/** What tells the server which tasks are wanted, and in which order. */
export type TaskQuery = Omit<Parameters<typeof server.tasks.list>[0], "source" | "PageNumber">;

export type SortOrder = "Ascending" | "Descending";

/** One row of a task list. */
export class TaskView extends Entity {
  /** The person whose list the row came from; every later call about the task names them. */
  TaskPernr = "";
  TaskView_Task: Task = { id: "", AppItemId: "", EntegratedSystemType: "SapHR", EimzaType: "", Status: "", Texts: [] };
  TaskView_TaskViewModel = one(() => TaskViewModel);
  /** The colleague for whom the user decides; empty for the user's own tasks. */
  ActingFor = "";
  /** The detail as last loaded; the action buttons are read from it. */
  TaskView_TaskData?: TaskData = undefined;
  /** Whether the user has ticked it, where a list lets them decide several at once. */
  Selected = false;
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
  /** Whether the task was opened from a list, to which its result leads back. */
  IsListed = false;
  /** What has become of the task, once it is decided. */
  Outcome?: TaskOutcome = undefined;
}

export type TaskRequiredInputType = "dropdown" | "string" | "identity" | "checkbox";

export class ActionRequiredInputItem extends Entity {
  ActionRequiredInputItem_ActionRequiredInputHelper = one(() => ActionRequiredInputHelper);
  Key = "";
  Label = "";
  /** Empty for a kind that the source's forms don't show; such an input is sent all the same. */
  InputType: TaskRequiredInputType | "" = "";
  RootValue = "";
  /** What the system says of a comment: "required" or "notRequired". */
  CommentRequired = "";
  Choices: readonly TaskActionRequiredInputItem[] = [];
  /** A text, that of a choice, or the system's value for a person. */
  Value = "";
  /** What is shown for that person. */
  DisplayValue = "";
  Checkbox = false;
  Visible = true;
  /** Whether the form says that it is needed. */
  HasValidationError = false;
}

/** The search for the person whom an input asks for. */
export class TaskSearchUserModel extends Entity {
  Search = "";
  /** Whether there are more people of such a name than the list shows. */
  HasMore = false;
  /** The last search that has failed. */
  Failed = "";
  TaskSearchUserModel_ActionRequiredInputItem = one(() => ActionRequiredInputItem);
}
