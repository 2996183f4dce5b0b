/*
 * Offers the task actions and demo tasks as one feature, and merges the actions' types into `Api`.
 */
import type { Feature } from "../feature";
import { seedTasks } from "./demoTasks";
import { tasks } from "./tasks";

export const feature = {
  actions: { tasks },
  demoData: [seedTasks],
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
