import type { Entity, Values } from "../../model/entity";
import { say } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { type ChoiceProps, listOf } from "./choices";
import { type FieldProps, Problem, useField } from "./Field";
import { seen } from "./look";

/** Choices one under the other, of which one is marked. */
export function RadioButtons<T extends Entity, At extends keyof Values<T> & string>(props: ChoiceProps<T, At>) {
  const field = useField(props as unknown as FieldProps<Entity>);
  if (!seen(props)) return null;
  const style = styleOf("RadioButtons", props.class);
  const { id, ...attributes } = field.attributes;
  return (
    <div class={style.container} role="radiogroup" aria-labelledby={`${id}-label`} {...attributes}>
      {props.label && (
        <span class={style.label} id={`${id}-label`}>
          {say(props.label)}
        </span>
      )}
      {listOf(props.choices).map(([value, text]) => (
        <label key={value} class={style.itemContainer}>
          <input
            type="radio"
            name={id}
            class={style.input}
            checked={value === field.value}
            disabled={props.readOnly}
            onChange={() => {
              field.write(value);
              void field.changed();
            }}
          />
          <span class={style.item}>{say(text)}</span>
        </label>
      ))}
      <Problem field={field} class={style.validationMessage} />
    </div>
  );
}
