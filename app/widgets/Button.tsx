import { useOnItsWay } from "../runtime/aside";
import { useFlow } from "../runtime/flow";
import { usePage } from "../runtime/openPages";
import { say, type Wording } from "../runtime/texts";
import { type Kind, styleOf } from "../theme/style";
import { Drawing } from "./Icon";
import { type Look, seen, type Tap } from "./look";
import { checkFields } from "./rules";

export interface ButtonProps extends Look, Tap {
  caption?: Wording;
  /** One of `icons.ts`. */
  icon?: string;
  /** For screen readers, where there is no caption. */
  label?: Wording;
  disabled?: boolean;
  /** For a button that switches something: whether it is on. */
  pressed?: boolean;
  /** Runs the flow only when all fields of the page are as they must be. */
  checks?: boolean;
  /** A colour that comes with the data; classes use it as `--colour`. */
  colour?: string;
  /** Lets taps through while the flow runs. */
  repeat?: boolean;
  kind?: Extract<Kind, "Button" | "ButtonHeader" | "FloatingActionButton" | "SheetItem">;
}

/** A button; classes such as `btnSecondary` change its looks. */
export function Button(props: ButtonProps) {
  const {
    caption,
    icon,
    label,
    disabled,
    changes,
    pressed,
    checks,
    colour,
    onTap,
    may,
    repeat,
    kind = "Button",
    ...look
  } = props;
  const { busy, run } = useFlow(onTap, { may, repeat });
  const page = usePage();
  const isSent = useOnItsWay(changes);
  if (!seen(look)) return null;
  const style = styleOf(kind, look.class);
  return (
    <button
      type="button"
      class={style.container}
      style={colour && { "--colour": colour }}
      disabled={disabled || isSent}
      aria-busy={busy}
      aria-pressed={pressed}
      aria-label={label && say(label)}
      onClick={() => (!checks || checkFields(page)) && run()}
    >
      {icon && <Drawing path={icon} class={style.icon} />}
      {caption && <span class={style.caption}>{say(caption)}</span>}
    </button>
  );
}

/** An icon to tap, on no ground of its own. `label` says what it does. */
export const IconButton = (props: ButtonProps & { icon: string; label: Wording }) => (
  <Button kind="ButtonHeader" {...props} />
);
