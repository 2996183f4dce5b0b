/*
 * Shows the text of the chosen value on a button, which opens a sheet with one button for each
 * choice. Whether the sheet is open is the sole state kept here; the value lives in the field. A
 * tap on a choice closes the sheet and writes the value, while the last button closes it and
 * leaves the value alone.
 */
import { useState } from "preact/hooks";
import type { Entity, Values } from "../../model/entity";
import { say, type Wording } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { close, Sheet } from "./BottomSheet";
import { type ChoiceProps, listOf } from "./choices";
import { Field, type FieldProps, shownIn, useField } from "./Field";
import { Drawing } from "./Icon";
import { down } from "./icons";

/** A field that opens a sheet with the choices. */
export function PickList<T extends Entity, At extends keyof Values<T> & string>({
  done = close,
  ...props
}: ChoiceProps<T, At> & {
  /** What the button says that closes the sheet. */
  done?: Wording;
}) {
  const field = useField(props as unknown as FieldProps<Entity>);
  const [isOpen, setOpen] = useState(false);
  const style = styleOf("Picker", props.class);
  // Derived from the field's own id, so that the button's attributes can point to the text inside
  // it.
  const valueId = `${field.attributes.id}-value`;
  const choices = listOf(props.choices);
  // Undefined when the value is none of the choices; the button then shows `empty`, or else the
  // general prompt. In the sheet, choices are compared with this very entry, so of two with the
  // same value just the first is marked.
  const chosen = choices.find(([value]) => value === field.value);
  return (
    <Field kind="Picker" look={props} field={field}>
      <button
        {...shownIn(valueId, field, props.label)}
        type="button"
        class={style.selectBox}
        disabled={props.readOnly}
        aria-haspopup="dialog"
        onClick={() => setOpen(true)}
      >
        <span id={valueId} class={style.selectBoxText}>
          {say(chosen?.[1] ?? props.empty ?? choose)}
        </span>
        <Drawing path={down} class={style.icon} />
      </button>
      {isOpen && (
        <Sheet name={props.label ?? props.empty} onClose={() => setOpen(false)}>
          {choices.map((choice) => (
            <button
              key={choice[0]}
              type="button"
              class={choice === chosen ? style.selected : style.item}
              aria-pressed={choice === chosen}
              onClick={() => {
                // Closes at once, without waiting for what `changed` starts. The write comes
                // before `changed`, which would otherwise work with the old value.
                setOpen(false);
                field.write(choice[0]);
                void field.changed();
              }}
            >
              {say(choice[1])}
            </button>
          ))}
          <button type="button" class={style.button} onClick={() => setOpen(false)}>
            <span class={style.buttonText}>{say(done)}</span>
          </button>
        </Sheet>
      )}
    </Field>
  );
}

const choose: Wording = ["Seçiniz", "Select"];
