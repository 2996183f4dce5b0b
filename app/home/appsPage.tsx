/*
 * Lists the features that the user can start, in two sections. `featuresIn` has already left out
 * those without a start, an address or a fitting role, so the page only draws what it gets and
 * passes taps to `launch`, which also counts them where a label is set.
 */
import { SurveyCheck } from "../../model/surveys";
import { DataView } from "../runtime/DataView";
import { refresh } from "../runtime/objects";
import { page } from "../runtime/pages";
import type { Wording } from "../runtime/texts";
import { Badge } from "../widgets/Badge";
import { Container } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import { Text } from "../widgets/Text";
import { captionOf, featuresIn, launch } from "./features";

page("Kalto_Mobile.Apps", {
  title: ["Uygulamalar", "Applications"],
  layout: "BottomBar_AppsArea",
  class: ["Layout", "Page"],
  // The waiting counts are `SurveyCheck` objects, so refreshing that type brings the badges up to
  // date.
  online: () => refresh(SurveyCheck),
  content: () => (
    <>
      <Section of="first" />
      <Section of="others" title={["DİĞER UYGULAMALAR", "OTHER APPS"]} />
    </>
  ),
});

/**
 * Returns before drawing the title, so a user without features in a section doesn't see a lone
 * heading.
 */
function Section({ of: section, title }: { of: "first" | "others"; title?: Wording }) {
  const features = featuresIn(section);
  if (!features.length) return null;
  return (
    <Container class="appItemSection">
      {title && <Text class="appsGroupTitle" heading={6} text={title} />}
      <Container class="appItems">
        {features.map((feature) => (
          <Container key={feature.name} class="appItem" onTap={() => launch(feature)} may={feature.may}>
            <Text class="appItemTitle" text={captionOf(feature, "apps")} />
            {feature.waiting && (
              <DataView source={feature.waiting} of={SurveyCheck}>
                {({ Count }) => <Badge class="appItemWaiting" caption={Count} />}
              </DataView>
            )}
            <Icon class={["appItemIcon", "alignSelfEnd"]} of={feature.icon} />
          </Container>
        ))}
      </Container>
    </Container>
  );
}
