import type { ComponentChildren } from "preact";
import { type Classes, loadFeatureClasses } from "../theme/style";
import type { BarItem, LayoutName } from "./layouts";
import type { Wording } from "./texts";
import type { Losing } from "./unsent";

/** Every page of the app by its qualified name. The features fill it: see `chunk`. */
// biome-ignore lint/suspicious/noEmptyInterface: this is where they declare what they add
export interface Pages {}

/**
 * The pages of a feature by their qualified names, with the types of their parameters, and the
 * chunk that defines them. A feature's `feature.ts` declares them so:
 *
 *     export const pages = chunk(() => import("./pages"), {
 *       "Kalto_Mobile.JobPosting_View": params<{ JobPosting: JobPosting }>(),
 *     });
 *
 *     type Own = typeof pages;
 *     declare module "../runtime/pages" {
 *       interface Pages extends Own {}
 *     }
 *
 * The pages of the `shell`, up to the landing page, do without the features' style classes and so
 * open sooner.
 */
export function chunk<P extends Record<string, Params<object>>>(
  load: () => Promise<unknown>,
  pages: P,
  classes: "shell" | "features" = "features",
): P {
  const loadAll = classes === "shell" ? load : () => Promise.all([load(), loadFeatureClasses()]);
  for (const name of Object.keys(pages)) chunks.set(name, loadAll);
  return pages;
}

/** The parameters of a page, for `chunk`. */
export const params = <P extends object>() => ({}) as Params<P>;
export const noParams = params<Record<never, never>>();

/** Pages whose names begin alike, by the ends of their names. */
export const pagesNamed = <Start extends string, Ends extends object>(start: Start, ends: Ends) =>
  Object.fromEntries(Object.entries(ends).map(([end, given]) => [start + end, given])) as {
    [End in keyof Ends & string as `${Start}${End}`]: Ends[End];
  };

export type PageName = keyof Pages & string;
/** What stands before the dot in the names of pages. */
export type ModuleName = PageName extends infer Name
  ? Name extends `${infer Module}.${string}`
    ? Module
    : never
  : never;
export type ParamsOf<Name extends PageName> = Pages[Name] extends Params<infer P> ? P : never;
/** A page that opens without parameters. */
export type PlainPage = { [Name in PageName]: keyof ParamsOf<Name> extends never ? Name : never }[PageName];

export interface PageOptions<P> {
  title: Wording | ((params: P) => Wording);
  /** Decides header bar, popup or page, scrolling and bottom bar. */
  layout: LayoutName;
  /** For pages on a plain frame that carry the bottom bar all the same: the item it marks, or none. */
  bar?: BarItem;
  class?: Classes;
  /**
   * What a page tells with which a flow ends. Users who are elsewhere by then read it in a toast; without it, they learn
   * nothing. It belongs to the page's name, which is read out when the page opens.
   */
  message?: (params: P) => Wording;
  /** What a page asks. It belongs to the page's name, too, and is of no use to users who are elsewhere. */
  question?: (params: P) => Wording;
  content: (params: P) => ComponentChildren;
  /** What the header bar's back control does in place of closing the page. */
  back?: (params: P) => unknown;
  /**
   * Whether something is lost with the page that its fields don't know of: the user is asked first, on wish in words of
   * the page's own. `false` if not even what was typed is missed.
   */
  loses?: (params: P) => Losing | boolean | undefined;
  /** Whether what is typed there may not lie on the phone, not even until the app is opened again. */
  isSecret?: boolean;
  /** At the right of the header bar. */
  header?: (params: P) => ComponentChildren;
  /** Stays below the scrolling content. */
  foot?: (params: P) => ComponentChildren;
  /** When the page has opened. */
  load?: (params: P) => unknown;
  /** When the page is gone, however it was left. */
  unload?: (params: P) => unknown;
  /** When it is on top again, and when it is covered by another. */
  focus?: (params: P) => unknown;
  blur?: (params: P) => unknown;
  /** When the user comes back to the app with this page on top. */
  resume?: (params: P) => unknown;
  /** When the server is in reach again; for a covered page, once it is seen again. */
  online?: (params: P) => unknown;
  /** On a new day: for what the page was opened with. Its data sources run again by themselves. */
  renewed?: (params: P) => unknown;
}

/** Defines a page; its parameters are those that its `feature.ts` names. */
export function page<Name extends PageName>(name: Name, options: PageOptions<ParamsOf<Name>>): void {
  definitions.set(name, options as PageOptions<object>);
}

/** The definition of a page, its chunk loaded first where this is its first time. */
export async function definitionOf(name: string): Promise<PageOptions<object>> {
  const load = chunks.get(name);
  // That a page is defined is not enough: its style classes may have failed to come with it.
  if (load && !loaded.has(load)) {
    await load();
    loaded.add(load);
  }
  const definition = definitions.get(name);
  if (!definition) throw new Error(`No feature defines the page ${name}`);
  return definition;
}

/** This page and all others that the same `feature.ts` declares. */
export const pagesBeside = (name: PageName): PageName[] =>
  [...chunks.keys()].filter((other) => chunks.get(other) === chunks.get(name)) as PageName[];

interface Params<P extends object> {
  /** Only for the types; nothing is stored here. */
  readonly params?: P;
}

const chunks = new Map<string, () => Promise<unknown>>();
const loaded = new Set<() => Promise<unknown>>();
const definitions = new Map<string, PageOptions<object>>();
