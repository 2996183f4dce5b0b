import type { Role } from "../../model/roles";
import type { PageOptions } from "../runtime/pages";
import type { Wording } from "../runtime/texts";
import { alert } from "../widgets/icons";
import { confirmPage } from "./confirmPage";
import { type Again, resultPage } from "./resultPage";

interface Confirmation<P> {
  title: Wording;
  icon?: string;
  text?: Wording;
  may: readonly Role[];
  run: (params: P) => unknown;
  onBack?: (params: P) => unknown;
}

/** Asks before a request goes to those who decide on it, or before something else that `text` tells. */
export const confirmation = <P extends object>(of: Confirmation<P>): PageOptions<P> => ({
  ...confirmPage({
    icon: alert,
    heading: ["Onaylıyor musunuz?", "Do you confirm?"],
    text: ["Talebiniz iletilecektir.", "Your request will be forwarded."],
    yes: ["Evet", "Yes"],
    isYesFirst: true,
    ...of,
  }),
  layout: "PopOver_NoHeader",
});

/** Where a request ends that has been received; `again` leads to a new one. */
export const received = (again: Again, isDecided = true): PageOptions<object> => ({
  ...resultPage(
    ["Talebiniz alınmıştır.", "Your request has been received."],
    again,
    ["Ana sayfaya git", "Go to homepage"],
    isDecided,
  ),
  title: ["İşlem Sonucu", "Result"],
  layout: "Plain_PopOver",
});
