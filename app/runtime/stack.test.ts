import { expect, test } from "vitest";
import { type Closing, closePages, leavePages, type OpenPage, stack } from "./stack";

const show = (names: string) => {
  stack.value = names.split(" ").map((name, id) => ({ id, name, options: {}, params: {} }) as OpenPage);
};
const shown = () => stack.value.map(({ name }) => name).join(" ");

const [list, form] = ["Kalto_Overtime.OverTime_TypeList", "Kalto_Overtime.OverTime_Overview_Mobile"] as const;

test.each<[string, string, Closing, string]>([
  ["its page", `Home ${list} ${form}`, form, `Home ${list}`],
  ["nothing, where the user has gone back meanwhile", `Home ${list}`, form, `Home ${list}`],
  ["its page alone, where the user has gone on", `Home ${form} Apps`, form, "Home Apps"],
  ["several pages", `Home ${list} ${form}`, [list, form], "Home"],
  [
    "all of a module, and not those of a longer name",
    `Home ${list} Kalto_Overtimes.X`,
    "Kalto_Overtime",
    "Home Kalto_Overtimes.X",
  ],
  ["all but the home page", `Home ${list} Apps`, "all", "Home"],
])("a flow closes %s", (_, before, close, after) => {
  show(before);
  closePages(close);
  expect(shown()).toBe(after);
});

test("a page that would lose something stays with those below, and the home page always", async () => {
  show(`Home ${list} ${form} Apps`);
  const asking = stack.value[2] as OpenPage;
  asking.options = { ...asking.options, leave: () => false };
  await leavePages(2);
  expect(shown()).toBe(`Home ${list} ${form} Apps`);
  await leavePages();
  expect(shown()).toBe(`Home ${list} ${form}`);
  asking.options = { ...asking.options, leave: () => true };
  await leavePages(9);
  expect(shown()).toBe("Home");
});
