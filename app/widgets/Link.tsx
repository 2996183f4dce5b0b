import type { ComponentChildren } from "preact";
import { leadsOutside } from "../device/links";
import { say, type Text } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { type Look, seen } from "./look";

interface Props extends Look {
  /** A web, mail or phone address; any other leaves a text that opens nothing. */
  to: string;
  text?: Text;
  children?: ComponentChildren;
}

/** Opens an address outside the app. */
export function Link({ to, text, children, ...look }: Props) {
  if (!seen(look)) return null;
  const style = styleOf("Text", look.class);
  return (
    <a
      class={`${style.container} ${style.text}`}
      href={leadsOutside(to) ? to : undefined}
      target="_blank"
      rel="noopener noreferrer"
    >
      {text ? say(text) : children}
    </a>
  );
}
