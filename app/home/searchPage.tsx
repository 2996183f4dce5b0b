/*
 * Draws the general search, where a single view object holds both the typed keyword and the chosen
 * category. The text box, the drop-down and the list below them write to that object, and each
 * then calls the same action, which opens the search page for the category. Once there is a
 * keyword, the list of categories takes the place of the hint.
 */
import type { AnnouncementView } from "../news/views";
import { change } from "../runtime/objects";
import { page } from "../runtime/pages";
import { Container, Row } from "../widgets/Container";
import { DropDown } from "../widgets/DropDown";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { ListView } from "../widgets/ListView";
import { Text } from "../widgets/Text";
import { TextBox } from "../widgets/TextBox";
import { ACT_LandingPage_SelectSearchPage } from "./search";

page("Kalto_Mobile.Home_Search", {
  title: ["Genel arama", "Home search"],
  layout: "BottomBar_HomeArea",
  class: ["Layout", "Page", "backgroundPrimary"],
  // Pressing enter opens nothing as long as SearchPage is none of the three categories, because
  // the action then matches no branch. Choosing in the drop-down opens a page even without a
  // keyword. A keyword of spaces alone still leaves the hint in place.
  content: ({ AnnouncementView: view }) => (
    <>
      <Container class="homeSearchArea">
        <Row class="homeSearchBar">
          <Icon of={icons.search} />
          <TextBox
            class="homeSearchInput"
            of={view}
            at="Search"
            kind="search"
            placeholder={["Ara", "Filter"]}
            enterKey="search"
            onEnter={() => ACT_LandingPage_SelectSearchPage(view)}
            autofocus
          />
          <DropDown
            class="homeSearchDropdown"
            of={view}
            at="SearchPage"
            choices={categories}
            empty={["Arama sayfası", "Search page"]}
            onChange={() => ACT_LandingPage_SelectSearchPage(view)}
          />
        </Row>
      </Container>
      <Ways of={view} />
    </>
  ),
});

/** The places to search for the typed keyword; before there is one, a hint how the search works. */
const Ways = ({ of: view }: { of: AnnouncementView }) =>
  view.Search.trim() ? (
    <ListView
      of={categories}
      row={["personLine", "flexRow", "alignChildrenCenter", "listItemBorderBottom", "backgroundBrandInfo"]}
      onTap={([SearchPage]) => {
        // Must come before the action, which reads the category from the view and not from an
        // argument. The drop-down is bound to the same attribute.
        change(view, { SearchPage });
        return ACT_LandingPage_SelectSearchPage(view);
      }}
    >
      {([category, name]) => (
        <>
          <Icon class={["imageSmall", "iconThemeColor"]} of={pictures[category]} />
          <Text class={["flexMain", "textLarge"]} text={name} />
          <Icon class="searchListIcon" of={icons.right} />
        </>
      )}
    </ListView>
  ) : (
    <Container class="bgMessage">
      <Row class="gapMedium">
        <Icon class="bgIcon" of={icons.news} />
        <Icon class="bgIcon" of={icons.people} />
      </Row>
      <Text
        class="bgText"
        text={[
          "Anahtar kelimeniz ile birlikte arama yapmak istediğiniz sayfayı seçerek sonuçları görüntüleyebilirsiniz.",
          "You can view results by typing your keyword and selecting the search category.",
        ]}
      />
    </Container>
  );

/**
 * The keys are the strings that ACT_LandingPage_SelectSearchPage compares, so a new category needs
 * a branch there as well; without one, tapping it does nothing. The constant type keeps each key
 * literal, which lets it serve as a value of SearchPage and as an index into the pictures.
 */
const categories = [
  ["Search_in_people", ["Kişiler", "People"]],
  ["Search_in_announcements", ["Duyurular", "Announcements"]],
  ["Search_in_campaigns", ["Kampanyalar", "Campaigns"]],
] as const;

/**
 * Needs an entry for each key of the categories, as the list looks up its icons here.
 */
const pictures = {
  Search_in_people: icons.people,
  Search_in_announcements: icons.news,
  Search_in_campaigns: icons.gift,
};
