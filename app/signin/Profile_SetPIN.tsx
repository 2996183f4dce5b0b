/*
 * Has the user type a new PIN twice and then save it. One view object carries both entries and the
 * flag that decides which pad is shown; the first pad's completion sets the flag, and the save
 * action compares the entries. If they differ, that action blanks both and clears the flag, which
 * brings this page back to its first step.
 */
import { DataView } from "../runtime/DataView";
import { page } from "../runtime/pages";
import { Button } from "../widgets/Button";
import { Container } from "../widgets/Container";
import { PinPad } from "../widgets/PinPad";
import { Text } from "../widgets/Text";
import { ACT_CancelSavingPinCode, ACT_SavePinCode, DS_SavePinCodeViewModel, InputPin1Complete } from "./pin";

page("Kalto_Mobile.Profile_SetPIN", {
  title: ["PIN Belirleme", "Set PIN"],
  layout: "BottomBar_HomeArea",
  class: "backgroundPrimary",
  // The key on the second pad makes Preact mount a fresh one instead of reusing the first, which
  // stands at the same place in the tree. Completing the repeat does nothing by itself, as Save
  // appears once both entries hold text: 1234 and then 1243 still shows it, and the mismatch comes
  // to light on saving.
  content: () => (
    <DataView source={DS_SavePinCodeViewModel}>
      {(view) => (
        <Container class={["spacingInnerLarge", "gapMedium", "alignChildrenStretch"]}>
          {view.PIN1Complete ? (
            <>
              <Text
                class="textCenter"
                text={["Belirlenen 4 haneli PIN kodunu yeniden giriniz.", "Re-enter your 4-digit PIN."]}
              />
              <PinPad key="repeat" of={view} at="PIN2" onDone={() => {}} />
            </>
          ) : (
            <>
              <Text
                class="textCenter"
                text={[
                  "Tanımlamak istediğiniz 4 haneli PIN kodunu giriniz.",
                  "Enter 4-digit PIN that you want to define.",
                ]}
              />
              <PinPad of={view} at="PIN1" onDone={() => InputPin1Complete(view)} />
            </>
          )}
          {view.PIN1 && view.PIN2 && <Button caption={["Kaydet", "Save"]} onTap={() => ACT_SavePinCode(view)} />}
          <Button class="btnSecondary" caption={["İptal", "Cancel"]} onTap={ACT_CancelSavingPinCode} />
        </Container>
      )}
    </DataView>
  ),
});
