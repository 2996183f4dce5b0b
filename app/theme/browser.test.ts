/*
 * Checks in a real browser how the classes of the theme come out, on one gallery page. `look`
 * loads the theme inside that page, adds an element with a single class and reads its computed
 * style, so the tests see what the browser makes of the CSS and not the strings. The last test
 * takes the declarations of all classes and lists what the browser does not accept.
 */
import { expect, test } from "vitest";
import { openGallery } from "../../tests/gallery.ts";
import { features } from "./features";
import { kinds } from "./kinds";
import { shell } from "./shell";
import { utilities } from "./utilities";

const gallery = openGallery("/app/theme/gallery.html");

/** Reads how an element with a class looks: `look("Text", "mirtRedText", "text", "color")`. */
const look = (kind: string, name: string, block: string, property: string) =>
  gallery.page.evaluate(`import("/app/theme/style.ts").then(async ({ styleOf, loadFeatureClasses }) => {
    await loadFeatureClasses();
    const element = document.body.appendChild(document.createElement("p"));
    element.className = styleOf("${kind}", "${name}")["${block}"];
    return getComputedStyle(element)["${property}"];
  })`);

test("follows the brand colour that the phone remembers, but for an emergency and the red signature", async () => {
  const colours = async () => [
    await look("Text", "mirtRedText", "text", "color"),
    await look("Container", "profEmergency", "container", "backgroundColor"),
    await look("Icon", "taskSignaturePades", "icon", "color"),
  ];
  expect(await colours()).toEqual(["rgb(235, 27, 46)", "rgb(203, 0, 0)", "rgb(235, 27, 46)"]);
  await gallery.page.evaluate(
    'import("/app/theme/variables.ts").then(({ saveThemeColor }) => saveThemeColor("#0557A4"))',
  );
  // After the reload the new colour can only come from what the browser has kept: #0557A4 is
  // rgb(5, 87, 164).
  await gallery.page.reload();
  expect(await colours()).toEqual(["rgb(5, 87, 164)", "rgb(203, 0, 0)", "rgb(235, 27, 46)"]);
});

test("texts grow with the size that the user has set, icons don't", async () => {
  const sizes = () =>
    Promise.all([
      look("Text", "", "text", "fontSize"),
      look("Text", "taskValueTitle", "text", "fontSize"),
      look("Icon", "homeAppIcon", "icon", "fontSize"),
    ]);
  expect(await sizes()).toEqual(["14px", "16px", "32px"]);
  // Twice the usual root size of 16px, so a text of 14px comes out at 28px and one of 16px at
  // 32px, while the icon keeps its 32px.
  await gallery.page.evaluate('document.documentElement.style.fontSize = "32px"');
  expect(await sizes()).toEqual(["28px", "32px", "32px"]);
});

test("fields stay large enough that no iPhone brings their page closer", async () => {
  // Safari on an iPhone zooms in on a focused field whose text is smaller than 16px. With the root
  // at 13px, a field that only followed it would fall below that.
  await gallery.page.evaluate('document.documentElement.style.fontSize = "13px"');
  const fields = [
    look("TextBox", "", "input", "fontSize"),
    look("TextArea", "mirtTextBox", "input", "fontSize"),
    look("DropDown", "", "input", "fontSize"),
  ];
  expect(await Promise.all(fields)).toEqual(["16px", "16px", "16px"]);
});

test("holds only what a browser understands", async () => {
  const classes = Object.entries({ ...kinds, ...utilities, ...shell, ...features });
  const blocks = classes.flatMap(([name, style]) => Object.values(style).map((css) => [name, css] as const));
  // The function runs inside the browser and can't reach the variables of the test, so `blocks` is
  // handed over as its argument.
  const ignored = await gallery.page.evaluate((given) => {
    const sheet = new CSSStyleSheet();
    const nested = (css = "") => css.split("{").length;
    return given.flatMap(([name, css]) => {
      const rule = sheet.cssRules[sheet.insertRule(`.a{${css}}`)];
      // The rule read back has one brace more than its block, hence the 1. A block with one nested
      // rule splits into 2 pieces and its rule into 3; if the browser drops the nested rule only 2
      // are left, and 2 - 1 < 2 reports the loss.
      const lost = nested(rule?.cssText) - 1 < nested(css) ? [`${name}: a nested rule`] : [];
      // A declaration must stand at the start or after `;`, `{` or `}`, so the colon of a selector
      // such as `&:disabled{` is not taken for one.
      for (const [declaration, property = "", value = ""] of css.matchAll(/(?<=^|[;{}])([\w-]+):([^;{}]+)/g))
        if (!CSS.supports(property, value)) lost.push(`${name}: ${declaration}`);
      return lost;
    });
  }, blocks);
  expect(ignored).toEqual([]);
});
