import { useRef } from "preact/hooks";
import type { Entity } from "../../model/entity";
import { useFlow } from "../runtime/flow";
import { say, type Wording } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { type AttributeFor, Field, type FieldProps, useField } from "./Field";
import { focus, keepCode } from "./TextBox";

interface Props<T extends Entity> extends FieldProps<T, AttributeFor<T, string>> {
  digits?: number;
  autofocus?: boolean;
  /** Runs when the last digit is given; again when the user gives another code, or the same one after it has failed. */
  onDone: () => unknown;
}

/** A one-time code, a box for each digit. The phone offers the code of a message that has just come. */
export function CodeInput<T extends Entity>({ digits = 6, autofocus, onDone, ...props }: Props<T>) {
  const field = useField(props as FieldProps<Entity>);
  const { run } = useFlow(onDone, { repeat: true });
  const style = styleOf("CodeInput", props.class);
  const typed = field.value as string;
  /** The code that is being tried: phones may fill it in twice. Once it has failed, it may be given again. */
  const tried = useRef("");
  // The digits of the unseen input are not where the boxes are drawn, so a tap would put the caret anywhere: it goes
  // behind the last digit, and a full code is selected, to be typed anew.
  const setCaret = ({ currentTarget }: { currentTarget: HTMLInputElement }) =>
    currentTarget.setSelectionRange(typed.length < digits ? typed.length : 0, typed.length);
  return (
    <Field kind="CodeInput" look={props} field={field}>
      <div class={style.content}>
        {Array.from({ length: digits }, (_, place) => (
          <span key={place} class={place === typed.length ? style.selectedItem : style.item} aria-hidden="true">
            {typed[place]}
          </span>
        ))}
        <input
          {...field.attributes}
          ref={autofocus ? focus : undefined}
          class={style.input}
          inputMode="numeric"
          autoComplete="one-time-code"
          value={typed}
          onFocus={setCaret}
          onClick={setCaret}
          aria-label={props.label ? undefined : say(code)}
          onInput={async ({ currentTarget }) => {
            const code = keepCode(currentTarget, digits);
            if (code === (code.length < digits ? typed : tried.current)) return;
            field.write(code);
            if (code.length < digits) return;
            tried.current = code;
            await run();
            if (tried.current === code) tried.current = "";
          }}
        />
      </div>
    </Field>
  );
}

const code: Wording = ["Tek kullanımlık kod", "One-time code"];
