/*
 * Registers the bonus actions and merges their types into the shared `Api`.
 */
import type { Feature } from "../feature";
import { bonus } from "./bonus";

export const feature = { actions: { bonus } } satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
