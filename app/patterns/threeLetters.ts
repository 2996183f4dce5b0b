import { Entity } from "../../model/entity";
import { commit } from "../runtime/objects";

/** What somebody searches among the people. */
export class FacebookViewModel extends Entity {
  Search = "";
  /** Whether the server knows more people of such a name than it has sent. */
  HasMore = false;
}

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
