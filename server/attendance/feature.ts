import type { Feature } from "../feature";
import { seedLeave } from "./demoLeave";
import { seedWeeklyShifts } from "./demoWeeklyShifts";
import { leave } from "./leave";
import { weeklyShifts } from "./weeklyShifts";
import { workingHours } from "./workingHours";

export const feature = {
  actions: { leave, workingHours, weeklyShifts },
  demoData: [seedLeave, seedWeeklyShifts],
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
