import type { FacebookViewModel } from "../../model/home";
import { SearchPage } from "../patterns/SearchPage";
import { DataView } from "../runtime/DataView";
import { page } from "../runtime/pages";
import { Row } from "../widgets/Container";
import * as icons from "../widgets/icons";
import { Text } from "../widgets/Text";
import { DS_Facebook_FacebookViewModel, DS_Facebook_Result, OCH_Facebook_Search } from "./search";

page("Kalto_Mobile.Facebook_Search", {
  title: ["Kişiler", "People"],
  layout: "BottomBar_PeopleSearch",
  class: "backgroundPrimary",
  content: () => <DataView source={DS_Facebook_FacebookViewModel}>{(view) => <PeopleSearch of={view} />}</DataView>,
});

const PeopleSearch = ({ of: view }: { of: FacebookViewModel }) => (
  <SearchPage
    of={view}
    placeholder={["Kişi ara", "Find people"]}
    max={100}
    typed={OCH_Facebook_Search}
    find={DS_Facebook_Result}
    heading
    hint={{
      icon: icons.people,
      text: [
        "En az 3 karakter girerek Tarven Holding bünyesinde çalışan kişileri ad veya soyad bilgisi ile arayabilirsiniz.",
        "By entering at least 3 characters, you can search for Tarven Holding employees by name and surname.",
      ],
    }}
    onTap={() => {}}
  >
    {(person) => (
      <Row>
        <Text text={person.Ename} />
      </Row>
    )}
  </SearchPage>
);
