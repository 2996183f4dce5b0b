import { FacebookViewModel } from "../../model/home";
import type { Employee } from "../../model/people";
import { withProgress } from "../runtime/messages";
import { commit, create } from "../runtime/objects";
import { server } from "../runtime/server";

export const DS_Facebook_FacebookViewModel = () => create(FacebookViewModel);

/** Searches from three characters on: the commit makes the results ask again. */
export async function OCH_Facebook_Search(view: FacebookViewModel): Promise<void> {
  if (view.Search.trim().length >= 3) await commit(view);
}

export async function DS_Facebook_Result({ Search: SearchValue }: FacebookViewModel): Promise<readonly Employee[]> {
  if (!SearchValue.trim()) return [];
  return withProgress("Searching...", false, () => server.people.search({ SearchValue }));
}
