/** Catches the second of a double tap on what has just closed: it would do whatever lies under the finger by now. */
export function shield(after: "dialog" | "message"): void {
  const element = document.createElement("div");
  element.className = `shield after-${after}`;
  element.addEventListener("animationend", () => element.remove());
  document.querySelector(".app")?.append(element);
}
