import type { ComponentChildren } from "preact";
import { Container } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import { lock } from "../widgets/icons";

/** The frame around a question for a PIN or a code, and the keys to answer it. */
export const PinForm = ({ children }: { children: ComponentChildren }) => (
  <Container class="pinForm">
    <Icon class="pinFormIcon" of={lock} />
    {children}
  </Container>
);
