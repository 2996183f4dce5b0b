/*
 * Tests tasks of an in-house system on the unbuilt app, which a Vite server offers while passing
 * `/api` on to the harness's server. `openTask` makes a task, signs a phone in, moves it from the
 * built app to the unbuilt one and changes the task source there. The tests then fill in the form,
 * search for people and open the task's own page.
 */
import { createServer } from "vite";
import { afterAll, expect, test } from "vitest";
import { Employee } from "../server/company/company.ts";
import { DemoTask } from "../server/tasks/taskSystem.ts";
import { openPhone, type Phone, server } from "./harness.ts";

/** The app unbuilt, for its modules can be reached there. */
const app = await createServer({
  logLevel: "error",
  server: { port: 0, ws: false, proxy: { "/api": server.address } },
  optimizeDeps: { noDiscovery: true },
});
await app.listen();
afterAll(() => app.close());

/** A phone on a new task of an in-house system whose form shows every kind of input. */
async function openTask(AppItemId: string) {
  const { id = "" } = server.db.first(Employee, { FullName: "Kemal Aksoy" }) ?? {};
  const task = { Source: "Marven", Kind: "purchase", AppItemId, Amount: 48500, SentOn: server.now() } as const;
  // Inserted before the app loads its tasks. Kemal is the approver, so the task turns up in his
  // list.
  const { id: taskId } = server.db.insert(DemoTask, { ...task, Approver: id, Requester: id });
  const phone = await openPhone({ as: "kemal", language: "en_US" });
  await phone.page.goto(app.resolvedUrls?.local[0] ?? "");
  await phone.sees("Tasks");
  // Changes the `SAPHR` object in place, so it has to run before the tasks are opened. A reload
  // would bring back the unchanged source.
  await phone.page.addScriptTag({ type: "module", url: "/tests/inHouseSource.ts" });
  await phone.tap("Tasks");
  // The changed source copies what it doesn't replace, and is still found under this name.
  await phone.tap("SAP HR");
  await phone.tap("Purchase request");
  return { phone, taskId };
}

const searchBox = ({ page }: Phone) => page.getByPlaceholder("Kullanıcı ara");

test("an action asks for a choice, a person, a tick and a text, and all of them arrive", async () => {
  const { phone, taskId } = await openTask("9001");
  await phone.tap("Approve");
  await phone.sees("Budget");
  // Nothing is filled in yet: the app names the missing choice and sends nothing.
  await phone.tap("Approve");
  await phone.sees("Please fill in: Budget");
  await phone.tap("OK");

  await phone.tap("Budget");
  await phone.tap("Investment");
  await phone.tap("I have compared the quotes");
  await phone.type("Comment", "Before the summer");
  await phone.tap("Search for a person");
  await searchBox(phone).fill("tolga");
  await phone.tap("Tolga Karaca, Lojistik Müdürü");
  await phone.picture("Kalto_Mobile.Tasks_SAPHR_CompleteAction with every input");
  await phone.tap("Approve");
  await phone.sees("Approved");
  // Each entry is a label and a value, both in Turkish and English; typed text and names are the
  // same in both. The order is the form's: the person comes before the tick, though the tick was
  // set first.
  expect(server.db.get(DemoTask, taskId)).toMatchObject({
    CompletedAction: "approve",
    Entered: [
      [
        ["Bütçe", "Budget"],
        ["Yatırım", "Investment"],
      ],
      [
        ["Teslim alacak kişi", "Who receives it"],
        ["Tolga Karaca", "Tolga Karaca"],
      ],
      [
        ["Teklifler", "Quotes"],
        ["Evet", "Yes"],
      ],
      [
        ["Açıklama", "Comment"],
        ["Before the summer", "Before the summer"],
      ],
    ],
  });
});

test("a person is searched for from three letters on, and a search that fails can be tried again", async () => {
  const { phone } = await openTask("9002");
  await phone.tap("Approve");
  await phone.tap("Search for a person");
  const searches: unknown[] = [];
  phone.page.on("request", (request) => searches.push(...(request.postData()?.match(/"SearchText":"[^"]*"/g) ?? [])));
  // Four characters, but only two without the spaces, so no search may go out. The list of
  // searches below confirms it.
  await searchBox(phone).fill(" ke ");
  // Leaving the field ends the pause in typing.
  await searchBox(phone).blur();
  await phone.sees(/at least 3 characters/);
  await searchBox(phone).fill("kemal");
  await phone.sees("Kemal Aksoy, Operasyon Direktörü");
  expect(searches).toEqual(['"SearchText":"kemal"']);

  // Cuts off every call until `unroute`, which has to come before the next try.
  await phone.page.route("**/api/call", (route) => route.abort());
  await searchBox(phone).fill("zeynep");
  await phone.sees("The search failed. Please try again.");
  await phone.tap("Ok");
  await phone.page.unroute("**/api/call");
  // One letter more than the failed text, so that the field changes and a new search starts.
  await searchBox(phone).fill("zeynep a");
  await phone.sees(/Zeynep Arslan/);
  await phone.tap("Cancel");
  await phone.sees("Who receives it");
});

test("a task leads to its own page in its system", async () => {
  const { phone } = await openTask("9003");
  await phone.tap("Show in its own system");
  // The number is the `AppItemId` given above, so the frame shows this very task.
  await phone.page.frameLocator("iframe").getByText("Marven 9003").waitFor();
});
