/*
 * Shows a card for each outside app that the store of the given device offers. The device comes as
 * a page parameter and decides everything here: which cards appear, which store mark they carry
 * and which address a tap opens.
 */
import { outsideAppUsers } from "../../model/roles";
import { page } from "../runtime/pages";
import { Container } from "../widgets/Container";
import { Image } from "../widgets/Image";
import {
  ACT_ExternalAppsInstases,
  ACT_ExternalAppsPowerBI,
  ACT_ExternalAppsWokr,
  ACT_ExternalAppsWorkplace,
  addressOf,
  storeOf,
} from "./externalApps";
import Android from "./pictures/android.svg";
import iOS from "./pictures/apple.svg";
import instases from "./pictures/instases_logo.svg";
import powerbi from "./pictures/powerbi_logo.svg";
import wokr from "./pictures/WOKR_OKR__LOGO_2.svg";
import workplace from "./pictures/workplace_logo.svg";

page("Kalto_Mobile.ExternalApps_Overview", {
  title: ["Dış Uygulamalar", "External Apps"],
  layout: "BottomBar_AppsArea",
  // `addressOf` reads a setting named by app and store, such as "Wokr.iOS"; an empty one hides the
  // card.
  content: ({ Device }) => (
    <Container class={["spacingInnerMedium", "gapMedium"]}>
      {apps
        .filter(({ key }) => addressOf(key, Device))
        .map(({ key, name, logo, look, open }) => (
          <Container key={key} class="containerCard" onTap={() => open(Device)} may={outsideAppUsers}>
            <Image class={look} src={logo} alt={name} />
            <Container class="iconContainer">
              <Image class="imageSmall" src={marks[storeOf(Device)]} alt={storeOf(Device)} />
            </Container>
          </Container>
        ))}
    </Container>
  ),
});

/**
 * The keys must equal what `storeOf` returns, which is "Android" for a device without a type.
 */
const marks = { Android, iOS };

/**
 * Each `key` is also the first half of a setting's name, so it can't be changed freely.
 */
const apps = [
  { key: "Workplace", name: "Workplace", logo: workplace, look: "workplaceLogo", open: ACT_ExternalAppsWorkplace },
  { key: "PowerBI", name: "Power BI", logo: powerbi, look: "powerBILogo", open: ACT_ExternalAppsPowerBI },
  { key: "Wokr", name: "Wokr", logo: wokr, look: "wokrLogo", open: ACT_ExternalAppsWokr },
  { key: "Instases", name: "Instases", logo: instases, look: "instasesContainer", open: ACT_ExternalAppsInstases },
] as const;
