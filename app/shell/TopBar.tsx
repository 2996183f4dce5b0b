/*
 * Draws the head that Frame puts on pages whose layout has the landing top. The answer to whether
 * the user is a QDX user comes first, since it decides both the logo and the style of the round
 * buttons. The buttons wait for the profile as well, while the greeting has its own source and
 * depends on neither.
 */
import { employees } from "../../model/roles";
import { featureOf, launch } from "../home/features";
import { DS_TopbarView, salutation, TopBarView } from "../home/topBar";
import { DS_UserRoleIsQDXUser } from "../news/unit";
import { AnnouncementView } from "../news/views";
import { currentProfile } from "../patterns/current";
import { AppLogo, UnitLogo } from "../patterns/logos";
import { pictureFile } from "../patterns/pictureFile";
import assistant from "../patterns/pictures/assistant.svg";
import { DataView } from "../runtime/DataView";
import { create } from "../runtime/objects";
import { open } from "../runtime/stack";
import { say, type Wording } from "../runtime/texts";
import { now } from "../runtime/today";
import type { StyleClass } from "../theme/style";
import { IconButton } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import { Image } from "../widgets/Image";
import * as icons from "../widgets/icons";
import { Text } from "../widgets/Text";

/** The head of the landing page: whose app it is, a greeting, and the ways to the search and one's profile. */
export function TopBar() {
  // The salutation is chosen by the current hour and turned into one language by say before it is
  // joined with the first name: a pair of wordings put straight into the string would show both
  // languages.
  return (
    <header class="page-top">
      <Row class={["justifyContentSpaceBetween", "gapSmall"]}>
        <DataView source={DS_UserRoleIsQDXUser}>
          {({ isQDXUser }) => (
            <>
              {isQDXUser ? <UnitLogo /> : <AppLogo />}
              <DataView source={currentProfile}>{() => <ProfileArea isQDXUser={isQDXUser} />}</DataView>
            </>
          )}
        </DataView>
      </Row>
      <DataView source={DS_TopbarView} of={TopBarView}>
        {({ FirstName }) => (
          <Text class="topBarSaluteText" text={`${say(salutation(now().getHours()))}, ${FirstName}`} />
        )}
      </DataView>
    </header>
  );
}

function ProfileArea({ isQDXUser }: { isQDXUser: boolean }) {
  const round = isQDXUser ? "homeSearchBtnQdx" : "homeSearchBtn";
  // Without a ChatBot feature there is nothing to launch, and the button is left out.
  const chat = featureOf("ChatBot");
  // Each tap on the search creates a new AnnouncementView, so nothing is carried over from an
  // earlier search.
  return (
    <Row class="gapSmall" for={employees}>
      {chat && (
        <Container
          class={["homeChatBotBtn", "alignChildrenCenter", "justifyContentCenter"]}
          label={["Asistan", "Assistant"]}
          onTap={() => launch(chat)}
        >
          <Image src={assistant} class="homeChatBotBtn" />
        </Container>
      )}
      <IconButton
        class={round}
        icon={icons.search}
        label={["Ara", "Search"]}
        onTap={() => open("Kalto_Mobile.Home_Search", { AnnouncementView: create(AnnouncementView) })}
      />
      <ProfileButton round={round} />
    </Row>
  );
}

/** Shows the user's picture, which comes after the page. */
function ProfileButton({ round }: { round: StyleClass }) {
  const label: Wording = ["Profil", "Profile"];
  const openProfile = () => open("Kalto_Mobile.Profile_View");
  // Stands in both while the picture loads and when there is none, so the way to the profile is
  // there from the start. Picture and icon share the label and the action.
  const icon = <IconButton class={round} icon={icons.person} label={label} onTap={openProfile} />;
  return (
    <DataView source={pictureFile} args={[currentProfile()?.Profile_ProfilePicture]} loading={icon} empty={icon}>
      {(picture) => (
        <Container label={label} onTap={openProfile}>
          <Image class="proPicHome" src={picture} />
        </Container>
      )}
    </DataView>
  );
}
