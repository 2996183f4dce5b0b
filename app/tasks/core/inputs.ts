import type { TaskActionListItem } from "../../../model/tasks";
import { change, create, sortBy } from "../../runtime/objects";
import { showProblem } from "../../runtime/showProblem";
import type { Wording } from "../../runtime/texts";
import { markInvalid, valid } from "../../runtime/validation";
import type { TaskSource } from "./source";
import { ActionRequiredInputHelper, ActionRequiredInputItem, type TaskView } from "./views";

/** What the form of an action holds: the inputs that it asks for, in the order in which they are shown. */
export function SUB_CreateActionRequiredInputHelper(
  { inputs, inputOrder }: Pick<TaskSource, "inputs" | "inputOrder">,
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
    IsListed: !!row.TaskView_TaskViewModel,
  });
  const asked = action.RequiredInputs;
  helper.Inputs = (inputOrder ? sortBy(asked, (input) => input[inputOrder]) : asked).map(
    ({ Key, Text: Label, _Type, RootValue, CommentRequired, Items: Choices }) =>
      create(ActionRequiredInputItem, {
        Key,
        Label,
        RootValue,
        CommentRequired,
        Choices,
        InputType: inputs[_Type.toLowerCase()] ?? "",
        ActionRequiredInputItem_ActionRequiredInputHelper: helper,
      }),
  );
  return helper;
}

/** The text input for a comment on a choice: the first whose label contains what the choice is about. */
export const commentOn = (about: string, { Inputs }: ActionRequiredInputHelper) =>
  about ? Inputs.find(({ InputType, Label }) => InputType === "string" && Label.includes(about)) : undefined;

/** Marks the visible inputs that are needed but empty; true when there are none. */
export function validateInputs(
  { Inputs }: ActionRequiredInputHelper,
  isNeeded: (input: ActionRequiredInputItem) => boolean,
): boolean {
  for (const input of Inputs) {
    const isFilled = input.InputType === "checkbox" ? input.Checkbox : input.Value.trim() !== "";
    const HasValidationError = !isFilled && isNeeded(input);
    if (isFilled || HasValidationError) console.debug(`Field ${input.Label} has ${isFilled ? "a" : "no"} value`);
    change(input, { HasValidationError, Visible: input.Visible || HasValidationError });
    valid(input);
    // The form says under the field what is missing.
    if (HasValidationError) markInvalid(input, shownAt[input.InputType] ?? "Value", "");
  }
  return !Inputs.some(({ HasValidationError }) => HasValidationError);
}

/** What the fields of some inputs show in place of their value. */
const shownAt: Partial<Record<string, "DisplayValue" | "Checkbox">> = {
  identity: "DisplayValue",
  checkbox: "Checkbox",
};

/** What a form says at a needed text that is left empty, where it may be sent all the same; nothing at optional ones. */
export const emptyText = ({ CommentRequired }: ActionRequiredInputItem): Wording | undefined =>
  CommentRequired === "required" ? ["Bu gerekli bir değerdir", "This is a required value"] : undefined;

/** Marks the needed texts that are empty, and brings the first into sight. */
export function showEmptyTexts({ Inputs }: ActionRequiredInputHelper): void {
  for (const input of Inputs) {
    const text = emptyText(input);
    if (text && !input.Value.trim()) markInvalid(input, "Value", text);
  }
  showProblem();
}

/** The values that the system gets. An input that was hidden again is sent empty: the user no longer sees its text. */
export const valuesOf = ({ Inputs }: ActionRequiredInputHelper) =>
  Inputs.map(({ Key, RootValue, Value, Checkbox, Visible }) => ({
    Key,
    RootValue,
    Value: Visible ? Value : "",
    Checkbox,
  }));

export const DS_TaskActionListItemRequiredInputItems = ({ Choices }: ActionRequiredInputItem) =>
  sortBy(Choices, ({ Sort }) => Sort);
