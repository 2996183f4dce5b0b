import type { Feature } from "../feature";
import { benefits } from "./benefits";
import { seedBenefits } from "./demoBenefits";

export const feature = {
  actions: { benefits },
  demoData: [seedBenefits],
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
