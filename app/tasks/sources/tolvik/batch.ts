import type { Task, TaskActionListItem, TaskData, TaskReturnMessage } from "../../../../model/tasks";
import { fromBase64 } from "../../../device/base64";
import { toast, warn } from "../../../runtime/messages";
import { create } from "../../../runtime/objects";
import { closePages, open } from "../../../runtime/stack";
import { documentOf, SUB_CompleteAction, showReturnMessage } from "../../core/details";
import { isPdf } from "../../core/documents";
import { SUB_CreateActionRequiredInputHelper } from "../../core/inputs";
import { actingFor } from "../../core/list";
import { ACT_GoToBackTasks } from "../../core/person";
import { type ActionRequiredInputHelper, TaskView, type TaskViewModel } from "../../core/views";
import { Tolvik } from "../tolvik";
import { tickedOf } from "./ticks";

/** Opens the ticked tasks as one: a row of its own stands for all of them. */
export async function ACT_TolvikMultiSelect(view: TaskViewModel): Promise<void> {
  const tasks = tickedOf(view.Rows).map(({ TaskView_Task }) => TaskView_Task);
  const [first, ...others] = tasks;
  if (!first) return void toast(["Lütfen en az bir görev seçin.", "Please select at least one task."]);
  const AppItemId = tasks.map((task) => task.AppItemId).join(",");
  const people = [...new Set(tasks.map(({ Texts }) => Texts[1]))].join(", ");
  const Texts = others.length ? [kindsOf(tasks), people] : first.Texts;
  const row = create(TaskView, {
    TaskPernr: view.TasksForPerson,
    ActingFor: actingFor(view),
    TaskView_TaskViewModel: view,
    TaskView_Task: { ...first, id: AppItemId, AppItemId, Texts },
  });
  await open("Kalto_Mobile.Tasks_Tolvik_MultiSelect_Details", { TaskView: row });
}

/** What the tasks are, and how many of each: "7 × Contract signature, 3 × Management resolution". */
function kindsOf(tasks: readonly Task[]): string {
  const titles = tasks.map(({ Texts }) => Texts[0] ?? "");
  const count = (title: string) => titles.filter((other) => other === title).length;
  return [...new Set(titles)].map((title) => `${count(title)} × ${title}`).join(", ");
}

/** The first of the documents that are signed, where there is one that can be shown. */
export async function DS_FirstDocument({ Documents }: TaskData, row: TaskView): Promise<Blob | undefined> {
  const { Answer } = Documents[0] ? await documentOf(Documents[0], row) : {};
  return Answer && isPdf(Answer) ? new Blob([fromBase64(Answer.File)]) : undefined;
}

export async function ACT_TolvikMultiSelectShowAction(action: TaskActionListItem, row: TaskView): Promise<void> {
  const form = SUB_CreateActionRequiredInputHelper(Tolvik, action, row);
  if (!form.Inputs.length) return ACT_TolvikCompleteAction_Multi(form);
  await open("Kalto_Mobile.Tasks_Tolvik_CompleteAction_Multi", { ActionRequiredInputHelper: form });
}

export const ACT_TolvikCompleteAction_Multi = (form: ActionRequiredInputHelper) =>
  SUB_CompleteAction(Tolvik, form, pages, async (refusal: TaskReturnMessage, over) => {
    // Who comes late has nothing to try again, so no page says that it failed.
    const isLate = refusal.Outcome || refusal.OthersWait;
    if (!form.Inputs.length && !isLate) await showReturnMessage(refusal, over);
    await warn(refusal.Message);
    // Those that still wait are ticked in the list below, which leaves out the decided ones.
    if (refusal.OthersWait) closePages([pages.form, pages.details], over);
  });

const pages = {
  details: "Kalto_Mobile.Tasks_Tolvik_MultiSelect_Details",
  form: "Kalto_Mobile.Tasks_Tolvik_CompleteAction_Multi",
  result: "Kalto_Mobile.Tasks_Tolvik_ActionResult_Multi",
} as const;

/** Back to what is left in the list. */
export const ACT_TolvikRefresh_Multi = (form: ActionRequiredInputHelper) =>
  ACT_GoToBackTasks(Tolvik, form, (_, TasksViewModal) => open("Kalto_Mobile.Tasks_Tolvik", { TasksViewModal }));
