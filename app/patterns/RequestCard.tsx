import type { ComponentChildren } from "preact";
import type { Role } from "../../model/roles";
import type { Wording } from "../runtime/texts";
import { Container, Row } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { Text } from "../widgets/Text";

interface Props {
  /** When it was made. */
  date?: string;
  /** What has become of it, and the icon that says so, too. */
  status: Wording;
  icon: string;
  look: "textSuccess" | "textWarning";
  onTap?: () => unknown;
  may?: readonly Role[];
  children: ComponentChildren;
}

/** Something that the user has asked for; a tap shows what can be done with it. */
export const RequestCard = ({ date, status, icon, look, onTap, may, children }: Props) => (
  <Container class="leaveRequestApprovalItem" onTap={onTap} may={may}>
    <Row class="leaveRequestApprovalItemHeader">
      <Container>{children}</Container>
      <Icon of={icons.more} />
    </Row>
    <Row class={["leaveRequestApprovalItemFooter", "gapSmall"]}>
      {date && <Text class="flexMain" text={date} />}
      <Icon class={look} of={icon} />
      <Text text={status} />
    </Row>
  </Container>
);
