/*
 * Lets the user fill a form's input with a person. The popup opens on a new view tied to that
 * input; each search goes to the system of the task that the input belongs to, and a tap writes
 * the person into the input and leaves the popup.
 */
import type { TaskSearchUserItem } from "../../../model/tasks";
import { fewestLetters, searchByThreeLetters } from "../../patterns/threeLetters";
import { withProgress } from "../../runtime/messages";
import { change, create } from "../../runtime/objects";
import { server } from "../../runtime/server";
import { leavePages, open } from "../../runtime/stack";
import { valid } from "../../runtime/validation";
import { taskOf } from "./details";
import type { PersonSearch } from "./source";
import { type ActionRequiredInputItem, TaskSearchUserModel } from "./views";

export const ACT_ShowSearchUserPopup = (popup: PersonSearch, input: ActionRequiredInputItem) =>
  open(popup, {
    TaskSearchUserModel: create(TaskSearchUserModel, { TaskSearchUserModel_ActionRequiredInputItem: input }),
  });

export const OCH_SearchUser = searchByThreeLetters;

/** The people whom the task's system finds. */
export async function DS_SearchUser_Result(
  view: TaskSearchUserModel,
): Promise<readonly TaskSearchUserItem[] | undefined> {
  const { Search: SearchText, TaskSearchUserModel_ActionRequiredInputItem: input } = view;
  const row = input?.ActionRequiredInputItem_ActionRequiredInputHelper?.ActionRequiredInputHelper_TaskView;
  // Spaces at the ends don't count towards the length, though the text is sent with them. An input
  // without a task row has no system to ask.
  if (SearchText.trim().length < fewestLetters || !row) return undefined;
  try {
    const search = () => server.tasks.searchPerson({ ...taskOf(row), SearchText, TakeCount: 10 });
    const { People, HasMore } = await withProgress("Searching...", "beside", search);
    // Forgetting the failure here lets a later one with the same text be told again.
    change(view, { HasMore, Failed: "" });
    return People;
  } catch (error) {
    // A user who has typed on waits for another search, and one that is tried again by itself has been told.
    const isKnown = view.Search !== SearchText || view.Failed === SearchText;
    // Must come after `isKnown` is worked out: set earlier, it would equal the search text, and no
    // failure would open the page.
    view.Failed = SearchText;
    if (!isKnown) await open("Kalto_Web.Retry_Info_Page");
    throw error;
  }
}

export function ACT_SelectUser({ ItemValue, ItemText }: TaskSearchUserItem, view: TaskSearchUserModel): Promise<void> {
  const input = view.TaskSearchUserModel_ActionRequiredInputItem;
  if (input) {
    change(input, { Value: ItemValue, DisplayValue: ItemText });
    valid(input);
  }
  return leavePages();
}
