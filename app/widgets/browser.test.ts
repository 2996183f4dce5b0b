/*
 * Drives the gallery's screens from outside, as a user would, by labels, roles, keys and taps, and
 * judges the controls by what the page then shows. A test calls `show` first, which loads one
 * screen with its first values. Many then compare the log at the foot of the screen as a whole, so
 * a flow that runs twice, too early or out of turn changes the text and fails the test. The tests
 * share one browser page, so a setting made on it has to be undone.
 */
import { expect, test } from "vitest";
import { openGallery } from "../../tests/gallery.ts";

const gallery = openGallery("/app/widgets/gallery.html");

/** What the flows of the screen have done so far. */
const done = () => gallery.page.locator("output.page-foot");
/**
 * Without `exact`, a text would also match inside longer labels, whatever their capitals.
 */
const field = (label: string) => gallery.page.getByLabel(label, { exact: true });
const button = (name: string) => gallery.page.getByRole("button", { name, exact: true });

async function show(screen: string) {
  // Another hash alone would not load the document; by way of a blank page it starts anew, with an
  // empty log.
  await gallery.page.goto("about:blank");
  await gallery.page.goto(`/app/widgets/gallery.html#en/${screen}`);
}

const expectDone = (...what: string[]) => expect.poll(() => done().innerText()).toBe(what.join(", "));

test("a tap runs its flow once, and so does the enter key", async () => {
  await show("buttons");
  // The flow takes half a second, so the second and third click come while it runs.
  await button("Send").click({ clickCount: 3 });
  await expectDone("sent");
  // Like and Card share a row: a "card" in the log here would mean that the tap had reached both.
  await button("Like").click();
  await button("Card").press("Enter");
  await expectDone("sent", "like", "card");
});

test("a typed value is written before the flows that need it run", async () => {
  await show("fields");
  // Arabic digits with the Arabic decimal sign have to arrive in the object as 7.25.
  await field("Amount").fill("٧٫٢٥");
  await field("Name").fill("Ayşe");
  await button("Save").click();
  await expectDone("name Ayşe", "saved Ayşe 7.25");
});

test("a code is taken out of what is pasted", async () => {
  await show("codes");
  for (const [label, digits] of [
    ["One-time code", "215512"],
    ["Code by SMS", "21551"],
  ] as const) {
    // The last two hold six digits in other scripts. The field with `max` 5 cuts them: 215512
    // becomes 21551.
    const written = [digits, ` ${digits}`, `215 ${digits.slice(3)}`, `Kodunuz: ${digits}`, "٢١٥٥١٢", "۲۱۵۵۱۲"];
    for (const text of written) {
      // The last one is selected, and gives way.
      await field(label).click();
      // Puts the text in as one piece, as pasting does, without a key press for each character.
      await gallery.page.keyboard.insertText(text);
      expect(await field(label).inputValue(), text).toBe(digits);
    }
  }
});

test("a date can be typed, digit by digit", async () => {
  await show("choices");
  await field("Date").focus();
  // The digits fill month 03, day 05 and year 2026 in turn. The box then shows the day first, and
  // the input's own value begins with the year.
  await gallery.page.keyboard.type("03052026");
  await gallery.page.getByText("05.03.2026").waitFor();
  expect(await field("Date").inputValue()).toBe("2026-03-05");
});

test("a page is only saved when its fields are as they must be", async () => {
  await show("fields");
  await field("Amount").fill("many");
  await button("Save").click();
  await expect
    .poll(() => gallery.page.getByRole("alert").allInnerTexts())
    .toEqual(["Please enter your name.", expect.stringContaining("at most 2 decimals")]);
  // Of two fields with a complaint, the upper one gets the focus.
  await expect.poll(() => field("Name").evaluate((element) => element === document.activeElement)).toBe(true);
  // It would be saved as another number.
  await field("Amount").fill("9007199254740993");
  // Sixteen digits are one more than `parseNumber` reads, and `problemOf` has a message of its own
  // for them.
  await gallery.page.getByText("This number is too big.").waitFor();
  await field("Name").fill("Ayşe");
  // An empty amount is no mistake: it is written as undefined.
  await field("Amount").fill("");
  await button("Save").click();
  await expectDone("name Ayşe", "saved Ayşe undefined");
});

test("the last search wins, however long an earlier one takes", async () => {
  await show("sheets");
  await field("Search").fill("A");
  await gallery.page.getByText("search A").waitFor();
  await field("Search").fill("Ali");
  // A search for one letter takes half a second, for three letters a quarter. The second may begin
  // only after "found A", or it could end first.
  await expectDone("search A", "found A", "search Ali", "found Ali");
});

test("formatted text keeps its looks and loses what could act", async () => {
  await show("buttons");
  const html = await gallery.page.locator("div:has(> h4)").innerHTML();
  expect(html.replace(/\s+/g, " ")).toBe(
    '<h4 style="color: green;">Duyuru</h4> <p>Bir <b>metin</b> ve <a href="https://example.com/" target="_blank">bağlantı</a>, ' +
      '<a>bir başkası</a></p> <ul><li>Bir</li><li>İki</li></ul><img src="none"> <i style="position: fixed; inset: 0px;"></i>',
  );
  // Nor does it cover the app.
  const covering = await gallery.page.evaluate(() => document.elementFromPoint(200, 20)?.tagName);
  // The element keeps its fixed position in the markup, so only the browser can tell what really
  // lies at that point.
  expect(covering).not.toBe("I");
});

test("a sheet keeps the focus, and gives it back when the user leaves it", async () => {
  await show("sheets");
  await button("Open the sheet").click();
  await button("Take a picture").waitFor();
  // The sheet has two items, so six steps lead past its end.
  for (let step = 0; step < 6; step++) {
    await gallery.page.keyboard.press("Tab");
    // Past the last item the browser's own controls have their turn, but never the page below.
    expect(await gallery.page.evaluate(() => document.activeElement?.matches("dialog, dialog *, body"))).toBe(true);
  }
  await gallery.page.keyboard.press("Escape");
  await expect.poll(() => gallery.page.evaluate(() => document.activeElement?.textContent)).toBe("Open the sheet");
});

test("a map joins its places, leaves out what is nowhere, and puts the pin where one taps", async () => {
  await show("map");
  const marks = gallery.page.locator(".leaflet-marker-icon");
  // One of the four stops has no usable coordinates.
  await expect.poll(() => marks.count()).toBe(3);
  // Stays false until the pin is there as the fourth mark, which keeps the poll going. The offsets
  // lead from the corner of the icon to the point it marks.
  const pin = async () => {
    const box = (await marks.count()) === 4 && (await marks.last().boundingBox());
    return box && [Math.round(box.x + 20), Math.round(box.y + 38)];
  };
  await gallery.page.mouse.click(100, 200);
  await expect.poll(pin).toEqual([100, 200]);
  // While it comes closer, a map does not hear of taps.
  await gallery.page.locator(".leaflet-zoom-anim").waitFor({ state: "detached" });
  await gallery.page.mouse.click(200, 400);
  // Lower down, a card may cover the spot: the map brings it up.
  await expect.poll(pin).toEqual([200, 234]);
});

test("with the keyboard alone, a place of the map is chosen, and keeps the focus", async () => {
  await show("map");
  const marks = gallery.page.locator(".leaflet-marker-icon");
  await marks.nth(1).press("Enter");
  await expect.poll(() => marks.count()).toBe(4);
  // The new pin must not cost the chosen mark its focus.
  expect(await marks.nth(1).evaluate((mark) => mark === document.activeElement)).toBe(true);
});

test("a field tells what is chosen", async () => {
  await show("choices");
  await gallery.page.getByRole("button", { name: /^City / }).click();
  await button("İzmir").click();
  await button("City İzmir").waitFor();
});

test("what is chosen is also seen where the phone forces its own colours", async () => {
  await gallery.page.emulateMedia({ forcedColors: "active" });
  await show("choices");
  // Two groups bear this name; the last is the one of `ToggleButtons`.
  const group = gallery.page.getByRole("radiogroup", { name: "Order" }).last();
  await group.getByRole("radio").first().check({ force: true });
  const grounds = () =>
    group.locator("label").evaluateAll((labels) => labels.map((label) => getComputedStyle(label).backgroundColor));
  expect(new Set(await grounds()).size).toBe(2);
  // The page outlives the test, and the forced colours would, too.
  await gallery.page.emulateMedia({ forcedColors: null });
});

test("stars are given by a tap, and taken back to fewer", async () => {
  await show("choices");
  // Counts the different colours among the five stars: one while none is given, two once some
  // shine and others don't.
  const shining = () =>
    gallery.page
      .getByRole("radiogroup", { name: "Your rating" })
      .locator("label")
      .evaluateAll((labels) => new Set(labels.map((label) => getComputedStyle(label).color)).size);
  await expect.poll(shining).toBe(1);
  await field("4 stars").click();
  await field("2 stars").click();
  await expectDone("4 stars", "2 stars");
  await expect.poll(shining).toBe(2);
});
