import type { ComponentChildren } from "preact";
import type { PageOptions } from "../runtime/pages";
import { closePages } from "../runtime/stack";
import type { Text as Pair } from "../runtime/texts";
import { Button } from "../widgets/Button";
import { Container } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { Text } from "../widgets/Text";

interface Options<P> {
  /** How it went: icon and title say it before the message does. */
  kind?: keyof typeof kinds;
  title?: Pair;
  /** Stands between the message and the button. */
  more?: (params: P) => ComponentChildren;
  /** What the button says, and what it does in place of closing the page. */
  ok?: Pair;
  onOk?: (params: P) => unknown;
}

/**
 * A page that says one thing and has one button, where a flow ends or can't go on:
 *
 *     page("Kalto_Mobile.PDF_Error_Page", infoPage(["PDF dosyası görüntülenemiyor.", "Can't view PDF file."]));
 */
export const infoPage = <P extends object>(
  message: Pair | ((params: P) => Pair),
  { kind = "info", title = kinds[kind].title, more, ok = ["Tamam", "Ok"], onOk = () => closePages() }: Options<P> = {},
): PageOptions<P> => ({
  title,
  layout: "FullPage",
  class: "backgroundBrandInfo",
  content: (params) => (
    <Container class="taskErrorPopup">
      <Container class={["infoIcon", kinds[kind].look]}>
        <Icon of={kinds[kind].icon} class="imageMedium" />
      </Container>
      <Text class="taskErrorText" heading={1} text={title} />
      <Text
        class={["textLarge", "textCenter", "textParagraph"]}
        text={typeof message === "function" ? message(params) : message}
      />
      {more?.(params)}
      <Button class="shiftYesButton" caption={ok} onTap={() => onOk(params)} />
    </Container>
  ),
});

const kinds = {
  info: { icon: icons.info, look: "infoIconInfo", title: ["Bilgi", "Information"] },
  done: { icon: icons.check, look: "infoIconDone", title: ["Tamamlandı", "Done"] },
  failed: { icon: icons.warning, look: "infoIconFailed", title: ["Tamamlanamadı", "Not done"] },
} as const;
