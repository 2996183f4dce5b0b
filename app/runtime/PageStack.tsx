import type { ComponentType } from "preact";
import { useEffect, useLayoutEffect, useRef } from "preact/hooks";
import { allPages } from "./aside";
import { runFlow } from "./flow";
import { flowOn } from "./flowOn";
import { barOf } from "./layouts";
import { above, type OpenPage, PageContext, stack } from "./openPages";
import { onBack } from "./reach";
import { shield } from "./shield";
import { leavePages } from "./stack";
import { locale, say } from "./texts";
import { onRenewal } from "./today";
import { isOnHomeScreen } from "./window";

/** Draws the stack; `Frame` draws one page after its layout. */
export function PageStack({ Frame }: { Frame: ComponentType<{ page: OpenPage }> }) {
  useEffect(followBackGesture, []);
  const top = stack.value.at(-1);
  const spoken = locale();
  useFocus();
  useShield(top);
  // Even the same language, set again, has the browser work out the style of the whole document anew.
  useEffect(() => void (document.documentElement.lang = spoken), [spoken]);
  useEffect(() => {
    // Tests and assistive tools learn from it which page is on top.
    document.documentElement.dataset.page = top?.name ?? "";
    document.title = say(top?.title) || "KALTO+";
  }, [top]);
  return allPages.value.map((page) => (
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
    // Of two pages that opened together, the upper one has it from below both, where nothing can take the focus now.
    const target =
      from?.isConnected && !from.matches("body, input, textarea, [inert] *") ? (from as HTMLElement) : main;
    target.focus({ preventScroll: true });
  }, [pages]);
}

/** People tap a message away without looking, and often twice. */
function useShield(top: OpenPage | undefined) {
  const last = useRef<OpenPage>(undefined);
  useLayoutEffect(() => {
    const left = last.current?.options;
    // The buttons of one that shows the bottom bar itself don't lie over that of the page below.
    if (left?.message) shield(barOf(left) ? "dialog" : "message");
    last.current = top;
  }, [top]);
}

function PageEvents({ page }: { page: OpenPage }) {
  const { options, params, covered } = page;
  const run = (event?: (params: object) => unknown) => event && void runFlow(() => event(params), flowOn(page));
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
    const resume = () => document.visibilityState === "visible" && !covered.peek() && run(options.resume);
    document.addEventListener("visibilitychange", resume);
    return () => document.removeEventListener("visibilitychange", resume);
  }, []);
  useEffect(() => onBack(() => run(options.online), covered), []);
  useEffect(() => onRenewal(() => run(options.renewed), covered), []);
  return null;
}

/**
 * The phone's back gesture closes one page, or leaves the message above it as the escape key does. Each takes an entry
 * of the browser's history. Browsers skip those that were laid without a tap, so every tap lays what may be needed
 * until the next one: an entry for each page, for the one that it opens, and one to spare.
 */
function followBackGesture() {
  const placeNow = (): number => history.state?.place ?? 0;
  let place = placeNow();
  const lay = () => {
    while (place <= stack.peek().length) history.pushState({ place: ++place }, "");
  };
  const follow = () => {
    const before = place;
    place = placeNow();
    // Going forward brings back nothing, and must close nothing either.
    if (place >= before) return;
    back();
    // Its engine skips the entry below the first tap's, so each step begins again where the last tap has led.
    if (isOnHomeScreen()) history.forward();
  };
  const back = () => {
    // Not every browser hands the gesture to an open dialog first.
    const dialog = [...document.querySelectorAll("dialog[open]")].at(-1);
    if (dialog) dialog.dispatchEvent(new Event("cancel", { cancelable: true }));
    else if (stack.peek().length > 1) void runFlow(() => leavePages());
    // Nothing would lead back from the page on which the user has signed in.
    else if (isOnHomeScreen()) return;
    // Out of the app, past all entries that are left.
    else if (place) history.go(-place);
    else history.back();
  };
  // For a message that opens before the first tap; not every browser heeds it.
  lay();
  addEventListener("click", lay, { capture: true });
  // A tap can open several pages at once.
  addEventListener("click", lay);
  addEventListener("popstate", follow);
  return () => {
    removeEventListener("click", lay, { capture: true });
    removeEventListener("popstate", follow);
  };
}
