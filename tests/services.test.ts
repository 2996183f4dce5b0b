/*
 * Runs four separate journeys: bonus figures by month, an appraisal, a site shown in a frame and a
 * chat with an assistant. Most of the trouble is made in the browser, where requests are aborted,
 * delayed or left hanging, and the tests check what then stays on the screen. Such a route holds
 * until it is removed or used up, so the taps in between belong to that fault.
 */
import { expect, test } from "vitest";
import { openPhone } from "./harness.ts";

test("a salesperson follows the bonus by month, and never sees another year's figures for a year that did not load", async () => {
  const phone = await openPhone({ as: "koray", language: "en_US" });
  await phone.tap("Apps");
  await phone.tap("Sales Bonus Score");
  await phone.sees(/^2026 Average: /);
  await phone.sees(/^Sales Bonus Score: January \d+, February \d+$/);
  await phone.sees(/^Total: \d+$/);
  await phone.page.getByLabel("Month").selectOption("March");
  await phone.seesNo(/^Total: /);

  await phone.tap("2026");
  await phone.page.route("**/api/call", (route) => route.abort());
  await phone.tap("2024");
  await phone.sees("An error ocurred while retrieving your data.");
  await phone.tap("OK");
  // The average of 2026 was on the screen before. After the failed load it must be gone, or it
  // would pass for that of 2024.
  await phone.seesNo(/Average/);
  await phone.page.unroute("**/api/call");
  await phone.tap("Try again");
  await phone.sees(/^2024 Average: /);

  await phone.tap("2024");
  await phone.tap("2022");
  await phone.sees("No sales bonus score available.");
  // Reading with splice(0) also empties the list, so this expected entry is not met again later.
  // Entries that resolve to nothing are filtered out before the comparison.
  const logged = await Promise.all(phone.faults.splice(0));
  expect(logged.filter(Boolean)).toEqual(["No score in 2022"]);

  // Somebody goes back before a year has come, and chooses another one.
  let answer = () => {};
  const late = new Promise<void>((resolve) => {
    answer = resolve;
  });
  // With times: 1 the route holds the first call alone, until answer() is called. The later one
  // for 2025 passes, so the two years arrive in the opposite order of their choice.
  await phone.page.route("**/api/call", (route) => late.then(() => route.continue()), { times: 1 });
  await phone.tap("2022");
  await phone.tap("2024");
  await phone.back();
  await phone.tap("2024");
  await phone.tap("2025");
  await phone.sees(/^2025 Average: /);
  // Counted before the late answer is let through. The same number at the end shows that the
  // answer has not put another page on top of 2025.
  const pages = await phone.page.locator(".page").count();
  const arrived = phone.page.waitForRequest((request) => !!request.postData()?.includes("monthTotal"));
  answer();
  await arrived;
  await phone.tap("2025");
  await phone.back();
  await phone.sees(/^2025 Average: /);
  expect(await phone.page.locator(".page").count()).toBe(pages);
});

test("a worker reads the appraisal of a period", async () => {
  const phone = await openPhone({ as: "mehmet" });
  await phone.tap("Uygulamalar");
  await phone.tap("Mavi Yaka Performans");
  await phone.tap("Bir dönem seçiniz...");
  await phone.tap("01.07.2025/31.12.2025");
  await phone.tap("Göster");
  for (const line of [/Performans Değerlendirmesi/, /Mehmet Kaya/]) await phone.hears(line);
});

test("the transfer site opens in the app before its last picture has come, and may ask its user", async () => {
  const phone = await openPhone({ as: "koray" });
  const { page } = phone;
  // The button reads "Silindi" only if confirm() returns true. Were the frame not allowed to open
  // dialogs, confirm() would return false and that would be the button's text.
  const more = `<img src="/late.png"><button onclick="textContent = confirm() && 'Silindi'">Sil</button>`;
  // A handler that does nothing leaves the request pending, so the load event of the framed page
  // does not come. An app that waited for it would not show the site.
  await page.route("**/late.png", () => {});
  await page.route("**/api/demo/transfer", async (route) => {
    const response = await route.fetch();
    await route.fulfill({ contentType: "text/html", body: (await response.text()) + more });
  });
  // Without a listener Playwright dismisses dialogs, and confirm() would return false.
  page.on("dialog", (question) => question.accept());
  await phone.tap("Brenvo Özel Transfer");
  const site = page.frameLocator("iframe");
  await site.getByText("Havalimanı transferi").waitFor();
  await site.getByText("Sil").tap();
  await site.getByText("Silindi").waitFor();
});

test("a question to the assistant outlives a moment without a network", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  const { page } = phone;
  await phone.tap("Assistant");
  await phone.sees(/^You can ask me questions about/);
  const box = "Ask KALTO+ Chatbot...";
  await phone.type(box, "How do I ask for leave?");
  await page.route("**/api/call*", (route) => route.abort());
  await phone.tap("Send");
  await phone.tap("OK");
  await page.unroute("**/api/call*");
  // The question is not typed again: after the failure the box must still hold it.
  await phone.tap("Send");
  await phone.sees(/Open "Vacation Request" on the Apps page/);
  expect(await page.getByPlaceholder(box).inputValue()).toBe("");
  // By keyboard, the box is one step away.
  await page.locator(":focus[aria-label=Send]").waitFor();

  // The answer stands though the call after it fails, and what was typed meanwhile stays.
  await page.route("**/api/call*", async (route) => {
    // Aborts just the call that carries "followUp". Any other call first has new text typed into
    // the box, so its answer finds a draft there that it must not clear.
    if (route.request().postData()?.includes("followUp")) return route.abort();
    await phone.type(box, "And a shuttle?");
    await route.continue();
  });
  await phone.type(box, "Where is my payslip?");
  await phone.tap("Send");
  await phone.sees(/Open "Payslip"/);
  expect(await page.getByPlaceholder(box).inputValue()).toBe("And a shuttle?");
  // The phone's own keyboard leaves the last answer in sight.
  await page.setViewportSize({ width: 360, height: 320 });
  // Looks 5 pixels inside the lower left corner of the answer. If something covers that point, or
  // it lies outside the window, elementFromPoint() gives another element or null, and contains()
  // is false for both.
  const isInSight = (answer: Element) => {
    const { x, bottom } = answer.getBoundingClientRect();
    return answer.contains(document.elementFromPoint(x + 5, bottom - 5));
  };
  await expect.poll(() => page.getByText(/Open "Payslip"/).evaluate(isInSight)).toBe(true);
  // Whoever has scrolled back reads on at the same place.
  const question = page.getByText("How do I ask for leave?");
  await question.scrollIntoViewIfNeeded();
  const place = () => question.evaluate((element) => element.getBoundingClientRect().top);
  const before = await place();
  // The window shrinks from 320 to 250 and grows back. The question must keep the same distance
  // from the top after both changes.
  for (const height of [250, 320]) {
    await page.setViewportSize({ width: 360, height });
    await expect.poll(place).toBe(before);
  }
  await page.unroute("**/api/call*");
  await page.getByRole("button", { name: "I don't like the answer" }).last().tap();
  await phone.sees("Your feedback has been sent.");
});
