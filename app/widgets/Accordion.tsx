import type { ComponentChildren } from "preact";
import { useState } from "preact/hooks";
import type { Entity } from "../../model/entity";
import { say, type Wording } from "../runtime/texts";
import { styleOf } from "../theme/style";
import type { AttributeFor } from "./Field";
import { Drawing } from "./Icon";
import { down } from "./icons";
import { type Look, seen } from "./look";

interface Props<T extends Entity> extends Look {
  title: Wording;
  /** Whether it starts open. */
  open?: boolean;
  /** The object and its attribute that say whether it is open, where flows open it, too. */
  of?: T;
  at?: AttributeFor<T, boolean>;
  children?: ComponentChildren;
}

/** A heading that opens and closes what stands under it, which is drawn when it first opens. */
export function Accordion<T extends Entity>({ title, open = false, of, at, children, ...look }: Props<T>) {
  const [own, setOwn] = useState(open);
  const [wasOpen, setWasOpen] = useState(false);
  const switches = at && (of as Record<string, unknown> | undefined);
  const isOpen = switches ? Boolean(switches[at]) : own;
  if (!seen(look)) return null;
  const style = styleOf("Accordion", look.class);
  return (
    <details
      class={style.group}
      open={isOpen}
      onToggle={({ currentTarget }) => {
        if (switches) switches[at] = currentTarget.open;
        else setOwn(currentTarget.open);
        if (currentTarget.open) setWasOpen(true);
      }}
    >
      <summary class={style.header}>
        <span class={style.text}>{say(title)}</span>
        <Drawing path={down} class={style.icon} />
      </summary>
      <div class={style.content}>{(isOpen || wasOpen) && children}</div>
    </details>
  );
}
