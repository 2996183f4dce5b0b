import { expect, test, vi } from "vitest";
import { OverTimeStartFlowViewModel } from "../requests/views";
import { create } from "./objects";
import { page } from "./pages";
import "./unsent";
import { type OpenPage, stack } from "./openPages";
import { type Closing, closePages, leavePages, open } from "./stack";

const show = (names: string) => {
  stack.value = names.split(" ").map(
    (name, id) =>
      ({
        id,
        name,
        options: {},
        params: {},
        found: new Set(),
        typed: new Map(),
        pictures: [],
      }) as unknown as OpenPage,
  );
};
const shown = () => stack.value.map(({ name }) => name).join(" ");

const list = "Kalto_Overtime.OverTime_TypeList";
const form = "Kalto_Overtime.OverTime_Overview_Mobile";
const result = "Kalto_Overtime.OverTime_Navigation_Mobile";

// A string matches a page of exactly that name, or names that go on with a dot after it:
// `Kalto_Overtime` takes `Kalto_Overtime.OverTime_TypeList` but leaves `Kalto_Overtimes.X`.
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

test("the home page always stays", async () => {
  show(`Home ${list} ${form}`);
  // Three pages less nine would give -6; `leavePages` raises that to 1, the first index it may
  // close.
  await leavePages(9);
  expect(shown()).toBe("Home");
});

test("of a form's copies only the last one would lose something", async () => {
  show(`Home ${form} ${list} ${form}`);
  const view = create(OverTimeStartFlowViewModel);
  const loses = vi.fn(() => false);
  for (const page of stack.value) if (page.name === form) Object.assign(page, { params: { view }, options: { loses } });
  // This closes the upper copy. The lower one still shows the same view, so nothing is lost until
  // both go.
  await leavePages();
  expect(loses).not.toHaveBeenCalled();
  await leavePages("all");
  expect(loses).toHaveBeenCalled();
});

test.each([
  ["in its place, while the user is on it", [form], `Home ${result}`],
  ["not over another form of the same kind, which stays", [form, "other"], `Home ${form}`],
  ["not over another page, and tells its message there", [form, "Apps"], "Home Apps"],
  ["not for somebody who has gone back", [], "Home"],
] as const)("the page with which a form ends opens %s", async (_, above, after) => {
  vi.stubGlobal("document", { activeElement: null });
  page(form, { title: "Overtime", layout: "Plain", content: () => null });
  page(result, { title: "Result", layout: "Plain", message: () => "Received", content: () => null });
  show("Home");
  const sent = create(OverTimeStartFlowViewModel);
  for (const name of above)
    if (name === "Apps") stack.value = [...stack.value, { ...(stack.value[0] as OpenPage), id: 9, name }];
    else await open(form, { OverTimeStartFlowViewModel: name === form ? sent : create(OverTimeStartFlowViewModel) });
  // Closes by view model, not by name, so a second form of the same page stays.
  await open(result, {}, { close: sent });
  expect(shown()).toBe(after);
});
