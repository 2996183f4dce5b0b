import type { ComponentChildren } from "preact";
import { useEffect, useRef, useState } from "preact/hooks";
import { styleOf } from "../theme/style";
import { type Look, seen } from "./look";
import { scrollerOf } from "./scroller";

/**
 * The end of what scrolls. It stays in sight while one reads; where it would take more than half of the room,
 * as with large texts on a small phone, it scrolls with the rest.
 */
export function Foot({ children, ...look }: Look & { children: ComponentChildren }) {
  const element = useRef<HTMLDivElement>(null);
  const [stays, setStays] = useState(true);
  useEffect(() => {
    const foot = element.current;
    const page = foot?.closest("main");
    if (!foot || !page) return;
    const watch = new ResizeObserver(() => setStays(foot.offsetHeight <= scrollerOf(foot).clientHeight / 2));
    for (const measured of [foot, page]) watch.observe(measured);
    return () => watch.disconnect();
  }, []);
  if (!seen(look)) return null;
  const { container } = styleOf("Container", look.class);
  return (
    <div ref={element} class={container} style={{ position: stays ? "sticky" : "relative", bottom: 0 }}>
      {children}
    </div>
  );
}
