/*
 * Offers the notice actions to the server and merges their types into Api.
 */
import type { Feature } from "../feature";
import { notices } from "./notices";

export const feature = { actions: { notices } } satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
