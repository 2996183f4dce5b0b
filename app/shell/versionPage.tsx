/*
 * Registers the pages that the version check in ./version opens, all drawn inside one shared
 * sheet. One sends the user to the phone's store, one announces a minor release and can be closed,
 * and one starts the update from the server. The checks that choose between them are made before a
 * page opens; here only the store tile still depends on the phone's system.
 */
import type { ComponentChildren } from "preact";
import { AppLogo } from "../patterns/logos";
import { DataView } from "../runtime/DataView";
import { page } from "../runtime/pages";
import { closePages } from "../runtime/stack";
import { say } from "../runtime/texts";
import { Button } from "../widgets/Button";
import { Container } from "../widgets/Container";
import { Html } from "../widgets/Html";
import { Image } from "../widgets/Image";
import { Text } from "../widgets/Text";
import appStore from "./pictures/appStore.svg";
import header from "./pictures/header.svg";
import playStore from "./pictures/playStore.svg";
import { ACT_UpdateApplication, ACT_UpdateApplicationFromStore_2, DS_DeviceInfo } from "./update";

/**
 * Spread first into each page, so a page can replace a part by naming it afterwards.
 */
const frame = {
  title: ["", "Edit Version Details"],
  layout: "FullPage_Version",
  class: "versionPage",
} as const;

// Opened for an iOS app whose bundle id equals the ObsoleteIosBundle setting. That is checked
// before the update level, so even a minor notice leads such a phone here.
page("Kalto_Mobile.VersionDetailsMajor_Static", {
  ...frame,
  // Has to stay a function: Sheet and stores are constants set further down, and reading them
  // while the module still loads would throw.
  content: () => (
    <Sheet>
      <Text
        class={["homeCarouselTitle", "textCenter"]}
        text={[
          "Şu anda güncel versiyonu kullanmıyorsunuz. KALTO+ uygulamasını telefonunuzdan silin ve güncel halini mağaza üzerinden indiriniz.",
          "You are not currently using the current version. Delete KALTO+ app from your phone and download the latest version from the app store.",
        ]}
      />
      <DataView source={DS_DeviceInfo}>{({ SystemName }) => <StoreTile system={SystemName} />}</DataView>
    </Sheet>
  ),
});

page("Kalto_Mobile.VersionDetailsMinor", {
  ...frame,
  content: ({ VersionDetails: { PackageNo, DescriptionTr, DescriptionEn } }) => (
    <Sheet>
      <Text
        class={["homeCalendarTitle", "textCenter"]}
        text={[`${PackageNo.slice(0, 5)} versiyonu yayınlandı!`, `${PackageNo.slice(0, 5)} version released!`]}
      />
      <Html class="richTextVersion" of={say([DescriptionTr, DescriptionEn])} />
      <Button
        class="versionDetailsButton"
        caption={["Devam et", "Continue"]}
        onTap={() => closePages("Kalto_Mobile.VersionDetailsMinor")}
      />
    </Sheet>
  ),
});

// Has no button to go on, and holdUser has run before it opens. A tap that finds a new version
// ends in a reload; if there is none, the page stays and a message asks to try later.
page("Kalto_Mobile.VersionDetailsMajor", {
  ...frame,
  content: () => (
    <Sheet>
      <Text class={["versionDetailsHeaderText", "textCenter"]} text={["UYGULAMAYI GÜNCELLE", "UPDATE APP"]} />
      <Text
        class={["versionDetailsBodyText", "textCenter"]}
        text={[
          "Yeni özelliklerimizi keşfetmek için uygulamanızı güncelleyin.",
          "Update your application to discover our new features.",
        ]}
      />
      <Button class="versionDetailsButton" caption={["Şimdi güncelle", "Update now"]} onTap={ACT_UpdateApplication} />
    </Sheet>
  ),
});

const Sheet = ({ children }: { children: ComponentChildren }) => (
  <Container class="versionDetailsPopup">
    <Container class="overviewHeader">
      <Image class="headerImageFull" src={header} />
    </Container>
    <Container class={["overviewContentVersion", "gapLarge", "alignChildrenCenter"]}>
      <Container class="textPrimary">
        <AppLogo />
      </Container>
      {children}
    </Container>
  </Container>
);

/** On other systems there is no store to lead to. */
const stores: Record<string, { caption: string; picture: string }> = {
  iOS: { caption: "App Store", picture: appStore },
  Android: { caption: "Play Store", picture: playStore },
};

function StoreTile({ system }: { system: string }) {
  // The keys of stores must match the system names that ACT_UpdateApplicationFromStore_2 compares,
  // since the tap doesn't pass the system on but asks the device again.
  const store = stores[system];
  // The record's type promises an entry for every string, yet a system other than iOS or Android
  // finds none, and reading its picture would throw.
  if (!store) return null;
  return (
    <Container class={["alignChildrenCenter", "gapSmall"]} onTap={ACT_UpdateApplicationFromStore_2}>
      <Image class="imageLarger" src={store.picture} />
      <Text class="textSemiBold" text={store.caption} />
    </Container>
  );
}
