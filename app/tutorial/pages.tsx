/*
 * Draws the tutorial's slides and registers them as pages. While the module loads, texts and
 * pictures are joined by position into one list, which both page names share. An open page gets
 * its view model from `DS_Profile_TutorialViewModel` and hands it to whichever handler ends the
 * tutorial; that handler clears `ShowTutorial` on the profile and closes the page.
 */
import { DataView } from "../runtime/DataView";
import { page } from "../runtime/pages";
import type { Wording } from "../runtime/texts";
import { Container } from "../widgets/Container";
import { Image } from "../widgets/Image";
import { IntroScreen } from "../widgets/IntroScreen";
import { Text } from "../widgets/Text";
import { ACT_Tutorial_Done, ACT_Tutorial_Skip, DS_Profile_TutorialViewModel } from "./tutorial";

/** What each slide says, under its picture. */
const texts: readonly [title: Wording, text: Wording][] = [
  [
    ["KALTO+'ya hoş geldiniz", "Welcome to KALTO+"],
    ["İş gününüz artık tek bir uygulamada.", "Your workday in a single app."],
  ],
  [
    ["Haberler önce burada", "News comes here first"],
    [
      "Duyuruları ve kampanyaları yolda, bağlantı olmadan da okuyun.",
      "Read announcements and campaigns on the go, even offline.",
    ],
  ],
  [
    ["İki dokunuşta onay", "Approve in two taps"],
    ["Sizi bekleyen görevleri görün, inceleyin ve karar verin.", "See what is waiting for you, review it and decide."],
  ],
  [
    ["Sık kullandıklarınız", "What you use most"],
    ["Ana sayfadaki kısayolları kendinize göre değiştirin.", "Change the shortcuts on the home page to suit you."],
  ],
  [
    ["Aradığınız kişi", "The person you need"],
    ["Birkaç harf yazın; arayın, mesaj atın, kaydedin.", "Type a few letters, then call, message or save them."],
  ],
  [
    ["Hiçbir şeyi kaçırmayın", "Don't miss a thing"],
    ["Bildirimler sizi doğrudan ilgili sayfaya götürür.", "Notifications take you straight to the right page."],
  ],
  [
    ["Hazırsınız", "You're all set"],
    ["Bu tanıtımı profilinizden yeniden izleyebilirsiniz.", "You can watch this tutorial again from your profile."],
  ],
];

/**
 * The order of the file paths decides which slide gets which picture, so renaming or adding a file
 * can shift the others. Paths sort as text: a 10 would come before a 2.
 */
const pictures = Object.values(import.meta.glob<string>("./pictures/*.svg", { eager: true, import: "default" }));
/**
 * The third text, at index 2, takes the third picture. A text beyond the last picture gets
 * `undefined`, and a picture beyond the last text is left out.
 */
const slides = texts.map(([title, text], index) => ({ title, text, picture: pictures[index] }));

/** Both names lead to the same slides: the language of the user's account chooses the name, and the texts follow it. */
for (const name of ["Kalto_Mobile.Tutorial_View", "Kalto_Mobile.Tutorial_View_Eng"] as const) {
  page(name, {
    title: ["Tanıtım", "Tutorial View"],
    layout: "BottomBar_HomeArea",
    // Done and skip must pass the same `view`: `ACT_Tutorial_Done` remembers the object itself, so
    // a tap on one after the other ends the tutorial only once.
    content: () => (
      <DataView source={DS_Profile_TutorialViewModel}>
        {(view) => (
          <IntroScreen
            class="tutorialIntroScreen"
            of={slides}
            onDone={() => ACT_Tutorial_Done(view)}
            onSkip={() => ACT_Tutorial_Skip(view)}
          >
            {({ title, text, picture }) => (
              <Container class="onboardingSlide">
                <Image class="onboardingImg" src={picture} />
                <Text class="onboardingTitle" heading={2} text={title} />
                <Text class="onboardingText" text={text} />
              </Container>
            )}
          </IntroScreen>
        )}
      </DataView>
    ),
  });
}
