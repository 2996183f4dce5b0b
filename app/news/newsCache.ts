import { attributesOf, type EntityClass, type Values } from "../../model/entity";
import { AnnouncementCacheMobile, CampaignCacheMobile, type UpdateType } from "../../model/news";
import { change, commit, create, find, remove } from "../runtime/objects";
import { server } from "../runtime/server";
import type { News } from "./current";
import { askLikes, takeLikes } from "./likes";

/**
 * Brings the news that this phone keeps up to date. It tells the server which versions it has and
 * gets only what is new, changed or gone. Answers what the server sent.
 */
export const DS_Announcements = async () => {
  const sent = await server.news.announcements({ AnnouncementDeviceList: held(AnnouncementCacheMobile) });
  await apply(AnnouncementCacheMobile, sent);
  return sent;
};

export const DS_Campaigns = async () => {
  const campaigns = server.news.campaigns({ CampaignsGUIDList: held(CampaignCacheMobile) });
  const [sent, likes] = await Promise.all([campaigns, askLikes()]);
  await apply(CampaignCacheMobile, sent);
  await takeLikes(likes);
  return sent;
};

/** The attributes of a news item as the server sent it, for a row of the cache or an object that is only shown. */
export function newsValues<T extends News>(type: EntityClass<T>, item: object): Partial<Values<T>> {
  const names = attributesOf(type).map(({ name }) => name);
  return Object.fromEntries(Object.entries(item).filter(([name]) => names.includes(name))) as Partial<Values<T>>;
}

const held = (type: EntityClass<News>) => find(type).map(({ _GUID, _changedDate }) => ({ _GUID, _changedDate }));

async function apply<T extends News>(type: EntityClass<T>, sent: readonly { _GUID: string; updateType: UpdateType }[]) {
  const rows = new Map(find(type).map((row) => [row._GUID, row]));
  const kept = new Set<T>();
  const gone = new Set<T>();
  for (const { updateType, ...item } of sent) {
    // Two refreshes at once may both bring an item as new: it is still one row.
    const known = rows.get(item._GUID);
    if (updateType.isNew || (updateType.isUpdated && known)) {
      const row = known ?? create(type);
      change(row, newsValues(type, item));
      rows.set(item._GUID, row);
      kept.add(row);
    } else if (updateType.isDeleted && !updateType.isUpdated && known) {
      rows.delete(item._GUID);
      kept.delete(known);
      gone.add(known);
    }
  }
  // No `await` may stand before this: another refresh would not see the new rows, and add them again.
  await Promise.all([commit([...kept]), remove([...gone])]);
}
