import { employees } from "../../../model/roles";
import { page } from "../../runtime/pages";
import { Button } from "../../widgets/Button";
import { Container } from "../../widgets/Container";
import { Icon } from "../../widgets/Icon";
import * as icons from "../../widgets/icons";
import { Text } from "../../widgets/Text";
import { ActionButton } from "./detailPage";
import { ACT_CompleteAction } from "./details";
import { inputControls } from "./inputControls";
import { DS_TaskActionRequiredInputs } from "./inputs";
import { ACT_GotoMyTasksFromActionResultPage } from "./person";
import type { TaskSource } from "./source";

/** The popup that asks for what an action needs, and the page that says that it is done. */
export function actionPages(source: TaskSource) {
  page(`Kalto_Mobile.Tasks_${source.name}_CompleteAction`, {
    layout: "PopOver",
    title: ["Aksiyon/Onayla", "Action/Confirm"],
    content: ({ ActionRequiredInputHelper: helper }) => (
      <Container class={["ScrollContainer", "flexMain", "spacingInnerMedium", "gapMedium"]}>
        {DS_TaskActionRequiredInputs(helper).map((input) => {
          const kind = source.form.find((kind) => kind === input.InputType);
          const Control = kind && inputControls[kind];
          return Control && <Control key={input.id} of={input} source={source} />;
        })}
        <Container for={employees}>
          <ActionButton
            of={{ Text: helper.ActionText, Color: helper.ActionColor }}
            onTap={() => ACT_CompleteAction(source, helper)}
          />
        </Container>
      </Container>
    ),
  });

  page(`Kalto_Mobile.Tasks_${source.name}_ActionResult`, {
    layout: "FullPage_Header",
    bar: "Tasks",
    class: "backgroundPrimary",
    title: ["İşlem sonucu", "Action result"],
    content: ({ ActionRequiredInputHelper: helper }) => (
      <Container class={["flexMain", "justifyContentCenter", "alignChildrenCenter", "spacingInnerLarge", "gapLarge"]}>
        <Icon class={["imageLarger", "textSuccess"]} of={icons.done} />
        <Text class="taskActionSuccessTitle" text={["İşleminiz tamamlandı", "Your action is complete"]} />
        <Text
          class={["textCenter", "textSemiBold"]}
          text={helper.ActionRequiredInputHelper_TaskView?.TaskView_Task.Texts[0]}
        />
        <Text
          class={["textCenter", "textParagraph"]}
          text={`${source.title} ${helper.AppItemId}: ${helper.ActionText}`}
        />
        <Button
          caption={["Görevlerime dön", "Back to my tasks"]}
          onTap={() => ACT_GotoMyTasksFromActionResultPage(helper)}
        />
      </Container>
    ),
  });
}
