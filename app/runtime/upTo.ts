import { readNote, writeNote } from "./store";

let upTo = 0;

/** How far this phone has followed the server's changes: their numbers rise. */
export const readUpTo = () => upTo;

export async function writeUpTo(change: number): Promise<void> {
  if (change === upTo) return;
  upTo = change;
  await writeNote("upTo", change);
}

/** After the store was opened. */
export async function restoreUpTo(): Promise<void> {
  upTo = (await readNote<number>("upTo")) ?? 0;
}
