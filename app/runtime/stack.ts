import { computed, type ReadonlySignal, signal } from "@preact/signals";
import { createContext } from "preact";
import { useContext } from "preact/hooks";
import { Entity } from "../../model/entity";
import { toast } from "./messages";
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
  /** What its data sources have found. */
  found: Set<Entity>;
}

/**
 * Pages by name, all of a module such as `Kalto_Overtime`, all but the home page, or that one, too; or the pages of one
 * form: those that show this object.
 */
export type Closing = PageName | ModuleName | readonly (PageName | ModuleName)[] | "all" | "home, too" | Entity;

interface OpenOptions {
  /**
   * Pages to close first. A flow that has sent something names the form's object: the user may be elsewhere by now, and
   * then the page does not open over what they do. Its message is a toast, and the form alone closes.
   */
  close?: Closing;
  /** The same for a page that leaves the form open, such as one that says why it was refused. */
  over?: Entity;
  /** In place of the page's own title; fixed from now on. */
  title?: Wording;
}

/** For a page that takes the home page's place, too: no way leads back from it. */
export const inPlaceOfAll: OpenOptions = { close: "home, too" };

/** Opens a page on top of the others. */
export async function open<Name extends PageName>(
  name: Name,
  ...[params, options]: OpenArguments<Name>
): Promise<void> {
  const definition = await definitionOf(name);
  const given = params ?? {};
  const title = options?.title ?? (typeof definition.title === "function" ? definition.title(given) : definition.title);
  const form = options?.over ?? (options?.close instanceof Entity ? options.close : undefined);
  const isElsewhere = form && !shows(stack.value.at(-1), form);
  const rest = options?.close ? without(options.close) : stack.value;
  if (isElsewhere) {
    stack.value = rest;
    return toast(about(form, definition.message?.(given) ?? title));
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
    found: new Set(),
  };
  for (const form of formsOf(opened)) nameAfter(opened, form);
  stack.value = [...rest, opened];
}

/**
 * Closes what a flow has done with, wherever it lies. The user may have gone back or on while the flow waited for
 * the server: so it names its pages and never counts them. With `of`, only those of this form close.
 */
export function closePages(close: Closing, of?: Entity): void {
  const rest = without(close);
  stack.value = stack.value.filter((page) => rest.includes(page) || (of && !shows(page, of)));
}

/** For a tap that leads back: closes what lies on top. A page that would lose something asks first, and may stay with those below. */
export async function leavePages(count: number | "all" = 1): Promise<void> {
  const pages = stack.peek();
  const left = pages.slice(count === "all" ? 1 : Math.max(1, pages.length - count));
  for (const { options, params } of left.toReversed()) if (options.leave && !(await options.leave(params))) return;
  stack.value = stack.value.filter((page) => !left.includes(page));
}

/** Whether the user is no longer on this page, nor on another of the same form. */
export function hasLeft(page: OpenPage): boolean {
  const top = stack.peek().at(-1);
  return top?.id !== page.id && !formsOf(page).some((form) => shows(top, form));
}

/** A message for somebody who is elsewhere by now: it also says what it is about. */
export function about(what: Entity | OpenPage, text: Wording): Wording {
  const form = what instanceof Entity ? what : formsOf(what).find((one) => titles.has(one));
  const title = form ? titles.get(form) : (what as OpenPage).title;
  if (!title || !say(title)) return text;
  const [name, message] = [title, text].map((side) => (typeof side === "string" ? [side, side] : side));
  return [`${name?.[0]}: ${message?.[0]}`, `${name?.[1]}: ${message?.[1]}`];
}

/** For data sources: what they find is shown by the page, too. */
export function addFound(page: OpenPage, object: Entity): void {
  page.found.add(object);
  nameAfter(page, object);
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

/** An object is named after the first page that showed it: the others of a form ask, say, whether it shall be sent. */
const titles = new WeakMap<Entity, Wording>();
const nameAfter = ({ title }: OpenPage, object: Entity) => titles.has(object) || titles.set(object, title);

const formsOf = ({ params }: OpenPage) => Object.values(params).filter((value) => value instanceof Entity) as Entity[];
const shows = (page: OpenPage | undefined, form: Entity) =>
  !!page && (formsOf(page).includes(form) || page.found.has(form));

function without(close: Closing): readonly OpenPage[] {
  if (close instanceof Entity) return stack.value.filter((page) => !shows(page, close));
  if (close === "home, too") return [];
  if (close === "all") return stack.value.slice(0, 1);
  const names = [close].flat();
  return stack.value.filter(({ name }) => !names.some((one) => name === one || name.startsWith(`${one}.`)));
}

/** The page that lies, or lay, directly over this one. */
export const above = (page: OpenPage | undefined, pages: readonly OpenPage[]) =>
  page && pages.includes(page) ? pages[pages.indexOf(page) + 1] : undefined;
