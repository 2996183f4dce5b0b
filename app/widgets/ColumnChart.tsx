import { say, type Wording } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { type Look, seen } from "./look";

interface Props extends Look {
  /** The columns from left to right. */
  of: readonly (readonly [name: string, value: number])[];
  /** What they tell. It is read out with the names and values, which the picture shows. */
  label: Wording;
}

/** Amounts beside one another, as columns from zero on. */
export function ColumnChart({ of: columns, label, ...look }: Props) {
  if (!seen(look)) return null;
  const style = styleOf("ColumnChart", look.class);
  const top = roundedUp(Math.max(1, ...columns.map(([, value]) => value)));
  // Room for the largest number beside the lines.
  const left = 4 + 2.8 * Math.max(4, String(top).length);
  const step = (width - left) / Math.max(columns.length, fewest);
  const heightOf = (value: number) => (Math.max(0, value) / top) * height;
  const told = columns.map(([name, value]) => `${name} ${value}`).join(", ");
  return (
    <svg
      class={style.container}
      viewBox={`0 0 ${width} ${above + height + below}`}
      role="img"
      aria-label={`${say(label)}: ${told}`}
    >
      {[0, top / 2, top].map((value) => {
        const y = above + height - heightOf(value);
        return (
          <g key={value}>
            <path class={style.group} d={`M${left} ${y}H${width}`} />
            <text class={style.yAxis} x={left - 3} y={y + 1.7} text-anchor="end">
              {value}
            </text>
          </g>
        );
      })}
      {columns.map(([name, value], index) => {
        const middle = left + step * (index + 0.5);
        return (
          <g key={name}>
            <rect
              class={style.columns}
              x={middle - step * 0.3}
              y={above + height - heightOf(value)}
              width={step * 0.6}
              height={heightOf(value)}
              rx="1"
            />
            <text
              class={style.xAxis}
              transform={`translate(${middle + 1.5} ${above + height + 5}) rotate(-50)`}
              text-anchor="end"
            >
              {name}
            </text>
          </g>
        );
      })}
    </svg>
  );
}

/** The size in the drawing's own units, as are the theme's sizes for its texts; on the page it fills the width. */
const width = 150;
const height = 70;
/** Room for half a line of text, and for the names. */
const above = 4;
const below = 27;
/** Fewer columns than these don't grow wider: they stand at the left. */
const fewest = 6;

/** The next of 1, 2, 4, 6, 8, 10, 20, 40 …: half of it is round, too. */
function roundedUp(value: number): number {
  const power = 10 ** Math.floor(Math.log10(value));
  return power * ([1, 2, 4, 6, 8].find((step) => step * power >= value) ?? 10);
}
