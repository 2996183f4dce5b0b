import type { EntityClass } from "../../model/entity";
import { AnnouncementCacheMobile, CampaignCacheMobile, Configuration } from "../../model/news";
import { find, first, sortBy } from "../runtime/objects";

export type News = AnnouncementCacheMobile | CampaignCacheMobile;

/** What is published and whose days include today: lists, carousels and searches show nothing else. */
export function isCurrent({ Status, StartDate, EndDate }: News): boolean {
  const today = new Date().setHours(0, 0, 0, 0);
  const tomorrow = new Date(today).setDate(new Date(today).getDate() + 1);
  return Status === "Published" && !!StartDate && !!EndDate && +StartDate < tomorrow && +EndDate >= today;
}

const current = <T extends News>(type: EntityClass<T>) => find(type, isCurrent);

/** The announcements of the list, newest first: as many as the company wants to show. */
export const DS_AnnouncementsCache_All = (): AnnouncementCacheMobile[] =>
  sortBy(current(AnnouncementCacheMobile), ({ StartDate }) => StartDate, "down").slice(
    0,
    first(Configuration)?.AnnouncementCount ?? 7,
  );

/** The campaigns of the landing page. */
export const DS_CampaignCache = (): CampaignCacheMobile[] => currentCampaigns().slice(0, 3);

export const currentCampaigns = (): CampaignCacheMobile[] =>
  sortBy(current(CampaignCacheMobile), ({ RowNumber }) => RowNumber);
