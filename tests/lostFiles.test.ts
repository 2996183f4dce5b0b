/*
 * Checks what the app does when single files of its own fail to arrive after it was opened or
 * while it starts. Most tests cut the files off with "lose", look at what the user is told or
 * can't do, and then call the function it returned to see the app recover. Where a worker could
 * answer from its store, it is ended first. The last test turns this round and checks what the
 * worker itself keeps.
 */
import { expect, test } from "vitest";
import { openPhone, type Phone, signIn } from "./harness.ts";

/** Cuts the connection in place of these files of the app, until the result is called. */
async function lose({ context, faults }: Phone, name: string) {
  const address = `**/assets/${name}`;
  await context.route(address, (route) => route.abort());
  return async () => {
    await context.unroute(address);
    // The browser has told of each file that it could not fetch.
    faults.splice(0);
  };
}

/** From now on the app's files come from here, not from the worker. */
const endWorker = ({ page }: Phone) => page.evaluate(async () => (await navigator.serviceWorker.ready).unregister());

test("the app gets its looks by itself when they did not come at the start", async () => {
  const phone = await openPhone({ language: "en_US" });
  await endWorker(phone);
  // The cut has to stand before the start, as the style sheet is asked for while the page loads.
  const arrive = await lose(phone, "index-*.css");
  await phone.start();
  const font = () => phone.page.evaluate(() => getComputedStyle(document.body).fontFamily);
  await phone.page.getByText("Sign in with SSO").waitFor();
  // The page is readable in some other font. Nothing is tapped or loaded anew before the next
  // check, so the app has to ask for the style sheet again on its own.
  expect(await font()).not.toContain("Figtree");
  await arrive();
  await expect.poll(font).toContain("Figtree");
});

test("a page whose looks did not come opens with them by a later tap, and a restart is offered", async () => {
  const phone = await openPhone({ as: "mehmet", language: "en_US" });
  // The pattern has no ending, so it cuts off both scripts and style sheets whose names begin like
  // this.
  const arrive = await lose(phone, "features-*");
  await phone.tap("Apps");
  await phone.sees(/A connection error occurred/);
  await phone.tap("OK");
  // The second failure in a row gets another message, which offers the restart. Declining it must
  // leave the app usable: the third tap, with the files back, opens the page.
  await phone.tap("Apps");
  await phone.sees(/Restarting it may help/);
  await phone.picture("LostFile");
  await phone.tap("Cancel");
  await arrive();
  await phone.tap("Apps");
  await phone.sees("OTHER APPS");
  const tile = phone.onTop(phone.page.getByRole("button", { name: "Overtime" }));
  // The button's text would be there without any styles. Its computed display shows that the style
  // sheet came along with the page.
  expect(await tile.evaluate((element) => getComputedStyle(element).display)).toBe("flex");
});

test("nobody can accept a user agreement whose text did not come", async () => {
  const phone = await openPhone({ language: "en_US" });
  await endWorker(phone);
  const arrive = await lose(phone, "cleanHtml-*");
  await signIn(phone, "deniz");
  await phone.start();
  await phone.sees(/A connection error occurred/);
  // The button to approve must be absent as long as the text is, for nobody could have read what
  // they agree to.
  await phone.seesNo("I have read and I approve");
  // The app has tried again by itself.
  await phone.sees(/Restarting it may help/);
  await phone.picture("LostAgreement");
  // Waited for before the tap, as a load that comes quickly would otherwise be missed. The file
  // stays cut off until the restarted page has loaded.
  const restarted = phone.page.waitForEvent("load");
  await phone.tap("Restart app");
  await restarted;
  await arrive();
  await phone.tap("Agreed to User Agreement");
  await phone.tap("I have read and I approve");
  await phone.sees("Welcome to KALTO+");
});

test("a document opens once what draws it has come", async () => {
  const phone = await openPhone({ as: "zeynep" });
  const arrive = await lose(phone, "pdf.worker*");
  await phone.tap("Görevler");
  await phone.tap("SAP HR");
  await phone.tap("Eğitim talebi");
  await phone.tap("Dosyayı görüntüle");
  await phone.sees(/Bağlantı hatası/);
  // Nothing is tapped after this: the document has to appear once its file can be fetched.
  await arrive();
  await phone.hears(/Eğitim talebi - 4176/);
});

test("a page that a network shows in place of a file is not kept", async () => {
  const phone = await openPhone({ language: "en_US" });
  await phone.page.evaluate(() => navigator.serviceWorker.ready);
  await phone.start();
  await phone.sees("Sign in with SSO");
  // With the caches empty, the worker has to fetch the script from the network next time, where
  // the test can put something else in its place.
  await phone.page.evaluate(async () => {
    for (const name of await caches.keys()) await caches.delete(name);
  });
  // Asks for the script that the page itself was started with. The type of the answer shows
  // whether the real file came or the network's page.
  const typeOfFile = () =>
    phone.page.evaluate(async () => {
      const { src = "" } = document.querySelector<HTMLScriptElement>("script[src]") ?? {};
      return (await fetch(src)).headers.get("content-type");
    });
  const page = { contentType: "text/html", body: "Please sign in to this network" };
  // The answer counts as a success, so its status alone doesn't give it away; its type does. Had
  // the worker stored it, the second request would get "html" again, although the route is gone by
  // then.
  await phone.context.route("**/assets/index-*.js", (route) => route.fulfill(page));
  expect(await typeOfFile()).toContain("html");
  await phone.context.unroute("**/assets/index-*.js");
  expect(await typeOfFile()).toContain("javascript");
});
