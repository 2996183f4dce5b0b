import { DataView } from "../runtime/DataView";
import type { Text as Pair } from "../runtime/texts";
import { Container } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import { lock } from "../widgets/icons";
import { PinPad } from "../widgets/PinPad";
import { Text } from "../widgets/Text";
import { type AskPINViewModel, DS_AskPinViewModel } from "./pin";

/** Asks for the PIN of this phone. */
export const AskPin = ({ text, onDone }: { text: Pair; onDone: (view: AskPINViewModel) => unknown }) => (
  <DataView source={DS_AskPinViewModel}>
    {(view) => (
      <Container class={["flexMain", "spacingInnerLarge", "gapMedium", "alignChildrenCenter"]}>
        <Icon class="imageLarge" of={lock} />
        <Text class="textCenter" text={text} />
        <PinPad of={view} at="PIN" onDone={() => onDone(view)} />
      </Container>
    )}
  </DataView>
);
