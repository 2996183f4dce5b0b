/*
 * Defines two pages on which the user makes a choice for the office plan: whose plans to see, and
 * in which building they work. Both get the same `LunvikViewModel` as the plan itself, so a choice
 * is written into that shared object and needs no way back as a result. The people are already in
 * the view model, while the buildings are asked from the server when the page is shown.
 */
import { planners } from "../../model/roles";
import { DataView } from "../runtime/DataView";
import { page } from "../runtime/pages";
import { Button } from "../widgets/Button";
import { CheckBox } from "../widgets/CheckBox";
import { Container } from "../widgets/Container";
import { Empty } from "../widgets/Empty";
import * as icons from "../widgets/icons";
import { ListView } from "../widgets/ListView";
import { Loading } from "../widgets/Loading";
import { Text } from "../widgets/Text";
import {
  ACT_LunvikFilterSave,
  DS_LunvikProfileBuilding,
  DS_LunvikWorkingPlanUserList,
  OCH_LunvikBuilding,
} from "./choices";

page("Kalto_Lunvik.Lunvik_Filter", {
  title: ["Lunvik", "Lunvik"],
  layout: "FullPage_Header",
  // A tick goes straight into `Selected` of the person, before the button is tapped. The user's
  // own entry, `_1User`, is sorted to the top and cannot be changed here.
  content: ({ LunvikViewModel: view }) => (
    <Container class={["ScrollContainer", "flexMain", "spacingInnerMedium"]}>
      <Text heading={5} text={["Ekibim", "My Team"]} />
      <ListView of={DS_LunvikWorkingPlanUserList(view)} page={50} row="listItemBorderBottom">
        {(person) => (
          <CheckBox
            class="lunvikPerson"
            of={person}
            at="Selected"
            label={person.FullName}
            readOnly={person.UserType === "_1User"}
          />
        )}
      </ListView>
    </Container>
  ),
  // The button only checks the ticks: with at least one person selected it leaves the page,
  // otherwise it shows a message and the page stays.
  foot: ({ LunvikViewModel: view }) => (
    <Container class="lunvikFoot">
      <Button caption={["Filtrele", "Filter"]} for={planners} onTap={() => ACT_LunvikFilterSave(view)} />
    </Container>
  ),
});

page("Kalto_Lunvik.Lunvik_BuildingList", {
  title: ["Lunvik", "Lunvik"],
  layout: "BottomBar_AppsArea",
  // A tap saves the building on the server first. Then the plan is opened if the view has no
  // `FirstDayOfWeek` yet; otherwise this list closes and only the occupancy rates are fetched
  // again.
  content: ({ LunvikViewModel: view }) => (
    <Container class={["spacingInnerMedium", "gapMedium"]}>
      <Text heading={5} text={["Bina seçiniz.", "Choose building."]} />
      <DataView source={DS_LunvikProfileBuilding} may={planners} loading={<Loading />}>
        {(buildings) => (
          <Container class="overviewContentCardLunvik">
            <ListView
              of={buildings}
              page={10}
              row={["lunvikBuilding", "listItemBorderBottom"]}
              may={planners}
              onTap={(building) => OCH_LunvikBuilding(building, view)}
              empty={
                <Empty icon={icons.building} text={["Yerleşkenizde bina yok.", "Your campus has no buildings."]} />
              }
            >
              {({ BuildingName }) => <Text text={BuildingName} />}
            </ListView>
          </Container>
        )}
      </DataView>
    </Container>
  ),
});
