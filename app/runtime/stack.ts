import { computed } from "@preact/signals";
import { allPages, closeAside, put } from "./aside";
import { about, type Form, formsOf, isForm, nameAfter, shows } from "./forms";
import { toast, withProgress } from "./messages";
import { above, isOver, leaving, type OpenPage, stack } from "./openPages";
import { definitionOf, type ModuleName, type PageName, type ParamsOf } from "./pages";
import { GivenUp, type Running, running, underWay } from "./running";
import type { Wording } from "./texts";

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
  /** The same for a page that leaves the form open: it was not sent, and whoever has left it is led back there. */
  over?: Form | readonly Form[];
  /** In place of the page's own title; fixed from now on. */
  title?: Wording;
}

/** Opens a page on top of the others, unless its user has gone elsewhere since the flow was started: that ends the flow. */
export async function open<Name extends PageName>(
  name: Name,
  ...[params, options]: OpenArguments<Name>
): Promise<void> {
  const flow = running();
  const isStarted = stack.peek().length > 0;
  const definition = await definitionOf(name);
  // Once a session has ended, nothing of its user may open any more.
  if (flow?.isGivenUp || (isStarted && !stack.peek().length)) throw new GivenUp();
  const given = params ?? {};
  const title = options?.title ?? (typeof definition.title === "function" ? definition.title(given) : definition.title);
  const forms = [options?.over, options?.close].flat().filter(isForm);
  // What a flow closes of its own form it has sent; anything else may hold something unsent.
  if (options?.close && !forms.length) await askBefore(without(options.close));
  if (options?.close) closeAside(closing(options.close, options.over));
  const rest = options?.close ? without(options.close, options.over) : stack.value;
  if (flow && options?.over && !options.close) flow.hasFailed = true;
  if (forms.length && !isOver(forms)) {
    put(rest);
    if (definition.message) toast(about(forms, definition.message(given)));
    return;
  }
  if (!forms.length && flow?.hasLeft()) {
    if (!definition.message) throw new GivenUp();
    return void toast(flow.fromAfar(definition.message(given)));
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
    typed: new Map(),
    pictures: [],
  };
  for (const form of formsOf(opened)) nameAfter(opened, form);
  // Of several taps on one page the last one counts, also when its page is closed again before the others are done.
  if (flow?.isTap)
    for (const other of underWay)
      if (other !== flow && other.isTap && other.page === flow.page) other.isOvertaken = true;
  put([...rest, opened]);
  if (flow) flow.page = opened;
}

/**
 * Closes what a flow has done with, wherever it lies. The user may have gone back or on while the flow waited for
 * the server: so it names its pages and never counts them. With `of`, those of that form alone.
 */
export function closePages(close: Closing, of?: Form | readonly Form[]): void {
  closeAside(closing(close, of));
  show(without(close, of));
}

/** For a tap that leads back: closes what lies on top. Users who would lose something are asked first: if they stay, the flow ends. */
export async function leavePages(count: number | "all" = 1): Promise<void> {
  const pages = stack.peek();
  const left = pages.slice(count === "all" ? 1 : Math.max(1, pages.length - count));
  await askBefore(pages.filter((page) => !left.includes(page)));
  show(stack.value.filter((page) => !left.includes(page)));
}

/**
 * For a tap that starts the app anew: false when its user would rather keep what is not sent yet. What is on its way would
 * be lost with the app, and so would the news that it has failed: it ends first, but for the flow that waits for this one.
 */
export async function mayRestart(waiting?: Running): Promise<boolean> {
  const sending = [...underWay].filter((flow) => flow.isSending && !flow.isTelling && flow !== waiting);
  if (sending.length) await withProgress(isStillSent, "loads", () => Promise.all(sending.map(({ end }) => end)));
  return leaving.mayLeave(allPages.peek(), []);
}

/** For what starts the app anew by itself: resolves once nothing is half written, on its way or still to be read. */
export async function untilNothingIsLost(): Promise<void> {
  const isLost = () =>
    allPages.peek().some(leaving.isUnsent) ||
    [...underWay].some(({ isSending }) => isSending) ||
    stack.peek().at(-1)?.options.message;
  while (isLost()) await new Promise((resolve) => setTimeout(resolve, 1000));
}

type OpenArguments<Name extends PageName> = keyof ParamsOf<Name> extends never
  ? [params?: object, options?: OpenOptions]
  : [params: ParamsOf<Name>, options?: OpenOptions];

const isStillSent: Wording = ["Girdikleriniz hâlâ gönderiliyor.", "Your entries are still being sent."];

let count = 0;

/** Asks where something unsent would be lost if only these pages stayed. If the user keeps it, the flow ends. */
async function askBefore(stay: readonly OpenPage[]): Promise<void> {
  const left = stack.peek().filter((page) => !stay.includes(page));
  if (!(await leaving.mayLeave(left, stay))) throw new GivenUp();
}

/** Whoever waits for the flow that changes the pages moves along with it. */
function show(pages: readonly OpenPage[]) {
  const flow = running();
  const isThere = flow?.page === stack.peek().at(-1);
  put(pages);
  if (flow && isThere) flow.page = pages.at(-1);
}

/** The stack without some pages. */
const without = (close: Closing, of?: Form | readonly Form[]): readonly OpenPage[] => {
  const closes = closing(close, of);
  return stack.value.filter((page) => !closes(page));
};

/** Tells the pages to close: those of a form, or those of a name, which `of` narrows to the ones of its forms. */
function closing(close: Closing, of: Form | readonly Form[] = []): (page: OpenPage) => boolean {
  if (close === "all") return (page) => page !== stack.peek()[0];
  const forms = [of].flat();
  const isOfForms = (page: OpenPage) => !forms.length || forms.some((form) => shows(page, form));
  const isNamed = (page: OpenPage, name: string) => page.name === name || page.name.startsWith(`${name}.`);
  return (page) =>
    [close].flat().some((one) => (typeof one === "string" ? isNamed(page, one) && isOfForms(page) : shows(page, one)));
}
