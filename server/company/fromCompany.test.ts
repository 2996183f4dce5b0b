/*
 * Checks `fromCompany` with Demo off, so that it is the company's function that answers. The first
 * two tests hold the types and the passing on of arguments; the last moves a fake clock past the
 * limit that `inTime` sets.
 */
import { expect, test, vi } from "vitest";
import { fromCompany } from "./fromCompany";

const session = { settings: { Demo: false } } as unknown as Parameters<ReturnType<typeof fromCompany>>[0];

test("once it is connected, the company's system answers, with the types of the demo's", async () => {
  const hoursOf = fromCompany("hours", {
    demo: (_, _who: string, _month: number): number => 0,
    company: async (_, who, month) => who.length * month,
  });
  const rulesOf = fromCompany("rules", {
    demo: (): string[] => [],
    company: async ({ settings }) => [String(settings.Demo)],
  });
  // "Ayşe" has 4 letters, and 4 × 3 = 12.
  expect([await hoursOf(session, "Ayşe", 3), await rulesOf(session)]).toEqual([12, ["false"]]);
});

test("what a system has answered doesn't compile until it is checked", () => {
  // Nothing is fetched: the function is only handed over, never called. The check is the
  // compiler's, which complains when the line below the directive has no error.
  fromCompany("first days", {
    demo: (): Date => new Date(),
    // @ts-expect-error: its dates are texts.
    company: async () => (await fetch("https://people.kalto.example")).json(),
  });
});

test("a system that does not answer in time has failed, whatever it answers later", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const answerOf = fromCompany("hours", {
    demo: (_, _after: number, _fails = false): string => "",
    company: (_, after, fails) =>
      new Promise((resolve, reject) => {
        setTimeout(() => (fails ? reject(new Error("late")) : resolve("in time")), after);
      }),
  });
  // The answers fall one millisecond before and after the limit of 15 × 1000. `allSettled` listens
  // before the clock moves, so no rejection goes unhandled.
  const answers = Promise.allSettled([
    answerOf(session, 14_999),
    answerOf(session, 15_001),
    answerOf(session, 15_001, true),
  ]);
  await vi.advanceTimersByTimeAsync(20_000);
  const late = { status: "rejected", reason: new Error("The company's system for hours has not answered within 15 s") };
  expect(await answers).toEqual([{ status: "fulfilled", value: "in time" }, late, late]);
  expect(vi.getTimerCount()).toBe(0);
  vi.useRealTimers();
});
