/*
 * Joins the working plan's actions and demo data into one feature, and adds the actions' types to
 * Api.
 */
import type { Feature } from "../feature";
import { seedWorkingPlan } from "./demoWorkingPlan";
import { workingPlan } from "./workingPlan";

export const feature = {
  actions: { workingPlan },
  demoData: [seedWorkingPlan],
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
