import type { ComponentChildren } from "preact";
import { useEffect, useRef } from "preact/hooks";
import { usePage } from "../runtime/openPages";

interface Props {
  when: boolean;
  /** What is longer than the page is read from its start; without that, as little is scrolled as possible. */
  from?: "start";
  children: ComponentChildren;
}

/** Scrolls what it holds into sight while `when` is true: at once, and whenever the user comes back to the page. */
export function InSight({ when, from, children }: Props) {
  const element = useRef<HTMLDivElement>(null);
  const isSought = when && !usePage()?.covered.value;
  useEffect(() => {
    if (isSought) element.current?.scrollIntoView({ block: from ?? "nearest" });
  }, [isSought]);
  return <div ref={element}>{children}</div>;
}
