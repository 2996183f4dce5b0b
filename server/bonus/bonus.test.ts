import { expect, test } from "vitest";
import { startDemo } from "../testing";

const server = await startDemo();
const koray = await server.signIn("koray");

test("a year's score has its months so far, each as high as its items; before the second year there is none", async () => {
  const { Year } = await koray.bonus.score({ YEAR: 2025 });
  const months = Year?.Months ?? [];
  const totals = await Promise.all(months.map((Items) => koray.bonus.monthTotal({ Items })));
  expect(months.map(({ MONTHNUMERIC }) => Number(MONTHNUMERIC))).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12]);
  expect(months.map(({ Items }) => Number(Items.find(({ KEY }) => KEY === "Total")?.VALUE))).toEqual(totals);
  const average = totals.reduce((sum, total) => sum + total, 0) / 12;
  expect(Year?.MONTHAVG).toBe(average.toLocaleString("tr", { maximumFractionDigits: 1 }));

  expect((await koray.bonus.score({ YEAR: 2026 })).Year?.Months.map(({ MONTHNUMERIC }) => MONTHNUMERIC)).toEqual([
    "01",
    "02",
  ]);
  expect(await koray.bonus.score({ YEAR: 2022 })).toEqual({ ISSUCCESS: "Error", MESSAGE: "No score in 2022" });
});

test("points with decimals come to a whole number", async () => {
  const Items = ["0.1", "0.7", "-3.1"].map((VALUE, place) => ({ KEY: String(place), VALUE }));
  expect(await koray.bonus.monthTotal({ Items: { MONTHNUMERIC: "01", Items } })).toBe(-2);
});

test("nobody else has one", async () => {
  const ayse = await server.signIn("ayse");
  await expect(ayse.bonus.score({ YEAR: 2025 })).rejects.toMatchObject({ code: "forbidden" });
});
