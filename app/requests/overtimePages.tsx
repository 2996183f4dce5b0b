/*
 * Lays out the overtime form, its two pick lists, the confirmation and the receipt. All but the
 * receipt are given the same view; the fields are tied to it by the property named in `at`, and
 * taps go to the functions in `overtime`. Picking a type or a reason stores it in the view and
 * opens the form again. The two time fields do more than store a value: each change also works out
 * the total anew.
 */
import { halfHours } from "../../model/halfHours";
import { lunchTimes } from "../../model/overtime";
import { overtimeWorkers } from "../../model/roles";
import { pickPage } from "../patterns/pickPage";
import { confirmation, received } from "../patterns/requestPopups";
import { DataView } from "../runtime/DataView";
import { page } from "../runtime/pages";
import { open } from "../runtime/stack";
import type { Wording } from "../runtime/texts";
import { Button } from "../widgets/Button";
import { Container } from "../widgets/Container";
import { DatePicker } from "../widgets/DatePicker";
import { DropDown } from "../widgets/DropDown";
import { PickRow } from "../widgets/PickRow";
import { Text } from "../widgets/Text";
import { TextArea } from "../widgets/TextArea";
import { TextBox } from "../widgets/TextBox";
import {
  ACT_OverTimeChangeTotalTime_Mobile,
  ACT_OverTimeOverview_Mobile,
  ACT_OverTimeShowConfirmation_Mobile,
  ACT_OverTimeStartFlow_Mobile,
  DS_OverTimeCurrentEmployee_Mobile,
  OCH_OverTimeReason,
  OCH_OverTimeType,
  showForm,
} from "./overtime";
import type { OverTimeStartFlowViewModel } from "./views";

/**
 * `as const` keeps this a pair of Turkish and English text; without it the type would be a list of
 * any length.
 */
const choose = ["Seçiniz", "Select"] as const;

page("Kalto_Overtime.OverTime_Overview_Mobile", {
  title: ["Fazla Mesai", "Overtime"],
  layout: "FullPage_Header",
  // The total is read-only because it is derived from the two times, and one decimal is enough for
  // steps of half an hour. The approvers cannot be chosen here: they come with the form's data,
  // and their line is left out when there is no chief. An untouched lunch break is refused by the
  // check, although `requestOf` would send it as "None".
  content: ({ OverTimeStartFlowViewModel: view }) => (
    <Container class={["ScrollContainer", "flexMain"]}>
      <Container class="pictureForm">
        <PickRow
          class="requestField"
          of={view}
          at="OverTimeType"
          label={["Mesai türü", "Overtime type"]}
          prompt={choose}
          onTap={() => open("Kalto_Overtime.OverTime_TypeList", { OverTimeStartFlowViewModel: view })}
          may={overtimeWorkers}
        />
        <DatePicker class="requestField" of={view} at="Date" label={["Tarih", "Date"]} placeholder={choose} />
        <Time of={view} at="StartTimeMobile" label={["Başlangıç saati", "Start time"]} />
        <Time of={view} at="EndTimeMobile" label={["Bitiş saati", "End time"]} />
        <TextBox
          class="requestField"
          of={view}
          at="TotalTime"
          label={["Toplam saat", "Total hours"]}
          decimals={1}
          readOnly
        />
        <DropDown
          class="requestField"
          of={view}
          at="LunchTime"
          label={["Öğle arası", "Lunch break"]}
          choices={lunchTimes}
          empty={choose}
        />
        <PickRow
          class="requestField"
          of={view}
          at="ChosenReason"
          label={["Gerekçe nedeni", "Justification reason"]}
          prompt={choose}
          onTap={() => open("Kalto_Overtime.Overtime_ReasonList", { OverTimeStartFlowViewModel: view })}
          may={overtimeWorkers}
        />
        <TextArea class="requestField" of={view} at="Reason" label={["Gerekçe", "Justification"]} />
        <DataView source={DS_OverTimeCurrentEmployee_Mobile} args={[view]} may={overtimeWorkers}>
          {({ FullName, Title }) => <Person as={["Talep eden", "Requested by"]} name={`${FullName}, ${Title}`} />}
        </DataView>
        {view.Chief && <Person as={["Onaylayacaklar", "To be approved by"]} name={view.Chief.Names.join(", ")} />}
        <Button
          caption={["Gönder", "Send"]}
          for={overtimeWorkers}
          may={overtimeWorkers}
          onTap={() => ACT_OverTimeShowConfirmation_Mobile(view)}
        />
      </Container>
    </Container>
  ),
});

// Opened from the type field of the form, with the view in which the pick is to be stored.
page(
  "Kalto_Overtime.OverTime_TypeList",
  pickPage({
    title: ["Mesai Türü", "Overtime Type"],
    heading: ["Mesai türü seçiniz.", "Select overtime type."],
    may: overtimeWorkers,
    // The types were loaded before the form opened, so the list needs no call of its own.
    among: ({ OverTimeStartFlowViewModel: view }) => view.OverTimeTypes,
    onPick: (type, { OverTimeStartFlowViewModel: view }) => OCH_OverTimeType(view, type),
  }),
);

page(
  "Kalto_Overtime.Overtime_ReasonList",
  pickPage({
    title: ["Gerekçe Nedeni", "Justification Reason"],
    heading: ["Gerekçe nedenini seçiniz.", "Select justification reason."],
    may: overtimeWorkers,
    // `Reasons` holds the entries to choose from, not to be mixed up with `Reason`, the free text
    // of the form.
    among: ({ OverTimeStartFlowViewModel: view }) => view.Reasons,
    onPick: (reason, { OverTimeStartFlowViewModel: view }) => OCH_OverTimeReason(view, reason),
  }),
);

// Reached after `checkForm` has found nothing missing, so the run does not check the fields again.
page(
  "Kalto_Overtime.OverTime_Confirmation_Mobile",
  confirmation({
    title: "Over time Save",
    may: overtimeWorkers,
    // On success the pages of this view close and the receipt opens. On a refusal this page closes
    // and the error is thrown on to whoever called the run.
    run: ({ OverTimeStartFlowViewModel: view }) => ACT_OverTimeStartFlow_Mobile(view),
    // Going back shows the form with the same view, so nothing has to be entered twice.
    onBack: ({ OverTimeStartFlowViewModel: view }) => showForm(view),
  }),
);

// Has no parameters, because the view that was sent is finished. A tap fetches the form's data
// again and creates a new view, so no entry of the last request carries over.
page(
  "Kalto_Overtime.OverTime_Navigation_Mobile",
  received({
    caption: ["Fazla mesai talebi oluştur", "Create new overtime request"],
    for: overtimeWorkers,
    onTap: ACT_OverTimeOverview_Mobile,
  }),
);

/**
 * Defined below the pages that use it. That works because `content` is a function: by the time it
 * draws a `Person`, the whole module has run and the constant is set.
 */
const Person = ({ as, name }: { as: Wording; name: string }) => (
  <Container>
    <Text class="choiceLabel" text={as} />
    <Text text={name} />
  </Container>
);

interface TimeProps {
  of: OverTimeStartFlowViewModel;
  /**
   * Limited to the two fields from which the total is calculated; for another one the call in
   * `onChange` would change nothing.
   */
  at: "StartTimeMobile" | "EndTimeMobile";
  label: Wording;
}

/**
 * Value and caption of a choice are the same text, so the view holds a time such as "08:00", just
 * as `hoursBetween` and the request's `TimeRange` take it. Without `onChange` the total would keep
 * its old value, and a new form would never pass the check for it.
 */
const Time = ({ of: view, at, label }: TimeProps) => (
  <DropDown
    class="requestField"
    of={view}
    at={at}
    label={label}
    choices={halfHours.map((time) => [time, time] as const)}
    empty={choose}
    onChange={() => ACT_OverTimeChangeTotalTime_Mobile(view)}
  />
);
