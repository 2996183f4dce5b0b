/*
 * Checks that the action with the id "1" starts with a ready comment. The key need only contain
 * the word, in any case, while the id must match as a whole: "11" fills in nothing.
 */
import { expect, test } from "vitest";
import { create } from "../../../runtime/objects";
import { ActionRequiredInputHelper, ActionRequiredInputItem } from "../../core/views";
import { defaultComment } from "./defaultComment";

test.each([
  ["1", "ApprovalComment", "Onaylıyorum"],
  ["1", "COMMENT", "Onaylıyorum"],
  ["1", "Person", ""],
  ["2", "comment", ""],
  ["11", "comment", ""],
])("action %s begins with %s: %j", (ActionId, Key, value) => {
  const input = create(ActionRequiredInputItem, { Key });
  defaultComment(create(ActionRequiredInputHelper, { ActionId, Inputs: [input] }));
  expect(input.Value).toBe(value);
});
