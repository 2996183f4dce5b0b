/*
 * Offers the document actions as a feature and adds them to `Api`.
 */
import type { Feature } from "../feature";
import { documents } from "./documents";

export const feature = { actions: { documents } } satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
