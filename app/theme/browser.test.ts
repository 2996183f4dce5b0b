import { expect, test } from "vitest";
import { openGallery } from "../../tests/gallery.ts";
import { features } from "./features";
import { kinds } from "./kinds";
import { shell } from "./shell";
import { utilities } from "./utilities";

const gallery = openGallery("/app/theme/gallery.html");

test("follows the brand colour that the phone remembers, but for colours with a meaning of their own", async () => {
  const names = ["mirtRedText", "taskErrorText", "versionDetailsHeaderText"];
  const colours = () =>
    gallery.page.evaluate(`import("/app/theme/style.ts").then(async ({ styleOf, loadFeatureClasses }) => {
      await loadFeatureClasses();
      return ${JSON.stringify(names)}.map((name) => {
        const text = document.body.appendChild(document.createElement("p"));
        text.className = styleOf("Text", name).text;
        return getComputedStyle(text).color;
      });
    })`);
  expect(await colours()).toEqual(["rgb(235, 27, 46)", "rgb(235, 27, 46)", "rgb(0, 67, 168)"]);
  await gallery.page.evaluate(
    'import("/app/theme/variables.ts").then(({ saveThemeColor }) => saveThemeColor("#0557A4"))',
  );
  await gallery.page.reload();
  expect(await colours()).toEqual(["rgb(5, 87, 164)", "rgb(235, 27, 46)", "rgb(0, 67, 168)"]);
});

test("holds only what a browser understands", async () => {
  const classes = Object.entries({ ...kinds, ...utilities, ...shell, ...features });
  const blocks = classes.flatMap(([name, style]) => Object.values(style).map((css) => [name, css] as const));
  const ignored = await gallery.page.evaluate((given) => {
    const sheet = new CSSStyleSheet();
    const nested = (css = "") => css.split("{").length;
    return given.flatMap(([name, css]) => {
      const rule = sheet.cssRules[sheet.insertRule(`.a{${css}}`)];
      const lost = nested(rule?.cssText) - 1 < nested(css) ? [`${name}: a nested rule`] : [];
      for (const [declaration, property = "", value = ""] of css.matchAll(/(?<=^|[;{}])([\w-]+):([^;{}]+)/g))
        if (!CSS.supports(property, value)) lost.push(`${name}: ${declaration}`);
      return lost;
    });
  }, blocks);
  expect(ignored).toEqual([]);
});
