import type { ComponentChildren } from "preact";
import type { PageOptions } from "../runtime/pages";
import { closePages } from "../runtime/stack";
import type { Text as Pair } from "../runtime/texts";
import { Button } from "../widgets/Button";
import { Container } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import { Image } from "../widgets/Image";
import * as icons from "../widgets/icons";
import { Text } from "../widgets/Text";
import background from "./pictures/popupBackground.svg";

/**
 * A page that says one thing and has an OK button, as most failures end on:
 *
 *     page("Kalto_Mobile.PDF_Error_Page", infoPage(["PDF dosyası görüntülenemiyor.", "Can't view PDF file."]));
 *
 * `more` stands between the message and the button.
 */
export const infoPage = <P extends object>(
  message: Pair,
  { more, onOk = () => closePages() }: { more?: (params: P) => ComponentChildren; onOk?: () => unknown } = {},
): PageOptions<P> => ({
  title: "",
  layout: "FullPage",
  class: "backgroundPrimary",
  content: (params) => (
    <Container class={["flexMain", "justifyContentCenter", "alignChildrenCenter"]}>
      <Image class="popupBackground" src={background} />
      <Container class={["taskErrorPopup", "backgroundSecondary", "alignChildrenCenter", "gapMedium"]}>
        <Icon class={["imageLarger", "textPrimary"]} of={icons.info} />
        <Text class="taskErrorText" heading={4} text={["Bilgi", "Information"]} />
        <Text class="textCenter" text={message} />
        {more?.(params)}
        <Button class="shiftYesButton" caption={["Tamam", "Ok"]} onTap={onOk} />
      </Container>
    </Container>
  ),
});
