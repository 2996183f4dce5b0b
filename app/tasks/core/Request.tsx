import type { Wording } from "../../runtime/texts";
import { Container, Row } from "../../widgets/Container";
import { Icon } from "../../widgets/Icon";
import * as icons from "../../widgets/icons";
import { Text } from "../../widgets/Text";
import type { TaskView } from "./views";

/** Which request it is: what is asked for, by whom, and how much. */
export function Request({ of: { TaskView_Task, ActingFor: colleague } }: { of: TaskView }) {
  const [what, who, , howMuch] = TaskView_Task.Texts;
  return what ? (
    <Container class="taskRequest">
      <Text class="taskValueTitle" text={what} />
      {who && <Text class="taskFormDataValue" text={who} />}
      {howMuch && <Text class="taskValueItemNumber" text={howMuch} />}
      {colleague && <Text class="textSmall" text={inPlaceOf(colleague)} />}
    </Container>
  ) : null;
}

/** Reminds users that they decide in the place of a colleague. */
export const ActingFor = ({ of: name }: { of: string }) =>
  name ? (
    <Row class="taskActingFor">
      <Icon of={icons.person} />
      <Text class="textSemiBold" text={inPlaceOf(name)} />
    </Row>
  ) : null;

const inPlaceOf = (name: string): Wording => [`${name} adına`, `For ${name}`];
