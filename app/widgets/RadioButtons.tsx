import type { Entity, Values } from "../../model/entity";
import { say, type Wording } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { type ChoiceProps, listOf } from "./choices";
import { type FieldProps, Problem, useField } from "./Field";
import { seen } from "./look";

interface Props<T extends Entity, At extends keyof Values<T> & string> extends ChoiceProps<T, At> {
  kind?: "RadioButtons" | "ToggleButtons" | "Rating";
  /** Read out in place of a label, where the page itself says beside the choices what they are for. */
  name?: Wording;
}

/** Choices one under the other, of which one is marked. */
export function RadioButtons<T extends Entity, At extends keyof Values<T> & string>({
  kind = "RadioButtons",
  ...props
}: Props<T, At>) {
  const field = useField(props as unknown as FieldProps<Entity>);
  if (!seen(props)) return null;
  const style = styleOf(kind, props.class);
  const { id, ...attributes } = field.attributes;
  return (
    <div
      class={style.container}
      role="radiogroup"
      aria-labelledby={props.label && `${id}-label`}
      aria-label={props.name && say(props.name)}
      {...attributes}
    >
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

/** The same beside each other, as buttons of which one is down; none is while the attribute is empty. */
export const ToggleButtons = <T extends Entity, At extends keyof Values<T> & string>(props: Props<T, At>) => (
  <RadioButtons<T, At> kind="ToggleButtons" {...props} />
);
