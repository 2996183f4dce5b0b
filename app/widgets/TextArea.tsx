import type { Entity } from "../../model/entity";
import { say, type Wording } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { Field } from "./Field";
import { focus, type TextBoxProps, useTyping } from "./TextBox";

type Props<T extends Entity> = Omit<TextBoxProps<T>, "kind" | "decimals" | "onEnter"> & {
  /** The lines in sight; the field grows with its text. */
  lines?: number;
  /** Read out in place of a label, where the page itself says above the field what it is for. */
  name?: Wording;
};

/** Text of several lines. */
export function TextArea<T extends Entity>({ lines = 5, name, ...props }: Props<T>) {
  const { placeholder, readOnly, max, autofocus, label } = props;
  const { field, events, text } = useTyping(props);
  return (
    <Field kind="TextArea" look={props} field={field}>
      <textarea
        {...field.attributes}
        {...events}
        class={styleOf("TextArea", props.class).input}
        rows={lines}
        value={text}
        maxLength={max}
        readOnly={readOnly}
        placeholder={placeholder && say(placeholder)}
        aria-label={label ? undefined : say(name ?? placeholder)}
        ref={autofocus ? focus : undefined}
      />
    </Field>
  );
}
