import type { Role } from "../../model/roles";
import type { PageOptions } from "../runtime/pages";
import { leavePages } from "../runtime/stack";
import { say, type Wording } from "../runtime/texts";
import { Button } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { Text } from "../widgets/Text";

interface Options<P> {
  title: Wording;
  icon?: string;
  heading?: Wording;
  text: Wording;
  yes?: Wording;
  /** Whether that button stands at the left. */
  isYesFirst?: boolean;
  may: readonly Role[];
  /** Stays on the popup when it fails, so that it can be tried again. */
  run: (params: P) => unknown;
  /** In place of closing the popup. */
  onBack?: (params: P) => unknown;
}

/** A popup that asks whether something shall really be done. */
export const confirmPage = <P extends object>({
  title,
  icon = icons.warning,
  heading = ["Emin misiniz?", "Are you sure?"],
  text,
  yes = ["Sil", "Delete"],
  isYesFirst,
  may,
  run,
  onBack = () => leavePages(),
}: Options<P>): PageOptions<P> => ({
  title,
  question: () => `${say(heading)} ${say(text)}`,
  layout: "PopOver",
  class: "backgroundBrandInfo",
  content: (params) => {
    const back = <Button class="btnSecondary" caption={["Geri dön", "Go back"]} onTap={() => onBack(params)} />;
    return (
      <Container class="confirmPage">
        <Icon class="confirmIcon" of={icon} />
        <Text class="textCenter" heading={5} text={heading} />
        <Text class="textCenter" text={text} />
        <Row class="confirmButtons">
          {!isYesFirst && back}
          <Button caption={yes} for={may} may={may} onTap={() => run(params)} />
          {isYesFirst && back}
        </Row>
      </Container>
    );
  },
});
