/*
 * Searches the announcements and campaigns in the phone's cache, without asking the server. One
 * shared filter finds the rows that contain the text; the lists then keep the current ones and
 * sort them, while the checks for an empty search look at the matches before that step. The sort
 * order is kept on the view object, where the two order actions set it.
 */
import type { EntityClass } from "../../model/entity";
import { AnnouncementCacheMobile, CampaignCacheMobile } from "../../model/news";
import { contains } from "../patterns/contains";
import { change, commit, find, sortBy } from "../runtime/objects";
import { isCurrent, type News } from "./current";
import type { AnnouncementView, CampaignView } from "./views";

export const DS_AnnouncementsSearch = ({ Search, SortOrder }: AnnouncementView): AnnouncementCacheMobile[] =>
  sortBy(
    matching(AnnouncementCacheMobile, Search).filter(isCurrent),
    ({ StartDate }) => StartDate,
    SortOrder === "Ascending" ? "up" : "down",
  );

/**
 * `RowNumber` sets the order here; unlike the announcements, campaigns give the user no order to
 * choose.
 */
export const DS_CampaignsSearch = ({ Search }: CampaignView): CampaignCacheMobile[] =>
  sortBy(matching(CampaignCacheMobile, Search).filter(isCurrent), ({ RowNumber }) => RowNumber);

/** Whether nothing on this phone holds the text, not even what has yet to begin. */
export const DS_Announcement_SearchEmpty = ({ Search }: AnnouncementView) =>
  !matching(AnnouncementCacheMobile, Search).length;
/**
 * Can be false while the list is empty: a single match that starts next week is not listed, but it
 * is found here.
 */
export const DS_Campaign_SearchEmpty = ({ Search }: CampaignView) => !matching(CampaignCacheMobile, Search).length;

export const ACT_Announcement_Ascending = (view: AnnouncementView) => order(view, "Ascending");
export const ACT_Announcement_Descending = (view: AnnouncementView) => order(view, "Descending");

function order(view: AnnouncementView, SortOrder: AnnouncementView["SortOrder"]) {
  change(view, { SortOrder });
  return commit(view);
}

/** In both languages: people search for words that they have read in theirs, or heard from colleagues. */
const matching = <T extends News>(type: EntityClass<T>, text: string) =>
  find(type, ({ TitleTr, TextTr, TitleEng, TextEng }: News) =>
    [TitleTr, TextTr, TitleEng, TextEng].some((held) => contains(held, text)),
  );
