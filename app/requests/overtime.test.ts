/*
 * Checks the total that follows from a start and an end, both as the number in the form and as the
 * text in the request, including a night shift, equal times and a missing end.
 */
import { expect, test, vi } from "vitest";
import { create } from "../runtime/objects";

// Static imports would run before this stub, so the modules under test are imported dynamically
// after it.
vi.stubGlobal("location", new URL("http://localhost"));
const { ACT_OverTimeChangeTotalTime_Mobile, requestOf } = await import("./overtime");
const { OverTimeStartFlowViewModel } = await import("./views");

test.each([
  ["08:00", "17:30", 9.5, "09:30"],
  ["22:00", "06:00", 8, "08:00"],
  ["00:30", "00:00", 23.5, "23:30"],
  ["08:00", "08:00", 0, "00:00"],
  ["08:00", "", undefined, "00:00"],
])("overtime from %s to %s", (StartTimeMobile, EndTimeMobile, hours, text) => {
  // The total starts at 3, so the last row proves that a missing time clears an old value.
  const view = create(OverTimeStartFlowViewModel, { StartTimeMobile, EndTimeMobile, TotalTime: 3 });
  ACT_OverTimeChangeTotalTime_Mobile(view);
  expect([view.TotalTime, requestOf(view).TotalTime]).toEqual([hours, text]);
});
