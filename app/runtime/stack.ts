import { computed, type ReadonlySignal, signal } from "@preact/signals";
import { createContext } from "preact";
import { useContext } from "preact/hooks";
import type { Entity } from "../../model/entity";
import type { FileDocument } from "../../model/file";
import { about, type Form, formsOf, isForm, nameAfter, shows } from "./forms";
import { toast } from "./messages";
import { isKept } from "./objects";
import { definitionOf, type ModuleName, type PageName, type PageOptions, type ParamsOf } from "./pages";
import { GivenUp, type Running, running, sendings, underWay } from "./running";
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
  if (options?.close) closeAside(options.close, options.over);
  const rest = options?.close ? without(options.close, options.over) : stack.value;
  if (forms.length && !isOver(forms)) {
    if (flow && !options?.close) flow.hasFailed = true;
    put(rest);
    if (definition.message) toast(about(forms, definition.message(given)));
    return;
  }
  if (!forms.length && flow?.hasLeft()) {
    if (!definition.message) throw new GivenUp();
    return toast(flow.fromAfar(definition.message(given)));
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
  closeAside(close, of);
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
  await Promise.all(sending.map(({ end }) => end));
  return leaving.mayLeave(allPages.peek(), []);
}

/** For what starts the app anew by itself: resolves once nothing is half written or on its way. */
export async function untilNothingIsLost(): Promise<void> {
  const isLost = () => allPages.peek().some(leaving.isUnsent) || [...underWay].some(({ isSending }) => isSending);
  while (isLost()) await new Promise((resolve) => setTimeout(resolve, 1000));
}

/** What `unsent.ts` knows, which comes with the first field in which one can write. */
export const leaving = {
  /** Asks before pages are left for others. */
  mayLeave: async (_pages: readonly OpenPage[], _others: readonly OpenPage[]) => true,
  /** Whether something would be lost with a page. */
  isUnsent: (_page: OpenPage) => false,
};

/** Whether a flow sends what the page, or another page of its form, holds. */
export const isOnItsWay = (page: OpenPage): boolean =>
  sendings.value > 0 && [...underWay].some((flow) => isSentBy(flow, page));

/** Whether the user is on a page of one of these forms. */
export const isOver = (forms: readonly Form[]): boolean => forms.some((form) => shows(stack.peek().at(-1), form));

/** Starts a flow on a page, or on the one in sight. */
export function flowOn(page = stack.peek().at(-1), isTap = false): Running & { finish(): void } {
  let finish = () => {};
  const end = new Promise<void>((resolve) => (finish = resolve));
  const flow: ReturnType<typeof flowOn> = {
    from: page,
    page,
    isTap,
    isSending: false,
    hasFailed: false,
    isTelling: false,
    isOvertaken: false,
    isGivenUp: false,
    end,
    hasLeft: () => !!flow.page && (flow.page !== stack.peek().at(-1) || isOvertaken(flow)),
    isAway: () => flow.hasLeft() && (isOvertaken(flow) || !isOver(page ? formsOf(page) : [])),
    fromAfar: (text: Wording) => (page ? about(formsOf(page), text, page.title) : text),
    finish() {
      underWay.delete(flow);
      if (flow.isSending) {
        sendings.value++;
        giveBack(flow);
      }
      finish();
    },
  };
  underWay.add(flow);
  return flow;
}

/** For a control that is tapped again while its flow is under way: that one counts again, whatever was tapped in between. */
export function tapAgain(flow: Running): void {
  flow.isOvertaken = false;
  underWay.delete(flow);
  underWay.add(flow);
}

/** The pages from the first opened to the one on top. */
export const stack = signal<readonly OpenPage[]>([]);

/**
 * The pages of forms that were left while they were sent, for which nobody was asked. They stay as they are, out of
 * sight, until the form has arrived; if it does not, their user can have them back.
 */
export const aside = signal<readonly OpenPage[]>([]);

/** Those in the stack and those set aside. Once a session has ended, nothing of it stays. */
export const allPages = computed(() => (stack.value.length ? [...stack.value, ...aside.value] : []));

/** The page that a widget stands on. */
export const usePage = () => useContext(PageContext);

export const PageContext = createContext<OpenPage | undefined>(undefined);

type OpenArguments<Name extends PageName> = keyof ParamsOf<Name> extends never
  ? [params?: object, options?: OpenOptions]
  : [params: ParamsOf<Name>, options?: OpenOptions];

let count = 0;

/** Asks where something unsent would be lost if only these pages stayed. If the user keeps it, the flow ends. */
async function askBefore(stay: readonly OpenPage[]): Promise<void> {
  const left = stack.peek().filter((page) => !stay.includes(page));
  if (!(await leaving.mayLeave(left, stay))) throw new GivenUp();
}

/** Changes the stack, and sets aside what somebody leaves while it is sent. What the flow itself closes has arrived. */
function put(pages: readonly OpenPage[]) {
  const flow = running();
  const isLeft = (page: OpenPage) => !pages.includes(page) && isOnItsWay(page) && !(flow && isSentBy(flow, page));
  aside.value = [...aside.value, ...stack.peek().filter(isLeft)];
  stack.value = pages;
}

/** What a flow closes of its own form may have been left, and set aside. */
function closeAside(close: Closing, of?: Form | readonly Form[]) {
  const flow = running();
  const left = without(close, of, aside.peek());
  if (flow) aside.value = aside.peek().filter((page) => left.includes(page) || !isSentBy(flow, page));
}

/** Ends what was set aside for a flow: if it has failed, by a message that leads back there. */
function giveBack(flow: Running) {
  // They were left from the top down.
  const pages = aside
    .peek()
    .filter((page) => isSentBy(flow, page))
    .sort((a, b) => a.id - b.id);
  if (!pages.length) return;
  const take = () => {
    aside.value = aside.value.filter((page) => !pages.includes(page));
  };
  const isOpen = pages.every((page) => stack.peek().some((other) => isFormOf(other, page)));
  // What was written may be kept on the phone, which sends it by itself.
  const isNeeded = pages.some(
    (page) => (flow.hasFailed && formsOf(page).length > 0 && !isKeptWith(page)) || leaving.isUnsent(page),
  );
  if (!stack.peek().length || isOpen || !isNeeded) return take();
  // By then its user has written it anew, or does without.
  const end = setTimeout(take, aWhile);
  const reopen = () => {
    // It may be sent and left again, and would be lost meanwhile.
    clearTimeout(end);
    take();
    if (stack.peek().length) stack.value = [...stack.value, ...pages];
  };
  toast(flow.fromAfar(flow.hasFailed ? unsent : begun), reopen, aWhile);
}

const isKeptWith = ({ typed }: OpenPage) => [...typed.keys()].some((object) => isKept(object as Entity));

const aWhile = 5 * 60_000;

const unsent: Wording = ["Gönderilmedi.\nFormu yeniden açmak için dokunun.", "Not sent.\nTap to open the form again."];

const begun: Wording = [
  "Yarım kalan formunuz duruyor.\nAçmak için dokunun.",
  "Your other form is still there.\nTap to open it.",
];

const isSentBy = ({ isSending, from }: Running, page: OpenPage) =>
  isSending && !!from && (from === page || isFormOf(from, page));

/** Pages can share a view, such as that of a week, and hold forms of their own. */
const isFormOf = (from: OpenPage, page: OpenPage) =>
  page.typed.size
    ? [...page.typed.keys()].every((object) => shows(from, object))
    : formsOf(page).length > 0 && formsOf(page).every((form) => shows(from, form));

/** Whether something else was tapped since on the page where the flow is. */
const isOvertaken = (flow: Running) =>
  flow.isOvertaken ||
  (flow.isTap &&
    [...underWay].some((other, place, all) => other.isTap && other.page === flow.page && place > all.indexOf(flow)));

/** Whoever waits for the flow that changes the pages moves along with it. */
function show(pages: readonly OpenPage[]) {
  const flow = running();
  const isThere = flow?.page === stack.peek().at(-1);
  put(pages);
  if (flow && isThere) flow.page = pages.at(-1);
}

/** The stack without some pages: those of a form, or those of a name, which `of` narrows to the ones of its forms. */
function without(close: Closing, of: Form | readonly Form[] = [], pages = stack.value): readonly OpenPage[] {
  if (close === "all") return pages.slice(0, 1);
  const forms = [of].flat();
  const isOfForms = (page: OpenPage) => !forms.length || forms.some((form) => shows(page, form));
  const isNamed = (page: OpenPage, name: string) => page.name === name || page.name.startsWith(`${name}.`);
  const closes = (page: OpenPage, one: Some) =>
    typeof one === "string" ? isNamed(page, one) && isOfForms(page) : shows(page, one);
  return pages.filter((page) => ![close].flat().some((one) => closes(page, one)));
}

/** The page that lies, or lay, directly over this one. */
export const above = (page: OpenPage | undefined, pages: readonly OpenPage[]) =>
  page && pages.includes(page) ? pages[pages.indexOf(page) + 1] : undefined;
