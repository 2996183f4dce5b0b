import { computed, effect, type ReadonlySignal, signal, untracked } from "@preact/signals";

/**
 * Whether the app has to do without the server, be it for want of a network or because the server is down. Browsers
 * know of networks only: so a request that fails has the server asked, and it is asked on until it answers.
 */
export const isOffline = signal(false);

/**
 * Runs something each time the server is back, even after the shortest cut, until the result is called. What a covered
 * page runs waits until that is seen again.
 */
export function onBack(run: () => unknown, covered?: ReadonlySignal<boolean>): () => void {
  let wasAway = isAway.peek();
  return effect(() => {
    if (isAway.value) wasAway = true;
    else if (wasAway && !covered?.value) {
      wasAway = false;
      untracked(run);
    }
  });
}

/** Waits until the server is back, or for so many milliseconds. */
export async function backOrAfter(pause: number): Promise<void> {
  let stop = () => {};
  await new Promise<void>((resolve) => {
    setTimeout(resolve, pause);
    stop = onBack(resolve);
  });
  stop();
}

/** Waits until the server answers. */
export async function untilThere(): Promise<void> {
  while (!(await isThere())) {
    checkReach();
    await backOrAfter(60_000);
  }
}

/** Whether an answer has been on its way for so long that the user should know. */
export const isSlow = computed(() => late.value > 0);

/** For whoever misses something from the server: asks whether it is there, unless that is being asked already. */
export function checkReach(): void {
  noteFailure();
  if (isAsking) return;
  isAsking = true;
  void askUntilThere().finally(() => {
    isAsking = false;
  });
}

/** Waits for something from the server, and notes when it takes long. */
export async function watched<T>(answer: Promise<T>): Promise<T> {
  let isLate = false;
  const timer = setTimeout(() => {
    isLate = true;
    late.value++;
  }, 5000);
  try {
    return await answer;
  } finally {
    clearTimeout(timer);
    if (isLate) late.value--;
  }
}

const late = signal(0);
let isAsking = false;

/** Whether something has failed just now. The server may be back before the page hears of it that is to try again. */
const hasFailed = signal(false);
const isAway = computed(() => isOffline.value || hasFailed.value);
let untilRetry = 1000;
let retry: ReturnType<typeof setTimeout>;

function noteFailure() {
  hasFailed.value = true;
  clearTimeout(retry);
  retry = setTimeout(() => {
    hasFailed.value = false;
    // Nobody on a train with many short cuts should wait for minutes.
    if (isOffline.peek() || untilRetry > 30_000) return;
    // A server that is there and fails all the same must not be asked again every few seconds.
    untilRetry *= 2;
    setTimeout(() => (untilRetry /= 2), 5 * 60_000);
  }, untilRetry);
}

async function askUntilThere() {
  for (let pause = 1000; !(await isThere()); pause = Math.min(pause * 2, 16_000)) {
    isOffline.value = true;
    // Phones that lost the server at the same moment must not all come back to it at once.
    await nextChance(pause * (0.5 + Math.random()));
  }
  isOffline.value = false;
}

const isThere = () =>
  fetch("/api/reach", { cache: "no-store", signal: AbortSignal.timeout(5000) }).then(
    // While the server is down, a proxy in front answers in its place.
    (answer) => answer.status < 502 && !isPage(answer),
    () => false,
  );

/**
 * Whether a network has answered in the server's place, which sends the app no pages: it wants its users to sign in first,
 * or holds a file back.
 */
export const isPage = ({ headers }: Response) => headers.get("content-type")?.startsWith("text/html");

/** Some time has passed, or the phone has found a network. */
const nextChance = (pause: number) =>
  new Promise((resolve) => {
    setTimeout(resolve, pause);
    globalThis.addEventListener?.("online", resolve, { once: true });
  });

globalThis.addEventListener?.("offline", checkReach);

/**
 * The errors of files of the app that did not come, such as the code of a page. True stands by those for which another try
 * was no use: older browsers remember a failure until the app restarts, and a new version has other files.
 */
export const lostFiles = new WeakMap<object, boolean>();
const lostBefore = new Set<string>();

/** Notes that a file of the app did not come. For code, that is, for every `import()`, it happens by itself. */
export function noteLost(error: Error): void {
  lostFiles.set(error, lostBefore.has(error.message));
  // Several parts of a page may need the same file at once: that is one try.
  setTimeout(() => lostBefore.add(error.message), 100);
  checkReach();
}

globalThis.addEventListener?.("vite:preloadError", ({ payload }) => noteLost(payload));
