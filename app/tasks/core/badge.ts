import { Entity } from "../../../model/entity";
import { TasksBadgeCountData } from "../../../model/tasks";
import { type BadgeField, keepCounts } from "../../patterns/badgeCounts";
import { currentProfile } from "../../patterns/current";
import { commit, create, find, first, refresh, remove } from "../../runtime/objects";
import { setting } from "../../runtime/session";
import type { TasksForPersonHelper } from "./views";

/** What the task badge of a bottom bar goes by. A refresh of this entity has every bar look again. */
export class TaskHelper extends Entity {
  /** Whether the cached counts are too old, so that the sources are asked again. */
  Refresh = false;
}

/** Starts the badge cache anew, so that no count of an earlier run or another user is ever shown. */
export async function SUB_DeleteTasksBadgeCountData(): Promise<void> {
  const last = find(TasksBadgeCountData);
  await Promise.all([remove(last), commit(create(TasksBadgeCountData))]);
  // An app that was opened without a network has shown its bars already.
  refresh(TaskHelper);
}

/** Whether a bottom bar's task badge can go by the cached counts. */
export function DS_TaskHelper(): TaskHelper {
  const cache = first(TasksBadgeCountData);
  const limit = Date.now() - setting("Kalto_Web.RefreshIntervalTaskBadgeCount") * 1000;
  // A new cache has no time: it counts as too old, so the first bar after a start asks at once.
  const Refresh = !cache?.LastRefreshedOn || cache.LastRefreshedOn.getTime() < limit;
  return create(TaskHelper, { Refresh });
}

/** The sum of the cached counts. */
export function tasksCount(): number {
  const cache = first(TasksBadgeCountData);
  return fields.reduce((sum, field) => sum + (cache?.[field] ?? 0), 0);
}

/**
 * Whether the badge on the overview must have the sources counted. For the user's own tasks, the tiles of the overview
 * count them anyway; for somebody else's, they count nothing that the badge could show.
 */
export async function DS_TaskHelper_TasksOverviewPage({ Pernr }: TasksForPersonHelper): Promise<TaskHelper> {
  const Refresh = Pernr !== currentProfile()?.EmployeeNumber;
  if (!Refresh) await keepCounts({ LastRefreshedOn: new Date() });
  return create(TaskHelper, { Refresh });
}

const fields: readonly BadgeField[] = [
  "SapHrBadgeCount",
  "ZeltaBadgeCount",
  "QuendorBadgeCount",
  "MorpaBadgeCount",
  "TolvikBadgeCount",
  "LunvikBadgeCount",
  "KaltoPlusBadgeCount",
  "MarvenBadgeCount",
];
