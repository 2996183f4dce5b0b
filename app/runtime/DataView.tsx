import { effect, signal, untracked } from "@preact/signals";
import type { ComponentChildren } from "preact";
import { useEffect, useMemo, useRef } from "preact/hooks";
import { Entity, type EntityClass } from "../../model/entity";
import { employees, type Role } from "../../model/roles";
import { failureText, userFlows } from "./flow";
import { versionOf, versionOfAll } from "./objects";
import { hasRole } from "./session";
import { usePage } from "./stack";
import { say, type Text } from "./texts";

interface Props<Args extends readonly unknown[], Result> {
  /** The flow that finds what is shown; it may call the server, open pages or return nothing. */
  source: (...args: Args) => Result | Promise<Result>;
  /** Handed to the source; when one of them is committed or refreshed, the source runs again. */
  args?: Args;
  /** For lists: the entity whose changes make the source run again. */
  of?: EntityClass;
  /** Whose data source runs at all. */
  may?: readonly Role[];
  /** While the first answer is on its way. */
  loading?: ComponentChildren;
  /** When there is nothing to show. */
  empty?: ComponentChildren;
  children?: (result: NonNullable<Result>) => ComponentChildren;
}

/**
 * Runs a flow once for each showing and shows its content when there is an object. Of overlapping
 * runs only the last one started delivers; a covered page waits until it is seen again.
 */
export function DataView<const Args extends readonly unknown[], Result>(props: Props<Args, Result>) {
  const { loading, empty, children, may = employees } = props;
  const allowed = hasRole(...may);
  const { ready, result, error, again } = useSource(props, allowed);
  if (!allowed) return null;
  if (error) return <Failure error={error} again={again} />;
  if (!ready) return loading ?? null;
  return result === undefined || result === null ? (empty ?? null) : (children?.(result) ?? null);
}

/** In place of what could not be loaded: what happened, and another try. */
export function Failure({ error, again }: { error: unknown; again(): unknown }) {
  return (
    <div class="failure" role="alert">
      <p>{say(failureText(error))}</p>
      <button type="button" onClick={again}>
        {say(tryAgain)}
      </button>
    </div>
  );
}

export const tryAgain: Text = ["Tekrar dene", "Try again"];

interface State<Result> {
  ready?: boolean;
  result?: Result;
  error?: unknown;
}

function useSource<Args extends readonly unknown[], Result>(props: Props<Args, Result>, allowed: boolean) {
  const page = usePage();
  const { args = [], of } = props;
  const latest = useRef(props);
  latest.current = props;
  const run = useMemo(() => runsOf(() => latest.current.source(...((latest.current.args ?? []) as unknown as Args))), args);
  useEffect(() => {
    if (!allowed) return;
    const watched = args.filter((arg) => arg instanceof Entity).map((arg) => versionOf(arg as Entity));
    if (of) watched.push(versionOfAll(of));
    let seen: string | undefined;
    return effect(() => {
      const versions = watched.map((version) => version.value).join();
      if (page?.covered.value || versions === seen) return;
      const isFirst = seen === undefined;
      seen = versions;
      untracked(isFirst ? run.start : run.changed);
    });
  }, [run, allowed]);
  return { ...run.state.value, again: run.start };
}

/**
 * The runs of one data source. What is committed while it runs is its own work and must not start
 * it again, or it would never end; unless the user has started a flow meanwhile: then it runs once
 * more when that flow has ended.
 */
function runsOf<Result>(source: () => Result | Promise<Result>) {
  const state = signal<State<Result>>({});
  let last = 0;
  let running = false;
  let startedAt = 0;
  let waits = false;

  async function start() {
    const own = ++last;
    running = true;
    startedAt = performance.now();
    const next = await settled(source);
    if (own !== last) return;
    running = false;
    state.value = next;
  }

  function changed() {
    if (!running) return void start();
    const meanwhile = () => userFlows.value.some(({ since }) => since > startedAt);
    if (waits || !userFlows.peek().some(({ since }) => since > startedAt)) return;
    waits = true;
    const stop = effect(() => {
      if (meanwhile()) return;
      waits = false;
      queueMicrotask(() => stop());
      untracked(() => void start());
    });
  }

  return { state, start, changed };
}

async function settled<Result>(source: () => Result | Promise<Result>): Promise<State<Result>> {
  try {
    return { ready: true, result: await source() };
  } catch (error) {
    console.warn(error);
    return { error };
  }
}
