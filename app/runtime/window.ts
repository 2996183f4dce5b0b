import { signal } from "@preact/signals";
import { newId } from "../../model/id";
import { closeStore } from "./store";

/** Only the newest window has the store: two would write over each other's blocks. An older one steps aside. */
export const isAside = signal(false);

export function takeStore(): void {
  localStorage.setItem(place, own);
  hold();
  // A page that the browser had set aside, and now shows again, has lost its lock meanwhile.
  addEventListener("pageshow", ({ persisted }) => persisted && (isNewest() ? hold() : stepAside()));
}

const place = "window";
const own = newId();

const isNewest = () => localStorage.getItem(place) === own;

function hold() {
  navigator.locks
    ?.request("store", { steal: true }, () => new Promise(() => {}))
    .catch(() => isNewest() || stepAside());
}

function stepAside() {
  closeStore();
  isAside.value = true;
}
