import type { ComponentChildren } from "preact";
import { say, type Wording } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { Drawing } from "./Icon";
import type { Look } from "./look";

interface Props {
  kind: "DropDown" | "DatePicker";
  look: Look & { readOnly?: boolean };
  /** The value in the app's own words; the phone would write it in the phone's language. */
  text: Wording | undefined;
  placeholder?: Wording;
  isInvalid: boolean;
  icon: string;
  /** The phone's own input. It lies over the box, unseen, and takes the taps. */
  children: ComponentChildren;
}

/** The box of a field whose value the phone's own picker chooses. */
export const ValueBox = ({ kind, look, text, placeholder, isInvalid, icon, children }: Props) => {
  const style = styleOf(kind, look.class);
  return (
    <div class={style.valueContainer} data-invalid={isInvalid} data-disabled={look.readOnly}>
      <span class={style.value} data-empty={!text || undefined} aria-hidden="true">
        {say(text || placeholder)}
      </span>
      <Drawing path={icon} class={style.icon} />
      {children}
    </div>
  );
};
