/*
 * Lets users say where they were on days they were missed at the office. The overview writes a
 * type to each day of one shared view model, and its foot has the days checked. Days without a
 * type lead to a page that lists them; otherwise a popup asks for confirmation and starts the
 * sending. Success replaces the overview with a message, while a failure opens an error popup over
 * it, from which the server's own message can be reached.
 */
import { tallyPlanTypes } from "../../model/officePlan";
import { planners } from "../../model/roles";
import { DetailsLink, detailsPage } from "../patterns/details";
import { infoPage } from "../patterns/infoPage";
import { SentMessage } from "../patterns/SentMessage";
import { formatDate } from "../runtime/format";
import { type ParamsOf, page } from "../runtime/pages";
import { leavePages, open } from "../runtime/stack";
import { stayHere } from "../runtime/unsent";
import { Accordion } from "../widgets/Accordion";
import { Button } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import { Empty } from "../widgets/Empty";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { ListView } from "../widgets/ListView";
import { ToggleButtons } from "../widgets/RadioButtons";
import { Text } from "../widgets/Text";
import {
  ACT_TallyPlanValidation,
  DS_TallyPlanFiltered,
  NAV_TallyPlanCreateListService,
  OCH_TallyPlanType,
} from "./tally";
import type { TallyPlanDate } from "./views";

page("Kalto_Lunvik.Tally_Overview", {
  title: ["Eksik Günlerim", "Puantaj"],
  layout: "FullPage_Header",
  // One chosen type is enough to have something to lose. While no day has one, this is false and
  // leaving costs nothing.
  loses: ({ TallyPlanViewModel: { Days } }) => Days.some(({ PlanType }) => PlanType) && { stay: stayHere },
  // The introduction depends on there being days, because the list shows its own message when it
  // is empty. Days are shown by date through DS_TallyPlanFiltered, which the check uses as well,
  // so missing days are listed in the same order.
  content: ({ TallyPlanViewModel: view }) => (
    <Container class={["ScrollContainer", "flexMain", "spacingInnerMedium", "gapMedium"]}>
      {view.Days.length > 0 && (
        <Text
          class="textParagraph"
          text={[
            "Bu günlerde ofiste bekleniyordunuz, ancak girişiniz yok. Her gün için nerede olduğunuzu seçiniz.",
            "You were expected at the office on these days but didn't check in. Choose where you were.",
          ]}
        />
      )}
      <ListView
        of={DS_TallyPlanFiltered(view)}
        row="tallyPlanDay"
        empty={<Empty icon={icons.done} text={["Eksik gününüz yok.", "You have no missing days."]} />}
      >
        {(day) => <Day of={day} />}
      </ListView>
    </Container>
  ),
  // With no days there is nothing to send. This matters because the check looks only for days
  // without a type and would let an empty list pass.
  foot: ({ TallyPlanViewModel: view }) =>
    view.Days.length > 0 && (
      <Container class="lunvikFoot">
        <Button
          caption={["Kontrol et ve gönder", "Check and send"]}
          for={planners}
          onTap={() => ACT_TallyPlanValidation(view)}
        />
      </Container>
    ),
});

/**
 * The toggle buttons write PlanType to the day, and OCH_TallyPlanType then decides whether a hint
 * follows. It also sets isOnClick, the field the accordion is bound to, so a hint closed by the
 * user opens again after another choice.
 */
function Day({ of: day }: { of: TallyPlanDate }) {
  const name = formatDate(day.PlanDate, "d MMMM EEEE");
  // Every type but leave picks the text about duty, even no type at all. That has no effect on
  // screen, since IsExpandable is set by a choice of leave or duty only and the accordion is not
  // drawn without it.
  const record = records[day.PlanType === "OnLeave" ? "OnLeave" : "Attendant"];
  return (
    <>
      <Row class="gapSmall">
        <Icon class={day.PlanType ? "textSuccess" : "textDanger"} of={day.PlanType ? icons.done : icons.warning} />
        <Text class="textSemiBold" text={name} />
      </Row>
      <ToggleButtons
        of={day}
        at="PlanType"
        name={name}
        choices={tallyPlanTypes}
        onChange={() => OCH_TallyPlanType(day)}
      />
      {day.IsExpandable && (
        <Accordion class="lunvikDayMore" of={day} at="isOnClick" title={record.title}>
          <Text class="lunvikCapacity" text={record.text} />
        </Accordion>
      )}
    </>
  );
}

/**
 * These hints block nothing: a day with leave or duty is sent like the others. They tell the user
 * what else has to be done for it to be on record.
 */
const records = {
  OnLeave: {
    title: ["İzniniz kayıtlı değil", "Your leave is not on record"],
    text: [
      "Lütfen izninizi uygulamadan da isteyip yöneticinizin onayını alınız.",
      "Please also request it in the app and get your manager's approval.",
    ],
  },
  Attendant: {
    title: ["Göreviniz kayıtlı değil", "Your duty is not on record"],
    text: [
      "Lütfen görevinizi de bildirip yöneticinizin onayını alınız.",
      "Please also report it and get your manager's approval.",
    ],
  },
} as const;

/**
 * Serves as the page's message and as its visible text, so the two cannot differ.
 */
const daysSent = ["Eksik günleriniz gönderildi.", "Your missing days have been sent"] as const;

// WarningText must be filled before this page opens, as ACT_TallyPlanValidation does, with one
// line for each day that has no type. The foot merely leaves the page; the types already chosen
// stay on the view.
page("Kalto_Lunvik.TallyPlan_MissingDaysPage", {
  title: "Puantaj",
  layout: "FullPage_Header",
  content: ({ TallyPlanViewModel: view }) => (
    <Container class={["ScrollContainer", "flexMain", "spacingInnerMedium"]}>
      <Container class="lunvikWarningContainerBorder">
        <Icon class={["imageLarge", "textDanger"]} of={icons.warning} />
        <Text
          class="textBold"
          text={[
            "Lütfen aşağıda verilen eksik günlere giriş yapınız.",
            "Please enter your plan for the days given below.",
          ]}
        />
        <Text text={view.WarningText} />
      </Container>
    </Container>
  ),
  foot: () => (
    <Container class="lunvikFoot">
      <Button class="atOnce" caption={["Tamam", "Okay"]} onTap={() => leavePages()} />
    </Container>
  ),
});

page(
  "Kalto_Lunvik.TallyPlan_Info_Page",
  infoPage<ParamsOf<"Kalto_Lunvik.TallyPlan_Info_Page">>(
    "Eksik gün girişleriniz sisteme bir süre sonra yansıyacaktır, onaylıyor musunuz?",
    {
      asks: planners,
      no: ["Hayır", "No"],
      ok: ["Evet", "Yes"],
      // The sending closes this popup itself before it contacts the server, so nothing is closed
      // here.
      onOk: ({ TallyPlanViewModel }) => NAV_TallyPlanCreateListService(TallyPlanViewModel),
    },
  ),
);

// Opens without parameters while the overview and its view are closed, so the text has to be a
// constant.
page("Kalto_Lunvik.TallyPlan_Result", {
  title: ["Eksik Günlerim", "Puantaj"],
  layout: "PopOver_NoHeader",
  class: "lunvikContainer",
  message: () => daysSent,
  content: () => <SentMessage text={daysSent} />,
});

// Opened over the overview, which stays with its chosen types, so the user can send the same days
// again later.
page(
  "Kalto_Lunvik.TallyPlan_Error_Page",
  infoPage<ParamsOf<"Kalto_Lunvik.TallyPlan_Error_Page">>(
    [
      "Sistem kaynaklı bir sorun yaşanmaktadır. Bir süre sonra yeniden deneyebilirsiniz.",
      "There is a system related problem. We are continuing to work to fix the problem. You can try again after a while.",
    ],
    {
      kind: "failed",
      // Here answer is the whole set of this page's parameters and not the response itself. It is
      // passed on as it is, because the detail page takes TallyPlanCreateUserListResponse out of
      // it.
      more: (answer) => (
        <DetailsLink
          onTap={() =>
            open("Kalto_Lunvik.TallyPlan_Error_Page_Detail", answer, { close: "Kalto_Lunvik.TallyPlan_Error_Page" })
          }
        />
      ),
    },
  ),
);
page(
  "Kalto_Lunvik.TallyPlan_Error_Page_Detail",
  detailsPage(({ TallyPlanCreateUserListResponse: answer }) => answer.TallyPlanCreateUserListMessage),
);
