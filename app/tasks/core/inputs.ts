import {
  ActionRequiredInputHelper,
  ActionRequiredInputItem,
  type TaskActionListItem,
  type TaskView,
} from "../../../model/tasks";
import { create, sortBy } from "../../runtime/objects";
import type { TaskSource } from "./source";

type Inputs = Pick<TaskSource, "inputTypes" | "inputOrder">;

/** How most systems name and number the inputs of their actions. */
export const commonInputs: Inputs = {
  inputTypes: { string: "string", dropdown: "dropdown", searchuserinquendor: "identity" },
  inputOrder: "__Index",
};

/** The same of the systems that the company has built itself. */
export const inHouseInputs: Inputs = {
  inputTypes: { string: "string", checkbox: "checkbox", dropdown: "dropdown", searchuserintolvik: "identity" },
  inputOrder: "Order",
};

/** An action that is about to be completed, with the inputs that it asks for. */
export function SUB_CreateActionRequiredInputHelper(
  { inputTypes, inputOrder }: Inputs,
  action: TaskActionListItem,
  row: TaskView,
): ActionRequiredInputHelper {
  const helper = create(ActionRequiredInputHelper, {
    ActionId: action.ActionId,
    ActionText: action.Text,
    ActionColor: action.Color,
    ActionPernr: row.TaskPernr,
    AppItemId: row.TaskView_Task.AppItemId,
    ActionRequiredInputHelper_TaskView: row,
  });
  helper.Inputs = sortBy(action.RequiredInputs, (input) => input[inputOrder]).map(
    ({ Text: Label, _Type, __Index: Index, Items: Choices, ...input }) =>
      create(ActionRequiredInputItem, {
        ...{ ...input, Label, Index, Choices },
        InputType: inputTypes[_Type.toLowerCase()] ?? "",
        ActionRequiredInputItem_ActionRequiredInputHelper: helper,
      }),
  );
  return helper;
}

/** The inputs as a form shows them: in the system's order. */
export const DS_TaskActionRequiredInputs = ({ Inputs }: ActionRequiredInputHelper) =>
  sortBy(Inputs, ({ Index }) => Index);

export const DS_TaskActionListItemRequiredInputItems = ({ Choices }: ActionRequiredInputItem) =>
  sortBy(Choices, ({ Sort }) => Sort);
