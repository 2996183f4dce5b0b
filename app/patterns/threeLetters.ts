import type { Entity } from "../../model/entity";
import { commit } from "../runtime/objects";

/** The shortest text by which people are searched. */
export const fewestLetters = 3;

/**
 * For `typed` of a search page: searches once there are enough letters. An emptied box forgets what
 * was found, lest the next letter shows it again.
 */
export async function searchByThreeLetters(view: Entity & { Search: string }): Promise<void> {
  const { length } = view.Search.trim();
  if (length >= fewestLetters || !view.Search) await commit(view);
}
