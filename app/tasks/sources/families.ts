import type { TaskSource } from "../core/source";

/** What most systems ask for: texts. */
export const commonInputs = {
  inputs: { string: "string" },
  inputOrder: "__Index",
  marksEmptyTexts: true,
} satisfies Partial<TaskSource>;
