import type { Feature } from "../feature";
import { delegations } from "./delegations";
import { seedDelegations, seedPeople } from "./demoPeople";
import { seedSites } from "./demoSites";
import { emergency } from "./emergency";
import "./feedback";
import { people } from "./people";

export const feature = {
  actions: { delegations, emergency, people },
  demoData: [seedSites, seedDelegations, seedPeople],
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
