/*
 * Lays out the profile page with its two bottom sheets, and the page that shows the picture in
 * full. A single ProfileView connects the parts: buttons in the header set one of its flags, and
 * the sheet bound to that flag reads it. The data comes from several sources, each in its own
 * DataView, so the parts of the page can appear independently. The work behind the taps lives in
 * the imported actions; here they only get the profile, the picture or the view they need.
 */
import { type Profile, ProfilePicture } from "../../model/account";
import { phoneText } from "../../model/phone";
import { employees } from "../../model/roles";
import { Line } from "../patterns/Line";
import { PictureSheet } from "../patterns/PictureSheet";
import { Portrait } from "../patterns/Portrait";
import { DataView } from "../runtime/DataView";
import { formatAmount } from "../runtime/format";
import { page } from "../runtime/pages";
import { open } from "../runtime/stack";
import type { Wording } from "../runtime/texts";
import { ACT_RestartTutorial } from "../tutorial/tutorial";
import { BottomSheet } from "../widgets/BottomSheet";
import { IconButton } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import { Image } from "../widgets/Image";
import * as icons from "../widgets/icons";
import { Loading } from "../widgets/Loading";
import { Text } from "../widgets/Text";
import { ACT_ShowProfileFacebook } from "./card";
import { NAV_Deputation_Mobile } from "./deputations";
import { ACT_ShowEmergencyConfirmation } from "./emergency";
import { ACT_ShowFacebookOrganization } from "./organisation";
import {
  ACT_DeleteProfilePicture,
  ACT_ShowProfilePicture,
  ACT_TakePicture_ProfilePicture,
  ACT_Upload_ProfilePicture,
  DS_ProfilePicture,
  OUL_Profile,
} from "./picture";
import shop from "./pictures/shop.svg";
import {
  ACT_ProfileBottomSheet,
  ACT_ProfileInfoBottomSheet,
  confirmLogout,
  DS_FendroShopSummary,
  DS_ModelVersion,
  DS_ModelVersionTestCall,
  DS_ProfileInfo,
  DS_ProfileView,
  OL_Profile,
  type ProfileView,
} from "./profile";
import { DS_ProfileSettings } from "./settings";

// Loading refreshes the profile from the server, and leaving sends a picture that was changed
// meanwhile. Without the unload step a new picture would stay marked as changed, and its size
// would go unchecked.
page("Kalto_Mobile.Profile_View", {
  title: ["Profil", "Profile"],
  layout: "BottomBar_ItemView",
  class: ["Layout", "Page"],
  load: OL_Profile,
  unload: OUL_Profile,
  // The view is created outside everything else because Main and both sheets must share the same
  // object; with a view of its own, a sheet would never notice the button. The versions and the
  // sheets stand beside the profile's DataView, not inside it, so they don't wait for it.
  content: () => (
    <DataView source={DS_ProfileView}>
      {(view) => (
        <>
          <DataView source={DS_ProfileSettings} loading={<Loading />}>
            {(profile) => <Main of={profile} view={view} />}
          </DataView>
          <Versions />
          <ProfilePictureSheet of={view} />
          <ContactSheet of={view} />
        </>
      )}
    </DataView>
  ),
});

page("Kalto_Mobile.ProfilePicture_View", {
  title: ["Profil fotoğrafını görüntüle", "Profile picture view"],
  layout: "Plain_PopOver",
  class: "backgroundBrandPrimary",
  // The picture comes as a parameter from ACT_ShowProfilePicture, which resets the sheet's flag
  // before it opens this page.
  content: ({ ProfilePicture: picture }) => (
    <Container class={["flexMain", "justifyContentCenter", "alignChildrenCenter"]}>
      <Portrait class="proPicFull" of={picture} />
    </Container>
  ),
});

/**
 * Header, shop balance, entries, emergency and logout, from top to bottom. The balance needs a
 * server call, so it has a DataView of its own with null as its failed state: the entries below
 * don't depend on it. Emergency and logout are restricted to the employees roles, while the
 * entries carry no such restriction here.
 */
const Main = ({ of: profile, view }: { of: Profile; view: ProfileView }) => (
  <>
    <Container class="bkgdRed">
      <Row class="gapMedium">
        <IconButton
          class="btnEditPic"
          icon={icons.camera}
          label={["Fotoğrafı değiştir", "Change picture"]}
          onTap={() => ACT_ProfileBottomSheet(view)}
        />
        <Portrait class="proPic" of={profile.Profile_ProfilePicture} />
        <IconButton
          class="btnProfInfo"
          icon={icons.info}
          label={["İletişim bilgileri", "Contact details"]}
          onTap={() => ACT_ProfileInfoBottomSheet(view)}
        />
      </Row>
      <Text class="profileEmployeeNameText" heading={2} text={profile.FullName} />
      <Text class="profileEmployeeDetailsText" text={profile.Title} />
    </Container>
    <Container class="appItemSectionProfile">
      <DataView source={DS_FendroShopSummary} failed={null}>
        {({ Balance }) => (
          <Container class={["profTabBkgd", "gapMedium"]}>
            <Image class="appItemIconShop" src={shop} />
            <Text class={["appItemTitleShopProfile", "flexMain"]} text="Fendro Shop" />
            <Text class="appItemTitleShopTL" text={formatAmount(Balance)} />
          </Container>
        )}
      </DataView>
      <Container class="profileEntries">
        {entries.map(({ icon, caption, run }) => (
          <Line key={icon} icon={icon} text={caption} onTap={() => run(profile)} leads />
        ))}
      </Container>
      <Container class="profEmergency" onTap={ACT_ShowEmergencyConfirmation} may={employees}>
        <Icon class="profEmergencyIcon" of={icons.warning} />
        <Text class="profEmergencyText" text={["Acil Durum", "Emergency"]} />
      </Container>
    </Container>
    <Container class="profLogout" onTap={confirmLogout} may={employees}>
      <Icon class="profLogoutIcon" of={icons.leave} />
      <Text class="profLogoutText" text={["Çıkış yap", "Log out"]} />
    </Container>
  </>
);

/**
 * The order here is the order on the page. The icon also serves as the React key, so no two
 * entries may share one. Main calls run with the profile; a function that needs it can stand here
 * directly, and the deputations entry is wrapped so that the profile isn't passed on as an
 * argument. Main can use this constant although it is declared further down, since it reads it
 * only when it renders.
 */
const entries: readonly { icon: string; caption: Wording; run(profile: Profile): unknown }[] = [
  { icon: icons.person, caption: ["Dijital Kartvizitim", "My Digital Card"], run: ACT_ShowProfileFacebook },
  { icon: icons.group, caption: ["Organizasyon", "Organization"], run: ACT_ShowFacebookOrganization },
  { icon: icons.idea, caption: ["Tanıtımı tekrar izle", "Watch the tutorial again"], run: ACT_RestartTutorial },
  { icon: icons.calendar, caption: ["Delegasyonlarım", "My deputations"], run: () => NAV_Deputation_Mobile() },
  {
    icon: icons.chat,
    caption: ["Uygulama Geri bildirim", "Application Feedback"],
    // This page takes no parameters; its form creates the feedback itself.
    run: () => open("Kalto_Mobile.Profile_Feedback"),
  },
  { icon: icons.settings, caption: ["Ayarlar", "Settings"], run: () => open("Kalto_Mobile.Profile_Settings") },
];

/**
 * The first version comes from the device information and the second from a server call. Apart
 * from each other, the app's version can show even when the server doesn't answer.
 */
const Versions = () => (
  <Container class={["spacingInnerMedium", "alignChildrenCenter"]}>
    <DataView source={DS_ModelVersion}>
      {({ Version }) => (
        <Text class={["versionText", "textBold"]} text={[`Versiyon: ${Version}`, `Version: ${Version}`]} />
      )}
    </DataView>
    <DataView source={DS_ModelVersionTestCall}>
      {({ Version }) => <Text class={["buildText", "textBold"]} text={[`Paket: ${Version}`, `Build: ${Version}`]} />}
    </DataView>
  </Container>
);

/**
 * ProfilePicture is imported as a value, not only as a type, because the class itself is passed to
 * the DataView. Showing and deleting are handed over as false where they make no sense: a picture
 * without contents can't be shown, and the default one can't be deleted. After the user has taken
 * a photo, DefaultProfilePicture is false, and onDelete becomes a function.
 */
const ProfilePictureSheet = ({ of: view }: { of: ProfileView }) => (
  <DataView source={DS_ProfilePicture} of={ProfilePicture}>
    {(picture) => (
      <PictureSheet
        of={view}
        at="ButtonTriggerStatus"
        onTake={() => ACT_TakePicture_ProfilePicture(picture, view)}
        onChoose={() => ACT_Upload_ProfilePicture(picture, view)}
        onShow={picture.HasContents && (() => ACT_ShowProfilePicture(picture, view))}
        onDelete={!picture.DefaultProfilePicture && (() => ACT_DeleteProfilePicture(view))}
      />
    )}
  </DataView>
);

/**
 * Opens through InfoButtonTriggerStatus, the flag that the info button in Main sets. It reads the
 * current profile itself instead of getting it from Main, so it needs only the view.
 */
const ContactSheet = ({ of: view }: { of: ProfileView }) => (
  <BottomSheet class="profileBottomSheetContainer" of={view} at="InfoButtonTriggerStatus">
    <Container class="profileBottomSheetRectangle" />
    <DataView source={DS_ProfileInfo}>
      {({ GSM, Mail }) => (
        <Container class="gapMedium">
          <Text class={["profileEmployeeDetailsText", "textBlack"]} text={`GSM : ${phoneText(GSM)}`} />
          <Container class="separatorLine" />
          <Text class={["profileEmployeeDetailsText", "textBlack"]} text={`E-mail : ${Mail}`} />
        </Container>
      )}
    </DataView>
  </BottomSheet>
);
