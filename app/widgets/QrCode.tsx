import { encodeQR } from "qr";
import { say, type Wording } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { type Look, seen } from "./look";

interface Props extends Look {
  text: string;
  /** Says what the code is, for whoever can't see it. */
  label: Wording;
}

/** A text as a code for cameras: black on white. Browsers that darken pages leave a canvas alone. */
export function QrCode({ text, label, ...look }: Props) {
  if (!seen(look)) return null;
  const rows = encodeQR(text, "raw", { border: 2 });
  return (
    <canvas
      ref={(canvas) => draw(rows, canvas)}
      class={styleOf("QRCode", look.class).container}
      width={rows.length}
      height={rows.length}
      role="img"
      aria-label={say(label)}
    />
  );
}

function draw(rows: boolean[][], canvas: HTMLCanvasElement | null) {
  const drawing = canvas?.getContext("2d");
  if (!drawing) return;
  for (const [y, row] of rows.entries())
    for (const [x, isDark] of row.entries()) {
      drawing.fillStyle = isDark ? "#000" : "#fff";
      drawing.fillRect(x, y, 1, 1);
    }
}
