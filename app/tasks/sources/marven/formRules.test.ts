/*
 * Tests the form rules of Marven on forms built in memory: when a comment shows, what must be
 * filled in before a form may be sent, and which inputs are marked. `openForm` builds a form, runs
 * `formOpens` on it and hands out its inputs, so each test starts from what a user first sees.
 * `choose` then sets a value and reports it to `choiceMade`, in that order, since the rule reads
 * the value from the choice.
 */
import { expect, test } from "vitest";
import { change, create } from "../../../runtime/objects";
import { ActionRequiredInputHelper, ActionRequiredInputItem, TaskView } from "../../core/views";
import { formRules } from "./formRules";

/** A form that has just opened: a decision with its comment, a person, a box, and an input that no form shows. */
function openForm({ CommentRequired = "notRequired", Label = "Decision - Comment", lines = ["Header"] } = {}) {
  const FormData = lines.map((_Type) => ({ _Type, Text: "", Value: "" }));
  // The rest of the task data stays empty, as the rules read only `FormData`: a line of the type
  // `Header` there decides whether a rejection asks for a reason.
  const nothing = { DetailSourceLink: "", HtmlData: [], TableData: [], Documents: [], ActionList: [], Version: "" };
  const data = { ...nothing, FormData };
  const input = (values: Partial<ActionRequiredInputItem>) => create(ActionRequiredInputItem, values);
  const comment = input({ InputType: "string", Label, CommentRequired });
  const decision = input({ InputType: "dropdown", Label: "Decision" });
  const person = input({ InputType: "identity", Label: "Person" });
  const box = input({ InputType: "checkbox", Label: "Rules" });
  const form = create(ActionRequiredInputHelper, {
    ActionRequiredInputHelper_TaskView: create(TaskView, { TaskView_TaskData: data }),
    Inputs: [comment, decision, person, box, input({ Label: "Other" })],
  });
  formRules.formOpens(form);
  const choose = (Value: string) => {
    decision.Value = Value;
    formRules.choiceMade(decision, form);
  };
  return { form, comment, decision, person, box, choose };
}

// The last choice counts: "Reject" shows the comment, and "Approve with thanks" hides it again
// because it contains "Approve". "Read, and I Accept" changes nothing although it contains
// "Accept", for the words for reading are looked up first; so the comment that "Reject" brought up
// stays in view.
test.each([
  { chosen: [], shown: false },
  { CommentRequired: "required", chosen: [], shown: true },
  { CommentRequired: "", chosen: [], shown: true },
  { Label: "Anything else", chosen: ["Approve"], shown: true },
  { Label: "", chosen: ["Approve"], shown: true },
  { chosen: ["Reject"], shown: true },
  { chosen: ["Reject", "Approve with thanks"], shown: false },
  { chosen: ["Reddet", "Kabul"], shown: false },
  { CommentRequired: "required", chosen: ["Approve"], shown: true },
  { chosen: ["Reject", "Read, and I Accept"], shown: true },
  { chosen: ["Okudum"], shown: false },
])("a comment shows where the choice asks for it: %o", ({ chosen, shown, ...labels }) => {
  const { comment, choose } = openForm(labels);
  chosen.forEach(choose);
  expect(comment.Visible).toBe(shown);
});

// "Reject it" asks for no reason, since here the value must equal "Reject" and not just contain
// it. An empty label gives an empty subject, which never counts as rejected; without that rule it
// would match the label of each choice, as every string includes the empty one.
test.each([
  { chosen: "Approve", missing: [] },
  { chosen: "Approve", CommentRequired: "required", missing: ["Decision - Comment"] },
  { chosen: "Reject", missing: ["Decision - Comment"] },
  { chosen: "Reject", text: " ", missing: ["Decision - Comment"] },
  { chosen: "Reject", text: "Too late", missing: [] },
  { chosen: "Reject", lines: ["Label"], missing: [] },
  { chosen: "Reject it", missing: [] },
  { chosen: "Reject", Label: "Anything else", missing: [] },
  { chosen: "Reject", Label: "", missing: [] },
])("a comment is needed where the system or a rejection asks for it: %o", ({ chosen, text, missing, ...labels }) => {
  const { form, comment, person, box, choose } = openForm(labels);
  choose(chosen);
  change(person, { Value: "1" });
  change(box, { Checkbox: true });
  comment.Value = text ?? "";
  expect(formRules.mayBeSent(form)).toBe(!missing.length);
  expect(form.Inputs.filter((input) => input.HasValidationError).map(({ Label }) => Label)).toEqual(missing);
});

test("choice, person and box are always needed, and a mark goes once they are filled in", () => {
  const { form, decision, person, box } = openForm();
  const marked = () => form.Inputs.filter((input) => input.HasValidationError);
  expect(formRules.mayBeSent(form)).toBe(false);
  // The empty comment is not among them: it is optional here, and nothing has been rejected.
  expect(marked()).toEqual([decision, person, box]);
  change(decision, { Value: "Approve" });
  change(person, { Value: "1" });
  formRules.mayBeSent(form);
  expect(marked()).toEqual([box]);
});

test("a comment that is missing out of sight is shown", () => {
  const { form, comment, decision, person, box, choose } = openForm();
  change(person, { Value: "1" });
  change(box, { Checkbox: true });
  choose("Approve");
  expect(formRules.mayBeSent(form)).toBe(true);
  expect(comment.Visible).toBe(false);

  // The value is set without a call of `choiceMade`, so the comment is still hidden when the form
  // is checked. The check has to bring it into view, or the user would be held up by an input that
  // they can't see.
  decision.Value = "Reject";
  expect(formRules.mayBeSent(form)).toBe(false);
  expect(comment).toMatchObject({ Visible: true, HasValidationError: true });
});
