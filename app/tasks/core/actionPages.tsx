/*
 * Builds, for one source of tasks, the popup that collects what an action needs and the page that
 * reports the result. Both work on the same ActionRequiredInputHelper: the popup shows controls
 * for its Inputs and passes it to the sending function, and the result page reads its Outcome, its
 * task row and IsListed. formPage and resultPage get their next step as a function, so they can be
 * used with other steps than those that actionPages gives them.
 */
import { employees } from "../../../model/roles";
import { type PageOptions, page } from "../../runtime/pages";
import { Button } from "../../widgets/Button";
import { Container, Row } from "../../widgets/Container";
import { Text } from "../../widgets/Text";
import { ActionButton, OutcomeIcon } from "./detailPage";
import { ACT_BackToList, ACT_CompleteAction } from "./details";
import { inputControls } from "./inputControls";
import { ACT_GoToBackTasks, ACT_GotoMyTasksFromActionResultPage } from "./person";
import { Request } from "./Request";
import type { SourceOfPages } from "./source";
import type { ActionRequiredInputHelper } from "./views";

/**
 * The page names contain source.name: a source named "Abc" gets Tasks_Abc_CompleteAction and
 * Tasks_Abc_ActionResult. Whatever opens these pages must build the names the same way.
 */
export function actionPages(source: SourceOfPages) {
  page(
    `Kalto_Mobile.Tasks_${source.name}_CompleteAction`,
    formPage(source, (form) => ACT_CompleteAction(source, form)),
  );
  page(
    `Kalto_Mobile.Tasks_${source.name}_ActionResult`,
    resultPage((form) => (source.reopensList ? ACT_GoToBackTasks(source, form) : ACT_BackToList(source))),
  );
}

type ActionPage = PageOptions<{ ActionRequiredInputHelper: ActionRequiredInputHelper }>;
/**
 * The result type is unknown so that both plain and async functions fit; nothing here uses what
 * they return.
 */
type Go = (form: ActionRequiredInputHelper) => unknown;

/** The popup that asks for what an action needs. */
export const formPage = (source: SourceOfPages, send: Go): ActionPage => ({
  layout: "PopOver",
  title: ["Aksiyon/Onayla", "Action/Confirm"],
  content: ({ ActionRequiredInputHelper: form }) => <ActionForm of={form} source={source} send={() => send(form)} />,
});

/** Says what has become of which request, and leads on. */
export const resultPage = (goToList: Go): ActionPage => ({
  layout: "FullPage_Header",
  bar: "Tasks",
  class: "backgroundPrimary",
  title: ["İşlem sonucu", "Action result"],
  // With ||, a missing Outcome and an empty Status both lead to the general text. ActionResult
  // picks its heading in the same way, so the two should change together.
  message: ({ ActionRequiredInputHelper: { Outcome } }) => Outcome?.Status || isComplete,
  content: ({ ActionRequiredInputHelper: form }) => <ActionResult of={form} goToList={goToList} />,
});

const isComplete = ["İşleminiz tamamlandı", "Your action is complete"] as const;

function ActionResult({ of: form, goToList }: { of: ActionRequiredInputHelper; goToList: Go }) {
  // IsListed decides how many ways lead on. When it is set, the list button is added and the one
  // to the user's tasks takes the secondary look; otherwise that one stands alone in the normal
  // look. The row can be missing, and then the request is left out.
  const { Outcome, IsListed, ActionRequiredInputHelper_TaskView: row } = form;
  return (
    <Container class={["ScrollContainer", "flexMain", "taskResult"]}>
      <OutcomeIcon class="imageLarger" of={Outcome} />
      <Text class="taskActionSuccessTitle" heading={2} text={Outcome?.Status || isComplete} />
      {row && <Request of={row} />}
      <Row class="taskResultWays">
        <Button
          class={IsListed && "btnSecondary"}
          caption={["Görevlerime dön", "Back to my tasks"]}
          onTap={() => ACT_GotoMyTasksFromActionResultPage(form)}
        />
        {IsListed && (
          <Button class="atOnce" caption={["Listeye dön", "Back to the list"]} onTap={() => goToList(form)} />
        )}
      </Row>
    </Container>
  );
}

interface FormProps {
  of: ActionRequiredInputHelper;
  source: SourceOfPages;
  /**
   * Takes no argument, since formPage has already bound the form to it.
   */
  send: () => unknown;
}

/** What an action asks for, and the button that sends it. */
const ActionForm = ({ of: form, source, send }: FormProps) => (
  <Container class={["ScrollContainer", "flexMain", "spacingInnerMedium", "gapMedium"]}>
    {form.ActionRequiredInputHelper_TaskView && <Request of={form.ActionRequiredInputHelper_TaskView} />}
    {form.Inputs.map((input) => {
      // Control stays falsy when the input is not visible, has no type, or has a type without an
      // entry in inputControls. Such an input is skipped whole, its validation message included,
      // so a new type needs its entry before it shows up here.
      const Control = input.Visible && input.InputType && inputControls[input.InputType];
      return (
        Control && (
          <Container key={input.id} class="gapSmall">
            <Control of={input} source={source} />
            {input.HasValidationError && (
              <Text
                class={["textSmall", "textDanger"]}
                text={[`${input.Label} gerekli bir alandır`, `${input.Label} is a required field`]}
              />
            )}
          </Container>
        )
      );
    })}
    <Container for={employees}>
      <ActionButton of={{ Text: form.ActionText, Color: form.ActionColor }} onTap={send} />
    </Container>
  </Container>
);
