/*
 * Draws a row of icon and text that hands its tap to the caller, with `employees` as the roles
 * that may use it.
 */
import { employees } from "../../model/roles";
import type { Wording } from "../runtime/texts";
import type { Classes } from "../theme/style";
import { Row } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import { right } from "../widgets/icons";
import { Text } from "../widgets/Text";

interface Props {
  /**
   * Replaces the default class instead of adding to it.
   */
  class?: Classes;
  icon: string;
  text: Wording;
  /**
   * `leads` only draws the arrow; opening a page is up to this.
   */
  onTap(): unknown;
  /** Whether it opens a page. */
  leads?: boolean;
}

/** One thing to tap, of several under one another. */
export const Line = ({ class: classes = "profileBottomSheetButton", icon, text, onTap, leads }: Props) => (
  <Row class={classes} onTap={onTap} may={employees}>
    <Icon class="appItemIcon" of={icon} />
    <Text class={["profileBottomSheetText", "flexMain"]} text={text} />
    {leads && <Icon class="searchListIcon" of={right} />}
  </Row>
);
