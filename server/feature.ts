import type { Company } from "./company/demoCompany";
import type { Db } from "./runtime/db";
import type { Part } from "./runtime/http";

/**
 * What a folder adds to the server. Its `feature.ts` says so, and is found by its name:
 *
 *     export const feature = {
 *       actions: { jobs },
 *       demoData: [seedJobs],
 *     } satisfies Feature;
 *
 *     type Actions = typeof feature.actions;
 *     declare module "../feature" {
 *       interface Api extends Actions {}
 *     }
 */
export interface Feature extends Part {
  /** Adds what every company needs to an empty database, which holds nothing but the languages. */
  basics?: readonly ((db: Db) => void)[];
  /** Adds to a new demo company. None may count on what another one has added. */
  demoData?: readonly ((db: Db, company: Company) => void)[];
}

/** Everything that the app may ask of the server. The features fill it; the app imports only the type. */
// biome-ignore lint/suspicious/noEmptyInterface: this is where they declare what they add
export interface Api {}
