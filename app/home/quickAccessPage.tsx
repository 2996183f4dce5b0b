/*
 * Lets the user replace a tile in two steps, on two pages drawn by the same gallery. The first
 * page lists the shown tiles and hands the tapped one to the second as its parameter. The second
 * lists the features without a tile, and a tap there makes the exchange, which also closes that
 * page and so leads back to the first.
 */
import { applications, type QuickAccessApp } from "../../model/home";
import { employees } from "../../model/roles";
import { page } from "../runtime/pages";
import { open } from "../runtime/stack";
import type { Wording } from "../runtime/texts";
import { Container } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import { Gallery } from "../widgets/ListView";
import { Text } from "../widgets/Text";
import { featureOf } from "./features";
import { ACT_ChangeQuickAccessApp, DS_QuickAccessApp_Config, DS_QuickAccessApps } from "./quickAccess";

page("Kalto_Mobile.QuickAccessApp_User", {
  title: ["Sık kullanılanları değiştir", "Change most used apps"],
  layout: "BottomBar_HomeArea",
  class: ["Layout", "Page", "backgroundPrimary"],
  content: () => (
    <Tiles
      hint={["Değiştirmek istediğiniz uygulamayı seçin.", "Choose the app you want to replace."]}
      // No tile is offered when there is nothing to replace it.
      find={() => (DS_QuickAccessApp_Config().length ? DS_QuickAccessApps() : [])}
      onTap={(tile) => open("Kalto_Mobile.QuickAccessApp_Options", { OldQuickAccessApp: tile })}
    />
  ),
});

page("Kalto_Mobile.QuickAccessApp_Options", {
  title: ["Uygulama seç", "Choose an app"],
  layout: "BottomBar_HomeArea",
  class: ["Layout", "Page", "backgroundPrimary"],
  // The old tile has to be the very object that the first page listed. The exchange finds it by
  // identity among the user's tiles, so a changed copy would not be committed.
  content: ({ OldQuickAccessApp }) => (
    <Tiles
      hint={["Yerine gelecek uygulamayı seçin.", "Choose the app to take its place."]}
      find={DS_QuickAccessApp_Config}
      onTap={(choice) => ACT_ChangeQuickAccessApp(OldQuickAccessApp, choice)}
    />
  ),
});

interface Props {
  hint: Wording;
  /**
   * Called at each drawing instead of being passed as a finished list, so a page drawn again after
   * an exchange shows the new tiles.
   */
  find: () => QuickAccessApp[];
  onTap: (tile: QuickAccessApp) => unknown;
}

/**
 * Both pages share the text for an empty list, which is why the first passes no tiles when no
 * choice is left.
 */
const Tiles = ({ hint, find, onTap }: Props) => (
  <Container class={["spacingInnerMedium", "gapMedium"]}>
    <Text class="textParagraph" text={hint} />
    <Gallery
      of={find()}
      row="quickApp"
      onTap={onTap}
      may={employees}
      empty={["Seçebileceğiniz başka uygulama yok.", "There are no other apps to choose from."]}
    >
      {({ Application }) => (
        <>
          <Icon class="appItemIcon" of={featureOf(Application)?.icon ?? ""} />
          <Text class="quickAppText" text={Application && applications[Application]} />
        </>
      )}
    </Gallery>
  </Container>
);
