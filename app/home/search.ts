import { type AnnouncementView, CampaignView } from "../news/views";
import { FacebookViewModel } from "../patterns/threeLetters";
import { create } from "../runtime/objects";
import { open } from "../runtime/stack";

/** Opens the search of the chosen category with what was typed. Only that of the announcements shares the text box. */
export function ACT_LandingPage_SelectSearchPage(view: AnnouncementView): Promise<void> | undefined {
  const { Search, SearchPage } = view;
  if (SearchPage === "Search_in_people") {
    return open("Kalto_Mobile.Facebook_HomeSearch", { FacebookViewModel: create(FacebookViewModel, { Search }) });
  }
  if (SearchPage === "Search_in_announcements") {
    return open("Kalto_Mobile.Announcement_Search", { AnnouncementView: view });
  }
  if (SearchPage === "Search_in_campaigns") {
    return open("Kalto_Mobile.Campaign_Search", { CampaignView: create(CampaignView, { Search }) });
  }
}
