/** What keeps people from using a page: what `axe-core` finds, and texts that are cut off when they are twice as large. */
import { readFileSync } from "node:fs";
import { createRequire } from "node:module";
import type { AxeResults, NodeResult } from "axe-core";
import type { Page } from "playwright-core";

export async function barriersOn(page: Page, name: string): Promise<string[]> {
  await page.evaluate(axe);
  // Pages in a frame are not the app's, and may not even be asked: their origin is hidden.
  const options = "{ preload: false, iframes: false, resultTypes: ['violations'] }";
  const { violations } = await page.evaluate<AxeResults>(`axe.run(${options})`);
  const found = violations.flatMap(({ id, nodes }) =>
    nodes.filter((node) => !isBrand(node)).map(({ html, any }) => `${id}: ${html} ${any[0]?.message ?? ""}`),
  );
  return [...found, ...(await cutTexts(page))].map((barrier) => `${name}: ${barrier}`);
}

const axe = readFileSync(createRequire(import.meta.url).resolve("axe-core/axe.min.js"), "utf8");

/** White on the brand's red, or the other way round, reaches 4.4 in place of 4.5: the brand is given. */
function isBrand({ any }: NodeResult): boolean {
  const { fgColor, bgColor } = any[0]?.data ?? {};
  return [fgColor, bgColor].sort().join() === "#eb1b2e,#ffffff";
}

/** The texts that are cut off when they are twice as large, as by the browser's setting. */
async function cutTexts(page: Page): Promise<string[]> {
  return page.evaluate(async () => {
    const root = document.documentElement;
    const frame = () => new Promise((resolve) => requestAnimationFrame(resolve));
    root.style.fontSize = "32px";
    await frame();
    const cut: string[] = [];
    const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    while (texts.nextNode()) {
      const { textContent, parentElement } = texts.currentNode;
      if (!textContent?.trim() || !parentElement?.checkVisibility({ visibilityProperty: true })) continue;
      if (parentElement.closest("[inert], select, svg, .toasts, .aloud")) continue;
      const range = document.createRange();
      range.selectNodeContents(texts.currentNode);
      const { left, right, top, bottom } = range.getBoundingClientRect();
      // What scrolls can be brought into sight, and so can all that lies in it.
      for (let box: Element | null = parentElement; box; box = box.parentElement) {
        const { overflowX, overflowY, position } = getComputedStyle(box);
        const edge = box.getBoundingClientRect();
        const isOutside =
          (/hidden|clip/.test(overflowX) && (left < edge.left - 1 || right > edge.right + 1)) ||
          (/hidden|clip/.test(overflowY) && (top < edge.top - 1 || bottom > edge.bottom + 1));
        if (isOutside) cut.push(`cut off at 200 %: ${textContent}`);
        if (isOutside || /auto|scroll/.test(overflowX + overflowY) || position === "fixed") break;
      }
    }
    root.style.fontSize = "";
    await frame();
    return cut;
  });
}
