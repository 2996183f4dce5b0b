/*
 * Builds the page options for the two pop-ups around a request: the question before it is sent and
 * the message that it has arrived. Both fill a general page from `patterns` with fixed wording.
 * What is set after the spread replaces what that page brings along, so `layout` has to stay below
 * it.
 */
import type { Role } from "../../model/roles";
import { confirmPage } from "../patterns/confirmPage";
import { resultPage } from "../patterns/resultPage";
import type { PageOptions } from "../runtime/pages";
import type { Text } from "../runtime/texts";
import { alert } from "../widgets/icons";

/**
 * What differs from one confirmation to the next. It is spread before the fixed heading, text and
 * icon, so it cannot replace them.
 */
interface Confirmation<P> {
  title: Text;
  may: readonly Role[];
  /**
   * Gets the parameters with which the page was opened.
   */
  run: (params: P) => unknown;
  onBack?: (params: P) => unknown;
}

/** Asks before a request goes to those who decide on it. */
export const confirmation = <P extends object>(of: Confirmation<P>): PageOptions<P> => ({
  ...confirmPage({
    ...of,
    icon: alert,
    heading: ["Onaylıyor musunuz?", "Do you confirm?"],
    text: ["Talebiniz iletilecektir.", "Your request will be forwarded."],
    yes: ["Evet", "Yes"],
    isYesFirst: true,
  }),
  layout: "PopOver_NoHeader",
});

/** Where a request ends that has been received. */
export const received = (caption: Text, role: Role, onTap: () => unknown): PageOptions<object> => ({
  ...resultPage(
    ["Talebiniz alınmıştır.", "Your request has been received."],
    { caption, for: [role], onTap },
    ["Ana sayfaya git", "Go to homepage"],
    true,
  ),
  title: ["İşlem Sonucu", "Result"],
  layout: "Plain_PopOver",
});
