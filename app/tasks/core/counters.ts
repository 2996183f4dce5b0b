import { type TaskHelper, TaskViewModel } from "../../../model/tasks";
import { currentProfile } from "../../patterns/current";
import { create } from "../../runtime/objects";
import { hasRole } from "../../runtime/session";
import { taskSources } from "../sources";
import { storeCount } from "./badge";
import { SUB_Tasks } from "./list";
import type { TaskSource } from "./source";

/**
 * Counts the open tasks of all the user's sources for the badge, side by side: each adds its number
 * to the helper and keeps it in the badge cache as soon as it has answered.
 */
export const countTasks = (helper: TaskHelper): Promise<unknown> =>
  Promise.allSettled(
    taskSources.filter(isForUser).map(async (source) => {
      // One that fails counts as 0.
      const { TasksCount } = await countSource(source);
      await storeCount(source.badge, TasksCount, true);
      helper.TasksCount += TasksCount;
    }),
  );

/** Whether the user has this source at all. */
export const isForUser = ({ roles, isOn }: TaskSource) => hasRole(...roles) && (isOn?.() ?? true);

/** Asks one source for the user's own tasks, whoever's the overview shows; their count goes to the badge cache. */
export async function countSource(source: TaskSource): Promise<TaskViewModel> {
  const view = create(TaskViewModel, { TasksForPerson: currentProfile()?.EmployeeNumber ?? "" });
  await SUB_Tasks(source, view);
  return view;
}
