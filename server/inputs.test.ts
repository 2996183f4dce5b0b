/*
 * Collects the schema of each action and request body on the server and fails when a text or list
 * in one of them has no upper length. `endless` walks a schema recursively and returns the paths
 * of the offenders, so a failure names the field. The second test runs the same walk over a schema
 * with known gaps.
 */
import * as v from "valibot";
import { expect, test } from "vitest";
import type { Feature } from "./feature";
import { list, text } from "./runtime/action";
import { bodies } from "./runtime/http";

const features = import.meta.glob<Feature>("./*/feature.ts", { eager: true, import: "feature" });

test("every text and list that a phone sends has a length", () => {
  const actions = Object.values(features)
    .flatMap((feature) => Object.entries(feature.actions ?? {}))
    .flatMap(([name, actions]) =>
      Object.entries(actions).map(([action, { schema }]) => [`${name}.${action}`, schema] as const),
    );
  const inputs = [...actions, ...Object.entries(bodies)];
  // Were the glob to match nothing, the next check would pass on an almost empty list. This count
  // prevents that.
  expect(inputs.length).toBeGreaterThan(100);
  expect(inputs.flatMap(([name, schema]) => (schema ? endless(schema, name) : [`${name} has no schema`]))).toEqual([]);
});

test("this check finds one without", () => {
  const inputs = v.strictObject({
    fine: v.optional(list(v.strictObject({ id: v.pipe(text, v.trim()) }), 5)),
    text: v.pipe(v.string(), v.regex(/^a+$/)),
    texts: list(v.string(), 5),
    list: v.array(text),
  });
  // `in.texts` ends at 5, but its strings do not. In `in.list` the elements are limited and the
  // array is not, and the `+` disqualifies the pattern of `in.text`.
  expect(endless(inputs, "in")).toEqual(["in.text", "in.texts[]", "in.list"]);
});

/** The paths of what may be of any length. */
function endless(schema: v.GenericSchema, path: string): string[] {
  const steps = stepsOf(schema);
  // Decided once for the whole pipe, because the limit is a step of its own beside the string or
  // array that it limits.
  const hasEnd = steps.some(ends);
  return steps.flatMap((step) => {
    const { type, entries, item, items, wrapped, key, value } = step as Step;
    const inside = [
      ...Object.entries(entries ?? {}).map(([name, of]) => [of, `${path}.${name}`] as const),
      ...[item, key, value, ...(items ?? [])].map((of) => [of, `${path}[]`] as const),
      [wrapped, path] as const,
    ];
    return [
      ...(["string", "array"].includes(type) && !hasEnd ? [path] : []),
      ...inside.flatMap(([of, path]) => (of ? endless(of, path) : [])),
    ];
  });
}

/** What a schema consists of: the schemas and checks of its pipe, and of those within. */
const stepsOf = (schema: Step): Step[] => schema.pipe?.flatMap(stepsOf) ?? [schema];

const ends = ({ type, requirement }: Step) =>
  ["max_length", "length"].includes(type) ||
  // A pattern for the whole text, in which nothing may be repeated without end.
  (requirement instanceof RegExp && /^\^.*\$$/.test(requirement.source) && !/[*+]|,\}/.test(requirement.source));

interface Step {
  type: string;
  requirement?: unknown;
  pipe?: readonly Step[];
  entries?: Record<string, v.GenericSchema>;
  item?: v.GenericSchema;
  items?: readonly v.GenericSchema[];
  wrapped?: v.GenericSchema;
  key?: v.GenericSchema;
  value?: v.GenericSchema;
}
