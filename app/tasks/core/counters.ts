import { type BadgeField, nextOrder, storeCount } from "../../patterns/badgeCounts";
import { currentProfile } from "../../patterns/current";
import { create } from "../../runtime/objects";
import { hasRole } from "../../runtime/session";
import { taskSources } from "../sources";
import { SUB_Tasks } from "./list";
import type { TaskSource } from "./source";
import { TaskViewModel } from "./views";
import { SUB_LunvikWorkingPlanCount } from "./weeklyPlan";

/**
 * Counts the open tasks of all the user's sources for the badge, side by side: each keeps its
 * number in the badge cache as soon as it has answered.
 */
export const countTasks = (): Promise<unknown> =>
  Promise.allSettled([
    ...taskSources.filter(isForUser).map((source) => count(source.badge, countSource(source))),
    count("LunvikBadgeCount", SUB_LunvikWorkingPlanCount()),
  ]);

/** Keeps one number for the badge. One that can't be fetched stays as it was. */
async function count(badge: BadgeField, asked: Promise<number | undefined>) {
  const order = nextOrder();
  const answer = await asked;
  if (answer !== undefined) await storeCount(badge, answer, order, true);
}

/** Whether the user has this source at all. */
export const isForUser = ({ roles, isOn }: TaskSource) => hasRole(...roles) && (isOn?.() ?? true);

/** Asks one source for the user's own tasks, whoever's the overview shows; their count goes to the badge cache. */
export async function countSource(source: TaskSource): Promise<number | undefined> {
  const view = create(TaskViewModel, { TasksForPerson: currentProfile()?.EmployeeNumber ?? "" });
  await SUB_Tasks(source, view);
  return view.ErrorOccured ? undefined : view.TasksCount;
}
