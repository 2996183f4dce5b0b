import { useEffect, useRef, useState } from "preact/hooks";
import { digitsOf, latinDigits } from "../../model/digits";
import { attributesOf, type Entity } from "../../model/entity";
import { formatNumber } from "../runtime/format";
import { useKeptText } from "../runtime/keptTexts";
import { typeOf } from "../runtime/objects";
import { usePage } from "../runtime/openPages";
import * as system from "../runtime/systemTexts";
import { say, type Wording } from "../runtime/texts";
import { noteTyped } from "../runtime/unsent";
import { styleOf } from "../theme/style";
import { type AttributeFor, Field, type FieldProps, useChanges, useField } from "./Field";
import { useRule } from "./rules";

export interface TextBoxProps<T extends Entity>
  extends FieldProps<T, AttributeFor<T, string> | AttributeFor<T, number | undefined>> {
  placeholder?: Wording;
  /** The longest text that can be typed. A `TextBox` without it takes what an action's `text` takes. */
  max?: number;
  /**
   * What the text is: it chooses the keyboard, and what the phone offers to fill in. `password` hides what is typed,
   * `code` came by a message, `label` is printed on a thing, in capitals and digits, `chat` is a question that goes at
   * once. Whoever leaves the page is asked about `text` and `email` only: see `runtime/unsent.ts`.
   */
  kind?: keyof typeof inputModes;
  /** For a number: the most decimal places. Without it only whole numbers can be typed. */
  decimals?: number;
  /** Runs when the user presses the keyboard's enter key. */
  onEnter?: () => unknown;
  /** What that key says. */
  enterKey?: "go" | "search" | "send";
  /** Runs while the user types, after each pause of so many milliseconds, and at once when the field is left. */
  onType?: () => unknown;
  pause?: number;
  autofocus?: boolean;
}

/** One line of text, or a number, as the attribute says. */
export function TextBox<T extends Entity>(props: TextBoxProps<T>) {
  const { placeholder, kind = "text", readOnly, onEnter, enterKey, autofocus, label } = props;
  const { max = kind === "chat" ? undefined : 200 } = props;
  const { field, events, text } = useTyping(props);
  const entered = useChanges(onEnter);
  const isNumber = isNumeric(props);
  return (
    <Field kind="TextBox" look={props} field={field}>
      <input
        {...field.attributes}
        {...events}
        class={styleOf("TextBox", props.class).input}
        type={(kind === "password" ? kind : "text") as "text"}
        inputMode={isNumber ? (props.decimals ? "decimal" : "numeric") : inputModes[kind]}
        autoComplete={autocompletes[kind]}
        autoCapitalize={kind in capitals ? capitals[kind as keyof typeof capitals] : "none"}
        enterKeyHint={enterKey ?? (onEnter ? "go" : "done")}
        value={text}
        maxLength={kind === "code" ? undefined : max}
        readOnly={readOnly}
        placeholder={placeholder && say(placeholder)}
        aria-label={label ? undefined : say(placeholder)}
        ref={autofocus ? focus : undefined}
        // A code is typed as a whole: the next one takes the place of a wrong one.
        onClick={({ currentTarget }) => kind === "code" && currentTarget.select()}
        onKeyDown={({ key, currentTarget }) => {
          if (key !== "Enter") return;
          // Puts the keyboard away and ends the change.
          currentTarget.blur();
          void entered();
        }}
      />
    </Field>
  );
}

/** Browsers heed `autofocus` only while they load a document. */
export const focus = (input: HTMLElement | null) => input?.focus();

/** Leaves a code its digits only: people paste it with blanks and words, which a `maxLength` would count. */
export function keepCode(input: { value: string }, digits?: number): string {
  input.value = digitsOf(input.value).slice(0, digits);
  return input.value;
}

const inputModes = {
  text: "text",
  search: "text",
  chat: "text",
  user: "text",
  password: "text",
  phone: "tel",
  email: "email",
  digits: "numeric",
  code: "numeric",
  label: "text",
} as const;
/** Sentences begin with a capital, as the phone does by itself; what is not named here has none. */
const capitals = { text: undefined, chat: undefined, label: "characters" } as const;
const autocompletes = {
  text: undefined,
  search: "off",
  chat: undefined,
  user: "username",
  password: "current-password",
  phone: "tel",
  email: "email",
  digits: "off",
  label: "off",
  // The phone offers the code of a message that has just come.
  code: "one-time-code",
};

/** What one-line and many-line fields share: the value follows each key, the flows follow the value. */
export function useTyping<T extends Entity>(props: TextBoxProps<T>) {
  const { of, at, kind = "text", max, decimals, onType, pause = 300 } = props;
  const field = useField(props as FieldProps<Entity>);
  const typed = useChanges(onType);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  /** A number as it is being typed: "1," is none yet. */
  const [draft, setDraft] = useState<string>();
  const isNumber = isNumeric(props);

  const settle = () => {
    if (!timer.current) return;
    clearTimeout(timer.current);
    timer.current = undefined;
    void typed();
  };
  const problemOf = (text: string) =>
    /\p{Nd}{16}/u.test(text) ? system.integerTooBig : decimals ? system.invalidDecimal(decimals) : system.invalidNumber;
  const isBroken = draft !== undefined && Number.isNaN(parseNumber(draft, decimals));
  useRule(() => {
    if (isBroken) field.complain(problemOf(draft));
    return !isBroken;
  });
  const page = usePage();
  const form = countsAsWritten.includes(kind) ? page : undefined;
  const write = (text: string) => {
    if (form) noteTyped(form, of, at);
    if (!isNumber) return field.write(text);
    setDraft(text);
    const number = parseNumber(text, decimals);
    field.write(Number.isNaN(number) ? undefined : number);
    if (Number.isNaN(number)) field.complain(problemOf(text));
  };
  useKeptText(form, of, at, (text) => {
    write(text);
    setDraft(undefined);
  });
  const value = (of as Record<string, unknown>)[at];
  return {
    field,
    text: draft ?? (isNumber ? numberText(value as number | undefined, decimals) : (value as string)),
    events: {
      onInput({ currentTarget }: { currentTarget: HTMLInputElement | HTMLTextAreaElement }) {
        write(kind === "code" ? keepCode(currentTarget, max) : currentTarget.value);
        clearTimeout(timer.current);
        if (onType) timer.current = setTimeout(settle, pause);
      },
      onChange: () => void field.changed(),
      onBlur() {
        settle();
        if (isBroken) return;
        setDraft(undefined);
        field.left();
      },
    },
  };
}

const countsAsWritten: readonly TextBoxProps<Entity>["kind"][] = ["text", "email"];

const isNumeric = ({ of, at }: { of: Entity; at: string }) =>
  attributesOf(typeOf(of)).some(({ name, kind }) => name === at && kind === "number");

/** Whole numbers stay short; amounts keep their last zero: "245,50". */
const numberText = (value: number | undefined, decimals = 0) =>
  formatNumber(value, Number.isInteger(value) ? 0 : decimals, false);

/** Reads a number with a comma or a point before its decimals; NaN for any other text, or one with too many digits. */
function parseNumber(text: string, decimals = 0): number | undefined {
  if (!text.trim()) return undefined;
  const [, whole, rest = ""] = /^(-?\d{1,15})(?:[.,](\d*))?$/.exec(latinDigits(text).trim()) ?? [];
  return whole && rest.length <= decimals ? Number(`${whole}.${rest || 0}`) : Number.NaN;
}
