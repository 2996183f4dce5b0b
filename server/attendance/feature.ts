import type { Feature } from "../feature";
import { seedLeave } from "./demoLeave";
import { leave } from "./leave";

export const feature = {
  actions: { leave },
  demoData: [seedLeave],
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
