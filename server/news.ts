import * as v from "valibot";
import type { Row } from "../model/entity";
import { Announcement, Campaign, type UpdateType } from "../model/news";
import { action } from "./runtime/action";

const versions = v.array(v.strictObject({ _GUID: v.string(), _changedDate: v.optional(v.date()) }));
type Versions = v.InferOutput<typeof versions>;

export const news = {
  /** What a phone that holds these versions must add, change and remove. */
  announcements: action({ AnnouncementDeviceList: versions }, ({ AnnouncementDeviceList }, { db, now }) =>
    delta(db.all(Announcement), AnnouncementDeviceList, now()),
  ),

  campaigns: action({ CampaignsGUIDList: versions }, ({ CampaignsGUIDList }, { db, now }) =>
    delta(db.all(Campaign), CampaignsGUIDList, now()),
  ),
};

/** Of an item that is gone, the phone learns only which one it was. */
type Sent<Item> = (Item | { _GUID: string }) & { updateType: UpdateType };

function delta<Item extends Row<Announcement> | Row<Campaign>>(items: Item[], held: Versions, now: Date): Sent<Item>[] {
  const today = now.setHours(0, 0, 0, 0);
  const known = new Map(held.map(({ _GUID, _changedDate }) => [_GUID, _changedDate?.getTime()]));
  const sent: Sent<Item>[] = [];
  for (const item of items) {
    // What has yet to begin goes along: the phone shows it on its day, also without a network.
    if (item.Status !== "Published" || !item.StartDate || !item.EndDate || item.EndDate.getTime() < today) continue;
    const isNew = !known.has(item._GUID);
    const isUpdated = !isNew && known.get(item._GUID) !== item._changedDate?.getTime();
    known.delete(item._GUID);
    if (isNew || isUpdated) sent.push({ ...item, updateType: { isNew, isUpdated, isDeleted: false } });
  }
  const gone = { isNew: false, isUpdated: false, isDeleted: true };
  for (const _GUID of known.keys()) sent.push({ _GUID, updateType: gone });
  return sent;
}
