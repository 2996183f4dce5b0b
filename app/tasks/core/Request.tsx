import type { Wording } from "../../runtime/texts";
import { Container, Row } from "../../widgets/Container";
import { Icon } from "../../widgets/Icon";
import * as icons from "../../widgets/icons";
import { Text } from "../../widgets/Text";
import { requestLines } from "./details";
import type { TaskView } from "./views";

/** Which request it is. */
export function Request({ of: row }: { of: TaskView }) {
  const [what, who, howMuch] = requestLines(row);
  return what ? (
    <Container class="taskRequest">
      <Text class="taskValueTitle" text={what} />
      {who && <Text class="taskFormDataValue" text={who} />}
      {howMuch && <Text class="taskValueItemNumber" text={howMuch} />}
      {row.ActingFor && <Text class="textSmall" text={inPlaceOf(row.ActingFor)} />}
    </Container>
  ) : null;
}

/** Reminds users that they decide in the place of a colleague. */
export const ActingFor = ({ of: name }: { of: string }) =>
  name ? <Note icon={icons.person} text={inPlaceOf(name)} /> : null;

/** What to bear in mind of all that stands below. */
export const Note = ({ icon, text }: { icon: string; text: Wording }) => (
  <Row class="taskNote">
    <Icon of={icon} />
    <Text class="textSemiBold" text={text} />
  </Row>
);

const inPlaceOf = (name: string): Wording => [`${name} adına`, `For ${name}`];
