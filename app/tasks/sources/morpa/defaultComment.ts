import type { ActionRequiredInputHelper } from "../../core/views";

/** Whoever approves has a comment to begin with: Morpa takes no approval without one. */
export function defaultComment({ ActionId, Inputs }: ActionRequiredInputHelper): void {
  if (ActionId !== approval) return;
  for (const input of Inputs) if (input.Key.toLowerCase().includes("comment")) input.Value = "Onaylıyorum";
}

const approval = "1";
