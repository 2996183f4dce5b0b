/*
 * Registers the popups between the finished plan and the message that it was sent.
 * ACT_LunvikShowConfirmation opens one of the first three, depending on what the server's check
 * says. The confirmation relies on the visibility flags that were set on the view just before it
 * opened, and its button passes the view and the answer on to the sending. That in turn closes the
 * confirmation and opens the result, which reads the new Status.
 */
import type { PlanRemark } from "../../model/officePlan";
import { officePlanners, planners } from "../../model/roles";
import { infoPage } from "../patterns/infoPage";
import { SentMessage } from "../patterns/SentMessage";
import { start } from "../patterns/starts";
import { page } from "../runtime/pages";
import { closePages, open } from "../runtime/stack";
import { say, type Wording } from "../runtime/texts";
import type { StyleClass } from "../theme/style";
import { Button } from "../widgets/Button";
import { Container } from "../widgets/Container";
import { Foot } from "../widgets/Foot";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { Text } from "../widgets/Text";
import { ACT_LunvikEditPlan, ACT_LunvikSendWorkingPlan } from "./sending";
import type { LunvikViewModel } from "./views";

// Opened when the check reports that no full record exists. By then the view holds an error remark
// for each unlocked day without a type, so the plan underneath shows what is missing.
page(
  "Kalto_Lunvik.Lunvik_Info_Page",
  infoPage(["Lütfen bütün günler için çalışma planı seçiniz.", "Please select a working plan type for each day."]),
);
// Opened when the check answers without a validation response.
page(
  "Kalto_Lunvik.Lunvik_Info_Page_2",
  infoPage(["Lütfen bir bina seçiniz.", "Please select a building."], {
    // The parameters of this popup go on unchanged, so the building list works on the same view.
    // Closing the popup in the same step keeps it from waiting underneath when the user comes back
    // from the list.
    onOk: (plan) => open("Kalto_Lunvik.Lunvik_BuildingList", plan, { close: "Kalto_Lunvik.Lunvik_Info_Page_2" }),
  }),
);

page("Kalto_Lunvik.Lunvik_Confirmation", {
  title: ["Haftalık plan", "Weekly plan"],
  layout: "PopOver_NoHeader",
  class: "lunvikContainer",
  // Names the kinds of remarks on show, such as "Warning, Info". Without any, the joined text is
  // empty and the plain question takes its place, in step with what the content shows.
  question: ({ LunvikViewModel: view }) =>
    kindsIn(view)
      .map((kind) => say(kinds[kind].title))
      .join(", ") || question,
  // With blocking errors the send button is missing and reviewing the plan is the only way on. The
  // field of the answer is formed from the kind by adding an "s", so "Info" reads answer.Infos;
  // the names of the kinds must keep matching these fields.
  content: ({ LunvikSendValidationResponse: answer, LunvikViewModel: view }) => {
    const { WarningVisibility, ErrorVisibility } = view;
    const remarks = kindsIn(view);
    // Warnings change the caption only: the same action sends the plan in both cases.
    const send: Wording = WarningVisibility
      ? ["Planı Yöneticiye Gönder", "Send Plan to Manager"]
      : ["Planı Gönder", "Send Plan"];
    return (
      <Container class={["ScrollContainer", "flexMain"]}>
        {remarks.length ? (
          <Container class={["spacingInnerLarge", "gapMedium"]}>
            {remarks.map((kind) => (
              <Remarks key={kind} kind={kind} of={answer[`${kind}s`]} />
            ))}
          </Container>
        ) : (
          <Container class="lunvikPopupContainer">
            <Icon class={["imageLarger", "textPrimary"]} of={icons.question} />
            <Text class="textCenter" heading={4} text={question} />
          </Container>
        )}
        <Foot class="taskActions">
          <Button
            class={["btnSecondary", "lunvikConfirmationButton", "readFirst"]}
            caption={["Planı Gözden Geçir", "Review Plan"]}
            for={planners}
            onTap={ACT_LunvikEditPlan}
          />
          {!ErrorVisibility && (
            <Button
              class="lunvikConfirmationButton"
              caption={send}
              for={planners}
              onTap={() => ACT_LunvikSendWorkingPlan(view, answer)}
            />
          )}
        </Foot>
      </Container>
    );
  },
});

const question: Wording = [
  "Planınız gönderilecektir,\r\nonaylıyor musunuz?",
  "Your plan will be sent, do you confirm ?",
];

/** The kinds of remarks that the popup shows; without any, it asks. */
const kindsIn = (view: LunvikViewModel) =>
  (["Warning", "Info", "Error"] as const).filter((kind) => view[`${kind}Visibility`]);

/**
 * The kind also becomes part of the container's class, as in lunvikConfirmationErrorContainer, so
 * renaming a kind affects the styles, too.
 */
const Remarks = ({ kind, of: remarks }: { kind: keyof typeof kinds; of: readonly PlanRemark[] }) => {
  const { icon, title, image } = kinds[kind];
  return (
    <Container class={`lunvikConfirmation${kind}Container`}>
      <Icon class={image} of={icon} />
      <Text class={["textBold", "textCenter"]} heading={4} text={title} />
      {remarks.map(({ Value }) => (
        <Text key={Value} class={["lunvikWarningText", "alignSelfStretch"]} text={`- ${Value}`} />
      ))}
    </Container>
  );
};

interface Kind {
  icon: string;
  title: Wording;
  image: StyleClass;
}

/**
 * Errors go under the same heading as warnings; their icon and container set them apart.
 */
const warning: Wording = ["Uyarı", "Warning"];
/**
 * The check against Kind leaves the three keys known to the compiler, which Remarks needs for the
 * type of its kind.
 */
const kinds = {
  Warning: { icon: icons.warning, title: warning, image: "imageLarge" },
  Info: { icon: icons.idea, title: ["Bilgilendirme", "Info"], image: "imageMedium" },
  Error: { icon: icons.refused, title: warning, image: "imageLarge" },
} as const satisfies Record<string, Kind>;

const planSent: Wording = ["Haftalık planınız gönderildi.", "Your weekly plan has been sent."];

page("Kalto_Lunvik.Lunvik_Result", {
  title: ["Haftalık plan", "Weekly plan"],
  layout: "PopOver_NoHeader",
  class: "lunvikContainer",
  message: () => planSent,
  // Status is the server's answer to the sending, stored on the view before this page opens. Only
  // "InProgress" still waits for the manager; any other status is told as a plan in effect.
  content: ({ LunvikViewModel: view }) => (
    <SentMessage
      text={planSent}
      note={
        view.Status === "InProgress"
          ? ["Yöneticiniz onaylayınca geçerli olacak.", "It takes effect once your manager approves it."]
          : ["Planınız geçerli.", "Your plan is in effect."]
      }
      again={{
        caption: ["Lunvikya Git", "Go to Lunvik"],
        for: officePlanners,
        onTap: async () => {
          await start("NAV_LunvikOverview");
          // Not before: if the plan does not come, its user stays here.
          closePages("Kalto_Lunvik", view);
        },
      }}
    />
  ),
});
