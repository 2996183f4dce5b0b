/** What scrolls an element. On a low screen that is the whole page, elsewhere often a part of it. */
export function scrollerOf(element: HTMLElement): HTMLElement {
  const parent = element.parentElement ?? document.body;
  return parent === document.body || /auto|scroll/.test(getComputedStyle(parent).overflowY)
    ? parent
    : scrollerOf(parent);
}
