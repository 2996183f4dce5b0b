/*
 * Registers two pages: the form for one person's day and the list from which a location's name is
 * picked. Both write straight into the `WorkingPlanUserListResponse` they are given, through bound
 * fields or the handlers of `./day`. The view travels along because the picker takes its choices
 * from the loaded week and the save has to bring that week up to date. Nothing is sent until the
 * save button is tapped.
 */
import { unitPlanners } from "../../model/roles";
import { mostLocations, workingPlanHours } from "../../model/workingPlan";
import { pickPage } from "../patterns/pickPage";
import { formatDate } from "../runtime/format";
import { page } from "../runtime/pages";
import { open } from "../runtime/stack";
import { Button, IconButton } from "../widgets/Button";
import { CheckBox } from "../widgets/CheckBox";
import { Container, Row } from "../widgets/Container";
import { DropDown } from "../widgets/DropDown";
import * as icons from "../widgets/icons";
import { PickRow } from "../widgets/PickRow";
import { Text } from "../widgets/Text";
import { TextArea } from "../widgets/TextArea";
import {
  ACT_WorkingPlanCreateItem,
  ACT_WorkingPlanDeleteItem,
  ACT_WorkingPlanNewEditSave,
  OCH_WorkingPlanAllDay,
  OCH_WorkingPlanType,
} from "./day";
import type { WorkingPlanType, WorkingPlanUserListResponse, WorkingPlanViewModel } from "./views";

page("Kalto_QDXMobile.WorkingPlan_NewEdit", {
  title: ["QDX Çalışma Planı", "QDX Working Plan"],
  layout: "BottomBar_AppsArea",
  // Rows are keyed by the entity's `id`, not by their place, so deleting the second of three
  // locations leaves the third one's row attached to its own entity. The row for adding goes away
  // on an all-day plan, which keeps a single location, and once `mostLocations` is reached: the
  // handler itself checks neither.
  content: ({ WorkingPlanUserListResponse: day, WorkingPlanViewModel: view }) => (
    <Container class={["spacingInnerMedium", "gapMedium"]}>
      <Text
        class={["textCenter", "textLarge", "textBold"]}
        heading={2}
        text={formatDate(day.PlanDate, "dd MMMM yyyy EEEE")}
      />
      <Container class={["leaveNewRequestCard", "gapMedium"]}>
        <CheckBox
          class="lunvikPerson"
          of={day}
          at="isAllDay"
          label={["Tüm Gün", "All Day"]}
          onChange={() => OCH_WorkingPlanAllDay(day)}
        />
        {day.Locations.map((location) => (
          <Location key={location.id} of={location} day={day} view={view} />
        ))}
        <TextArea
          class="notifyadaffCommentBox"
          of={day}
          at="Description"
          label={["Açıklama (Opsiyonel)", "Description (Optional)"]}
          placeholder={["Açıklama giriniz.", "Please enter description."]}
          max={1000}
        />
      </Container>
      {!day.isAllDay && day.Locations.length < mostLocations && (
        <Row class="justifyContentSpaceBetween">
          <Text class="locationText" text={addLocation} />
          <IconButton
            class="iconThemeColor"
            icon={icons.plus}
            label={addLocation}
            for={unitPlanners}
            changes
            onTap={() => ACT_WorkingPlanCreateItem(day)}
          />
        </Row>
      )}
      <Button caption={["Kaydet", "Save"]} for={unitPlanners} onTap={() => ACT_WorkingPlanNewEditSave(day, view)} />
    </Container>
  ),
});

/**
 * Used twice, as the visible text and as the label of the icon button beside it.
 */
const addLocation = ["Güne Lokasyon Ekle", "Add location to day"] as const;
/**
 * Serves as the heading of each location and as the prompt of its pick row.
 */
const selectLocation = ["Lokasyon Seçiniz", "Select Location"] as const;

/**
 * What one location's row needs besides the location itself.
 */
interface OfLocation {
  of: WorkingPlanType;
  /**
   * Needed to tell whether the location is the first one, to hide the hours on an all-day plan,
   * and to delete from.
   */
  day: WorkingPlanUserListResponse;
  /**
   * Only handed on to the picking page, which reads the week's `Types` from it.
   */
  view: WorkingPlanViewModel;
}

/**
 * One location of the day: its name, and its hours unless the plan is for the whole day. The first
 * location has no delete button, so deleting can't empty the list. The test is by identity with
 * `Locations[0]`, and the delete handler does not repeat it. Hours that were chosen before "All
 * Day" was ticked are hidden, not cleared, and the save still sends them.
 */
function Location({ of: location, day, view }: OfLocation) {
  // Each choice is a pair whose two halves are the same hour. `as const` keeps it a tuple instead
  // of an array of any length.
  const hours = workingPlanHours.map((hour) => [hour, hour] as const);
  return (
    <Container class="gapSmall">
      <Text class="textBold" heading={5} text={selectLocation} />
      <Row>
        <PickRow
          class={["flexMain", "qdxWorkingPlanDropdown"]}
          of={location}
          at="Name"
          text={location.Name || undefined}
          prompt={selectLocation}
          may={unitPlanners}
          onTap={() =>
            open("Kalto_QDXMobile.WorkingPlanType_Overview", { WorkingPlanViewModel: view, WorkingPlanType: location })
          }
        />
        {location !== day.Locations[0] && (
          <IconButton
            icon={icons.remove}
            label={["Lokasyonu sil", "Delete the location"]}
            for={unitPlanners}
            changes
            onTap={() => ACT_WorkingPlanDeleteItem(day, location)}
          />
        )}
      </Row>
      {!day.isAllDay && (
        <Row class="gapMedium">
          <Container class="flexMain">
            <DropDown of={location} at="StartTime" choices={hours} empty={["Başlangıç", "Start"]} />
          </Container>
          <Container class="flexMain">
            <DropDown of={location} at="EndTime" choices={hours} empty={["Bitiş", "End"]} />
          </Container>
        </Row>
      )}
    </Container>
  );
}

page(
  "Kalto_QDXMobile.WorkingPlanType_Overview",
  pickPage({
    title: ["Lokasyonlar", "Locations"],
    heading: ["Lokasyon seçiniz", "Choose location"],
    may: unitPlanners,
    // The week's types are plain strings, so each is wrapped in an object with a `Text`, which
    // `onPick` unwraps again. Without a loaded week the result is undefined, not an empty list.
    among: ({ WorkingPlanViewModel: { WorkingPlanViewModel_WorkingPlanResponse: week } }) =>
      week?.Types.map((Text) => ({ Text })),
    // Receives the very location that the form shows, so the form has the new name without any
    // result being passed back.
    onPick: ({ Text }, { WorkingPlanType }) => OCH_WorkingPlanType(WorkingPlanType, Text),
  }),
);
