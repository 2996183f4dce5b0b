import { computed, type ReadonlySignal, signal } from "@preact/signals";
import { createContext } from "preact";
import { useContext } from "preact/hooks";
import { GivenUp, toast } from "./messages";
import { definitionOf, type ModuleName, type PageName, type PageOptions, type ParamsOf } from "./pages";
import { say, type Wording } from "./texts";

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
}

/** The object of a form, such as its view model: the form's pages are those that show it. */
export interface Form {
  readonly id: string;
}

/** Pages by name, all of a module such as `Kalto_Overtime`, or the pages of a form. */
type Some = PageName | ModuleName | Form;

/** Some pages, or all but the home page. */
export type Closing = Some | readonly Some[] | "all";

interface OpenOptions {
  /**
   * Pages to close first. A flow that has sent something names the form: the user may be elsewhere by now, and then the
   * page does not open over what they do. Its message comes as a toast, and of all pages only the form's close.
   */
  close?: Closing;
  /** The same for a page that leaves the form open. */
  over?: Form | readonly Form[];
  /** In place of the page's own title; fixed from now on. */
  title?: Wording;
}

/** Opens a page on top of the others. */
export async function open<Name extends PageName>(
  name: Name,
  ...[params, options]: OpenArguments<Name>
): Promise<void> {
  const definition = await definitionOf(name);
  const given = params ?? {};
  const title = options?.title ?? (typeof definition.title === "function" ? definition.title(given) : definition.title);
  const rest = options?.close ? without(options.close, options.over) : stack.value;
  const forms = [options?.over, options?.close].flat().filter(isForm);
  if (forms.length && !isOver(forms)) {
    stack.value = rest;
    if (definition.message) toast(about(forms, definition.message(given)));
    return;
  }
  const id = ++count;
  const opened: OpenPage = {
    id,
    name,
    params: given,
    title,
    options: definition,
    covered: computed(() => stack.value.at(-1)?.id !== id),
    from: above(rest.at(-1), stack.value)?.from ?? document.activeElement,
    // What was opened over a form belongs to it: a message may follow there.
    found: new Set([options?.over ?? []].flat()),
  };
  for (const form of formsOf(opened)) nameAfter(opened, form);
  stack.value = [...rest, opened];
}

/**
 * Closes what a flow has done with, wherever it lies. The user may have gone back or on while the flow waited for
 * the server: so it names its pages and never counts them. With `of`, those of that form alone.
 */
export function closePages(close: Closing, of?: Form | readonly Form[]): void {
  stack.value = without(close, of);
}

/** For a tap that leads back: closes what lies on top. A page that would lose something asks first, and may stay with those below. */
export async function leavePages(count: number | "all" = 1): Promise<void> {
  const pages = stack.peek();
  const left = pages.slice(count === "all" ? 1 : Math.max(1, pages.length - count));
  for (const page of left.toReversed())
    if (page === firstOf(page, pages) && !((await page.options.leave?.(page.params, [...page.found])) ?? true)) return;
  stack.value = stack.value.filter((page) => !left.includes(page));
}

/**
 * For what a flow asks before it opens a page: `await unlessLeft(server.tally.days())`. Users who have gone elsewhere
 * meanwhile have given the page up: the flow ends without a word, or the page would cover what they do by then.
 */
export async function unlessLeft<T>(asked: Promise<T>): Promise<T> {
  const page = stack.peek().at(-1);
  await Promise.allSettled([asked]);
  if (stack.peek().at(-1) !== page) throw new GivenUp();
  return asked;
}

/** Whether the user is on a page of one of these forms. */
export const isOver = (forms: readonly Form[]): boolean => forms.some((form) => shows(stack.peek().at(-1), form));

/** A message for somebody who is elsewhere by now: it also says what it is about. */
export function about(forms: readonly Form[], text: Wording, title?: Wording): Wording {
  title = forms.map((form) => titles.get(form)).find(Boolean) ?? title;
  if (!title || !say(title)) return text;
  const [name, message] = [title, text].map((side) => (typeof side === "string" ? [side, side] : side));
  return [`${name?.[0]}: ${message?.[0]}`, `${name?.[1]}: ${message?.[1]}`];
}

/** For data sources: what they find is shown by the page, too. */
export function addFound(page: OpenPage, form: Form): void {
  page.found.add(form);
  nameAfter(page, form);
}

/** The pages from the first opened to the one on top. */
export const stack = signal<readonly OpenPage[]>([]);

/** The page that a widget stands on. */
export const usePage = () => useContext(PageContext);

export const PageContext = createContext<OpenPage | undefined>(undefined);

type OpenArguments<Name extends PageName> = keyof ParamsOf<Name> extends never
  ? [params?: object, options?: OpenOptions]
  : [params: ParamsOf<Name>, options?: OpenOptions];

let count = 0;

/** A form is named after the first page that showed it: its others ask, say, whether it shall be sent. */
const titles = new WeakMap<Form, Wording>();
const nameAfter = ({ title }: OpenPage, form: Form) => titles.has(form) || titles.set(form, title);

const isForm = (value: unknown): value is Form => typeof value === "object" && !!value && "id" in value;
export const formsOf = ({ params }: OpenPage): Form[] => Object.values(params).filter(isForm);
const shows = (page: OpenPage | undefined, form: Form) =>
  !!page && (formsOf(page).includes(form) || page.found.has(form));

function without(close: Closing, of: Form | readonly Form[] = []): readonly OpenPage[] {
  if (close === "all") return stack.value.slice(0, 1);
  const closes = (page: OpenPage) => (one: Some) =>
    typeof one === "object"
      ? shows(page, one)
      : (page.name === one || page.name.startsWith(`${one}.`)) &&
        (![of].flat().length || [of].flat().some((form) => shows(page, form)));
  return stack.value.filter((page) => ![close].flat().some(closes(page)));
}

/** Of several copies of a form's page, the one opened first: with the others nothing is lost. */
const firstOf = (page: OpenPage, pages: readonly OpenPage[]) =>
  pages.find(
    (other) =>
      other === page || (other.name === page.name && formsOf(page).some((form) => formsOf(other).includes(form))),
  );

/** The page that lies, or lay, directly over this one. */
export const above = (page: OpenPage | undefined, pages: readonly OpenPage[]) =>
  page && pages.includes(page) ? pages[pages.indexOf(page) + 1] : undefined;
