/*
 * Draws the head of the landing page from three sources. The user's role comes first, as it picks
 * the logo and the look of the buttons; inside it, the current profile governs the buttons. The
 * greeting has a source of its own, apart from the other two.
 */
import { AnnouncementView } from "../../model/news";
import { employees } from "../../model/roles";
import { TopBarView } from "../../model/startup";
import { DS_UserRoleIsQDXUser } from "../news/unit";
import { currentProfile } from "../patterns/current";
import { DataView } from "../runtime/DataView";
import { create } from "../runtime/objects";
import { open } from "../runtime/stack";
import { say } from "../runtime/texts";
import { IconButton } from "../widgets/Button";
import { Row } from "../widgets/Container";
import * as icons from "../widgets/icons";
import { Text } from "../widgets/Text";
import { AppLogo, UnitLogo } from "./logos";
import { DS_TopbarView, salutation } from "./topBar";

/** The head of the landing page: whose app it is, a greeting, and the ways to the search and one's profile. */
export function TopBar() {
  // The greeting takes the hour from the device's local clock at the time of drawing: at 14:30,
  // salutation gets 14. The inner DataView passes no profile on, because ProfileArea needs only
  // the role flag.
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
          <Text class="topBarSaluteText" text={`${say(salutation(new Date().getHours()))}, ${FirstName}`} />
        )}
      </DataView>
    </header>
  );
}

/**
 * The AnnouncementView is created inside the tap handler, so each tap opens the search with a new
 * object rather than with one left from an earlier search.
 */
function ProfileArea({ isQDXUser }: { isQDXUser: boolean }) {
  const round = isQDXUser ? "homeSearchBtnQdx" : "homeSearchBtn";
  return (
    <Row class="gapSmall" for={employees}>
      <IconButton
        class={round}
        icon={icons.search}
        label={["Ara", "Search"]}
        onTap={() => open("Kalto_Mobile.Home_Search", { AnnouncementView: create(AnnouncementView) })}
      />
      <IconButton
        class={round}
        icon={icons.person}
        label={["Profil", "Profile"]}
        onTap={() => open("Kalto_Mobile.Profile_View")}
      />
    </Row>
  );
}
