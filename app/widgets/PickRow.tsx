import { useEffect } from "preact/hooks";
import type { Entity, Values } from "../../model/entity";
import { useFlow } from "../runtime/flow";
import { say, type Wording } from "../runtime/texts";
import { valid } from "../runtime/validation";
import { styleOf } from "../theme/style";
import { Field, type FieldProps, shownIn, useField } from "./Field";
import { Drawing } from "./Icon";
import { addressOf } from "./Image";
import { down } from "./icons";
import type { Tap } from "./look";

interface Props<T extends Entity> extends Omit<FieldProps<T, keyof Values<T> & string>, "onChange">, Tap {
  /** While nothing is chosen. */
  prompt: Wording;
  /** What is chosen, where that has no `Text`, and its picture in Base64. */
  text?: string;
  base64?: string;
  icon?: string;
}

/** A field whose value, something with a `Text`, is chosen on a page of its own, which a tap opens. */
export function PickRow<T extends Entity>({ prompt, text, base64, icon = down, onTap, may, ...props }: Props<T>) {
  const field = useField(props as unknown as FieldProps<Entity>);
  const { busy, run } = useFlow(onTap, { may });
  const style = styleOf("Picker", props.class);
  const valueId = `${field.attributes.id}-value`;
  // Another page writes the value, so it is not the input that takes the message away.
  useEffect(() => () => valid(props.of, props.at), [field.value]);
  const value = text ?? (field.value as { Text: string } | undefined)?.Text;
  return (
    <Field kind="Picker" look={props} field={field}>
      <button
        {...shownIn(valueId, field, props.label)}
        type="button"
        class={style.selectBox}
        disabled={props.readOnly}
        aria-busy={busy}
        onClick={run}
      >
        {base64 && <img class={style.image} src={addressOf(base64)} alt="" />}
        <span id={valueId} class={style.selectBoxText} data-empty={value === undefined || undefined}>
          {value ?? say(prompt)}
        </span>
        <Drawing path={icon} class={style.icon} />
      </button>
    </Field>
  );
}
