import type { ComponentChildren } from "preact";
import { useRef } from "preact/hooks";
import { styleOf } from "../theme/style";
import { type Look, seen } from "./look";
import { useAnew } from "./useAnew";

interface Props extends Look {
  /** Whether it still waits for an answer; without that, it is an ordinary column. */
  isOpen: boolean;
  children: ComponentChildren;
}

/** A column that can't wait: screen readers say all of it as soon as it comes, whatever they are reading. */
export function Alert({ isOpen, children, ...look }: Props) {
  const element = useRef<HTMLDivElement>(null);
  // The answer takes away the button that had the focus, and screen readers would begin anew at the head of the page.
  useAnew(isOpen, () => element.current?.focus({ preventScroll: true }));
  if (!seen(look)) return null;
  return (
    <div
      ref={element}
      class={styleOf("Container", look.class).container}
      role={isOpen ? "alert" : undefined}
      tabIndex={-1}
    >
      {children}
    </div>
  );
}
