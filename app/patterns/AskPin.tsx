import { DataView } from "../runtime/DataView";
import type { Wording } from "../runtime/texts";
import { PinPad } from "../widgets/PinPad";
import { Text } from "../widgets/Text";
import { PinForm } from "./PinForm";
import { type AskPINViewModel, DS_AskPinViewModel } from "./pin";

/** Asks for the PIN of this phone. */
export const AskPin = ({ text, onDone }: { text: Wording; onDone: (view: AskPINViewModel) => unknown }) => (
  <DataView source={DS_AskPinViewModel}>
    {(view) => (
      <PinForm>
        <Text class="textCenter" text={text} />
        <PinPad of={view} at="PIN" onDone={() => onDone(view)} />
      </PinForm>
    )}
  </DataView>
);
