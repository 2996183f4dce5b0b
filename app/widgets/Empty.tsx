import type { ComponentChildren } from "preact";
import type { Wording } from "../runtime/texts";
import { Container } from "./Container";
import { Icon } from "./Icon";
import type { Look } from "./look";
import { Text } from "./Text";

interface Props extends Look {
  /** One of `icons.ts`, or a picture as content. */
  icon?: string;
  text: Wording;
  children?: ComponentChildren;
}

/** Says that there is nothing here, and why. */
export const Empty = ({ icon, text, children, ...look }: Props) => (
  <Container for={look.for} class={["Empty", look.class]}>
    {icon && <Icon class="imageLarger" of={icon} />}
    {children}
    <Text class="textCenter" text={text} />
  </Container>
);
