import type { Feature } from "../feature";
import { delegations, seedDelegations } from "./delegations";
import { emergency } from "./emergency";
import "./feedback";
import { people, seedPeople } from "./people";
import { seedSites } from "./sites";

export const feature = {
  actions: { delegations, emergency, people },
  demoData: [seedSites, seedDelegations, seedPeople],
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
