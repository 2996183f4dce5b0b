import type { ComponentChildren } from "preact";
import { useState } from "preact/hooks";
import { say, type Text } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { Drawing } from "./Icon";
import { down } from "./icons";
import { type Look, seen } from "./look";

interface Props extends Look {
  title: Text;
  /** Whether it starts open. */
  open?: boolean;
  children?: ComponentChildren;
}

/** A heading that opens and closes what stands under it, which is drawn when it first opens. */
export function Accordion({ title, open = false, children, ...look }: Props) {
  const [isOpen, setOpen] = useState(open);
  const [wasOpen, setWasOpen] = useState(open);
  if (!seen(look)) return null;
  const style = styleOf("Accordion", look.class);
  return (
    <details
      class={style.group}
      open={isOpen}
      onToggle={({ currentTarget }) => {
        setOpen(currentTarget.open);
        if (currentTarget.open) setWasOpen(true);
      }}
    >
      <summary class={style.header}>
        <span class={style.text}>{say(title)}</span>
        <Drawing path={down} class={style.icon} />
      </summary>
      <div class={style.content}>{wasOpen && children}</div>
    </details>
  );
}
