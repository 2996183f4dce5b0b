import type { ComponentChildren } from "preact";
import { useEffect, useMemo, useRef } from "preact/hooks";
import { Entity, type EntityClass } from "../../model/entity";
import { notConnected } from "../../model/notConnected";
import { employees, type Role } from "../../model/roles";
import { failureText, runFlow, runOn } from "./flow";
import { flowOn } from "./flowOn";
import { addFound, isChanged } from "./forms";
import { leaving, usePage } from "./openPages";
import { onBack } from "./reach";
import { needsRestart, restart } from "./restart";
import { runsOf } from "./runs";
import { hasRole } from "./session";
import * as system from "./systemTexts";
import { say, type Wording } from "./texts";

interface Props<Args extends readonly unknown[], Result> {
  /** The flow that finds what is shown; it may call the server, open pages or return nothing. */
  source: (...args: Args) => Result | Promise<Result>;
  /** Handed to the source; when one of them is committed or refreshed, the source runs again. So it does on a new day. */
  args?: Args;
  /** For lists: the entity whose changes make the source run again. */
  of?: EntityClass;
  /** The roles for which the source runs; others see nothing. */
  may?: readonly Role[];
  /** While the first answer is on its way. */
  loading?: ComponentChildren;
  /** When there is nothing to show. */
  empty?: ComponentChildren;
  /** What can do without the answer: a failure is then told in a message, and not in its place. */
  failed?: ComponentChildren;
  children?: (result: NonNullable<Result>) => ComponentChildren;
}

/**
 * Runs a flow once for each showing and shows its content when there is an object. Of overlapping
 * runs only the last one started delivers; a covered page waits until it is seen again.
 */
export function DataView<const Args extends readonly unknown[], Result>(props: Props<Args, Result>) {
  const { loading, empty, failed, children, may = employees } = props;
  const allowed = hasRole(...may);
  const { ready, result, error, again } = useSource(props, allowed);
  useTold(failed !== undefined && error, again);
  if (!allowed) return null;
  if (error) return failed === undefined ? <Failure error={error} again={again} /> : failed;
  if (!ready) return loading ?? null;
  return result === undefined || result === null ? (empty ?? null) : (children?.(result) ?? null);
}

/** In place of what could not be loaded: what happened, and another try, which a server that is back gets by itself. */
export function Failure({ error, again }: { error: unknown; again(): unknown }) {
  useEffect(() => onBack(again), [again]);
  const text = failureText(error);
  const [caption, run] = text === needsRestart ? [system.restart, restart.app] : [tryAgain, again];
  return (
    <div class="failure" role="alert">
      {text === system.unexpectedError && <p>{say(system.error)}</p>}
      <p>{say(text)}</p>
      {text !== notConnected && (
        <button type="button" onClick={run}>
          {say(caption)}
        </button>
      )}
    </div>
  );
}

export const tryAgain: Wording = ["Tekrar dene", "Try again"];

/** Tells each failure, but for those of the tries that follow by themselves when the server is back. */
function useTold(error: unknown, again: () => unknown) {
  const page = usePage();
  const isRetry = useRef(false);
  useEffect(() => {
    if (error && !isRetry.current) void runFlow(() => Promise.reject(error), flowOn(page));
    isRetry.current = false;
    if (!error) return;
    return onBack(() => {
      isRetry.current = true;
      again();
    });
  }, [error, again]);
}

function useSource<Args extends readonly unknown[], Result>(props: Props<Args, Result>, allowed: boolean) {
  const page = usePage();
  const { args = [], of } = props;
  const latest = useRef(props);
  latest.current = props;
  const runs = useMemo(
    () =>
      runsOf(() =>
        runOn(() => latest.current.source(...((latest.current.args ?? []) as unknown as Args)), flowOn(page)),
      ),
    args,
  );
  const isInUse = (result: unknown) =>
    // An open file doesn't age, and would be shown from its beginning.
    [result, ...args].some((one) => one instanceof Blob) ||
    [result].flat().some(isChanged) ||
    (!!page && leaving.isUnsent(page));
  useEffect(() => (allowed ? runs.follow(args, of, page?.covered, isInUse) : undefined), [runs, allowed]);
  const { result } = runs.state.value;
  if (page && result instanceof Entity) addFound(page, result);
  return { ...runs.state.value, again: runs.start };
}
