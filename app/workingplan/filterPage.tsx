/*
 * Registers the filter page. A `DataView` makes the form from the view with
 * `DS_WorkingPlanFilter`, the ticks, the search text and the date change that form only, and the
 * button hands both to `NAV_WorkingPlanFilterSave`. Leaving the page without tapping the button
 * therefore leaves the week's filter as it was.
 */
import type { ComponentChildren } from "preact";
import { unitPlanners } from "../../model/roles";
import { DataView } from "../runtime/DataView";
import { type Form, noteChange } from "../runtime/forms";
import { page } from "../runtime/pages";
import type { Wording } from "../runtime/texts";
import { Button } from "../widgets/Button";
import { CheckBox } from "../widgets/CheckBox";
import { Container } from "../widgets/Container";
import { DatePicker } from "../widgets/DatePicker";
import { ListView } from "../widgets/ListView";
import { Text } from "../widgets/Text";
import { TextBox } from "../widgets/TextBox";
import { DS_WorkingPlanFilter, NAV_WorkingPlanFilterSave, OCH_WorkingPlanUserListFilter } from "./filter";
import type { Tick } from "./views";

page("Kalto_QDXMobile.WorkingPlan_Filter", {
  title: ["Filtre", "Filter"],
  layout: "BottomBar_AppsArea",
  // The search narrows only which people are listed. Those it hides keep their ticks, and the save
  // reads the whole `filter.People`: with ten people ticked and a search that shows two, unticking
  // both leaves eight chosen.
  content: ({ WorkingPlanViewModel: view }) => (
    <DataView source={DS_WorkingPlanFilter} args={[view]} may={unitPlanners}>
      {(filter) => (
        <Container class={["spacingInnerMedium", "gapMedium"]}>
          <Section title={["Kişiler", "Users"]}>
            <TextBox of={filter} at="Search" kind="search" placeholder={["Ara", "Search"]} max={50} />
            <Ticks of={OCH_WorkingPlanUserListFilter(filter)} filter={filter} />
          </Section>
          <Section title={["Lokasyonlar", "Locations"]}>
            <Ticks of={filter.Types} filter={filter} />
          </Section>
          <Section title={["Tarih", "Date"]}>
            <DatePicker of={filter} at="SearchDate" placeholder={["Tarih", "Date"]} />
          </Section>
          <Button
            caption={["Filtrele", "Filter"]}
            for={unitPlanners}
            onTap={() => NAV_WorkingPlanFilterSave(view, filter)}
          />
        </Container>
      )}
    </DataView>
  ),
});

/**
 * A heading with a card below it, shared by the three parts of the page.
 */
const Section = ({ title, children }: { title: Wording; children: ComponentChildren }) => (
  <>
    <Text class={["leaveNewRequestCardTitle", "textLarge", "textBold"]} heading={2} text={title} />
    <Container class="leaveNewRequestCard">{children}</Container>
  </>
);

/**
 * A list of ticks for people or locations. Each box is bound to its own `Tick`, a different entity
 * from the filter, so the change has to be noted on the filter explicitly.
 */
const Ticks = ({ of: ticks, filter }: { of: readonly Tick[]; filter: Form }) => (
  <ListView of={ticks} row="listItemBorderBottom">
    {(tick) => (
      <CheckBox
        class="lunvikPerson"
        of={tick}
        at="Selected"
        label={tick.Name}
        // On a new day, a filter that nobody has changed is made anew.
        onChange={() => noteChange(filter)}
      />
    )}
  </ListView>
);
