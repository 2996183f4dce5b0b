/** What holds for every task system, and what only one of them does. */
import { expect, test } from "vitest";
import { taskSources } from "../app/tasks/sources/index.ts";
import type { Row } from "../model/entity.ts";
import type { TaskSystem } from "../model/tasks.ts";
import { Employee } from "../server/company/company.ts";
import { StoredTask } from "../server/company/task.ts";
import { systems } from "../server/company/taskSystems/index.ts";
import type { Asked, KindOfRequest } from "../server/company/taskSystems/system.ts";
import { openPhone, type Phone, server } from "./harness.ts";
import { badge, rows, tile, waiting } from "./taskCounts.ts";

// Runs once for each source. The number on the tile is the measure throughout: it must equal the
// rows of the list, and after one approval both must be lower by one.
test.each(taskSources)(
  "tile, list, task, decision and back: one habit serves all systems, here $title",
  async (source) => {
    const { title, system } = source;
    // A kind with a refusal would turn the approval down, and one without demo data might have no
    // task to open, so both are passed over.
    const kind = Object.values(systems[system].kinds).find(({ demo, refusal }) => demo && !refusal);
    if (!kind) throw new Error(`Nobody asks for anything in ${title}`);
    const phone = await openPhone({ as: "kemal", language: "en_US" });
    await phone.tap("Tasks");
    // The helper returns 0 while no number is shown, so the count is read only after it has risen
    // above that.
    await expect.poll(() => tile(phone, title)).toBeGreaterThan(0);
    const before = await tile(phone, title);
    await phone.tap(title);
    await expect.poll(() => rows(phone)).toBe(before);
    // Texts come in pairs, Turkish first and English second. Index 1 fits the en_US session.
    await phone.tap(kind.title[1]);
    await phone.sees("Requested by");
    await approve(phone, kind);
    await phone.sees("Approved");
    await phone.sees(kind.title[1]);
    await phone.tap("Back to the list");
    await expect.poll(() => rows(phone)).toBe(before - 1);
    await phone.back();
    await expect.poll(() => tile(phone, title)).toBe(before - 1);
    // The expected number is worked out from the database after the decision. It covers all
    // systems, with at most 20 tasks of each.
    await expect.poll(() => badge(phone)).toBe(waiting("Kemal Aksoy"));
    // Going back does not lead to the decided task.
    await phone.back();
    await phone.sees("Most used");
  },
);

/**
 * Takes the first action that does not reject. If it asks for nothing, the first tap already
 * decides; otherwise only the inputs needed for an approval are filled in, and one needed just for
 * "reject" stays empty.
 */
async function approve(phone: Phone, { actions }: KindOfRequest) {
  const action = Object.values(actions).find(({ outcome }) => outcome !== "reject");
  const name = action?.text[1] ?? "";
  await phone.tap(name);
  if (!action?.asks) return;
  for (const asked of Object.values(action.asks)) {
    if (asked.needed === true || asked.needed === "approve") await fillIn(phone, asked);
  }
  // The choice in the form may have the same name as the button that sends it.
  await phone.page.getByRole("button", { name, exact: true }).last().tap();
}

/**
 * Prefers the first choice that does not reject. An input without choices, such as a single check
 * box, is tapped by its own label instead. Whatever is neither text, check box nor list is taken
 * to be a search for a person.
 */
async function fillIn(phone: Phone, { type, label: [, label], choices = [] }: Asked) {
  const choice = choices.find(({ outcome }) => outcome !== "reject")?.text[1] ?? label;
  if (type === "String") return phone.type(label, "I agree");
  if (type === "CheckBox") return phone.tap(choice);
  if (type !== "DropDown") return choosePerson(phone);
  await phone.tap(label);
  await phone.tap(choice);
}

/**
 * The placeholder is Turkish in the English sessions too, so one locator serves both languages.
 */
const searchBox = ({ page }: Phone) => page.getByPlaceholder("Kullanıcı ara");

async function choosePerson(phone: Phone, search = "Search for a person") {
  await phone.tap(search);
  await searchBox(phone).fill("tolga");
  // The comma in the pattern picks the search result, in which more follows the name, and not a
  // place where the name stands alone.
  await phone.page.getByText(/^Tolga Karaca, /).tap();
}

/**
 * Needed for the stored form of a chosen person, which is the name followed by this number.
 */
const tolga = server.db.first(Employee, { FullName: "Tolga Karaca" })?.EmployeeNumber;

/** All that was entered in the form of a rejection. The demo company's own rejections have only a reason. */
function rejection(system: TaskSystem): StoredTask["Entered"] {
  // More than one entry marks a rejection made through the form, as the existing ones have just
  // the reason.
  const isIt = ({ Source, CompletedAction, Entered }: Row<StoredTask>) =>
    Source === system && CompletedAction === "reject" && Entered.length > 1;
  // Without a match the list is empty, so the comparison in the test fails and shows every entry
  // as missing.
  return server.db.all(StoredTask).find(isIt)?.Entered ?? [];
}

test("a form of Marven says what is missing, outlasts a refusal and is sent whole", async () => {
  const phone = await openPhone({ as: "kemal", language: "en_US" });
  await phone.tap("Tasks");
  await phone.tap("Marven");
  await phone.tap("1,250,000.00 TL");
  await phone.sees("Proven in our Izmir plant");
  await phone.tap("Open in its own system");
  await phone.page.frameLocator("iframe").getByText("Marven 73").waitFor();
  await phone.back();

  // The same name is tapped twice: this tap opens the form, and the next one tries to send it
  // empty.
  await phone.tap("Decide");
  await phone.sees("Person to follow up");
  // The comment belongs to a rejection and appears only once "Reject" is chosen.
  await phone.seesNo("Decision - Comment");
  await phone.tap("Decide");
  await phone.sees("Decision is a required field");
  // Matches an input only if it is marked invalid and also has the focus. It is used twice, as the
  // focus goes to what is missing: first the decision, later the check box.
  const isSought = phone.page.locator(":focus[aria-invalid=true]");
  await phone.page.getByRole("button", { name: "Decision" }).and(isSought).waitFor();
  await phone.tap("Decision");
  await phone.tap("Approve");
  await choosePerson(phone);
  await phone.tap("Decide");
  await phone.page.getByRole("checkbox").and(isSought).waitFor();
  await phone.tap("I have read the investment rules");
  await phone.tap("Decide");
  await phone.sees("The board has to decide on this amount first.");
  await phone.tap("OK");

  // Only the decision is changed and a comment added. The person and the check box are not touched
  // again, so finding them in the stored entries proves that the form outlasted the refusal.
  await phone.tap("Decision");
  await phone.tap("Reject");
  await phone.tap("Decide");
  await phone.sees("Decision - Comment is a required field");
  await phone.type("Decision - Comment", "Ask the board");
  await phone.picture("Kalto_Mobile.Tasks_Marven_CompleteAction with every input");
  await phone.tap("Decide");
  await phone.sees("Rejected");
  // Each entry is a pair of label and value, and each of these again a Turkish and an English
  // text. The second of both is taken here.
  expect(rejection("Marven").map(([[, label], [, value]]) => `${label}: ${value}`)).toEqual([
    "Decision: Reject",
    "Decision - Comment: Ask the board",
    `Person to follow up: Tolga Karaca, ${tolga}`,
    "Rules: Yes",
  ]);
  await phone.tap("Back to the list");
  await phone.sees("480,000.00 TL");
  await phone.seesNo("1,250,000.00 TL");
});

test("a rejection in Quendor says why and names a person", async () => {
  const phone = await openPhone({ as: "kemal" });
  await phone.tap("Görevler");
  await phone.tap("Quendor");
  await phone.tap("90 gün");
  await phone.tap("Karar ver");
  await phone.sees("Bilgi verilecek kişi");
  await phone.seesNo("Karar açıklaması");
  await phone.tap("Karar");
  await phone.tap("Reddet (Reject)");
  await phone.tap("Karar ver");
  await phone.sees("Karar açıklaması gerekli bir alandır");
  await phone.sees("Bilgi verilecek kişi gerekli bir alandır");
  await phone.type("Karar açıklaması", "30 gün yeterli");
  // Changing to approval hides the explanation, and changing back has to bring it again with its
  // text: it is not typed a second time, yet it is expected among the stored entries.
  await phone.tap("Karar");
  await phone.tap("Onayla (Approve)");
  await phone.seesNo("Karar açıklaması");
  await phone.tap("Karar");
  await phone.tap("Reddet (Reject)");
  await choosePerson(phone, "Kişi ara");
  await phone.picture("Kalto_Mobile.Tasks_Quendor_CompleteAction with every input");
  await phone.tap("Karar ver");
  await phone.sees("Reddedildi");
  // This session is Turkish, so the first text of each pair is compared.
  expect(rejection("Quendor").map(([[label], [value]]) => `${label}: ${value}`)).toEqual([
    "Karar: Reddet (Reject)",
    "Karar açıklaması: 30 gün yeterli",
    `Bilgi verilecek kişi: Tolga Karaca, ${tolga}`,
  ]);
});

test("a person is searched for from three letters on, and a search that fails can be tried again", async () => {
  const phone = await openPhone({ as: "kemal", language: "en_US" });
  await phone.tap("Tasks");
  await phone.tap("Marven");
  await phone.tap("480,000.00 TL");
  await phone.tap("Decide");
  await phone.tap("Search for a person");
  const searches: unknown[] = [];
  // Collects the search texts from the request bodies. One body may hold several, and a request
  // without a body adds none.
  phone.page.on("request", (request) => searches.push(...(request.postData()?.match(/"SearchText":"[^"]*"/g) ?? [])));
  // Four characters with the blanks, but only two without them: the text has to be trimmed before
  // its length is judged.
  await searchBox(phone).fill(" ke ");
  // Leaving the field ends the pause in typing.
  await searchBox(phone).blur();
  await phone.sees(/at least 3 characters/);
  await searchBox(phone).fill("kemal");
  await phone.sees(/^Kemal Aksoy, Operations Director/);
  // One entry shows that the short text was not sent to the server at all.
  expect(searches).toEqual(['"SearchText":"kemal"']);

  await phone.page.route("**/api/call", (route) => route.abort());
  await searchBox(phone).fill("zeynep");
  await phone.sees("The search failed. Please try again.");
  await phone.tap("Ok");
  await phone.seesNo(/at least 3 characters/);
  // It is tried again by itself, and that is not told each time.
  const { length } = searches;
  // At least two further requests are needed, so that repeated tries are proven and not just one.
  // With 2 searches so far it waits for the fourth. Aborted requests are counted as well.
  await expect.poll(() => searches.length).toBeGreaterThan(length + 1);
  await phone.sees("Try again");
  await phone.page.unroute("**/api/call");
  await searchBox(phone).fill("zeynep a");
  await phone.sees(/Zeynep Arslan/);
  await phone.tap("Cancel");
  await phone.sees("Person to follow up");
});

/** A check box in the list on top. */
const boxes = ({ page }: Phone, checked: boolean) =>
  page.locator(".page:not([data-covered])").getByRole("checkbox", { checked });

test("up to ten signatures of Tolvik are given together, and only where the user wants it", async () => {
  const phone = await openPhone({ as: "zeynep", language: "en_US" });
  await phone.tap("Tasks");
  await phone.tap("Tolvik");
  await phone.sees("Decide (10)");
  // Taking one of the ten ticks away makes a choice that differs from the one the list starts
  // with. The 9 checked further down would be 10 again if a reload reset it.
  await boxes(phone, true).first().tap();
  await phone.sees("Decide (9)");

  // The list is loaded anew whenever it is seen again.
  await phone.tap("Contract signature");
  await phone.sees("Requested by");
  // With calls failing, the way back to the list ends in "Try again", which proves that it is
  // loaded anew.
  await phone.page.route("**/api/call", (route) => route.abort());
  await phone.back();
  await phone.sees("Try again");
  await phone.page.unroute("**/api/call");
  // Nothing is tapped here: once calls get through again, the list has to recover by itself.
  await phone.seesNo("Try again");
  await phone.sees("Decide (9)");

  // Whoever has loaded more keeps their place, and sees what has come meanwhile.
  await phone.tap("Load more...");
  await expect.poll(() => rows(phone)).toBe(21);
  await phone.tap("Contract signature");
  await phone.sees("Requested by");
  const { id: Approver } = server.db.first(Employee, { FullName: "Zeynep Arslan" }) ?? {};
  // The id is split off so that the copy is not stored under that of the existing task.
  const { id, ...another } = server.db.first(StoredTask, { Approver, Source: "Tolvik", Kind: "brand" }) ?? {};
  server.db.insert(StoredTask, { ...another, AppItemId: "another", CompletedOn: undefined, CompletedAction: "" });
  await phone.back();
  // The 21 rows from before and the new one make 22. A list that fell back to its first part would
  // show fewer.
  await expect.poll(() => rows(phone)).toBe(22);
  await phone.sees("Decide (9)");

  await phone.tap("Deselect all");
  await phone.tap("Decide");
  await phone.sees("Please select at least one task.");
  for (const count of [1, 2, 3]) {
    // A ticked box no longer matches "unchecked", so the first match is a different task in each
    // round.
    await boxes(phone, false).first().tap();
    await phone.sees(`Decide (${count})`);
  }
  await phone.tap("Decide (3)");
  await expect.poll(() => phone.page.getByText(/^Contract signature \(\d+\)$/).count()).toBe(3);
  await phone.page.locator("canvas").waitFor();

  // A colleague has decided one of them meanwhile: the others are still ticked.
  const title = await phone.page
    .getByText(/^Contract signature \(\d+\)$/)
    .first()
    .innerText();
  // Keeps only the digits: "Contract signature (123)" gives "123", the number under which the
  // colleague's decision is stored.
  const AppItemId = title.replace(/\D/g, "");
  const { id: faster = "" } = server.db.first(StoredTask, { AppItemId, Source: "Tolvik" }) ?? {};
  // Written straight to the database, so the open page knows nothing of it until it tries to send
  // all three.
  server.db.update(StoredTask, faster, { CompletedOn: server.now(), CompletedAction: "approve" });
  await phone.tap("Approve");
  await phone.sees(`Already completed: ${AppItemId}`);
  await phone.tap("OK");
  // Three ticks less the one already completed leave two, without anything being ticked again.
  await phone.tap("Decide (2)");
  await phone.page.locator("canvas").waitFor();
  await phone.tap("Approve");
  await phone.sees("Approved");
  await phone.sees("2 × Contract signature");
  await expect.poll(() => badge(phone)).toBe(waiting("Zeynep Arslan"));

  // Going back does not lead to the decided task.
  await phone.tap("Back to the list");
  await phone.sees("Deselect all");
  await phone.back();
  await phone.tap("Tolvik");

  // A refusal names the task in the way, and nothing is decided.
  await phone.tap("Deselect all");
  const refused = phone.page.locator(".page:not([data-covered]) li", { hasText: "9,000,000.00 TL" });
  // Ticking does not change which rows match the amount, so the second one is still number 1
  // afterwards.
  await refused.nth(0).getByRole("checkbox").tap();
  await refused.nth(1).getByRole("checkbox").tap();
  await phone.tap("Decide (2)");
  await phone.tap("Approve");
  await phone.sees(/^\d+: The legal team reviews this resolution first\.$/);
  await phone.tap("OK");
  await phone.tap("Ok");
  await phone.tap("Reject");
  // The first "Reject" opens the form and this one sends it without a reason, which has to be
  // named both in a message and at the field.
  await phone.tap("Reject");
  await phone.sees("Please fill in: Reason");
  await phone.tap("OK");
  await phone.sees("This is a required value");
  await phone.type("Reason", "Not before the review");
  await phone.tap("Reject");
  await phone.sees("Rejected");
  await phone.back();
  await phone.sees(/^Management resolution \(\d+\)$/);
  await phone.seesNo("Reject");
  await phone.back();
  // The locator is looked up anew at each use, so this counts the rows of the list as it stands
  // after the decision.
  await expect.poll(() => refused.count()).toBe(1);
  await expect.poll(() => badge(phone)).toBe(waiting("Zeynep Arslan"));
});
