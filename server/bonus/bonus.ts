import * as v from "valibot";
import { sellers } from "../../model/roles";
import { employeeOf } from "../company/company";
import { action, list, type Session, text } from "../runtime/action";
import { type MonthScore, scoreOf } from "./score";

/** The bonus score of those who sell in the field. */
export const bonus = {
  /** The user's score in a calendar year: its average, and the items of each month that has one. */
  score: action(
    { YEAR: v.pipe(v.number(), v.integer()) },
    async ({ YEAR }, session) => {
      const months = await scoreOf(session, employeeOf(session), YEAR);
      if (!months.length) return { ISSUCCESS: "Error", MESSAGE: `No score in ${YEAR}` };
      const MONTHAVG = average(months).toLocaleString(session.language.replace("_", "-"), { maximumFractionDigits: 1 });
      return { ISSUCCESS: "Success", MESSAGE: "", Year: { MONTHAVG, Months: months.map(tellIn(session)) } };
    },
    sellers,
  ),

  /** What the items of a month come to. */
  monthTotal: action(
    { Items: v.strictObject({ MONTHNUMERIC: text, Items: list(v.strictObject({ KEY: text, VALUE: text }), 1000) }) },
    ({ Items: { Items } }) =>
      sumOf(Items.filter(({ KEY }) => KEY !== total).map(({ KEY, VALUE }) => [KEY, Number(VALUE)])),
    sellers,
  ),
};

/** The key of the item that repeats the month's total. */
const total = "Total";

const tellIn =
  ({ say }: Session) =>
  ({ month, items }: MonthScore) => ({
    MONTHNUMERIC: String(month).padStart(2, "0"),
    Items: [
      ...items.map(([what, points]) => ({ KEY: say(what), VALUE: String(points) })),
      { KEY: total, VALUE: String(sumOf(items)) },
    ],
  });

/** A whole number, though the points may have decimals. */
const sumOf = (items: readonly (readonly [what: unknown, points: number])[]) =>
  Math.round(items.reduce((sum, [, points]) => sum + points, 0));
const average = (months: readonly MonthScore[]) =>
  months.reduce((sum, { items }) => sum + sumOf(items), 0) / months.length;
