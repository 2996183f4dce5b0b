/*
 * Asks for a confirmation before an alarm is raised. Opening this page sends no alarm; the tap on
 * its button does, through ACT_EmergencyButton, which then sends the position and closes the page.
 */
import { employees } from "../../model/roles";
import { page } from "../runtime/pages";
import { Button } from "../widgets/Button";
import { Container } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import { warning } from "../widgets/icons";
import { Text } from "../widgets/Text";
import { ACT_EmergencyButton } from "./emergency";

// ./emergency opens and closes the page by this name, so it has to stay the same in both places.
page("Kalto_Mobile.Profile_EmergencyConfirmation", {
  title: ["Acil durum", "Emergency Situation"],
  layout: "Plain_PopOver",
  content: () => (
    <Container class="emergency">
      <Icon class="emergencyIcon" of={warning} />
      <Text
        class="textCenter"
        heading={5}
        text={[
          "Acil durum özelliği afet veya tehlike anında kullanılmak üzere tasarlanmıştır. Bildirim oluşturmak ister misiniz?",
          "The emergency button was designed to use in case of natural disasters and dangerous situations. Would you like to send a notification?",
        ]}
      />
      <Button
        class="emergencyButton"
        caption={["Acil Durum Bildirimi", "Emergency Notification"]}
        for={employees}
        onTap={ACT_EmergencyButton}
      />
    </Container>
  ),
});
