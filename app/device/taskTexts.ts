import { type TaskListTextItem, TaskListTextItemsHelper } from "../../model/device";
import { create } from "../runtime/objects";

/** Puts the first five texts of a task row, in the order of their ids, into one object. */
export function ConvertTaskListTextItemsToObject(items: TaskListTextItem[]): TaskListTextItemsHelper {
  items.sort((a, b) => a.id.localeCompare(b.id));
  return create(
    TaskListTextItemsHelper,
    Object.fromEntries(items.slice(0, 5).map(({ Value }, index) => [`Value${index + 1}`, Value])),
  );
}
