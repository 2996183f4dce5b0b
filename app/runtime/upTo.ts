import { isComplete, keep, readNote, writeNote } from "./store";

let upTo = 0;

/** How far this phone has followed the server's changes: their numbers rise. */
export const readUpTo = () => upTo;

/**
 * Counts at once, or an older answer that comes at the same moment would pass for a new one. The note waits until
 * what it stands for is safe.
 */
export async function writeUpTo(change: number, received?: Promise<unknown>): Promise<void> {
  const isNew = change !== upTo;
  const isBack = change < upTo;
  upTo = change;
  await received;
  // Another answer may have brought the same rows, which are still being written.
  await keep([]);
  if (isNew && upTo === change && (isBack || isComplete())) await writeNote("upTo", change);
}

/** After an answer that tells all changes since then, unless another one has made the phone go back meanwhile. */
export const goOn = (since: number, change: number, received: Promise<unknown>): Promise<unknown> =>
  upTo === since ? writeUpTo(change, received) : received;

/** After the store was opened. */
export async function restoreUpTo(): Promise<void> {
  upTo = (await readNote<number>("upTo")) ?? 0;
}
