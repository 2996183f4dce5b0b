import * as texts from "../runtime/texts";
import { styleOf } from "../theme/style";
import { type Look, seen } from "./look";

interface Props extends Look {
  text: texts.Text | number | undefined;
  /** Makes it a heading of this level, with the looks of one. */
  heading?: 1 | 2 | 3 | 4 | 5 | 6;
}

/** A text or a heading. */
export function Text({ text, heading, ...look }: Props) {
  if (!seen(look)) return null;
  const style = styleOf(heading ? `TextHeading${heading}` : "Text", look.class);
  const Element = heading ? (`h${heading}` as const) : "p";
  return (
    <Element class={`${style.container} ${style.text}`}>{typeof text === "number" ? text : texts.say(text)}</Element>
  );
}
