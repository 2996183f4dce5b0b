import { endOf, startOf } from "../../model/dates";
import type { EntityClass } from "../../model/entity";
import { AnnouncementCacheMobile, CampaignCacheMobile, Configuration } from "../../model/news";
import { find, first, sortBy } from "../runtime/objects";
import { now } from "../runtime/today";

export type News = AnnouncementCacheMobile | CampaignCacheMobile;

/** What is published and whose days include today: lists, carousels and searches show nothing else. */
export function isCurrent({ Status, StartDate, EndDate }: News): boolean {
  const time = now();
  const isDated = !!StartDate && !!EndDate && StartDate <= endOf("day", time) && EndDate >= startOf("day", time);
  return Status === "Published" && isDated;
}

const current = <T extends News>(type: EntityClass<T>) => find(type, isCurrent);

/** The announcements of the list, newest first: as many as the company wants to show, or all. */
export function DS_AnnouncementsCache_All(): AnnouncementCacheMobile[] {
  const { AnnouncementCount = 0 } = first(Configuration) ?? { AnnouncementCount: 7 };
  const newest = sortBy(current(AnnouncementCacheMobile), ({ StartDate }) => StartDate, "down");
  return AnnouncementCount > 0 ? newest.slice(0, AnnouncementCount) : newest;
}

/** The campaigns of the landing page. */
export const DS_CampaignCache = (): CampaignCacheMobile[] => currentCampaigns().slice(0, 3);

export const currentCampaigns = (): CampaignCacheMobile[] =>
  sortBy(current(CampaignCacheMobile), ({ RowNumber }) => RowNumber);
