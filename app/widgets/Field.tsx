import type { ComponentChildren } from "preact";
import { useEffect, useId, useRef } from "preact/hooks";
import type { Entity, Values } from "../../model/entity";
import { useOnItsWay } from "../runtime/aside";
import { runFlow } from "../runtime/flow";
import { flowOn } from "../runtime/flowOn";
import { noteChange } from "../runtime/forms";
import { usePage } from "../runtime/openPages";
import * as system from "../runtime/systemTexts";
import { say, type Wording } from "../runtime/texts";
import { markInvalid, useProblem, valid } from "../runtime/validation";
import { type Kind, styleOf } from "../theme/style";
import { type Look, seen } from "./look";
import { useRule } from "./rules";

/** The attributes that hold exactly such values, so an input can both show and write them. */
export type AttributeFor<T extends Entity, Value> = {
  [K in keyof Values<T> & string]: [Value] extends [Values<T>[K]]
    ? [Values<T>[K]] extends [Value]
      ? K
      : never
    : never;
}[keyof Values<T> & string];

/** What every input takes. */
export interface FieldProps<T extends Entity, At extends string = string> extends Look {
  /** The object, and the attribute of it, that the input shows and writes. */
  of: T;
  at: At;
  label?: Wording;
  /** Shows a message when the field is left empty: the usual one, or this text. */
  required?: boolean | Wording;
  readOnly?: boolean;
  /** Runs when the user has given another value, which is written before. */
  onChange?: () => unknown;
}

/** The value behind an input: what it is, how to write it, and what is wrong with it. */
export function useField({ of, at, required, onChange, ...look }: FieldProps<Entity>) {
  const object = of as unknown as Record<string, unknown>;
  const id = useId();
  const isSent = useOnItsWay(true);
  const problem = useProblem(of, at);
  const changed = useChanges(onChange);
  const check = () => {
    const value = object[at];
    const isGiven = value !== undefined && value !== false && String(value).trim() !== "";
    if (!required || isGiven || !seen(look)) return true;
    markInvalid(of, at as never, required === true ? system.required : required);
    return false;
  };
  useRule(check);
  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(leaving.current), []);
  return {
    value: object[at],
    write(value: unknown) {
      object[at] = value;
      noteChange(of);
      valid(of, at);
    },
    changed,
    complain: (text: Wording) => markInvalid(of, at as never, text),
    /** When the user leaves the field. It waits a moment: the message must not move a button away from under the finger. */
    left() {
      leaving.current = setTimeout(check, 200);
    },
    /** For the element that takes the input. */
    attributes: {
      id,
      "aria-required": Boolean(required),
      // An empty message marks the field without saying more.
      "aria-invalid": problem !== undefined,
      "aria-describedby": problem ? `${id}-problem` : undefined,
      inert: isSent,
    },
    problem,
  };
}

/**
 * Runs a flow after changes, one run at a time. What changes during a run leads to one more after
 * it: the last value always wins, however slow an earlier answer was.
 */
export function useChanges(flow: (() => unknown) | undefined): () => Promise<void> {
  const page = usePage();
  const own = useRef({ flow, running: false, again: false }).current;
  own.flow = flow;
  return async () => {
    own.again = Boolean(own.flow);
    if (own.running) return;
    own.running = true;
    while (own.again) {
      own.again = false;
      await runFlow(() => own.flow?.(), flowOn(page));
    }
    own.running = false;
  };
}

interface FrameProps {
  kind: Kind;
  look: Look & { label?: Wording };
  field: ReturnType<typeof useField>;
  children: ComponentChildren;
}

/** The label over an input, and the validation message under it. */
export function Field({ kind, look, field, children }: FrameProps) {
  if (!seen(look)) return null;
  const style = styleOf(kind, look.class);
  return (
    // With its label, by which a tap reaches the input as well.
    <div class={style.container} inert={field.attributes.inert}>
      {look.label && (
        <label id={`${field.attributes.id}-label`} class={style.label} for={field.attributes.id}>
          {say(look.label)}
        </label>
      )}
      {children}
      <Problem field={field} class={style.validationMessage} />
    </div>
  );
}

/** For a button that shows its field's value in `valueId`: a label alone would be its whole name. */
export const shownIn = (valueId: string, { attributes }: ReturnType<typeof useField>, label?: Wording) => ({
  ...attributes,
  "aria-labelledby": label && `${attributes.id}-label ${valueId}`,
});

export function Problem({ field, class: name }: { field: ReturnType<typeof useField>; class: string }) {
  return field.problem ? (
    <p class={name} id={`${field.attributes.id}-problem`} role="alert">
      {say(field.problem)}
    </p>
  ) : null;
}
