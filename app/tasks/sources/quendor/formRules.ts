import { commentOn, validateInputs } from "../../core/inputs";
import type { OwnWays } from "../../core/source";

/**
 * Quendor's forms say by their labels what belongs together: "Decision comment" comments on "Decision".
 * Such a comment shows for every choice but an approval. All that shows must be filled in.
 */
export const formRules = {
  formOpens(form) {
    for (const { InputType, Label } of form.Inputs) {
      const comment = InputType === "dropdown" && commentOn(Label, form);
      if (comment) comment.Visible = false;
    }
  },

  choiceMade({ Label, Value }, form) {
    const comment = commentOn(Label, form);
    if (comment) comment.Visible = !Value.includes("Approve");
  },

  mayBeSent: (form) => validateInputs(form, ({ InputType, Visible }) => InputType !== "" && Visible),
} satisfies OwnWays;
