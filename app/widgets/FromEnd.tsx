import type { ComponentChildren } from "preact";
import { useEffect, useRef } from "preact/hooks";
import { scrollerOf } from "./scroller";

/**
 * What keeps its end in sight, as a conversation does, when something below takes room, such as a message or the
 * keyboard. Whoever has scrolled back reads on at the same place.
 */
export function FromEnd({ children }: { children: ComponentChildren }) {
  const element = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (!element.current) return;
    const scroller = scrollerOf(element.current);
    // It counts from the end, where it is 0.
    let place = 0;
    let room = scroller.clientHeight;
    const follow = () => {
      // With a new size, the browser may have moved it by itself.
      if (scroller.clientHeight === room) place = scroller.scrollTop;
    };
    scroller.addEventListener("scroll", follow, { passive: true });
    const watch = new ResizeObserver(() => {
      if (place < -1) scroller.scrollTop = place + scroller.clientHeight - room;
      room = scroller.clientHeight;
    });
    watch.observe(scroller);
    return () => {
      scroller.removeEventListener("scroll", follow);
      watch.disconnect();
    };
  }, []);
  return <div ref={element}>{children}</div>;
}
