import { actionPages } from "./actionPages";
import { detailPage } from "./detailPage";
import { filterPages } from "./filterPages";
import { listPages } from "./listPages";
import type { SourceOfPages } from "./source";

/** Defines the pages of a task source; `feature.ts` declares them. */
export function pagesOfSource(source: SourceOfPages) {
  for (const define of [listPages, filterPages, detailPage, actionPages]) define(source);
}
