/*
 * Registers two pages around the same people search, which differ in where their state comes from.
 * One creates a new view model, the other continues with the one its opener passes in.
 */
import { PeopleSearch } from "../patterns/PeopleSearch";
import type { FacebookViewModel } from "../patterns/threeLetters";
import { DataView } from "../runtime/DataView";
import { page } from "../runtime/pages";
import { ACT_Facebook_ShowDetails, DS_Facebook_FacebookViewModel, OCH_Facebook_Search } from "./search";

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

/**
 * Both pages draw through this component, so a change to the limit of 100 applies to both.
 */
const Search = ({ of: view }: { of: FacebookViewModel }) => (
  <PeopleSearch of={view} max={100} typed={OCH_Facebook_Search} onTap={ACT_Facebook_ShowDetails} />
);
