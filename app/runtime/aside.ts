import { computed, effect, signal } from "@preact/signals";
import type { Entity } from "../../model/entity";
import { formsOf, shareForm, shows } from "./forms";
import { type Layout, layouts } from "./layouts";
import { toast } from "./messages";
import { isKept } from "./objects";
import { leaving, type OpenPage, stack, usePage } from "./openPages";
import { type Running, running, sendings, underWay } from "./running";
import type { Wording } from "./texts";

/**
 * The pages of forms that were left while they were sent, for which nobody was asked. They stay as they are, out of
 * sight, until the form has arrived; if it does not, their user can have them back.
 */
export const aside = signal<readonly OpenPage[]>([]);

/** Those in the stack and those set aside. Once a session has ended, nothing of it stays. */
export const allPages = computed(() => (stack.value.length ? [...stack.value, ...aside.value] : []));

/** Whether a flow sends what the page, or another page of its form, holds. Once it tells how that went, it does no more. */
export const isOnItsWay = (page: OpenPage): boolean =>
  sendings.value > 0 && [...underWay].some((flow) => !flow.isTelling && isSentBy(flow, page));

/**
 * For a widget that changes a form: whether that is on its way, and would leave without the change. All others aren't
 * drawn anew whenever something is sent.
 */
export function useOnItsWay(changes: boolean | undefined): boolean | undefined {
  const page = usePage();
  return changes && !!page && isOnItsWay(page);
}

/** Changes the stack, and sets aside what somebody leaves while it is sent. What the flow itself closes has arrived. */
export function put(pages: readonly OpenPage[]): void {
  const flow = running();
  const isLeft = (page: OpenPage) => !pages.includes(page) && isOnItsWay(page) && !(flow && isSentBy(flow, page));
  aside.value = [...aside.value, ...stack.peek().filter(isLeft)];
  stack.value = pages;
}

/** What a flow closes of its own form may have been left, and set aside. */
export function closeAside(closes: (page: OpenPage) => boolean): void {
  const flow = running();
  if (flow) aside.value = aside.peek().filter((page) => !closes(page) || !isSentBy(flow, page));
}

/**
 * Ends what was set aside for a flow: if it has failed, by a message that leads back there. So it does where the form lies
 * under what its user has opened since.
 */
export function giveBack(flow: Running) {
  // They were left from the top down.
  const pages = aside
    .peek()
    .filter((page) => isSentBy(flow, page))
    .sort((a, b) => a.id - b.id);
  const take = () => {
    aside.value = aside.peek().filter((page) => !pages.includes(page));
  };
  const isOpen = () => pages.every((page) => stack.value.some((other) => holds(other, page)));
  if (!stack.peek().length || isOpen() || !isNeeded(flow, pages)) {
    take();
    return bringUp(flow);
  }
  const reopen = () => {
    take();
    raise(flow, pages);
  };
  // Whoever has gone there by themselves, or has sent it from there, needs it no more.
  offer(flow, reopen, () => !aside.value.some((page) => pages.includes(page)) || isOpen(), take);
}

function bringUp(flow: Running) {
  const pages = inStack(flow);
  const isInSight = () => {
    const top = stack.value.at(-1);
    return !!top && pages.some((page) => page === top || shareForm(page, top));
  };
  if (!flow.hasFailed || !isNeeded(flow, pages) || isInSight()) return;
  offer(
    flow,
    () => raise(flow),
    () => isInSight() || !pages.every((page) => stack.value.includes(page)),
  );
}

/** Puts the pages of a form on top, and over them those that were set aside. */
function raise(flow: Running, left: readonly OpenPage[] = []) {
  const own = inStack(flow);
  if (stack.peek().length) stack.value = [...stack.peek().filter((page) => !own.includes(page)), ...own, ...left];
}

/** The pages of a flow's form that are still open. The home page stays where it is. */
const inStack = (flow: Running) =>
  stack
    .peek()
    .slice(1)
    .filter((page) => isSentBy(flow, page));

/** Leads back to a form for a while, unless its user does without by then. */
function offer(flow: Running, reopen: () => void, isDone: () => boolean, finish = () => {}) {
  const close = toast(flow.fromAfar(flow.hasFailed ? unsent : begun), reopen, aWhile);
  const end = setTimeout(finish, aWhile);
  const stop = effect(() => {
    if (!isDone()) return;
    stop();
    clearTimeout(end);
    close();
    finish();
  });
}

/** What was written may be kept on the phone, which sends it by itself. */
const isNeeded = (flow: Running, pages: readonly OpenPage[]) =>
  pages.some((page) => (flow.hasFailed && formsOf(page).length > 0 && !isKeptWith(page)) || leaving.isUnsent(page));

const isKeptWith = ({ typed }: OpenPage) => [...typed.keys()].some((object) => isKept(object as Entity));

const aWhile = 5 * 60_000;

const unsent: Wording = ["Gönderilmedi.\nFormu yeniden açmak için dokunun.", "Not sent.\nTap to open the form again."];

const begun: Wording = [
  "Yarım kalan formunuz duruyor.\nAçmak için dokunun.",
  "Your other form is still there.\nTap to open it.",
];

const isSentBy = ({ isSending, from }: Running, page: OpenPage) =>
  isSending && !!from && (from === page || isFormOf(from, page));

/**
 * Whether an open page makes up for one that was left. The way forward may begin anew, so it takes the same one; but a
 * popup in which nothing is written only asks, and what was entered lies below.
 */
function holds(other: OpenPage, page: OpenPage): boolean {
  const { popup }: Layout = layouts[page.options.layout];
  if (popup && !page.typed.size) return shareForm(page, other);
  return (popup || other.name === page.name) && isFormOf(other, page);
}

/** Pages can share a view, such as that of a week, and hold forms of their own. */
const isFormOf = (from: OpenPage, page: OpenPage) =>
  page.typed.size
    ? [...page.typed.keys()].every((object) => shows(from, object))
    : formsOf(page).length > 0 && formsOf(page).every((form) => shows(from, form));
