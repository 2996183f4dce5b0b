import { say, type Wording } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { type Look, seen } from "./look";

interface Props extends Look {
  text: Wording | number | undefined;
  /** Makes it a heading, with the looks of this level. */
  heading?: 1 | 2 | 3 | 4 | 5 | 6;
}

/** A text or a heading. */
export function Text({ text, heading, ...look }: Props) {
  if (!seen(look)) return null;
  const style = styleOf(heading ? `TextHeading${heading}` : "Text", look.class);
  // Pages choose a level by its looks; read out, all headings below the page's title are of one level.
  const Element = heading ? (heading > 1 ? "h2" : "h1") : "p";
  return <Element class={`${style.container} ${style.text}`}>{typeof text === "number" ? text : say(text)}</Element>;
}
