import { parseDate } from "../../model/dates";
import type { Entity } from "../../model/entity";
import { formatDate, formatDay, formatTime } from "../runtime/format";
import { say, type Wording } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { type AttributeFor, Field, type FieldProps, useField } from "./Field";
import { calendar, clock } from "./icons";
import { ValueBox } from "./ValueBox";

interface Props<T extends Entity> extends FieldProps<T, AttributeFor<T, Date | undefined>> {
  /** What is chosen: a day, which keeps the time that the value has, or a time, which keeps its day. */
  kind?: "date" | "time";
  placeholder?: Wording;
  earliest?: Date;
  latest?: Date;
}

/** A field that opens the phone's own calendar or clock. */
export function DatePicker<T extends Entity>(props: Props<T>) {
  const { kind = "date", placeholder, earliest, latest, label, readOnly } = props;
  const field = useField(props as FieldProps<Entity>);
  const value = field.value as Date | undefined;
  const { pattern, write, read } = kinds[kind];
  return (
    <Field kind="DatePicker" look={props} field={field}>
      <ValueBox
        kind="DatePicker"
        look={props}
        text={value && write(value)}
        placeholder={placeholder}
        isInvalid={Boolean(field.problem)}
        icon={kind === "date" ? calendar : clock}
      >
        <input
          {...field.attributes}
          class={styleOf("DatePicker", props.class).input}
          type={kind}
          value={formatDate(value, pattern)}
          min={formatDate(earliest, pattern)}
          max={formatDate(latest, pattern)}
          disabled={readOnly}
          aria-label={label ? undefined : say(placeholder)}
          // On a computer only the small picture in the field would open it.
          onClick={({ currentTarget }) => currentTarget.showPicker?.()}
          onChange={({ currentTarget }) => {
            field.write(currentTarget.value ? read(currentTarget.value, value) : undefined);
            void field.changed();
          }}
          onBlur={field.left}
        />
      </ValueBox>
    </Field>
  );
}

const kinds = {
  date: {
    pattern: "yyyy-MM-dd",
    write: formatDay,
    read(text: string, before?: Date) {
      // A day without a time begins at midnight, so that a range from it holds the whole day.
      return parseDate(`${text} ${formatDate(before, "HH:mm") || "00:00"}`, "yyyy-MM-dd HH:mm");
    },
  },
  time: {
    pattern: "HH:mm",
    write: formatTime,
    read(text: string, before = new Date()) {
      return parseDate(`${formatDate(before, "yyyy-MM-dd")} ${text}`, "yyyy-MM-dd HH:mm");
    },
  },
};
