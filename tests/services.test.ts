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
  await phone.tap("Ok");
  await phone.seesNo(/Average/);
  await phone.page.unroute("**/api/call");
  await phone.tap("Try again");
  await phone.sees(/^2024 Average: /);

  await phone.tap("2024");
  await phone.tap("2022");
  await phone.sees("No sales bonus score available.");
  const logged = await Promise.all(phone.faults.splice(0));
  expect(logged.filter(Boolean)).toEqual(["No score in 2022"]);
});

test("a worker reads the appraisal of a period", async () => {
  const phone = await openPhone({ as: "mehmet" });
  await phone.tap("Uygulamalar");
  await phone.tap("Mavi Yaka Performans");
  await phone.tap("Bir dönem seçiniz...");
  await phone.tap("01.07.2025/31.12.2025");
  await phone.tap("Göster");
  await phone.sees(/Performans Değerlendirmesi.*Mehmet Kaya/);
});

test("the transfer site opens in the app", async () => {
  const phone = await openPhone({ as: "koray" });
  await phone.tap("Brenvo Özel Transfer");
  await phone.page.frameLocator("iframe").getByText("Havalimanı transferi").waitFor();
});
