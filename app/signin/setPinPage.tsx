/*
 * Registers the page on which the user sets a PIN by typing it twice. One view object from
 * DS_SavePinCodeViewModel holds both entries, and its PIN1Complete flag decides which of them the
 * text and the keypad serve. InputPin1Complete gets the view when the pad is done, and
 * ACT_SavePinCode gets it from the save button.
 */
import { PinForm } from "../patterns/PinForm";
import { DataView } from "../runtime/DataView";
import { page } from "../runtime/pages";
import type { Wording } from "../runtime/texts";
import { Button } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import { PinPad } from "../widgets/PinPad";
import { Text } from "../widgets/Text";
import { ACT_CancelSavingPinCode, ACT_SavePinCode, DS_SavePinCodeViewModel, InputPin1Complete } from "./pin";

page("Kalto_Mobile.Profile_SetPIN", {
  title: ["PIN Belirleme", "Set PIN"],
  layout: "BottomBar_HomeArea",
  class: "backgroundPrimary",
  // While PIN1Complete is false, the pad writes to PIN1 below the first text; once it is true, the
  // same pad writes to PIN2 below the second. The save button is drawn only when both hold
  // something.
  content: () => (
    <DataView source={DS_SavePinCodeViewModel}>
      {(view) => (
        <PinForm>
          <Container isLog>
            <Text class="textCenter" text={view.PIN1Complete ? repeat : define} />
          </Container>
          {/* The same keys for both, so that the one that was pressed last keeps the focus. */}
          <PinPad of={view} at={view.PIN1Complete ? "PIN2" : "PIN1"} onDone={() => InputPin1Complete(view)} />
          <Row class="pinFormButtons">
            <Button
              class={["btnSecondary", "pinFormButton"]}
              caption={["İptal", "Cancel"]}
              onTap={ACT_CancelSavingPinCode}
            />
            {view.PIN1 && view.PIN2 && (
              <Button class="pinFormButton" caption={["Kaydet", "Save"]} onTap={() => ACT_SavePinCode(view)} />
            )}
          </Row>
        </PinForm>
      )}
    </DataView>
  ),
});

const define: Wording = [
  "Tanımlamak istediğiniz 4 haneli PIN kodunu giriniz.",
  "Enter 4-digit PIN that you want to define.",
];
const repeat: Wording = ["Belirlenen 4 haneli PIN kodunu yeniden giriniz.", "Re-enter your 4-digit PIN."];
