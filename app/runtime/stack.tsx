import { computed, type ReadonlySignal, signal } from "@preact/signals";
import { type ComponentType, createContext } from "preact";
import { useContext, useEffect, useRef } from "preact/hooks";
import { runFlow } from "./flow";
import { definitionOf, type ModuleName, type PageName, type PageOptions, type ParamsOf } from "./pages";
import { locale, say, type Wording } from "./texts";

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
}

/** Pages by name, all of a module such as `Kalto_Overtime`, all but the home page, or that one, too. */
export type Closing = PageName | ModuleName | readonly (PageName | ModuleName)[] | "all" | "home, too";

interface OpenOptions {
  /** Pages to close first. */
  close?: Closing;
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
  const { title } = definition;
  const id = ++count;
  const rest = options?.close ? without(options.close) : stack.value;
  const opened: OpenPage = {
    id,
    name,
    params: params ?? {},
    title: options?.title ?? (typeof title === "function" ? title(params ?? {}) : title),
    options: definition,
    covered: computed(() => stack.value.at(-1)?.id !== id),
    from: above(rest.at(-1), stack.value)?.from ?? document.activeElement,
  };
  stack.value = [...rest, opened];
}

/**
 * Closes what a flow has done with, wherever it lies. The user may have gone back or on while the flow waited for
 * the server: so it names its pages and never counts them.
 */
export function closePages(close: Closing): void {
  stack.value = without(close);
}

/** For a tap that leads back: closes what lies on top. A page that would lose something asks first, and may stay with those below. */
export async function leavePages(count: number | "all" = 1): Promise<void> {
  const pages = stack.peek();
  const left = pages.slice(count === "all" ? 1 : Math.max(1, pages.length - count));
  for (const { options, params } of left.toReversed()) if (options.leave && !(await options.leave(params))) return;
  stack.value = stack.value.filter((page) => !left.includes(page));
}

/** The pages from the first opened to the one on top. */
export const stack = signal<readonly OpenPage[]>([]);

/** The page that a widget stands on. */
export const usePage = () => useContext(PageContext);

const PageContext = createContext<OpenPage | undefined>(undefined);

/** Draws the stack; `Frame` draws one page after its layout. */
export function PageStack({ Frame }: { Frame: ComponentType<{ page: OpenPage }> }) {
  useEffect(followBackGesture, []);
  const top = stack.value.at(-1);
  useFocus();
  useEffect(() => {
    // Tests and assistive tools learn from it which page is on top.
    document.documentElement.dataset.page = top?.name ?? "";
    document.documentElement.lang = locale();
    document.title = say(top?.title) || "KALTO+";
  }, [top]);
  return stack.value.map((page) => (
    <PageContext.Provider key={page.id} value={page}>
      <PageEvents page={page} />
      <Frame page={page} />
    </PageContext.Provider>
  ));
}

/** Brings the focus to a page that opens, and back to where it was when the pages above are closed. */
function useFocus() {
  const before = useRef<readonly OpenPage[]>([]);
  const pages = stack.value;
  useEffect(() => {
    const closed = above(pages.at(-1), before.current);
    before.current = pages;
    const main = document.querySelector<HTMLElement>(".page:not([data-covered]) main");
    // A field that asked for the focus has it already; to give it back to a field would bring up the keyboard.
    if (!main || main.parentElement?.contains(document.activeElement)) return;
    const from = closed?.from;
    const target = from?.isConnected && !from.matches("body, input, textarea") ? (from as HTMLElement) : main;
    target.focus({ preventScroll: true });
  }, [pages]);
}

type OpenArguments<Name extends PageName> = keyof ParamsOf<Name> extends never
  ? [params?: object, options?: OpenOptions]
  : [params: ParamsOf<Name>, options?: OpenOptions];

let count = 0;

function without(close: Closing): readonly OpenPage[] {
  if (close === "home, too") return [];
  if (close === "all") return stack.value.slice(0, 1);
  const names = [close].flat();
  return stack.value.filter(({ name }) => !names.some((one) => name === one || name.startsWith(`${one}.`)));
}

/** The page that lies, or lay, directly over this one. */
const above = (page: OpenPage | undefined, pages: readonly OpenPage[]) =>
  page && pages.includes(page) ? pages[pages.indexOf(page) + 1] : undefined;

function PageEvents({ page: { options, params, covered } }: { page: OpenPage }) {
  const run = (event?: (params: object) => unknown) => event && void runFlow(() => event(params));
  useEffect(() => {
    run(options.load);
    return () => run(options.unload);
  }, []);
  useEffect(() => {
    let first = true;
    return covered.subscribe((isCovered) => {
      if (!first) run(isCovered ? options.blur : options.focus);
      first = false;
    });
  }, []);
  useEffect(() => {
    const onTop = (event?: (params: object) => unknown) => () => !covered.peek() && run(event);
    const events = [
      [
        document,
        "visibilitychange",
        onTop((given) => document.visibilityState === "visible" && options.resume?.(given)),
      ],
      [window, "online", onTop(options.online)],
      [window, "offline", onTop(options.offline)],
    ] as const;
    for (const [target, name, handler] of events) target.addEventListener(name, handler);
    return () => events.forEach(([target, name, handler]) => target.removeEventListener(name, handler));
  }, []);
  return null;
}

/**
 * The phone's back gesture closes one page, or leaves the message above it as the escape key does. One
 * entry of the browser's history always lies ahead of the app's own; going back takes it, and it is
 * laid anew while there is something to close.
 */
function followBackGesture() {
  const ahead = () => history.state?.ahead || history.pushState({ ahead: true }, "");
  const back = () => {
    // Not every browser hands the gesture to an open dialog first.
    const dialog = [...document.querySelectorAll("dialog[open]")].at(-1);
    if (dialog) dialog.dispatchEvent(new Event("cancel", { cancelable: true }));
    else if (stack.peek().length < 2) return history.back();
    else void leavePages();
    ahead();
  };
  ahead();
  addEventListener("popstate", back);
  return () => removeEventListener("popstate", back);
}
