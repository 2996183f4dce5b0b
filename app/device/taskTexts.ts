import { Entity } from "../../model/entity";
import { create } from "../runtime/objects";

export class TaskListTextItem extends Entity {
  Value = "";
}

/** The first five texts of a task row. */
class TaskListTextItemsHelper extends Entity {
  Value1 = "";
  Value2 = "";
  Value3 = "";
  Value4 = "";
  Value5 = "";
}

/** Puts the first five texts of a task row, in the order of their ids, into one object. */
export function ConvertTaskListTextItemsToObject(items: TaskListTextItem[]): TaskListTextItemsHelper {
  items.sort((a, b) => a.id.localeCompare(b.id));
  return create(
    TaskListTextItemsHelper,
    Object.fromEntries(items.slice(0, 5).map(({ Value }, index) => [`Value${index + 1}`, Value])),
  );
}
