import { type ReadonlySignal, signal } from "@preact/signals";
import { createContext } from "preact";
import { useContext } from "preact/hooks";
import type { FileDocument } from "../../model/file";
import { type Form, shows } from "./forms";
import type { PageOptions } from "./pages";
import type { Wording } from "./texts";

/**
 * One stack for pages and popups. Covered pages stay in the document as they were left, typed
 * values and scroll position included; only what is on top runs timers and data sources.
 */

export interface OpenPage {
  id: number;
  name: string;
  params: object;
  title: Wording;
  options: PageOptions<object>;
  /** Whether another page lies over it. */
  covered: ReadonlySignal<boolean>;
  /** What had the focus on the page below when this one opened. */
  from: Element | null;
  /** What its data sources have found, and the forms over which it was opened. */
  found: Set<Form>;
  /** The objects into which its fields have written, with what stood there before. */
  typed: Map<Form, Readonly<Record<string, string>>>;
  /** The pictures of its form. */
  pictures: readonly FileDocument[];
}

/** The pages from the first opened to the one on top. They close by `put`, except at a session's end. */
export const stack = signal<readonly OpenPage[]>([]);

/** The page that a widget stands on. */
export const usePage = () => useContext(PageContext);

export const PageContext = createContext<OpenPage | undefined>(undefined);

/** Whether the user is on a page of one of these forms. */
export const isOver = (forms: readonly Form[]): boolean => forms.some((form) => shows(stack.peek().at(-1), form));

/** The page that lies, or lay, directly over this one. */
export const above = (page: OpenPage | undefined, pages: readonly OpenPage[]) =>
  page && pages.includes(page) ? pages[pages.indexOf(page) + 1] : undefined;

/** What `unsent.ts` knows, which comes with the first field in which one can write. */
export const leaving = {
  /** Asks before pages are left for others. */
  mayLeave: async (_pages: readonly OpenPage[], _others: readonly OpenPage[]) => true,
  /** Whether something would be lost with a page. */
  isUnsent: (_page: OpenPage) => false,
};
