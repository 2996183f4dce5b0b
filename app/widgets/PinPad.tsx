/*
 * Collects a PIN in the bound field, from its own buttons or from a keyboard, and runs `onDone`
 * when the last digit is in. Both ways go through `press` and `takeBack`, so the length limit
 * holds for each. The pad doesn't empty the field after `onDone`: for another try, the owner
 * clears it or the user deletes digits.
 */
import { latinDigits } from "../../model/digits";
import type { Entity } from "../../model/entity";
import { useFlow } from "../runtime/flow";
import { say, type Wording } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { type AttributeFor, type FieldProps, Problem, useField } from "./Field";
import { Drawing } from "./Icon";
import { erase } from "./icons";
import { seen } from "./look";

interface Props<T extends Entity> extends FieldProps<T, AttributeFor<T, string>> {
  digits?: number;
  /** Runs when the last digit is given. */
  onDone: () => unknown;
}

/** Keys for a secret number, of which only the count of digits is shown. */
export function PinPad<T extends Entity>({ digits = 4, onDone, ...props }: Props<T>) {
  const field = useField(props as FieldProps<Entity>);
  const { run } = useFlow(onDone);
  if (!seen(props)) return null;
  const style = styleOf("PinPad", props.class);
  // Has to be a string no longer than `digits`, as `repeat` below throws on a negative count.
  const typed = field.value as string;
  const press = (digit: string) => {
    if (typed.length >= digits) return;
    field.write(typed + digit);
    // `typed` is still the text from before this press, hence the 1. With four digits and "123"
    // typed, pressing 4 writes "1234", and 3 + 1 starts the flow, which finds the full PIN in the
    // field.
    if (typed.length + 1 === digits) void run();
  };
  // On an empty text, `slice` gives an empty text again.
  const takeBack = () => field.write(typed.slice(0, -1));
  return (
    <fieldset
      {...field.attributes}
      class={style.container}
      aria-label={say(props.label ?? pin)}
      onKeyDown={({ key }) => {
        // `\d` matches just 0 to 9, so digits of other scripts are converted first. The pattern
        // covers the whole key name, which keeps out names such as "F5".
        const digit = latinDigits(key);
        if (/^\d$/.test(digit)) press(digit);
        if (key === "Backspace") takeBack();
      }}
    >
      <output class={style.readonlyText} aria-label={`${typed.length} / ${digits}`}>
        {"•".repeat(typed.length)}
        <span>{"•".repeat(digits - typed.length)}</span>
      </output>
      <Problem field={field} class={style.validationMessage} />
      <div class={style.content}>
        {["1", "2", "3", "4", "5", "6", "7", "8", "9", "", "0"].map((digit) =>
          digit ? (
            <button key={digit} type="button" class={style.button} onClick={() => press(digit)}>
              <span class={style.buttonText}>{digit}</span>
            </button>
          ) : (
            <span key="gap" />
          ),
        )}
        <button type="button" class={style.button} aria-label={say(deleteDigit)} onClick={takeBack}>
          <Drawing path={erase} class={style.buttonText} />
        </button>
      </div>
    </fieldset>
  );
}

const pin: Wording = ["PIN", "PIN"];
const deleteDigit: Wording = ["Sil", "Delete"];
