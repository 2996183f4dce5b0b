import {
  ActionRequiredInputHelper,
  ActionRequiredInputItem,
  type TaskActionListItem,
  type TaskData,
  type TaskDocument,
  type TaskTableDataItem,
  type TaskView,
} from "../../../model/tasks";
import { currentProfile } from "../../patterns/current";
import { warn, withProgress } from "../../runtime/messages";
import { create } from "../../runtime/objects";
import { server } from "../../runtime/server";
import { open } from "../../runtime/stack";
import { countSource } from "./counters";
import { SUB_RemoveTaskFromTaskViewModelList } from "./list";
import type { TaskSource } from "./source";

/** What the task's page shows; nothing when it could not be had. The row keeps the last one for its buttons. */
export async function DS_TaskDetails(source: TaskSource, row: TaskView): Promise<TaskData | undefined> {
  const asked = withProgress("", true, () => server.tasks.detail(taskOf(source, row)));
  const { Answer, TaskReturnMessage } = await asked;
  if (TaskReturnMessage) {
    await open("Kalto_Mobile.TaskReturnMessage_Error_Page", { TaskViewModel: TaskReturnMessage });
    return undefined;
  }
  row.TaskView_TaskData = Answer;
  return Answer;
}

/** The cells of a table's rows with the titles of their columns, one card a row. */
export const tableCards = ({ Headers, Rows = [] }: TaskTableDataItem) =>
  [...Rows]
    .sort((a, b) => a.__Index - b.__Index)
    .map(({ Values }) =>
      Values.map((Text, place) => ({ Label: Headers.find(({ __Index }) => __Index === place)?.Text ?? "", Text })),
    );

/** Starts an action: at once, or with the popup in which the user enters what it asks for. */
export async function ACT_ShowAction(source: TaskSource, action: TaskActionListItem, row: TaskView): Promise<void> {
  const helper = SUB_CreateActionRequiredInputHelper(source, action, row);
  if (!action.RequiredInputs.length) return ACT_CompleteAction(source, helper);
  await open(`Kalto_Mobile.Tasks_${source.name}_CompleteAction`, { ActionRequiredInputHelper: helper });
}

/** Sends the action. Only a confirmed one takes the task off its list; after a refusal everything stays as it was. */
export async function ACT_CompleteAction(source: TaskSource, helper: ActionRequiredInputHelper): Promise<void> {
  const { ActionRequiredInputHelper_TaskView: row, ActionId } = helper;
  if (!row) return;
  const Inputs = helper.Inputs.map(({ Key, RootValue, Value }) => ({ Key, RootValue, Value }));
  let refusal: { Message: string } | undefined;
  try {
    const sent = () => server.tasks.complete({ ...taskOf(source, row), ActionId, Inputs });
    refusal = (await withProgress("", true, sent)).TaskReturnMessage;
  } catch (error) {
    console.warn(error);
    return open("Kalto_Mobile.CompleteAction_Error_Page");
  }
  if (refusal) return void (await warn(refusal.Message));
  // The task's page may still lie below, and it must not offer what is done.
  if (row.TaskView_TaskData) row.TaskView_TaskData = { ...row.TaskView_TaskData, ActionList: [] };
  const isOwn = row.TaskPernr === currentProfile()?.EmployeeNumber;
  await Promise.all([SUB_RemoveTaskFromTaskViewModelList(source, row), isOwn && countSource(source)]);
  await open(`Kalto_Mobile.Tasks_${source.name}_ActionResult`, { ActionRequiredInputHelper: helper }, { close: 1 });
}

/** The inputs of an action as the popup shows them, in the system's order. */
export function SUB_CreateActionRequiredInputHelper(
  { inputTypes }: TaskSource,
  action: TaskActionListItem,
  row: TaskView,
): ActionRequiredInputHelper {
  const inputs = [...action.RequiredInputs].sort((a, b) => a.__Index - b.__Index);
  return create(ActionRequiredInputHelper, {
    ActionId: action.ActionId,
    ActionText: action.Text,
    ActionColor: action.Color,
    ActionPernr: row.TaskPernr,
    AppItemId: row.TaskView_Task.AppItemId,
    ActionRequiredInputHelper_TaskView: row,
    Inputs: inputs.map(({ Key, Text, _Type, RootValue, __Index }) =>
      create(ActionRequiredInputItem, {
        ...{ Key, Label: Text, RootValue, Index: __Index },
        InputType: inputTypes[_Type.toLowerCase()] ?? "",
      }),
    ),
  });
}

/** The document of a task, as the task's system has it. */
export const documentOf = (source: TaskSource, { DocumentId }: TaskDocument, row: TaskView) =>
  server.tasks.document({ ...taskOf(source, row), DocumentId });

const taskOf = ({ system }: TaskSource, { TaskPernr, TaskView_Task }: TaskView) => ({
  ...{ source: system, AppItemId: TaskView_Task.AppItemId, TaskPernr },
});
