import type { ComponentChildren } from "preact";
import type { Role } from "../../model/roles";
import type { PageOptions } from "../runtime/pages";
import { leavePages } from "../runtime/stack";
import { cancel } from "../runtime/systemTexts";
import type { Wording } from "../runtime/texts";
import { Button } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { Text } from "../widgets/Text";

interface Options<P> {
  /** How it went, which the icon says before one reads: something to know, `done`, or `failed`. */
  kind?: keyof typeof kinds;
  title?: Wording;
  /** Stands between the message and the button. */
  more?: (params: P) => ComponentChildren;
  /** What the button says, and what it does in place of closing the page. */
  ok?: Wording;
  onOk?: (params: P) => unknown;
  /** Asks these people whether it shall be done: a second button leaves all as it is, and nobody else sees anything. */
  asks?: readonly Role[];
  no?: Wording;
}

/**
 * A page that says one thing and has one button, where a flow ends or can't go on:
 *
 *     page("Kalto_Mobile.PDF_Error_Page", infoPage(["PDF dosyası …", "Can't view PDF file."], { kind: "failed" }));
 */
export const infoPage = <P extends object>(
  message: Wording | ((params: P) => Wording),
  {
    kind = "info",
    title = ["Bilgi", "Information"],
    more,
    ok = ["Tamam", "Ok"],
    onOk = () => leavePages(),
    asks,
    no = cancel,
  }: Options<P> = {},
): PageOptions<P> => ({
  title,
  layout: "FullPage",
  class: "backgroundBrandInfo",
  message: typeof message === "function" ? message : () => message,
  content: (params) => (
    <Container class="taskErrorPopup" for={asks}>
      <Container class={["infoIcon", kinds[kind].look]}>
        <Icon of={kinds[kind].icon} class="imageMedium" />
      </Container>
      <Text class="taskErrorText" heading={1} text={title} />
      <Text
        class={["textLarge", "textCenter", "textParagraph"]}
        text={typeof message === "function" ? message(params) : message}
      />
      {more?.(params)}
      {asks ? (
        <Row class="confirmButtons">
          <Button class={["shiftYesButton", "btnSecondary", "textPrimary"]} caption={no} onTap={() => leavePages()} />
          <Button class="shiftYesButton" caption={ok} may={asks} onTap={() => onOk(params)} />
        </Row>
      ) : (
        <Button class={["shiftYesButton", "atOnce"]} caption={ok} onTap={() => onOk(params)} />
      )}
    </Container>
  ),
});

const kinds = {
  info: { icon: icons.info, look: "infoIconInfo" },
  done: { icon: icons.check, look: "infoIconDone" },
  failed: { icon: icons.warning, look: "infoIconFailed" },
} as const;
