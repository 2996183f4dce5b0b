import type { ComponentType } from "preact";
import { IconButton } from "../../widgets/Button";
import { CheckBox } from "../../widgets/CheckBox";
import { Container, Row } from "../../widgets/Container";
import * as icons from "../../widgets/icons";
import { PickList } from "../../widgets/PickList";
import { Text } from "../../widgets/Text";
import { TextArea } from "../../widgets/TextArea";
import { DS_TaskActionListItemRequiredInputItems, emptyText } from "./inputs";
import { ACT_ShowSearchUserPopup } from "./personSearch";
import type { SourceOfPages } from "./source";
import type { ActionRequiredInputItem, TaskRequiredInputType } from "./views";

interface Props {
  of: ActionRequiredInputItem;
  source: SourceOfPages;
}

/** How the form of an action asks for each kind of input. */
export const inputControls: Readonly<Record<TaskRequiredInputType, ComponentType<Props>>> = {
  string: ({ of: input, source: { marksEmptyTexts } }) => (
    <TextArea of={input} at="Value" lines={3} label={input.Label} required={marksEmptyTexts && emptyText(input)} />
  ),

  /** Its value is the text of the choice: the systems take that, and the rules of the forms compare it. */
  dropdown: ({ of: input, source: { choiceMade } }) => (
    <PickList
      of={input}
      at="Value"
      label={input.Label}
      choices={DS_TaskActionListItemRequiredInputItems(input).map(({ Text }) => [Text, Text])}
      onChange={() => {
        const form = input.ActionRequiredInputItem_ActionRequiredInputHelper;
        if (form) choiceMade?.(input, form);
      }}
      empty={["Bir değer seçiniz...", "Select a value..."]}
      done={["Tamam", "Done"]}
    />
  ),

  identity: ({ of: input, source: { personSearch } }) => (
    <Row class={["gapSmall", "alignChildrenEnd"]}>
      <Container class="flexMain">
        <TextArea of={input} at="DisplayValue" lines={input.DisplayValue ? 3 : 1} label={input.Label} readOnly />
      </Container>
      {personSearch && (
        <IconButton
          icon={icons.search}
          label={["Kişi ara", "Search for a person"]}
          onTap={() => ACT_ShowSearchUserPopup(personSearch, input)}
        />
      )}
    </Row>
  ),

  /** The text of its choice stands beside the box, the input's label above it. */
  checkbox: ({ of: input }) => {
    const [choice] = input.Choices;
    return (
      <Container>
        {choice && <Text class="textSmall" text={input.Label} />}
        <CheckBox of={input} at="Checkbox" label={choice?.Text ?? input.Label} />
      </Container>
    );
  },
};
