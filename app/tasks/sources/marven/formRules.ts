import { change } from "../../../runtime/objects";
import { setting } from "../../../runtime/session";
import { commentOn, validateInputs } from "../../core/inputs";
import type { OwnWays } from "../../core/source";
import type { ActionRequiredInputHelper, ActionRequiredInputItem, TaskRequiredInputType } from "../../core/views";

/**
 * Marven's forms say by their labels what belongs together: "Decision - Comment" comments on "Decision".
 * Such a comment shows where the choice asks for it. All else must be filled in, only texts may be optional.
 */
export const formRules = {
  formOpens(form) {
    for (const choice of inputsOf(form, "dropdown")) {
      const comment = commentOn(subjectOf(choice), form);
      if (comment && isOptional(comment)) comment.Visible = false;
    }
    const confirmsFor = setting("Kalto_Web.MarvenCheckboxPresetPernr");
    if (!confirmsFor || form.ActionPernr !== confirmsFor) return;
    for (const box of inputsOf(form, "checkbox")) change(box, { Visible: false, Checkbox: true });
  },

  choiceMade(choice, form) {
    const comment = commentOn(subjectOf(choice), form);
    if (!comment || !choice.Value || says(choice, ["Okudum", "Read"])) return;
    comment.Visible = !(isOptional(comment) && says(choice, ["Onayla", "Approve", "Kabul", "Accept"]));
  },

  mayBeSent: (form) => validateInputs(form, (input) => isNeededIn(form, input)),
} satisfies OwnWays;

/** What an input is about: its label up to a dash. */
const subjectOf = ({ Label }: ActionRequiredInputItem) => Label.split(" - ")[0]?.trim() ?? "";

const inputsOf = ({ Inputs }: ActionRequiredInputHelper, kind: TaskRequiredInputType) =>
  Inputs.filter(({ InputType }) => InputType === kind);

const isOptional = ({ CommentRequired }: ActionRequiredInputItem) => CommentRequired === "notRequired";

const says = ({ Value }: ActionRequiredInputItem, words: readonly string[]) =>
  words.some((word) => Value.includes(word));

function isNeededIn(form: ActionRequiredInputHelper, input: ActionRequiredInputItem): boolean {
  if (input.InputType !== "string") return input.InputType !== "";
  return input.CommentRequired === "required" || isRejected(form, subjectOf(input));
}

/** Whether the user rejects this subject, and must say why: only requests whose details have a heading ask for that. */
function isRejected(form: ActionRequiredInputHelper, subject: string): boolean {
  const lines = form.ActionRequiredInputHelper_TaskView?.TaskView_TaskData?.FormData ?? [];
  if (!subject || !lines.some(({ _Type }) => _Type === "Header")) return false;
  return inputsOf(form, "dropdown").some(
    ({ Label, Value }) => Label.includes(subject) && ["Reddet", "Reject"].includes(Value),
  );
}
