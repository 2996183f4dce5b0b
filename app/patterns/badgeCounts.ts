import { TasksBadgeCountData } from "../../model/tasks";
import { change, commit, first } from "../runtime/objects";

/**
 * Keeps one source's count, unless one that was asked for later is there; a user's other counts may be written at the same
 * time. Only a refresh of all sources renews the cache's time: a list in use would otherwise keep the other sources from
 * being counted.
 */
export function storeCount(field: BadgeField, count: number, order = nextOrder(), isRefresh = false): Promise<void> {
  const isOld = order < (stored.get(field) ?? 0);
  if (!isOld) stored.set(field, order);
  return keepCounts({ ...(!isOld && { [field]: count }), ...(isRefresh && { LastRefreshedOn: new Date() }) });
}

/** For whoever asks for a count. The answer may come after a decision, or after that to a later question. */
export const nextOrder = (): number => ++last;
let last = 0;
const stored = new Map<BadgeField, number>();

/** Writes to the badge cache, if there is one. */
export async function keepCounts(counts: Partial<TasksBadgeCountData>): Promise<void> {
  const cache = first(TasksBadgeCountData);
  if (!cache) return;
  change(cache, counts);
  await commit(cache);
}

export type BadgeField = Exclude<keyof TasksBadgeCountData, "id" | "LastRefreshedOn">;
