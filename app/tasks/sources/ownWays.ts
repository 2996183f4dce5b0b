import type { OwnWays, TaskSourceName } from "../core/source";
import { formRules } from "./marven/formRules";
import { HtmlTexts } from "./marven/HtmlTexts";

/** What single sources do in a way of their own; each lies in the folder of its source. */
export const ownWays: Partial<Record<TaskSourceName, OwnWays>> = {
  Marven: { ...formRules, Blocks: HtmlTexts },
};
