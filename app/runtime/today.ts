import { effect, type ReadonlySignal, signal, untracked } from "@preact/signals";
import { untilThere } from "./reach";

/**
 * People never close the app. When a new day begins, or somebody comes back to the phone after some hours, what it shows
 * is old: then this changes, and the data sources of its pages run again.
 */
export const renewal = signal(new Date());

/** The time, for what is drawn: it is drawn anew with the data sources. */
export const now = (): Date => drawn.value && new Date();
const drawn = signal(renewal.peek());

/** Runs something whenever what the app shows is old; for a covered page, once it is seen again. */
export function onRenewal(run: () => unknown, covered?: ReadonlySignal<boolean>): () => void {
  let shown = renewal.peek();
  return effect(() => {
    if (renewal.value === shown || covered?.value) return;
    shown = renewal.peek();
    untracked(run);
  });
}

const longAway = 3 * 60 * 60 * 1000;
let seen = Date.now();

function look(): void {
  if (document.hidden) return;
  const time = new Date();
  const wasAway = time.getTime() - seen > longAway;
  seen = time.getTime();
  if (!wasAway && time.toDateString() === drawn.peek().toDateString()) return;
  drawn.value = time;
  // Without the server, what is old is better than an error in its place.
  void untilThere().then(() => {
    renewal.value = time;
  });
}

// While the phone sleeps, the browser's timers stand still.
globalThis.document?.addEventListener?.("visibilitychange", look);
if (globalThis.document) setInterval(look, 60_000);
