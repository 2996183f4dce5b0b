import { say, type Wording } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { type Look, seen } from "./look";

/** A count or a word in a small coloured pill. A count of 0 is not shown. */
export function Badge({ caption, ...look }: Look & { caption: Wording | number | undefined }) {
  if (!seen(look) || !caption) return null;
  const style = styleOf("Badge", look.class);
  return (
    <span class={style.container}>
      <span class={style.caption}>{typeof caption === "number" ? caption : say(caption)}</span>
    </span>
  );
}
