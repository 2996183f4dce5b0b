import { SearchPage } from "../patterns/SearchPage";
import type { FacebookViewModel } from "../patterns/threeLetters";
import { DataView } from "../runtime/DataView";
import { page } from "../runtime/pages";
import { Row } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import { Image } from "../widgets/Image";
import * as icons from "../widgets/icons";
import { Text } from "../widgets/Text";
import portrait from "./pictures/portrait.svg";
import {
  ACT_Facebook_ShowDetails,
  DS_Facebook_FacebookViewModel,
  DS_Facebook_Result,
  OCH_Facebook_Search,
} from "./search";

page("Kalto_Mobile.Facebook_Search", {
  title: ["Kişiler", "People"],
  layout: "BottomBar_PeopleSearch",
  class: ["Layout", "Page", "backgroundPrimary"],
  content: () => <DataView source={DS_Facebook_FacebookViewModel}>{(view) => <Search of={view} />}</DataView>,
});

page("Kalto_Mobile.Facebook_HomeSearch", {
  title: ["Kişilerde ara", "Search people"],
  layout: "BottomBar_PeopleSearch",
  class: ["Layout", "Page", "backgroundPrimary"],
  content: ({ FacebookViewModel: view }) => <Search of={view} />,
});

const Search = ({ of: view }: { of: FacebookViewModel }) => (
  <SearchPage
    of={view}
    placeholder={["Kişi ara", "Find people"]}
    max={100}
    typed={OCH_Facebook_Search}
    find={DS_Facebook_Result}
    hint={{
      class: "searchPlaceholderBkgd",
      icon: icons.people,
      text: [
        "En az 3 karakter girerek Tarven Holding bünyesinde çalışan kişileri ad veya soyad bilgisi ile arayabilirsiniz.",
        "By entering at least 3 characters, you can search for Tarven Holding employees by name and surname.",
      ],
    }}
    heading
    hasMore={({ HasMore }) => HasMore}
    onTap={ACT_Facebook_ShowDetails}
  >
    {({ Ename }) => (
      <Row class="personLine">
        <Image class="searchImageCircle" src={portrait} />
        <Text class={["flexMain", "textLarge"]} text={Ename} />
        <Icon class="searchListIcon" of={icons.right} />
      </Row>
    )}
  </SearchPage>
);
