/*
 * Offers the assistant's actions as a feature and merges their types into `Api`.
 */
import type { Feature } from "../feature";
import { assistant } from "./assistant";

export const feature = { actions: { assistant } } satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
