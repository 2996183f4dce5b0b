import type { EntityClass } from "../../model/entity";
import { AnnouncementCacheMobile, CampaignCacheMobile } from "../../model/news";
import type { Notification } from "../../model/startup";
import type { News } from "../news/current";
import { DS_Announcements, DS_Campaigns, newsValues } from "../news/newsCache";
import { inform } from "../runtime/messages";
import { create, find } from "../runtime/objects";
import { server } from "../runtime/server";
import { open } from "../runtime/stack";

/** Somebody opened the push message about a news item. The phone may not have heard of the item yet. */
export async function OON_Announcement({ Identifier }: Notification): Promise<void> {
  await DS_Announcements();
  await showAnnouncement(Identifier);
}
export async function OON_Campaign({ Identifier }: Notification): Promise<void> {
  await DS_Campaigns();
  await showCampaign(Identifier);
}

export async function showAnnouncement(GUID: string): Promise<void> {
  const Announcement = await itemOf(AnnouncementCacheMobile, GUID, server.inbox.announcement);
  if (Announcement) await open("Kalto_Mobile.Announcement_View", { Announcement });
}
export async function showCampaign(GUID: string): Promise<void> {
  const Campaign = await itemOf(CampaignCacheMobile, GUID, server.inbox.campaign);
  if (Campaign) await open("Kalto_Mobile.Campaign_View", { Campaign });
}

/** A news item as this phone keeps it or, when its days are over, a copy from the server; else a message says that it is gone. */
async function itemOf<T extends News>(
  type: EntityClass<T>,
  GUID: string,
  fetch: (item: { GUID: string }) => Promise<object | undefined>,
): Promise<T | undefined> {
  const [kept] = find(type, ({ _GUID }) => _GUID === GUID);
  const sent = kept ? undefined : await fetch({ GUID });
  if (kept || sent) return kept ?? create(type, newsValues(type, sent ?? {}));
  await inform(["Bu içerik artık yayında değil.", "This item is no longer available."]);
}
