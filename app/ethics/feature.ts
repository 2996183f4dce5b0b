/*
 * Declares the ethical feedback form with its notice and the start that leads there; `./report` is
 * imported above as a type only, so its code loads when the start runs.
 */
import { defineStarts } from "../patterns/starts";
import { chunk, noParams, params } from "../runtime/pages";
import type { EthicalFeedback } from "./report";

export const pages = chunk(() => import("./pages"), {
  "Kalto_EthicalFeedback.EthicalFeedback_Mobile_NewEdit": params<{ EthicalFeedback: EthicalFeedback }>(),
  "Kalto_EthicalFeedback.EthicalFeedback_Info_Page": noParams,
});

defineStarts({ NAV_EthicalFeedback: async () => (await import("./report")).NAV_EthicalFeedback() });

type Own = typeof pages;
declare module "../runtime/pages" {
  interface Pages extends Own {}
}
