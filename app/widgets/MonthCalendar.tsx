/*
 * Draws one month as a table of weeks and writes the day that is tapped to the bound field. The
 * month is not kept here: the two arrow buttons just call `onTurn`, and the owner has to pass
 * another `month` for the table to move. `weeksOf` supplies whole weeks, the first of which also
 * gives the column headings, and days of the neighbouring months leave their cells empty. Days are
 * matched with the chosen day, today and the marks by their formatted text.
 */
import { formatDate, startOf } from "../../model/dates";
import type { Entity } from "../../model/entity";
import { runFlow } from "../runtime/flow";
import { formatDay } from "../runtime/format";
import { language, say, type Wording } from "../runtime/texts";
import { now } from "../runtime/today";
import { type Classes, styleOf } from "../theme/style";
import { type AttributeFor, type FieldProps, useField } from "./Field";
import { Drawing } from "./Icon";
import { left, right } from "./icons";
import { seen } from "./look";

/** A dot on a day, and what it means. */
interface Mark {
  /** dd.MM.yyyy */
  day: string;
  /**
   * Styles the dot as a `Container`, on top of the calendar's own `dotStyle`.
   */
  look: Classes;
  /**
   * Joins the day's spoken label, since the dot itself has no text.
   */
  text: Wording;
}

interface Props<T extends Entity> extends FieldProps<T, AttributeFor<T, Date | undefined>> {
  /** Any moment of the month that is shown. */
  month: Date | undefined;
  /** Runs when the user turns to the next month, or with -1 to the last. */
  onTurn: (later: 1 | -1) => unknown;
  marks?: readonly Mark[];
}

/** A month in sight, with marks, on which one chooses a day. */
export function MonthCalendar<T extends Entity>({ month = new Date(), onTurn, marks = [], ...props }: Props<T>) {
  // Stays above the early return, because hooks have to run in the same order at every render.
  const field = useField(props as FieldProps<Entity>);
  if (!seen(props)) return null;
  const style = styleOf("MonthCalendar", props.class);
  const write = (day: Date, pattern: string) => formatDate(day, pattern, language.value);
  // Compared as text, so a value with a time of day still matches its day; two `Date` objects
  // would never be equal by `===`.
  const chosen = formatDay(field.value as Date | undefined);
  const today = formatDay(now());
  const weeks = weeksOf(month);

  const turn = (later: 1 | -1, label: Wording, icon: string) => (
    <button type="button" class={style.button} aria-label={say(label)} onClick={() => runFlow(() => onTurn(later))}>
      <Drawing path={icon} />
    </button>
  );
  const drawDay = (day: Date) => {
    // Several marks may share a day: each adds a dot, and its text follows the date in the label,
    // parted by commas.
    const own = marks.filter((mark) => mark.day === formatDay(day));
    const isChosen = formatDay(day) === chosen;
    return (
      <button
        type="button"
        class={isChosen ? style.selected : style.item}
        aria-pressed={isChosen}
        aria-current={formatDay(day) === today ? "date" : undefined}
        aria-label={[write(day, "d MMMM EEEE"), ...own.map(({ text }) => say(text))].join(", ")}
        onClick={() => {
          // The value is written before `changed` runs, so whatever that starts finds the new day.
          field.write(day);
          void field.changed();
        }}
      >
        {day.getDate()}
        <span class={style.group}>
          {own.map(({ look }, place) => (
            <span key={place} class={`${style.dotStyle} ${styleOf("Container", look).container}`} />
          ))}
        </span>
      </button>
    );
  };
  return (
    <div class={style.container}>
      <div class={style.header}>
        {turn(-1, lastMonth, left)}
        <span class={style.caption} aria-live="polite">
          {write(month, "MMMM yyyy")}
        </span>
        {turn(1, nextMonth, right)}
      </div>
      <table class={style.content}>
        <thead>
          <tr>
            {weeks[0]?.map((day) => (
              <th key={day.getDay()} scope="col" class={style.label} abbr={write(day, "EEEE")}>
                {write(day, "EEE")}
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {weeks.map((week) => (
            <tr key={Number(week[0])}>
              {week.map((day) => (
                <td key={Number(day)}>{day.getMonth() === month.getMonth() && drawDay(day)}</td>
              ))}
            </tr>
          ))}
        </tbody>
      </table>
    </div>
  );
}

/** The weeks that a month touches, each with all its days. */
function weeksOf(month: Date): Date[][] {
  // With weeks that begin on Monday, May 2024 starts on a Wednesday, so the first row begins on 29
  // April. The rows of 6, 13, 20 and 27 May follow; 3 June is past the end of the month and stops
  // the loop, which leaves five rows.
  const first = startOf("month", month);
  const weeks: Date[][] = [];
  for (let monday = startOf("week", first); monday < startOf("month", month, 1); monday = startOf("week", monday, 1)) {
    weeks.push(Array.from({ length: 7 }, (_, later) => startOf("day", monday, later)));
  }
  return weeks;
}

const lastMonth: Wording = ["Önceki ay", "Previous month"];
const nextMonth: Wording = ["Sonraki ay", "Next month"];
