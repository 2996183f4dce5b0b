import { Entity } from "../../model/entity";
import type { Employee } from "../../model/people";
import { withProgress } from "../runtime/messages";
import { commit } from "../runtime/objects";
import { server } from "../runtime/server";

/** A search among the people. */
export class FacebookViewModel extends Entity {
  Search = "";
  /** Whether the server knows more people of such a name than it has sent. */
  HasMore = false;
}

/** The shortest text by which people are searched. */
export const fewestLetters = 3;

/**
 * For `typed` of a search page: searches once there are enough letters. An emptied box forgets what
 * was found, so that the next letter doesn't show it again.
 */
export async function searchByThreeLetters(view: Entity & { Search: string }): Promise<void> {
  const { length } = view.Search.trim();
  if (length >= fewestLetters || !view.Search) await commit(view);
}

/** The people whom the server finds; a text from the landing page may be shorter. */
export async function DS_Facebook_Result(view: FacebookViewModel): Promise<readonly Employee[] | undefined> {
  const { Search: SearchValue } = view;
  if (!SearchValue.trim()) return undefined;
  const { People, HasMore } = await withProgress("Searching...", "beside", () => server.people.search({ SearchValue }));
  view.HasMore = HasMore;
  return People;
}
