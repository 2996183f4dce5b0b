import type { ComponentChildren } from "preact";
import { Container } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import { lock } from "../widgets/icons";

/** Around what is asked and the keys to answer with, for a PIN or a code. */
export const PinForm = ({ children }: { children: ComponentChildren }) => (
  <Container class="pinForm">
    <Icon class="pinFormIcon" of={lock} />
    {children}
  </Container>
);
