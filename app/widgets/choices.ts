import type { Entity, Values } from "../../model/entity";
import type { Wording } from "../runtime/texts";
import type { FieldProps } from "./Field";

/** What can be chosen: values with their texts, or the captions of an enumeration. */
type Choices<Value> =
  | readonly (readonly [value: Value, text: Wording])[]
  | ([Value] extends [string] ? Readonly<Record<Value, Wording>> : never);

/** What every control takes that offers choices. */
export interface ChoiceProps<T extends Entity, At extends keyof Values<T> & string> extends FieldProps<T, At> {
  choices: Choices<Exclude<Values<T>[At], undefined | "">>;
  /** What the field says while nothing is chosen. */
  empty?: Wording;
}

/** The choices in their order. */
export const listOf = (choices: unknown): readonly (readonly [value: unknown, text: Wording])[] =>
  Array.isArray(choices) ? choices : Object.entries(choices as Record<string, Wording>);
