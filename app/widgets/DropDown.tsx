/*
 * Shows one attribute of an object as a native select and writes the user's choice back. The
 * select works with positions in the list of choices, not with the values, so a value need not be
 * a text. A choice goes through the shared field state, which stores it and then runs the change
 * flow.
 */
import { attributesOf, type Entity, type Values } from "../../model/entity";
import { typeOf } from "../runtime/objects";
import { say } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { type ChoiceProps, listOf } from "./choices";
import { Field, type FieldProps, useField } from "./Field";
import { down } from "./icons";
import { ValueBox } from "./ValueBox";

/** A field that opens the phone's own list of choices. */
export function DropDown<T extends Entity, At extends keyof Values<T> & string>(props: ChoiceProps<T, At>) {
  const { of, at, empty, label, readOnly } = props;
  const field = useField(props as unknown as FieldProps<Entity>);
  const choices = listOf(props.choices);
  // Values are compared with ===. Where none matches, this is -1: the box then has no text and
  // falls back to the placeholder, and the select gets an option with value -1, hidden unless
  // `empty` gives it words.
  const chosen = choices.findIndex(([value]) => value === field.value);
  return (
    <Field kind="DropDown" look={props} field={field}>
      <ValueBox
        kind="DropDown"
        look={props}
        text={choices[chosen]?.[1]}
        placeholder={empty}
        isInvalid={Boolean(field.problem)}
        icon={down}
      >
        <select
          {...field.attributes}
          class={styleOf("DropDown", props.class).input}
          value={chosen}
          disabled={readOnly}
          aria-label={label ? undefined : say(empty)}
          onChange={({ currentTarget }) => {
            // The option's value is an index as text: "2" writes the value of choices[2], while
            // "-1" finds no choice and writes the empty value, "" for a text attribute and
            // undefined for others.
            field.write(choices[Number(currentTarget.value)]?.[0] ?? emptyValue(of, at));
            void field.changed();
          }}
          onBlur={field.left}
        >
          {(empty || chosen < 0) && (
            <option value={-1} hidden={!empty}>
              {say(empty)}
            </option>
          )}
          {choices.map(([, text], index) => (
            <option key={say(text)} value={index}>
              {say(text)}
            </option>
          ))}
        </select>
      </ValueBox>
    </Field>
  );
}

/** The value of an empty attribute. */
const emptyValue = (of: Entity, at: string) =>
  attributesOf(typeOf(of)).some(({ name, kind }) => name === at && kind === "text") ? "" : undefined;
