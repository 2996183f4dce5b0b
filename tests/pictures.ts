/** Pictures of the app's pages in `tests/pictures/`, to leaf through: open its `index.html`. */
import { mkdirSync, readdirSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { errors, type Page } from "playwright-core";

const folder = join(import.meta.dirname, "pictures");
const taken = new Set<string>();

/** Takes a picture of the page on top when this run has none of it in its language. Tells its name then. */
export async function pictureOnce(page: Page): Promise<string | undefined> {
  const name = await nameOf(page);
  const key = `${name} ${await languageOf(page)}`;
  if (!name || taken.has(key)) return;
  await settled(page);
  // Another page may have opened meanwhile.
  if ((await nameOf(page)) !== name) return;
  taken.add(key);
  await save(page, name);
  return name;
}

export async function pictureOf(page: Page, name: string) {
  await settled(page);
  await save(page, name);
}

async function save(page: Page, name: string) {
  mkdirSync(folder, { recursive: true });
  await page.screenshot({
    path: join(folder, `${name.replace(/[^\p{L}\p{N}._-]+/gu, "-")}.${await languageOf(page)}.png`),
  });
}

/** Writes the page that shows them all, the languages side by side. */
export function writeAlbum() {
  mkdirSync(folder, { recursive: true });
  const pictures = readdirSync(folder).filter((name) => name.endsWith(".png"));
  const names = [...new Set(pictures.map((file) => file.replace(/\.\w+\.png$/, "")))].sort();
  const figures = names.map((name) => {
    const own = pictures.filter((file) => file.replace(/\.\w+\.png$/, "") === name);
    return `<figure><figcaption>${name}</figcaption>${own.map((file) => `<img src="${file}" loading="lazy">`).join("")}</figure>`;
  });
  const style =
    "figure { display: inline-block; margin: 1em; font: 16px sans-serif } img { width: 260px; margin: 4px; border: 1px solid #ccc }";
  writeFileSync(
    join(folder, "index.html"),
    `<!doctype html><meta charset="utf-8"><title>KALTO+</title><style>${style}</style>\n${figures.join("\n")}\n`,
  );
}

// Asked so that the answer comes even if the app is just starting anew.
const nameOf = (page: Page) => page.locator("html").getAttribute("data-page");
const languageOf = async (page: Page) => (await page.locator("html").getAttribute("lang"))?.slice(0, 2);

/** A page that never comes to rest gets its picture all the same: it shows what is wrong. */
async function settled(page: Page) {
  try {
    await page.waitForFunction(
      () =>
        // Under a message a control waits for the answer, and a covered page may still wait for its data;
        // the spinner that pulling a list down brings out is always there.
        (document.querySelector("dialog[open] .message") ||
          !document.querySelector("[aria-busy=true], .spinner:not([aria-busy=false] *, [data-covered] *)")) &&
        document.fonts.status === "loaded" &&
        [...document.images].every((image) => image.complete) &&
        document.getAnimations().every((animation) => {
          const isEndless = animation.effect?.getComputedTiming().endTime === Number.POSITIVE_INFINITY;
          const isUnseen = animation instanceof CSSAnimation && animation.animationName.startsWith("untouched");
          return animation.playState !== "running" || isEndless || isUnseen;
        }),
      undefined,
      { timeout: 3000 },
    );
  } catch (error) {
    if (!(error instanceof errors.TimeoutError)) throw error;
  }
}
