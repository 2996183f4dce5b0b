import type { Feature } from "../feature";
import { seedPartners } from "./demoPartners";
import { rewards } from "./rewards";

export const feature = { actions: { rewards }, demoData: [seedPartners] } satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
