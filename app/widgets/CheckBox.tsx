import type { Entity } from "../../model/entity";
import { say, type Wording } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { type AttributeFor, type FieldProps, Problem, useField } from "./Field";
import { seen } from "./look";

interface Props<T extends Entity> extends FieldProps<T, AttributeFor<T, boolean>> {
  kind?: "CheckBox" | "Switch";
  /** Read out in place of a label, where the page itself says beside the box what it is for. */
  name?: Wording;
}

/** A box to tick, with its label beside it. */
export function CheckBox<T extends Entity>({ kind = "CheckBox", ...props }: Props<T>) {
  const field = useField(props as FieldProps<Entity>);
  if (!seen(props)) return null;
  const style = styleOf(kind, props.class);
  return (
    <>
      <label class={style.container} inert={field.attributes.inert}>
        <input
          {...field.attributes}
          type="checkbox"
          aria-label={props.name && say(props.name)}
          role={kind === "Switch" ? "switch" : undefined}
          class={kind === "Switch" ? style.input : style.checkboxInput}
          checked={Boolean(field.value)}
          disabled={props.readOnly}
          onChange={({ currentTarget }) => {
            field.write(currentTarget.checked);
            void field.changed();
          }}
        />
        {props.label && <span class={style.label}>{say(props.label)}</span>}
      </label>
      <Problem field={field} class={style.validationMessage} />
    </>
  );
}
