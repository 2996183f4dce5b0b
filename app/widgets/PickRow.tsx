import type { Entity, Values } from "../../model/entity";
import { useFlow } from "../runtime/flow";
import { say, type Wording } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { Field, type FieldProps, useField } from "./Field";
import { Drawing } from "./Icon";
import { addressOf } from "./Image";
import { right } from "./icons";
import type { Tap } from "./look";

interface Props<T extends Entity> extends Omit<FieldProps<T, keyof Values<T> & string>, "onChange">, Tap {
  /** While nothing is chosen. */
  prompt: Wording;
  /** What is chosen, where that has no `Text`, and its picture in Base64. */
  text?: string;
  base64?: string;
}

/** A field whose value, something with a `Text`, is chosen on a page of its own, which a tap opens. */
export function PickRow<T extends Entity>({ prompt, text, base64, onTap, may, ...props }: Props<T>) {
  const field = useField(props as unknown as FieldProps<Entity>);
  const { busy, run } = useFlow(onTap, { may });
  const style = styleOf("Picker", props.class);
  const { id, "aria-describedby": problem = "" } = field.attributes;
  const value = text ?? (field.value as { Text: string } | undefined)?.Text;
  return (
    <Field kind="Picker" look={props} field={field}>
      <button
        {...field.attributes}
        // The label alone is its name.
        aria-describedby={`${id}-value ${problem}`}
        type="button"
        class={style.selectBox}
        disabled={props.readOnly}
        aria-busy={busy}
        onClick={run}
      >
        {base64 && <img class={style.image} src={addressOf(base64)} alt="" />}
        <span id={`${id}-value`} class={style.selectBoxText} data-empty={value === undefined || undefined}>
          {value ?? say(prompt)}
        </span>
        <Drawing path={right} class={style.icon} />
      </button>
    </Field>
  );
}
