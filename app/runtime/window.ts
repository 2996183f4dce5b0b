import { signal } from "@preact/signals";
import { newId } from "../../model/id";
import { closeStore } from "./store";

/** Only the newest window has the store: two would write over each other's blocks. An older one steps aside. */
export const isAside = signal(false);

export function takeStore(): void {
  localStorage.setItem(place, own);
  hold();
  // A page that the browser sets aside loses its lock. Another window may have had the store when it comes back.
  addEventListener("pagehide", ({ persisted }) => persisted && locks++);
  addEventListener("pageshow", ({ persisted }) => persisted && (isNewest() ? hold() : stepAside()));
}

/** Whether an iPhone shows the app from its home screen, without a browser around it. */
export const isOnHomeScreen = () => (navigator as { standalone?: boolean }).standalone;

const place = "window";
const own = newId();
/** The number of the lock that counts: to lose an earlier one means nothing. */
let locks = 0;

const isNewest = () => localStorage.getItem(place) === own;

function hold() {
  const lock = ++locks;
  navigator.locks
    ?.request("store", { steal: true }, () => new Promise(() => {}))
    .catch(() => lock === locks && stepAside());
}

function stepAside() {
  closeStore();
  isAside.value = true;
}
