/*
 * Shows the settings: notification switches, security options and a list of further actions. A
 * switch commits the profile on the phone at once, and the server gets the result when the page is
 * left, through OU_SaveAndSyncProfile. Switches and actions are drawn from the two tables at the
 * end, so a new one usually needs only a new row there.
 */
import type { Profile } from "../../model/account";
import { employees, type Role } from "../../model/roles";
import { start } from "../patterns/starts";
import { DataView } from "../runtime/DataView";
import { commit } from "../runtime/objects";
import { page } from "../runtime/pages";
import { setting } from "../runtime/session";
import { open } from "../runtime/stack";
import type { Wording } from "../runtime/texts";
import { SecurityOptions } from "../signin/securityPage";
import { Button } from "../widgets/Button";
import { Container } from "../widgets/Container";
import * as icons from "../widgets/icons";
import { Switch } from "../widgets/Switch";
import { Text } from "../widgets/Text";
import { DS_ProfileSettings, OU_SaveAndSyncProfile, pushObstacle, synchroniseApp } from "./settings";

page("Kalto_Mobile.Profile_Settings", {
  title: ["Ayarlar", "Menu"],
  layout: "BottomBar_HomeArea",
  class: ["Layout", "Page", "campaignPagesBackground", "backgroundPrimary"],
  unload: OU_SaveAndSyncProfile,
  content: () => <DataView source={DS_ProfileSettings}>{(profile) => <Options of={profile} />}</DataView>,
});

/**
 * The obstacle text comes from pushObstacle, which gives undefined where notifications can arrive.
 * Actions are filtered before they are numbered, so dividers only stand between visible rows. With
 * both optional settings off, three actions remain with the indexes 0, 1 and 2, and two dividers;
 * numbering first would count hidden rows.
 */
const Options = ({ of: profile }: { of: Profile }) => (
  <>
    <Text class="profileSettingsTitle" text={["Bildirim Ayarları", "Notifications"]} />
    <DataView source={pushObstacle}>
      {(text) => <Text class={["spacingInnerHorizontalMedium", "spacingInnerBottomSmall"]} text={text} />}
    </DataView>
    {notifications.map(([attribute, label], index) => (
      <Container key={attribute}>
        {index > 0 && <Container class="listViewDivider" />}
        <Switch
          class="settingsSwitch"
          of={profile}
          at={attribute}
          label={label}
          // Saved at once: the page may never be left, since people close the app, and a new language restarts it.
          onChange={() => commit(profile)}
        />
      </Container>
    ))}
    <Text class="profileSettingsTitle" text={["Güvenlik Ayarları", "\r\nSecurity Settings"]} />
    <SecurityOptions of={profile} />
    <Text class="profileSettingsTitle" text={["Kullanıcı Ayarları", "\r\nUser Settings"]} />
    {actions
      .filter(({ on }) => !on || setting(on))
      .map(({ caption, icon, may, run }, index) => (
        <Container key={icon}>
          {index > 0 && <Container class="listViewDivider" />}
          <Button class="profileSettingsButton" caption={caption} icon={icon} for={may} onTap={run} />
        </Container>
      ))}
  </>
);

/**
 * The first item of each row is the name of the Profile attribute that the switch changes, and
 * also its React key. The const assertion keeps these names as literal types, so that they can be
 * checked against the profile.
 */
const notifications = [
  ["AppNotifications", ["Uygulama bildirimleri", "Application notifications"]],
  ["CampaignNotifications", ["Kampanya bildirimleri", "Campaign notifications"]],
  ["AnnouncementNotifications", ["Duyuru bildirimleri", "Announcement notifications"]],
] as const;

interface Action {
  caption: Wording;
  /**
   * Doubles as the React key, so it must be unique among the actions.
   */
  icon: string;
  run(): unknown;
  may?: readonly Role[];
  /** The setting that shows it. */
  on?: "Kalto_Mobile.EnableTypographyPage" | "Kalto_Mobile.EnableConnectionStatsPage";
}

/**
 * The order here is the order on the page. An action without a setting in its on field is always
 * listed; the last two appear only while theirs is switched on.
 */
const actions: readonly Action[] = [
  {
    caption: ["Dil değiştir", "Change language"],
    icon: icons.globe,
    run: () => open("Kalto_Mobile.LanguageSelectionCurrentUser"),
    may: employees,
  },
  {
    caption: ["Sık kullanılanları değiştir", "Change most used apps"],
    icon: icons.star,
    // Started by name, so this page needn't import the code behind it. The name is declared in the
    // Starts interface.
    run: () => start("ACT_CreateAppOptions"),
    may: employees,
  },
  { caption: ["Uygulamayı senkronize et", "Synchronize the app"], icon: icons.refresh, run: synchroniseApp },
  {
    caption: ["Tipografi", "Typography"],
    icon: icons.textSize,
    run: () => open("Kalto_Mobile.Typography"),
    may: employees,
    on: "Kalto_Mobile.EnableTypographyPage",
  },
  {
    caption: ["Bağlantı durumu", "Connection stats"],
    icon: icons.signal,
    run: () => open("Kalto_Mobile.ConnectionStats"),
    may: employees,
    on: "Kalto_Mobile.EnableConnectionStatsPage",
  },
];
