import { signal } from "@preact/signals";
import { useRef, useState } from "preact/hooks";
import { notConnected } from "../../model/notConnected";
import type { Role } from "../../model/roles";
import { flowOn, tapAgain } from "./flowOn";
import { fail, forgetToasts } from "./messages";
import { usePage } from "./openPages";
import { isOffline, lostFiles } from "./reach";
import { needsRestart, offerRestart } from "./restart";
import { GivenUp, runAs, underWay } from "./running";
import { type FailureCode, isOutOfReach, ServerError } from "./server";
import { hasRole } from "./session";
import * as system from "./systemTexts";
import { say, type Wording } from "./texts";

/**
 * Runs a flow that the user started and shows the system's message when it fails. The page stays,
 * and whoever started the flow is free again. Users who have left that page meanwhile read it in a toast.
 */
export async function runFlow(flow: () => unknown, started = flowOn()): Promise<void> {
  userFlows.value++;
  await runOn(async () => {
    try {
      await flow();
    } catch (error) {
      started.hasFailed = !(error instanceof GivenUp);
      // Where the user has left, a question about the failure fails as well.
      await reportFailure(error).catch(console.warn);
    }
  }, started);
  userFlows.value--;
}

/** Runs something on the page where it was started: once its user has left that, it can cover nothing any more. */
export async function runOn<T>(run: () => T | Promise<T>, flow: ReturnType<typeof flowOn>): Promise<T> {
  try {
    return await runAs(flow, run);
  } finally {
    flow.finish();
  }
}

/** The number of flows under way that taps, inputs or timers have started. */
export const userFlows = signal(0);

/**
 * For a control: a tap runs the flow once, and further taps do nothing until it ends. `may` names
 * the roles whose tap does something; `repeat` lets taps through while the flow runs. A timer runs it without a tap.
 */
export function useFlow(
  flow: (() => unknown) | undefined,
  options: { may?: readonly Role[]; repeat?: boolean; isTap?: boolean } = {},
) {
  const page = usePage();
  const last = useRef<ReturnType<typeof flowOn>>(undefined);
  const [busy, setBusy] = useState(false);
  const run = async () => {
    if (!flow || (options.may && !hasRole(...options.may))) return;
    if (last.current && underWay.has(last.current) && !options.repeat) return tapAgain(last.current);
    if (last.current) forgetToasts(last.current);
    const started = flowOn(page, options.isTap ?? true);
    last.current = started;
    // A flow that ends at once must not flash as busy; any other shows that the tap has arrived.
    const slow = setTimeout(setBusy, 100, true);
    await runFlow(flow, started);
    clearTimeout(slow);
    setBusy(false);
  };
  return { busy, run };
}

/** Tells the user that something went wrong, in the system's own words. */
async function reportFailure(error: unknown): Promise<void> {
  if (error instanceof GivenUp) return;
  if (!(error instanceof Told)) console.warn(error);
  if (isTold(error)) return;
  const text = failureText(error);
  await (error instanceof Told ? error.tell : text === needsRestart ? offerRestart : fail)(text);
}

/** The synchronisation has told the user already. */
const isTold = (error: unknown) => error instanceof ServerError && error.code === "refused";

/** A failure in a feature's own words: `server.leave.types().catch(saying([…]))`. A `DataView` shows them with another try. */
export const saying = (text: Wording, tell?: Tell) => (cause: unknown) => {
  if (cause instanceof GivenUp || isTold(cause)) throw cause;
  console.warn(cause);
  throw new Told(reasonFor(cause, text), tell);
};

/** A feature's own words for a failure, unless the server says that it can't work yet: then another try is no use. */
export const reasonFor = (error: unknown, text: Wording): Wording =>
  error instanceof ServerError && error.code === "unconnected" ? notConnected : text;

/** Ends a flow with a message, such as a refusal: `throw new Told([…], warn)`. */
export class Told extends Error {
  constructor(
    readonly text: Wording,
    readonly tell: Tell = fail,
  ) {
    super(say(text));
  }
}

type Tell = (text: Wording) => Promise<unknown>;

/** What a feature says to a refusal. An app that is older than the server may not know it: then that something went wrong. */
export const refusalText = <Code extends string>(texts: Readonly<Record<Code, Wording>>, code: Code): Wording =>
  texts[code] ?? failureText(undefined);

export function failureText(error: unknown): Wording {
  if (error instanceof Told) return error.text;
  if (error instanceof GivenUp) return system.connectionError;
  if (error instanceof ServerError && error.isWaiting) return system.syncLater;
  const isAway = isOffline.peek() || !navigator.onLine;
  if (!isAway && lostFiles.get(error as object)) return needsRestart;
  // Without a network, a page that the phone has not kept yet can't be fetched either.
  const code = error instanceof ServerError ? error.code : isAway || isOutOfReach(error) ? "offline" : "failed";
  return texts[code] ?? (feedback.isInReach() ? system.unexpectedError : tryLater);
}

/** What the system says of an unexpected error sends people to the feedback page. The shell knows whether they can get there. */
export const feedback = { isInReach: () => false };

const tryLater: Wording = [
  "Beklenmeyen bir sorun oluştu. Lütfen daha sonra tekrar deneyin.",
  "Something unexpected went wrong. Please try again later.",
];

const texts: Partial<Record<FailureCode, Wording>> = {
  offline: system.connectionError,
  wait: system.triedTooOften,
  forbidden: ["Bunun için yetkiniz yok.", "You don't have permission for this."],
  expired: system.sessionExpired,
  unconnected: notConnected,
};
