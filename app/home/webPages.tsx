/*
 * Defines four pages that show a web site in a frame, all built by one function from a title and
 * an address. The address is passed as a function, so a setting is read when the page is drawn or
 * the button is tapped and not when the module loads.
 */
import { OpenURL } from "../device/links";
import { type PageOptions, page } from "../runtime/pages";
import { setting } from "../runtime/session";
import type { Wording } from "../runtime/texts";
import { IconButton } from "../widgets/Button";
import * as icons from "../widgets/icons";
import { WebFrame } from "../widgets/WebFrame";

page(
  "Kalto_Mobile.TarvenAcademy_Overview",
  webPage(["Tarven Akademi", "Tarven Academy"], () => setting("AcademyPortal")),
);
page(
  "Kalto_Mobile.Davizi_Overview",
  webPage("Davizi", () => setting("LearningPlatform")),
);
page(
  "Kalto_BrenvoTransfer.BrenvoPersonelTransferPage",
  webPage("Brenvo Transfer", () => setting("TransferSite")),
);
// This address comes with the page's parameter, not from a setting, so whoever opens the page must
// pass the response.
page(
  "Kalto_Mobile.GrivoAcademy_Overview",
  webPage(["Grivo Akademi", "Grivo Academy"], ({ TarvenAcademyResponse }) => TarvenAcademyResponse.LoginUrl),
);

/** Shows an outside page within the app, with a button to open it outside, where some pages work better. */
function webPage<P extends object>(title: Wording, address: (params: P) => string): PageOptions<P> {
  // A relative address is completed with the app's own origin, while an absolute one keeps its
  // own. Frame and button both use this, so they lead to the same place.
  const whole = (params: P) => new URL(address(params), location.origin).href;
  return {
    title,
    layout: "FullPage_Header",
    header: (params) => (
      <IconButton
        icon={icons.outside}
        label={["Tarayıcıda aç", "Open in the browser"]}
        onTap={() => OpenURL(whole(params))}
      />
    ),
    content: (params) => <WebFrame src={whole(params)} label={title} />,
  };
}
