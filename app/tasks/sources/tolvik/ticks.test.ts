/*
 * Tests which rows are ticked at first and which can be ticked after that, on lists written as
 * short strings. `list` turns letters into rows, and `marks` turns the answers back into a string
 * of the same length, "x" for yes and "." for no, so the two can be compared place by place.
 */
import { expect, test } from "vitest";
import { create } from "../../../runtime/objects";
import { TaskView } from "../../core/views";
import { canBeTicked, tickFirst } from "./ticks";

const kinds = { P: "Pades", C: "Cades", "-": "" } as const;

/** A list, one letter a row: signed by Pades or Cades, or not at all. Ticked rows are named by their places. */
function list(letters: string, ticked: readonly number[] = []) {
  return [...letters].map((letter, place) => {
    const row = create(TaskView, { Selected: ticked.includes(place) });
    row.TaskView_Task = { ...row.TaskView_Task, EimzaType: kinds[letter as keyof typeof kinds] };
    return row;
  });
}

const marks = (rows: readonly boolean[]) => rows.map((is) => (is ? "x" : ".")).join("");

// In "-PPCP" the first signed row is a P, so the C further on is passed over. Of twelve Cs the
// last two stay without a tick.
test.each([
  ["", ""],
  ["--", ".."],
  ["-PPCP", ".xx.x"],
  ["CPPC", "x..x"],
  ["CCCCCCCCCCCC", "xxxxxxxxxx.."],
])("of the list %j the first ten of the first kind are ticked: %j", (letters, ticked) => {
  const rows = list(letters);
  tickFirst(rows);
  expect(marks(rows.map(({ Selected }) => Selected))).toBe(ticked);
});

// With nine of eleven rows ticked, all have a box. At ten the last one loses its box, while the
// ticked ones keep theirs so that they can be unticked.
test.each([
  ["-PC", [], ".xx"],
  ["-PCPC", [1], ".x.x."],
  ["-PCPC", [2], "..x.x"],
  ["PPPPPPPPPPP", [0, 1, 2, 3, 4, 5, 6, 7, 8], "xxxxxxxxxxx"],
  ["PPPPPPPPPPP", [0, 1, 2, 3, 4, 5, 6, 7, 8, 9], "xxxxxxxxxx."],
])("in the list %j with the ticks %j these have a box: %j", (letters, ticked, boxes) => {
  const rows = list(letters, ticked);
  expect(marks(rows.map((row) => canBeTicked(row, rows)))).toBe(boxes);
});
