import { encodeQR } from "qr";
import { say, type Wording } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { type Look, seen } from "./look";

interface Props extends Look {
  text: string;
  /** Says what the code is, for whoever can't see it. */
  label: Wording;
}

/** A text as a code for cameras: black on white, whatever the colours around it are. */
export function QrCode({ text, label, ...look }: Props) {
  if (!seen(look)) return null;
  const rows = encodeQR(text, "raw", { border: 1 });
  const drawing = rows.flatMap((row, y) => row.map((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : ""))).join("");
  return (
    <svg
      class={styleOf("QRCode", look.class).container}
      viewBox={`0 0 ${rows.length} ${rows.length}`}
      shape-rendering="crispEdges"
      role="img"
      aria-label={say(label)}
    >
      <path d={drawing} />
    </svg>
  );
}
