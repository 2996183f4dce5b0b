import type { ActionRequiredInputHelper } from "../../core/views";

/** Fills in the comment of an approval: Morpa takes none without one. */
export function defaultComment({ ActionId, Inputs }: ActionRequiredInputHelper): void {
  if (ActionId !== approval) return;
  for (const input of Inputs) if (input.Key.toLowerCase().includes("comment")) input.Value = "Onaylıyorum";
}

const approval = "1";
