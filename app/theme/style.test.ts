/*
 * Checks how class names become styles: `merge` joins the declarations of each block, and
 * `styleOf` turns the result into a remembered record of CSS class names. These records and the
 * table of classes outlive a single test, so the features stay loaded once a test has brought
 * them.
 */
import { describe, expect, test } from "vitest";
import { features } from "./features";
import { kinds } from "./kinds";
import { shell } from "./shell";
import { loadFeatureClasses, merge, type StyleClass, styleOf } from "./style";
import { utilities } from "./utilities";
import { scaledSize } from "./variables";

test("lays classes over one another, block by block", () => {
  const title = { text: "color:red;font-size:16px", container: "padding:8px" };
  const large = { text: "font-size:24px" };
  // Both font sizes stay in the string, and CSS takes the later one, 24px.
  expect(merge([title, undefined, large])).toEqual({
    text: "color:red;font-size:16px;font-size:24px;",
    container: "padding:8px;",
  });
});

test("gives a chosen tab the look of a tab first, whatever class set it", () => {
  const tabs = { label: "color:grey", activeLabel: "color:black" };
  expect(merge([tabs, { label: "font-size:16px" }]).activeLabel).toBe("color:grey;font-size:16px;color:black;");
});

test("remembers a look, and ignores empty and unknown names", () => {
  const style = styleOf("Text", ["textBold", "textCenter"]);
  // Nested lists flatten to the same key, "Text textBold textCenter", so the very same object
  // comes back.
  expect(styleOf("Text", ["textBold", [false, "", ["textCenter", undefined]]])).toBe(style);
  expect(styleOf("Text", "toString" as StyleClass).text).not.toBe("");
  expect(style.icon).toBe("");
});

test("brings the classes of the features, also for a look drawn before, and leaves the others as they are", async () => {
  // Must be read before loading, which deletes the remembered looks that name a feature class.
  const [before, other] = [styleOf("Image", "chatbotLogo").image, styleOf("Text", "textBold")];
  await loadFeatureClasses();
  expect(styleOf("Image", "chatbotLogo").image).not.toBe(before);
  expect(styleOf("Text", "textBold")).toBe(other);
});

test("defines no class twice", () => {
  const groups = Object.values(import.meta.glob("./features/*.ts", { eager: true }) as Record<string, object>)
    .filter((module) => !("features" in module || "filled" in module))
    .flatMap((module) => Object.values(module));
  const names = [kinds, utilities, shell, ...groups].flatMap((group) => Object.keys(group));
  // Keeps each name that already stood at a lower index; a repeated key would silently replace the
  // earlier class in the table.
  expect(names.filter((name, index) => names.indexOf(name) < index)).toEqual([]);
  expect(names.length).toBeGreaterThan(Object.keys(features).length);
});

describe("sizes that grow with the window", () => {
  // The pixel ratio decides close cases: 14*896/812 is about 15.45, nearest to 15.5 in halves but
  // 15.33 in thirds, which fits 16 and 15.
  test.each([
    // size, window height, pixel ratio, result
    [14, 812, 3, 14],
    [40, 812, 2, 40],
    [14, 896, 2, 16],
    [14, 896, 3, 15],
    [24, 896, 2, 27],
    [24, 896, 3, 26],
    [14, 667, 2, 12],
  ])("%i in a window %i high at %i pixels a point is %i", (size, height, ratio, expected) => {
    expect(scaledSize(size, height, ratio)).toBe(expected);
  });
});
