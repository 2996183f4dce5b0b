import { isDirectorOrAbove } from "../../../model/account";
import { nextOrder, storeCount } from "../../patterns/badgeCounts";
import { currentProfile } from "../../patterns/current";
import { create } from "../../runtime/objects";
import { server } from "../../runtime/server";
import { type TasksForPersonHelper, TaskViewModel } from "./views";

/** The tile of the weekly office plan. It leads to the user's own plan, so it stands only among the user's own tasks. */
export async function DS_LunvikWorkingPlan({ Pernr }: TasksForPersonHelper): Promise<TaskViewModel | undefined> {
  if (Pernr !== currentProfile()?.EmployeeNumber) return undefined;
  const order = nextOrder();
  const TasksCount = await SUB_LunvikWorkingPlanCount();
  if (TasksCount !== undefined) await storeCount("LunvikBadgeCount", TasksCount, order);
  return TasksCount === 1 ? create(TaskViewModel, { TasksForPerson: Pernr, TasksCount, HasData: true }) : undefined;
}

/** How many weeks the user still has to plan; nothing when the server can't say. Directors have none to plan. */
export async function SUB_LunvikWorkingPlanCount(): Promise<number | undefined> {
  const { EmployeeNumber = "", DirectorLevel } = currentProfile() ?? {};
  if (!isPlanningTime(new Date()) || isDirectorOrAbove(DirectorLevel)) return 0;
  try {
    return Math.min(20, await server.officePlan.openTasks({ TasksForPerson: EmployeeNumber }));
  } catch (error) {
    console.warn(error);
    return undefined;
  }
}

/** People are asked for next week's plan from Thursday to Sunday, each day from 09:00 on. */
export const isPlanningTime = (now: Date): boolean => (now.getDay() + 6) % 7 >= 3 && now.getHours() >= 9;
