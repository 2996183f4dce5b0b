import type { ComponentChildren } from "preact";
import { useOnItsWay } from "../runtime/aside";
import { useFlow } from "../runtime/flow";
import { say, type Wording } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { type Look, seen, type Tap } from "./look";

interface ContainerProps extends Look, Tap {
  /** For screen readers, where the content does not say what a tap does. */
  label?: Wording;
  /** Marks the way to where the user is already. */
  isCurrent?: boolean;
  /** For one of several choices: whether it is the chosen one. */
  isChosen?: boolean;
  /** Has screen readers read out what is added, as in a conversation. */
  isLog?: boolean;
  children?: ComponentChildren;
}

/** A column; with `onTap` the whole of it is one button, which must hold no other control. */
export function Container(props: ContainerProps) {
  const { onTap, may, changes, label, isCurrent, isChosen, isLog, children, ...look } = props;
  const disabled = useOnItsWay(changes);
  const { busy, run } = useFlow(disabled ? undefined : onTap, { may });
  const { container } = styleOf("Container", look.class);
  if (!seen(look)) return null;
  if (!onTap)
    return (
      <div class={container} role={isLog ? "log" : undefined}>
        {children}
      </div>
    );
  return (
    // biome-ignore lint/a11y/useSemanticElements: browsers lay out a <button> in their own way.
    <div
      class={container}
      role="button"
      tabIndex={0}
      aria-label={label && say(label)}
      aria-busy={busy}
      aria-disabled={disabled}
      aria-current={isCurrent ? "page" : undefined}
      aria-pressed={isChosen}
      onClick={run}
      onKeyDown={(event) => {
        if (event.key !== "Enter" && event.key !== " ") return;
        event.preventDefault();
        if (!event.repeat) run();
      }}
    >
      {children}
    </div>
  );
}

/** A row, its content centred across. */
export const Row = (props: ContainerProps) => (
  <Container {...props} class={["flexRow", "alignChildrenCenter", props.class]} />
);
