import type { PlainPage } from "../runtime/pages";
import { open } from "../runtime/stack";

/**
 * What one feature lets the user start of another: the name of the flow, or of the page where the flow has none,
 * with the type of its parameter, or `true` when it takes none. The feature with the button declares the name:
 * `home/features.ts` for the Apps page and the landing page, `people/feature.ts` for the profile page.
 */
// biome-ignore lint/suspicious/noEmptyInterface: this is where they declare what they add
export interface Starts {}
type StartName = keyof Starts;

/**
 * How a feature starts: the page that it opens, or a flow where there is more to do. Its `feature.ts`
 * says so; before that, nobody sees a way to it.
 *
 *     defineStarts({ NAV_InternalAdsHome: "Kalto_Mobile.JobPostings_Home" });
 */
export function defineStarts(own: Readonly<AllStarts>): void {
  Object.assign(starts, own);
}

/** Whether there is anything to start yet. */
export const canStart = (name: StartName): boolean => name in starts;

export async function start<Name extends StartName>(name: Name, ...given: Given<Name>): Promise<void> {
  const how = starts[name];
  await (typeof how === "string" ? open(how) : how?.(...given));
}

type Given<Name extends StartName> = Starts[Name] extends true ? [] : [given: Starts[Name]];
type Start<Name extends StartName> = PlainPage | ((...given: Given<Name>) => unknown);
type AllStarts = { [Name in StartName]?: Start<Name> };

const starts: AllStarts = {};
