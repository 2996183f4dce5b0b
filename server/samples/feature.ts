/*
 * Registers the sample actions and their demo data as one feature, and types the actions into
 * `Api`.
 */
import type { Feature } from "../feature";
import { seedSamples } from "./demoSamples";
import { samples } from "./samples";

export const feature = {
  actions: { samples },
  demoData: [seedSamples],
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
