import type { OwnWays, TaskSourceName } from "../core/source";
import { formRules } from "./marven/formRules";
import { HtmlTexts } from "./marven/HtmlTexts";
import { defaultComment } from "./morpa/defaultComment";
import { formRules as quendorRules } from "./quendor/formRules";
import { selection } from "./tolvik/selection";

/** What single sources do in a way of their own; each lies in the folder of its source. */
export const ownWays: Partial<Record<TaskSourceName, OwnWays>> = {
  Morpa: { formOpens: defaultComment },
  Quendor: quendorRules,
  Tolvik: selection,
  Marven: { ...formRules, Blocks: HtmlTexts },
};
