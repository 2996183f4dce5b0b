import type { Feature } from "../feature";
import { seedSurveys } from "./demoSurveys";
import { surveys } from "./surveys";

export const feature = {
  actions: { surveys },
  demoData: [seedSurveys],
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
