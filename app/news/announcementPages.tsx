/*
 * Registers the list of announcements, the search among them and the page of a single one. The
 * search button passes on the AnnouncementView with which the list was opened, and a tapped row of
 * list or search goes through `show` to the single page. List and search draw their rows with the
 * same `Line`. The constants at the end may stand below the `page` calls because the content
 * functions name them only when a page is drawn.
 */
import { atCompany } from "../../model/dates";
import { AnnouncementCacheMobile } from "../../model/news";
import { employees } from "../../model/roles";
import { SearchPage } from "../patterns/SearchPage";
import { formatDay } from "../runtime/format";
import { create } from "../runtime/objects";
import { page } from "../runtime/pages";
import { open } from "../runtime/stack";
import { Container } from "../widgets/Container";
import { Image } from "../widgets/Image";
import * as icons from "../widgets/icons";
import { ListView } from "../widgets/ListView";
import { Text } from "../widgets/Text";
import { Video } from "../widgets/Video";
import { DS_AnnouncementsCache_All } from "./current";
import { ACT_AnnouncementRedirect } from "./link";
import { AllLink, LinkButton, NewsLine, SearchButton } from "./parts";
import {
  ACT_Announcement_Ascending,
  ACT_Announcement_Descending,
  DS_Announcement_SearchEmpty,
  DS_AnnouncementsSearch,
} from "./search";
import { AnnouncementView } from "./views";

page("Kalto_Mobile.Announcement_Overview", {
  title: ["Tüm duyurular", "All announcements"],
  layout: "BottomBar_HomeArea",
  class: "announcementViewPage",
  header: ({ AnnouncementView }) => (
    <SearchButton onTap={() => open("Kalto_Mobile.Announcement_Search", { AnnouncementView })} />
  ),
  // The list takes nothing from the AnnouncementView; the page needs that object only to hand it
  // to the search from the header.
  content: () => <Overview />,
});

page("Kalto_Mobile.Announcement_Search", {
  title: ["Tüm duyurular", "All announcements"],
  layout: "BottomBar_HomeArea",
  class: "announcementViewPage",
  // Each way to sort pairs its label with the action that carries it out, so the two must be
  // changed together: "Newest first" belongs to the descending action, "Oldest first" to the
  // ascending one.
  content: ({ AnnouncementView }) => (
    <SearchPage
      of={AnnouncementView}
      find={DS_AnnouncementsSearch}
      among={AnnouncementCacheMobile}
      hint={{
        icon: icons.news,
        text: [
          "En az üç karakter girerek duyurularda arama yapabilirsiniz.",
          "You can search for announcements by entering at least three characters.",
        ],
      }}
      nothing={DS_Announcement_SearchEmpty}
      none={["Aramanızla eşleşen duyuru yok.", "No announcement matches your search."]}
      heading
      sort={{
        at: "BottomSheetToggle",
        ways: [
          [["Yeniden eskiye", "Newest first"], ACT_Announcement_Descending],
          [["Eskiden yeniye", "Oldest first"], ACT_Announcement_Ascending],
        ],
      }}
      onTap={show}
    >
      {(announcement) => <Line of={announcement} />}
    </SearchPage>
  ),
});

page("Kalto_Mobile.Announcement_View", {
  title: ["Duyuru detayı", "Announcement detail"],
  layout: "BottomBar_ItemView",
  class: "announcementViewPage",
  // With a video, the picture serves as its poster; without one it stands alone. The link to all
  // announcements creates a new AnnouncementView, since this page is given only the announcement
  // and has no view to pass on.
  content: ({ Announcement: shown }) => (
    <>
      {shown.HasVideo ? (
        <Video class="newsFilm" src={shown.VideoLink} poster={shown.ImageBase64} autoplay />
      ) : (
        <Image class="annviewImage" base64={shown.ImageBase64} />
      )}
      <Container class="annViewCard">
        <Text class="newsTitle" heading={2} text={[shown.TitleTr, shown.TitleEng]} />
        <Text class="dateText" text={formatDay(atCompany(shown.StartDate))} />
        <Text class="camviewDescriptionText" text={[shown.TextTr, shown.TextEng]} />
        <LinkButton of={shown} open={ACT_AnnouncementRedirect} />
        <AllLink
          text={["Tüm duyurular", "All announcements"]}
          onTap={() => open("Kalto_Mobile.Announcement_Overview", { AnnouncementView: create(AnnouncementView) })}
        />
      </Container>
    </>
  ),
});

/**
 * The parameter has a capital letter because its name becomes the key under which the page
 * receives the announcement.
 */
const show = (Announcement: AnnouncementCacheMobile) => open("Kalto_Mobile.Announcement_View", { Announcement });

/**
 * How many rows there are is settled in DS_AnnouncementsCache_All: of 12 current announcements, an
 * AnnouncementCount of 5 leaves the newest 5, and a count of 0 leaves all 12.
 */
const Overview = () => (
  <ListView of={DS_AnnouncementsCache_All()} page={10} row="listItemBorderBottom" onTap={show} may={employees}>
    {(announcement) => <Line of={announcement} />}
  </ListView>
);

/**
 * The day goes through `atCompany` and `formatDay` as on the single page, so that both show the
 * same date for one announcement.
 */
const Line = ({ of: announcement }: { of: AnnouncementCacheMobile }) => (
  <NewsLine of={announcement}>
    <Text class="dateText" text={formatDay(atCompany(announcement.StartDate))} />
  </NewsLine>
);
