import { TaskHelper, TasksBadgeCountData } from "../../../model/tasks";
import { commit, create, first, remove } from "../../runtime/objects";
import { setting } from "../../runtime/session";

/** Starts the badge cache anew, so that no count of an earlier run or another user is ever shown. */
export async function SUB_DeleteTasksBadgeCountData(): Promise<void> {
  const last = first(TasksBadgeCountData);
  if (last) await remove(last);
  await commit(create(TasksBadgeCountData));
}

/** What a bottom bar's task badge shows: the cached sum, or nothing yet when the sources must be asked. */
export function DS_TaskHelper(): TaskHelper {
  const cache = first(TasksBadgeCountData);
  const limit = Date.now() - setting("Kalto_Web.RefreshIntervalTaskBadgeCount") * 1000;
  // A new cache has no time: it counts as too old, so the first bar after a start asks at once.
  const Refresh = !cache?.LastRefreshedOn || cache.LastRefreshedOn.getTime() < limit;
  return create(TaskHelper, { Refresh, TasksCount: Refresh ? 0 : tasksCount() });
}

/** The sum of the cached counts. */
export function tasksCount(): number {
  const cache = first(TasksBadgeCountData);
  return fields.reduce((sum, field) => sum + (cache?.[field] ?? 0), 0);
}

/** The overview always asks the sources anew. */
export const DS_TaskHelper_TasksOverviewPage = (): TaskHelper => create(TaskHelper, { Refresh: true });

/**
 * Keeps one source's count; a user's other counts may be written at the same time. Only a refresh of
 * all sources makes the cache a fresh one, or a busy list would keep the others' counts from it.
 */
export async function storeCount(field: BadgeField, count: number, isRefresh = false): Promise<void> {
  const cache = first(TasksBadgeCountData);
  if (!cache) return;
  cache[field] = count;
  if (isRefresh) cache.LastRefreshedOn = new Date();
  await commit(cache);
}

export type BadgeField = Exclude<keyof TasksBadgeCountData, "id" | "LastRefreshedOn">;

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
