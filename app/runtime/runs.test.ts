import { setImmediate } from "node:timers/promises";
import { signal } from "@preact/signals";
import { expect, test, vi } from "vitest";
import { Entity } from "../../model/entity";
import { runFlow } from "./flow";
import { change, commit, create } from "./objects";
import { runsOf } from "./runs";
import { renewal } from "./today";

class View extends Entity {
  Search = "";
}

/** A data source on one view model whose runs end when the test says so. */
function follow({ writes = false } = {}) {
  const view = create(View);
  const covered = signal(false);
  const ends: ((result: string) => void)[] = [];
  const runs = runsOf(async () => {
    if (writes) await commit(view);
    return new Promise<string>((resolve) => ends.push(resolve));
  });
  runs.follow([view], undefined, covered);
  const started = (count: number) => vi.waitFor(() => expect(ends).toHaveLength(count));
  return { view, covered, ends, runs, started, state: () => runs.state.value };
}

test("a commit runs a source again, a mere change does not", async () => {
  const { view, ends, started, state } = follow();
  await started(1);
  ends[0]?.("first");
  await vi.waitFor(() => expect(state()).toEqual({ ready: true, result: "first" }));

  change(view, { Search: "x" });
  await commit(view);
  await started(2);
  expect(state().result).toBe("first");
  ends[1]?.("second");
  await vi.waitFor(() => expect(state().result).toBe("second"));
});

test("its own writes never start it again", async () => {
  const { ends, started, state } = follow({ writes: true });
  await started(1);
  ends[0]?.("done");
  await vi.waitFor(() => expect(state().result).toBe("done"));
  expect(ends).toHaveLength(1);
});

test("what the user changes meanwhile leads to one more run, and only the last run delivers", async () => {
  const { view, ends, started, state } = follow();
  await started(1);
  await runFlow(async () => {
    await commit(view);
    await commit(view);
  });
  await started(2);
  ends[1]?.("new");
  await vi.waitFor(() => expect(state().result).toBe("new"));
  ends[0]?.("old");
  await Promise.resolve();
  expect(state().result).toBe("new");
});

test.each([
  ["runs", false, 2],
  ["does not run, where its user has changed what it found,", true, 1],
])("on a new day a source %s again, once it is seen", async (_, isInUse, count) => {
  const covered = signal(false);
  const source = vi.fn();
  const runs = runsOf(source);
  runs.follow([], undefined, covered, () => isInUse);
  covered.value = true;
  renewal.value = new Date();
  expect(source).toHaveBeenCalledTimes(1);
  covered.value = false;
  expect(source).toHaveBeenCalledTimes(count);
});

test("what comes for a new day leaves alone what its user has begun to change meanwhile", async () => {
  const ends: ((result: string) => void)[] = [];
  const runs = runsOf(() => new Promise<string>((resolve) => ends.push(resolve)));
  let isInUse = false;
  runs.follow([], undefined, undefined, () => isInUse);
  // Nothing is shown yet that could be lost.
  renewal.value = new Date();
  isInUse = true;
  ends[1]?.("yesterday");
  await vi.waitFor(() => expect(runs.state.value.result).toBe("yesterday"));
  isInUse = false;
  renewal.value = new Date();
  isInUse = true;
  ends[2]?.("today");
  await setImmediate();
  expect(runs.state.value.result).toBe("yesterday");
});

test("a covered page waits until it is seen again, also for what changes while it still runs", async () => {
  const { view, covered, started, ends } = follow();
  await started(1);
  covered.value = true;
  await runFlow(() => commit(view));
  await runFlow(() => commit(view));
  expect(ends).toHaveLength(1);
  covered.value = false;
  await started(2);
});
