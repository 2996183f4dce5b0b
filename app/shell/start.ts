import { computed, effect, signal } from "@preact/signals";
import { Reload } from "../device/session";
import { feedback } from "../runtime/flow";
import { stack } from "../runtime/openPages";
import { definitionOf } from "../runtime/pages";
import { backOrAfter } from "../runtime/reach";
import { connection, isOutOfReach, ServerError, withPatience } from "../runtime/server";
import { askSession, openSession, readLeaving, user } from "../runtime/session";
import { open, untilNothingIsLost } from "../runtime/stack";
import { readNote, writeNote } from "../runtime/store";
import { onRenewal } from "../runtime/today";
import { tellOfLeaving } from "../signin/logout";
import { endApp } from "./end";
import { ACT_CheckUserAgreement, askAhead, early } from "./road";

/** What went wrong when a start ended before any page was open. */
export const failure = signal<unknown>(undefined);

/**
 * Shows the home of whoever is signed in: the start-up road, or the sign-in page. The landing page opens at once, with
 * what the phone has, and the road is taken behind it. So it is behind the sign-in page when the server is out of reach.
 */
export async function start(): Promise<void> {
  failure.value = undefined;
  // An installed app has the code of the landing page, and reads it while the store is opened.
  if (navigator.serviceWorker?.controller) void early(definitionOf("Kalto_Mobile.Home_Native"));
  try {
    const isKnown = await openSession();
    const home = await homeOnPhone(isKnown);
    if (home === "Kalto_Mobile.Home_Native") {
      // The questions are on their way while the page is drawn.
      const asked = ask(true, 10_000);
      await open(home);
      return void goOnBehind(asked);
    }
    // Who is not signed in gets to the sign-in page soon, whatever the network is like.
    if (home) connection.patience = 4000;
    const isTaken = await takeRoad(undefined, !isKnown || !!user.value).then(
      () => true,
      (error) => {
        if (!home || !isOutOfReach(error)) throw error;
      },
    );
    if (home && !isTaken) {
      await open(home);
      void goOnBehind();
    }
  } catch (error) {
    console.warn(error);
    failure.value = error;
  } finally {
    connection.patience = usual;
  }
}

type Home = "Kalto_Mobile.Home_Native" | "Kalto_Mobile.Login";

const usual = connection.patience;

/** The page on which the user's starts end. */
const homeNow = computed(() => stack.value[0]?.name);
effect(() => void (homeNow.value && writeNote("home", homeNow.value)));

onRenewal(() => void askAnew());

// The profile, which leads to the feedback page, opens from the landing page alone.
feedback.isInReach = () => homeNow.value === "Kalto_Mobile.Home_Native";

/** False once the app has been open for so long that all is asked anew. */
let isStart = true;
/** Whether the road is being taken behind the open page. */
let isUnderWay = false;

/** An app that stays open would keep what a role allowed that its user has lost. */
async function askAnew(): Promise<void> {
  if (isUnderWay || homeNow.value !== "Kalto_Mobile.Home_Native") return;
  isUnderWay = true;
  await untilNothingIsLost();
  isStart = false;
  await goOnBehind();
}

/** The landing page opens only to users whom the road led there last time: a check that held them must still hold. */
async function homeOnPhone(isKnown: boolean): Promise<Home | undefined> {
  if (!user.value) return isKnown || (await readLeaving()) ? "Kalto_Mobile.Login" : undefined;
  return (await readNote("home")) === "Kalto_Mobile.Home_Native" ? "Kalto_Mobile.Home_Native" : undefined;
}

/** Asks who is signed in and, if somebody probably is, the road's first questions at the same moment. */
const ask = (isExpected = !!user.value, patience = connection.patience) =>
  withPatience(patience, () => ({
    last: user.value?.account,
    told: early(askSession()),
    answers: isExpected ? askAhead() : undefined,
  }));
type Asked = ReturnType<typeof ask>;

async function takeRoad(asked?: Asked, isExpected?: boolean, patience?: number): Promise<unknown> {
  const isBehind = !!stack.value.length;
  const goodbye = user.value || asked ? "" : await tellOfLeaving();
  if (goodbye && !isBehind) return location.replace(goodbye);

  const { last, told, answers } = asked ?? ask(isExpected, patience);
  const isSame = await told;
  if (isBehind && user.value?.account !== last) {
    // What the pages show is gone from the phone, and may be another user's.
    stack.value = [];
    return last ? endApp("expired") : Reload();
  }
  if (!isSame) return start();
  if (user.value) return ACT_CheckUserAgreement(answers, isStart);
  if (!isBehind) await open("Kalto_Mobile.Login");
}

async function goOnBehind(asked?: Asked): Promise<void> {
  isUnderWay = true;
  let isTaken = await takeRoadBehind(asked);
  // Where the server itself fails, all phones are there: they must not ask on every few seconds. On a slow network the
  // answers get more time with each try.
  for (let pause = 5000; !isTaken; pause = Math.min(pause * 2, 5 * 60_000)) {
    await backOrAfter(pause);
    isTaken = await takeRoadBehind(undefined, Math.min(pause * 2, usual));
  }
  isUnderWay = false;
}

/** False when it is worth another try. When the server refuses the user, the pages that are open already close, too. */
async function takeRoadBehind(asked?: Asked, patience?: number): Promise<boolean> {
  try {
    await takeRoad(asked, undefined, patience);
  } catch (error) {
    console.warn(error);
    if (isOutOfReach(error) || (error instanceof ServerError && ["failed", "wait"].includes(error.code))) return false;
    stack.value = [];
    failure.value = error;
  }
  return true;
}
