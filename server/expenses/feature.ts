/*
 * Adds the expenses actions to the server's `Api` type, and `seedExpenses` to what fills a demo
 * company.
 */
import type { Feature } from "../feature";
import { seedExpenses } from "./demoExpenses";
import { expenses } from "./expenses";

export const feature = { actions: { expenses }, demoData: [seedExpenses] } satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
