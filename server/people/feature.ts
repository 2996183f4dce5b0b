import type { Feature } from "../feature";
import { seedDelegations } from "./delegations";
import "./feedback";
import { people, seedPeople } from "./people";
import { seedSites } from "./sites";

export const feature = {
  actions: { people },
  demoData: [seedSites, seedDelegations, seedPeople],
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
