/*
 * Tests the form rules of Quendor: a comment is hidden when the form opens and after an approval,
 * and the inputs that show must be filled in. `openForm` builds a form around one choice labelled
 * "Decision" and runs `formOpens`; the tests then change values as a user would and read
 * visibility and marks from the inputs.
 */
import { expect, test } from "vitest";
import { change, create } from "../../../runtime/objects";
import { ActionRequiredInputHelper, ActionRequiredInputItem } from "../../core/views";
import { formRules } from "./formRules";

/** A form that has just opened: a choice, texts with these labels, a person, and an input that no form shows. */
function openForm(labels: readonly string[]) {
  const input = (values: Partial<ActionRequiredInputItem>) => create(ActionRequiredInputItem, values);
  const decision = input({ InputType: "dropdown", Label: "Decision" });
  const person = input({ InputType: "identity", Label: "Person" });
  const texts = labels.map((Label) => input({ InputType: "string", Label }));
  const form = create(ActionRequiredInputHelper, { Inputs: [decision, ...texts, person, input({ Label: "Other" })] });
  formRules.formOpens(form);
  return { form, decision, person, texts };
}

// "Approve" may stand anywhere in the value, as in "Onayla (Approve)", but its case counts, so
// "approve" leaves the comment in view. Case counts in labels too: "decision comment" does not
// belong to "Decision". Where two texts name the choice, only the first is taken for its comment,
// so "My Decision" is hidden and "Decision comment" stays.
test.each([
  { texts: ["Decision comment"], chosen: [], shown: [] },
  { texts: ["Decision comment"], chosen: ["Reject"], shown: ["Decision comment"] },
  { texts: ["Decision comment"], chosen: ["Reject", "Approve"], shown: [] },
  { texts: ["Decision comment"], chosen: ["Onayla (Approve)"], shown: [] },
  { texts: ["Decision comment"], chosen: ["approve"], shown: ["Decision comment"] },
  { texts: ["decision comment"], chosen: ["Approve"], shown: ["decision comment"] },
  { texts: ["Note", "My Decision", "Decision comment"], chosen: [], shown: ["Note", "Decision comment"] },
])("a comment shows unless the choice is an approval: %o", ({ texts: labels, chosen, shown }) => {
  const { form, decision, texts } = openForm(labels);
  for (const Value of chosen) {
    change(decision, { Value });
    formRules.choiceMade(decision, form);
  }
  expect(texts.filter(({ Visible }) => Visible).map(({ Label }) => Label)).toEqual(shown);
});

// With nothing chosen the comment is still hidden and so not missing. "Reject" brings it into
// view, and then a blank alone does not fill it.
test.each([
  { missing: ["Decision", "Person"] },
  { chosen: "Approve", missing: ["Person"] },
  { chosen: "Approve", chosenPerson: "1", missing: [] },
  { chosen: "Reject", chosenPerson: "1", missing: ["Decision comment"] },
  { chosen: "Reject", chosenPerson: "1", text: " ", missing: ["Decision comment"] },
  { chosen: "Reject", chosenPerson: "1", text: "Too late", missing: [] },
])("all that shows must be filled in: %o", ({ chosen, chosenPerson = "", text = "", missing }) => {
  const { form, decision, person, texts } = openForm(["Decision comment"]);
  const marked = () => form.Inputs.filter((input) => input.HasValidationError).map(({ Label }) => Label);
  // A mark goes once its input is filled in.
  formRules.mayBeSent(form);
  // `choiceMade` is left out where nothing is chosen: an empty value contains no "Approve", so the
  // call would show the comment.
  if (chosen) {
    change(decision, { Value: chosen });
    formRules.choiceMade(decision, form);
  }
  // The name alone is none that the system knows.
  change(person, { Value: chosenPerson, DisplayValue: "Tolga Karaca" });
  for (const comment of texts) comment.Value = text;
  expect(formRules.mayBeSent(form)).toBe(!missing.length);
  expect(marked()).toEqual(missing);
});
