import { dayText } from "../../../model/dates";
import { type Task, tasksPerPage } from "../../../model/tasks";
import { ConvertTaskListTextItemsToObject, TaskListTextItem } from "../../device/taskTexts";
import { nextOrder, storeCount } from "../../patterns/badgeCounts";
import { currentProfile } from "../../patterns/current";
import { launcher } from "../../patterns/launcher";
import { failureText } from "../../runtime/flow";
import { fail, withProgress } from "../../runtime/messages";
import { change, commit, create } from "../../runtime/objects";
import { isOutOfReach, ServerError, server } from "../../runtime/server";
import { closePages, open } from "../../runtime/stack";
import { say, type Wording } from "../../runtime/texts";
import type { RequestsSource, TaskSource } from "./source";
import { type TaskQuery, type TasksForPersonHelper, TaskView, TaskViewModel } from "./views";

/** The list that a tile of the overview stands for, its first page loaded. */
export async function DS_Tasks(source: TaskSource, person: TasksForPersonHelper): Promise<TaskViewModel> {
  const view = viewFor(person, { isFirstView: true });
  await SUB_Tasks(source, view);
  return view;
}

export async function DS_MyRequests(source: TaskSource, person: TasksForPersonHelper): Promise<TaskViewModel> {
  const view = viewFor(person, { ViewingMyTasks: false });
  await SUB_Tasks(source, view);
  return view;
}

/**
 * Loads a list anew, as many pages as asked for, or its next page. An error is kept on the view model, where tile and
 * page show it; the rows that are there stay. A success clears an earlier error.
 */
export async function SUB_Tasks(source: TaskSource, view: TaskViewModel, isMore = false, pages = 1): Promise<void> {
  // The next page follows from the rows, not from a counter: so a failed call skips nothing, and
  // neither does a task that was completed meanwhile and moved the others up.
  const from = isMore ? Math.floor(view.Rows.length / tasksPerPage) + 1 : 1;
  const PageNumber = from + pages - 1;
  // The next page is one of the same list, whatever has been typed since.
  const Asked = isMore ? askedWith(view) : query(view);
  const ask = (_: unknown, place: number) =>
    server.tasks.list({ ...Asked, source: source.system, PageNumber: from + place });
  const asked = Promise.all(Array.from({ length: pages }, ask));
  lastAsked.set(view, asked);
  const order = nextOrder();
  let loaded: Partial<TaskViewModel>;
  try {
    const answers = await asked;
    const refusal = answers.find(({ TaskReturnMessage }) => TaskReturnMessage)?.TaskReturnMessage;
    const tasks = answers.flatMap(({ Answer }) => Answer?.Tasks ?? []);
    loaded = refusal
      ? { ErrorOccured: true, ErrorMessage: refusal.Message, Cause: "" }
      : { ...withTasks(view, tasks, isMore), Asked, PageNumber, ErrorOccured: false, ErrorMessage: "" };
  } catch (error) {
    const isUnconnected = error instanceof ServerError && error.code === "unconnected";
    const Cause = isOutOfReach(error) ? "offline" : isUnconnected ? "unconnected" : "";
    loaded = { ErrorOccured: true, ErrorMessage: say(failureText(error)), Cause };
  }
  // An answer that a later one has overtaken would bring back the former order or search.
  if (lastAsked.get(view) !== asked) return;
  lastAsked.delete(view);
  change(view, loaded);
  await publish(source, view, order);
}

/** The server is back: a list that had failed comes by itself, unless it is on its way already, perhaps with more rows. */
export const recover = (source: TaskSource, view: TaskViewModel) =>
  view.ErrorOccured && !lastAsked.has(view) && SUB_ShownTasks(source, view);

/** Loads as many pages anew as are shown: users who have loaded more keep their place, and what they have ticked there. */
function SUB_ShownTasks(source: TaskSource, view: TaskViewModel): Promise<void> {
  return SUB_Tasks(source, view, false, Math.max(1, Math.ceil(view.Rows.length / tasksPerPage)));
}

/** Whether a list shows all open items of that person, so that its count is theirs. */
export function isWholeListOf(person: string | undefined, view: TaskViewModel): boolean {
  const { TasksForPerson, SearchHistory, Search, StartDate, EndDate } = askedWith(view);
  return TasksForPerson === person && !(SearchHistory || Search.trim() || StartDate || EndDate);
}

/** What the list in sight was asked with: by that it is judged, and not by what is being entered. */
export const askedWith = (view: TaskViewModel): TaskQuery => view.Asked ?? query(view);

/** Opens a source's list from its tile, with the rows that the tile has loaded. */
export const NAV_Tasks = ({ name, title, usageLabel, tasksTitle }: TaskSource, view: TaskViewModel) =>
  launcher(usageLabel, () => {
    view.isFirstView = true;
    return openList(`Kalto_Mobile.Tasks_${name}`, view, tasksTitle ?? [`${title} görevlerim`, `My ${title} tasks`]);
  })();

/** A tap on a tile: the list as the tile has it, or as it is at this moment. */
export async function ACT_GoToTasks(source: TaskSource, view: TaskViewModel): Promise<void> {
  // The page is covered meanwhile: otherwise the list could open over another page that the user has gone to.
  if (source.isLive) await load(source, view, true);
  await NAV_Tasks(source, view);
}

export const NAV_MyRequests = ({ name, title, requestsTitle }: RequestsSource, view: TaskViewModel) =>
  openList(
    `Kalto_Mobile.Tasks_${name}_MyRequests`,
    view,
    requestsTitle?.(view.TasksCount) ?? [
      `${title} taleplerim (${view.TasksCount})`,
      `My ${title} requests (${view.TasksCount})`,
    ],
  );

/** Says in plain words that a list could not be loaded, and leads to the reason. */
const ACT_ShowErrorDetails = (TaskViewModel: TaskViewModel) => open("Kalto_Mobile.Task_Error_Page", { TaskViewModel });

export async function ACT_Refresh(source: TaskSource, view: TaskViewModel): Promise<void> {
  await load(source, view, source.isLive);
  if (!view.ErrorOccured) return;
  await open("Kalto_Mobile.Refresh_Error_Page");
  // Back from that page, the list would be loaded once more, and most likely in vain.
  view.isFirstView = true;
}

/** The page of a list is seen again: where lists are live, it shows what has changed meanwhile. */
export async function ACT_PageFocus(source: TaskSource, view: TaskViewModel): Promise<void> {
  if (!source.isLive || view.isFirstView) return;
  await withProgress("", "loads", () => SUB_ShownTasks(source, view));
}

export function ACT_OnPageUnfocus(view: TaskViewModel): void {
  view.isFirstView = false;
}

export async function ACT_ApplySearch(source: TaskSource, view: TaskViewModel): Promise<void> {
  if (!view.Search.trim()) view.Search = "";
  await load(source, view, !source.isLive);
}

/** Searches while the user types, and shows all again once the box is empty: few press the enter key. */
export async function OCH_Search(source: TaskSource, view: TaskViewModel): Promise<void> {
  if (view.Search.trim() !== askedWith(view).Search.trim() || lastAsked.has(view)) await SUB_Tasks(source, view);
}

export async function ACT_ToggleSorting(source: TaskSource, view: TaskViewModel): Promise<void> {
  view.SortOrder = askedWith(view).SortOrder === "Descending" ? "Ascending" : "Descending";
  await SUB_Tasks(source, view);
}

export async function ACT_LoadMore(source: TaskSource, view: TaskViewModel): Promise<void> {
  await withProgress("", "loads", () => SUB_Tasks(source, view, true));
  // The list shows the error at its head, which is out of sight at its end.
  if (view.ErrorOccured) await fail(view.ErrorMessage);
}

/** The lines of a row. */
export const DS_TaskValues = ({ TaskView_Task: { Texts } }: TaskView) =>
  ConvertTaskListTextItemsToObject(Texts.map((Value) => create(TaskListTextItem, { Value })));

export function ACT_ShowDetails({ name, title, taskTitle }: TaskSource, row: TaskView): Promise<void> {
  const { AppItemId } = row.TaskView_Task;
  // What its page showed last time is no answer to a new tap.
  row.TaskView_TaskData = undefined;
  return open(
    `Kalto_Mobile.Tasks_${name}_Details`,
    { TaskView: row },
    { title: taskTitle?.(AppItemId) ?? `${title} (${AppItemId})` },
  );
}

/** Applies the filter at once. When its popup is only closed, the next load applies it. */
export async function ACT_ApplyFilter(source: TaskSource, view: TaskViewModel): Promise<void> {
  await load(source, view, !source.isLive);
  view.isFirstView = true;
  closePages(`Kalto_Mobile.Tasks_${source.name}_Filter`);
}

export const ACT_TaskClearFilter = (view: TaskViewModel) =>
  change(view, { StartDate: undefined, EndDate: undefined, Search: "", SortOrder: "Descending" });

export const ACT_ShowFilterHistory = ({ name }: TaskSource, view: TaskViewModel) =>
  open(`Kalto_Mobile.Tasks_${name}_Filter_History`, { TaskViewModel: SUB_CreateTaskViewModelHistory(view) });

export const ACT_ShowFilterHistoryMyRequests = ({ name }: RequestsSource, view: TaskViewModel) =>
  open(`Kalto_Mobile.Tasks_${name}_Filter_History_MyRequests`, { TaskViewModel: SUB_CreateTaskViewModelHistory(view) });

/** Past items are a list of their own: the popup stays below it, to be changed and used again. */
export async function ACT_ViewHistory(source: TaskSource, view: TaskViewModel): Promise<void> {
  change(view, { SearchHistory: true, isFirstView: true });
  await SUB_Tasks(source, view);
  await open(
    `Kalto_Mobile.Tasks_${source.name}`,
    { TasksViewModal: view },
    { title: ["Geçmiş görevlerim", "My past tasks"] },
  );
}

export async function ACT_ViewHistoryMyRequests(source: RequestsSource, view: TaskViewModel): Promise<void> {
  change(view, { SearchHistory: true, ViewingMyTasks: false });
  await SUB_Tasks(source, view);
  await open(
    `Kalto_Mobile.Tasks_${source.name}_MyRequests`,
    { TasksViewModal: view },
    { title: [`Geçmiş taleplerim (${view.TasksCount})`, `My past requests (${view.TasksCount})`] },
  );
}

/** Opens the page of a task that another feature leads to. */
export const openKaltoPlusTask = ({ Task, TaskPernr }: { Task: Task; TaskPernr: string }) =>
  open("Kalto_Mobile.Tasks_KaltoPlus_Details", { TaskView: create(TaskView, { TaskPernr, TaskView_Task: Task }) });

/**
 * Takes completed tasks off their list: the row's one, or all for which it stands. The list is published,
 * not the row: the task's page may still lie below and must not ask for a finished task again.
 */
export async function SUB_RemoveTaskFromTaskViewModelList(source: TaskSource, row: TaskView): Promise<void> {
  const view = row.TaskView_TaskViewModel;
  // A task that was opened from elsewhere belongs to no list.
  if (!view) return;
  const completed = row.TaskView_Task.AppItemId.split(",");
  const rows = view.Rows.filter(({ TaskView_Task }) => !completed.includes(TaskView_Task.AppItemId));
  // With more than are listed, the next page fills the gap and tells the count.
  const left = view.HasMoreData ? {} : { TasksCount: Math.min(tasksPerPage, rows.length), HasData: rows.length > 0 };
  change(view, { Rows: rows, ...left });
  row.TaskView_TaskViewModel = undefined;
  await publish(source, view);
  // An answer that is on its way may still list them.
  if (lastAsked.has(view)) await SUB_Tasks(source, view);
  else if (view.HasMoreData) await SUB_Tasks(source, view, true);
}

const load = (source: TaskSource, view: TaskViewModel, covers = false) =>
  covers ? withProgress("", "loads", () => SUB_Tasks(source, view)) : SUB_Tasks(source, view);

/** The last request of each list, while it is under way. */
const lastAsked = new WeakMap<TaskViewModel, Promise<unknown>>();

/** Redraws what shows the list. The badge follows when the list holds what it counts, for others decide tasks, too. */
async function publish(source: TaskSource, view: TaskViewModel, order = nextOrder()): Promise<void> {
  await commit(view);
  const isCounted = view.ViewingMyTasks && isWholeListOf(currentProfile()?.EmployeeNumber, view);
  if (isCounted && !view.ErrorOccured) await storeCount(source.badge, view.TasksCount, order);
}

const viewFor = (person: TasksForPersonHelper, values: Partial<TaskViewModel>) =>
  create(TaskViewModel, { TasksForPerson: person.Pernr, TasksForPersonName: person.Name, ...values });

const SUB_CreateTaskViewModelHistory = ({ TasksForPerson, TasksForPersonName }: TaskViewModel) =>
  create(TaskViewModel, { TasksForPerson, TasksForPersonName, SearchHistory: true });

/** What the server needs to know of a list to answer. */
const query = ({
  TasksForPerson,
  ViewingMyTasks,
  SearchHistory,
  Search,
  SortOrder,
  StartDate,
  EndDate,
}: TaskViewModel): TaskQuery => ({
  TasksForPerson,
  ViewingMyTasks,
  SearchHistory,
  Search,
  SortOrder,
  StartDate: StartDate && dayText(StartDate),
  EndDate: EndDate && dayText(EndDate),
});

/** The colleague whose list it is; empty for the user's own. */
export const actingFor = ({ TasksForPerson, TasksForPersonName }: TaskViewModel) =>
  TasksForPerson === currentProfile()?.EmployeeNumber ? "" : TasksForPersonName;

/** Rows that were there before stay the same objects: what the user has ticked remains so. */
function withTasks(view: TaskViewModel, tasks: readonly Task[], isMore: boolean): Partial<TaskViewModel> {
  const known = new Map(view.Rows.map((row) => [row.TaskView_Task.id, row]));
  const ofThisList = { TaskPernr: view.TasksForPerson, ActingFor: actingFor(view), TaskView_TaskViewModel: view };
  const listed = tasks.map((task) => {
    const row = known.get(task.id) ?? create(TaskView, ofThisList);
    row.TaskView_Task = task;
    return row;
  });
  const Rows = [...new Set(isMore ? [...view.Rows, ...listed] : listed)];
  return {
    Rows,
    TasksCount: Math.min(tasksPerPage, Rows.length),
    HasData: tasks.length > 0,
    HasMoreData: tasks.length > 0 && tasks.length % tasksPerPage === 0,
  };
}

function openList(
  page: `Kalto_Mobile.Tasks_${TaskSource["name"]}` | `Kalto_Mobile.Tasks_${RequestsSource["name"]}_MyRequests`,
  view: TaskViewModel,
  title: Wording,
): Promise<void> {
  return view.ErrorOccured ? ACT_ShowErrorDetails(view) : open(page, { TasksViewModal: view }, { title });
}
