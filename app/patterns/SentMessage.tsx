import { employees, type Role } from "../../model/roles";
import { leavePages, open } from "../runtime/stack";
import type { Wording } from "../runtime/texts";
import { Button } from "../widgets/Button";
import { Container } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { Text } from "../widgets/Text";

interface Props {
  text: Wording;
  /** What happens next. */
  note?: Wording;
  /** The way into the feature again. */
  again?: { caption: Wording; for: readonly Role[]; onTap: () => unknown };
}

/** The content of a popup after something was sent. `again` closes it, so that nobody goes back to it. */
export const SentMessage = ({ text, note, again }: Props) => (
  <Container class={["ScrollContainer", "flexMain", "spacingInnerLarge", "gapMedium", "justifyContentCenter"]}>
    <Icon class={["imageLarge", "alignSelfCenter", "textPrimary"]} of={icons.send} />
    <Text class="textCenter" heading={4} text={text} />
    {note && <Text class={["textCenter", "textParagraph"]} text={note} />}
    {again && <Button class="btnSecondary" {...again} may={again.for} />}
    <Button
      class="btnSecondary"
      caption={["Uygulamalara Git", "Go to Apps"]}
      for={employees}
      may={employees}
      onTap={() => open("Kalto_Mobile.Apps", {}, { close: "all" })}
    />
    <Button
      class="atOnce"
      caption={["Ana Sayfaya Git", "Go to Home"]}
      for={employees}
      may={employees}
      onTap={() => leavePages("all")}
    />
  </Container>
);
