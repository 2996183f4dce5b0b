/*
 * Shows the user agreement with a box to tick and a button to approve it. The box writes straight
 * to the profile given to the page, and the button hands that same profile to
 * ACT_AgreeToUserAgreement, which goes on only if the box is ticked.
 */
import type { Profile } from "../../model/account";
import { employees } from "../../model/roles";
import { DataView } from "../runtime/DataView";
import { page } from "../runtime/pages";
import { Button } from "../widgets/Button";
import { CheckBox } from "../widgets/CheckBox";
import { Container } from "../widgets/Container";
import { Foot } from "../widgets/Foot";
import { Html } from "../widgets/Html";
import { Loading } from "../widgets/Loading";
import { Text } from "../widgets/Text";
import { ACT_AgreeToUserAgreement, DS_Content_UserAgreement } from "./agreement";

page("Kalto_Mobile.UserAgreement", {
  title: ["Kullanıcı Sözleşmesi", "User Agreement"],
  layout: "FullPage_Header",
  class: "backgroundPrimary",
  // The approval is placed inside the text's Html, so it belongs to the agreement's content. When
  // no agreement is found for the language, it is shown alone, and the user can still get past
  // this page.
  content: ({ Profile }) => (
    <Container class={["ScrollContainer", "flexMain"]}>
      <Container class="grayArea">
        <Text
          class={["textSmall", "textCenter"]}
          text={[
            "Uygulamayı kullanabilmek için Kullanıcı Sözleşmesini onaylamanız gerekmektedir.",
            "In order to use the application, you must approve the User Agreement.",
          ]}
        />
      </Container>
      <DataView source={DS_Content_UserAgreement} loading={<Loading />} empty={<Approval of={Profile} />}>
        {({ Content }) => (
          <Html class={["richText", "spacingInnerMedium"]} of={Content}>
            <Approval of={Profile} />
          </Html>
        )}
      </DataView>
    </Container>
  ),
});

/**
 * The tick changes only the profile object at hand; it is committed when the button is tapped.
 */
const Approval = ({ of: profile }: { of: Profile }) => (
  <Foot class="taskActions">
    <CheckBox
      of={profile}
      at="AgreedToUserAgreement"
      class={["checkBox", profile.AgreedToUserAgreement && "taskCheckboxChecked"]}
      label={["Kullanıcı Sözleşmesi Kabul Edildi", "Agreed to User Agreement"]}
    />
    <Button
      for={employees}
      caption={["Okudum, onaylıyorum", "I have read and I approve"]}
      onTap={() => ACT_AgreeToUserAgreement(profile)}
    />
  </Foot>
);
