import type { ComponentChildren } from "preact";
import { useEffect, useRef } from "preact/hooks";
import { usePage } from "../runtime/openPages";

/** Scrolls what it holds into sight while `when` is true: at once, and whenever the user comes back to the page. */
export function InSight({ when, children }: { when: boolean; children: ComponentChildren }) {
  const element = useRef<HTMLDivElement>(null);
  const isSought = when && !usePage()?.covered.value;
  useEffect(() => {
    if (isSought) element.current?.scrollIntoView({ block: "nearest" });
  }, [isSought]);
  return <div ref={element}>{children}</div>;
}
