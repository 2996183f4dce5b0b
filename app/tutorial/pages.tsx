import { DataView } from "../runtime/DataView";
import { page } from "../runtime/pages";
import { Container } from "../widgets/Container";
import { Image } from "../widgets/Image";
import { IntroScreen } from "../widgets/IntroScreen";
import { ACT_Tutorial_Done, ACT_Tutorial_Skip, DS_Profile_TutorialViewModel } from "./tutorial";

/** The slides carry their texts, so each language has pictures of its own. */
const pictures = import.meta.glob<string>("./pictures/*.svg", { eager: true, import: "default" });

for (const [name, language] of [
  ["Kalto_Mobile.Tutorial_View", "Tr"],
  ["Kalto_Mobile.Tutorial_View_Eng", "Eng"],
] as const) {
  const slides = [1, 2, 3, 4, 5, 6, 7].map((slide) => pictures[`./pictures/Onboarding_${language}${slide}.svg`]);
  page(name, {
    title: ["Tanıtım", "Tutorial View"],
    layout: "BottomBar_HomeArea",
    content: () => (
      <DataView source={DS_Profile_TutorialViewModel}>
        {(view) => (
          <IntroScreen
            class="tutorialIntroScreen"
            of={slides}
            onDone={() => ACT_Tutorial_Done(view)}
            onSkip={() => ACT_Tutorial_Skip(view)}
          >
            {(slide) => (
              <Container class={["backgroundBrandPrimary", "flexMain", "alignChildrenCenter"]}>
                <Image class="onboardingImg" src={slide} />
              </Container>
            )}
          </IntroScreen>
        )}
      </DataView>
    ),
  });
}
