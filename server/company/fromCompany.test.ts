import { expect, test } from "vitest";
import { fromCompany } from "./fromCompany";

test("once it is connected, the company's system answers, with the types of the demo's", async () => {
  const hoursOf = fromCompany("hours", {
    demo: (_, _who: string, _month: number): number => 0,
    company: async (_, who, month) => who.length * month,
  });
  const rulesOf = fromCompany("rules", {
    demo: (): string[] => [],
    company: async ({ settings }) => [String(settings.Demo)],
  });
  const session = { settings: { Demo: false } } as unknown as Parameters<typeof hoursOf>[0];
  expect([await hoursOf(session, "Ayşe", 3), await rulesOf(session)]).toEqual([12, ["false"]]);
});
