/*
 * Registers the cafeteria's actions with their demo menus, and merges the action types into `Api`.
 */
import type { Feature } from "../feature";
import { cafeteria } from "./cafeteria";
import { seedMenus } from "./demoMenus";

export const feature = {
  actions: { cafeteria },
  demoData: [seedMenus],
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
