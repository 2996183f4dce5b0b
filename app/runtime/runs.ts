import { effect, type ReadonlySignal, signal, untracked } from "@preact/signals";
import { Entity, type EntityClass } from "../../model/entity";
import { Told, userFlows } from "./flow";
import { versionOf, versionOfAll } from "./objects";
import { GivenUp } from "./running";
import { onRenewal } from "./today";

/** How the last run of a data source that delivered went. */
interface Outcome<Result> {
  ready?: boolean;
  result?: Result;
  error?: unknown;
}

/**
 * The runs of one data source. What is committed while it runs is its own work and must not start
 * it again, or it would never end; unless a flow of the user's is under way, which may have made
 * the change: then it runs once more when that flow has ended.
 */
export function runsOf<Result>(source: () => Result | Promise<Result>) {
  const state = signal<Outcome<Result>>({});
  const isStale = signal(true);
  let isSeen = () => true;
  let isKept = () => false;
  /** Whether the next run is one that a new day asks for, and not its user. */
  let isRenewal = false;
  let last = 0;
  let running = false;

  async function start() {
    const own = ++last;
    const isForRenewal = isRenewal;
    isRenewal = false;
    running = true;
    runsUnderWay.value++;
    const next = await outcomeOf(source);
    runsUnderWay.value--;
    // Of overlapping runs only the last one started delivers.
    if (own !== last) return;
    running = false;
    // Meanwhile its user has begun to change what is shown, and would lose that.
    if (isForRenewal && state.peek().ready && isKept()) return;
    // Its user went on before it was done: it runs again when they are back.
    if (next.error instanceof GivenUp && !isSeen()) isStale.value = true;
    else state.value = next;
  }

  return {
    state,
    start,
    /**
     * Runs it now, and again whenever one of the objects among `args`, or a list of the entity `of`,
     * has changed. While it is covered it only remembers that it must. When all is old, it runs again unless its user
     * has changed what it found, and would lose that.
     */
    follow(
      args: readonly unknown[],
      of?: EntityClass,
      covered?: ReadonlySignal<boolean>,
      isInUse: (result: Result | undefined) => boolean = () => false,
    ): () => void {
      const watched = args.filter((arg) => arg instanceof Entity).map((arg) => versionOf(arg as Entity));
      if (of) watched.push(versionOfAll(of));
      isSeen = () => !covered?.peek();
      isKept = () => isInUse(state.peek().result);
      isStale.value = true;
      const stops = [
        onRenewal(() => {
          if (isKept()) return;
          isRenewal = true;
          isStale.value = true;
        }, covered),
        effect(() => {
          for (const version of watched) version.value;
          if (!running || userFlows.peek()) isStale.value = true;
        }),
        effect(() => {
          // A flow that is under way may change more: one run after it is enough.
          if (!isStale.value || covered?.value || (running && userFlows.value)) return;
          isStale.value = false;
          untracked(start);
        }),
      ];
      return () => stops.forEach((stop) => stop());
    },
  };
}

/** The number of data sources that are looking for what their pages show. */
export const runsUnderWay = signal(0);

async function outcomeOf<Result>(source: () => Result | Promise<Result>): Promise<Outcome<Result>> {
  try {
    return { ready: true, result: await source() };
  } catch (error) {
    // What is told in a feature's own words was logged with its cause.
    if (!(error instanceof GivenUp || error instanceof Told)) console.warn(error);
    return { error };
  }
}
