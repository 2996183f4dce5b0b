import type { ComponentChildren } from "preact";
import { employees, type Role } from "../../model/roles";
import type { Wording } from "../runtime/texts";
import { Container, Row } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { Text } from "../widgets/Text";

interface Props {
  title: Wording;
  /** Stands at its foot in place of a number. */
  icon?: string;
  onTap: () => unknown;
  may?: readonly Role[];
  children?: ComponentChildren;
}

/** On the first page of a feature: leads to one of its parts. */
export const Tile = ({ title, icon, onTap, may = employees, children }: Props) => (
  <Container class="detailItem" onTap={onTap} may={may}>
    <Text class="detailItemTitle" text={title} />
    <Row class="detailItemFooter">
      <Container class="detailItemFooterItem">{icon ? <Icon class="detailItemIcon" of={icon} /> : children}</Container>
      <Icon class="searchListIcon" of={icons.forward} />
    </Row>
  </Container>
);
