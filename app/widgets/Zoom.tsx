import type { ComponentChildren } from "preact";
import { useEffect, useLayoutEffect, useRef, useState } from "preact/hooks";
import { styleOf } from "../theme/style";
import { type Look, seen } from "./look";

/** Fills the page with what is as wide as the screen. Two fingers or a double tap make it larger. */
export function Zoom({ children, ...look }: Look & { children: (zoom: number) => ComponentChildren }) {
  const scroller = useRef<HTMLDivElement>(null);
  const [zoom, setZoom] = useState(1);
  const before = useRef(zoom);
  useEffect(() => (scroller.current ? followPinch(scroller.current, setZoom) : undefined), []);
  useLayoutEffect(() => {
    if (scroller.current) keepMiddle(scroller.current, zoom / before.current);
    before.current = zoom;
  }, [zoom]);
  if (!seen(look)) return null;
  const style = styleOf("PdfViewer", look.class);
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only makes larger what can be read without it.
    <div
      ref={scroller}
      class={style.container}
      // biome-ignore lint/a11y/noNoninteractiveTabindex: without it, Safari's users can't scroll by keyboard.
      tabIndex={0}
      onDblClick={() => setZoom(zoom > 1 ? 1 : 2)}
    >
      <div class={style.content} style={{ width: `${zoom * 100}%` }}>
        {children(zoom)}
      </div>
    </div>
  );
}

/** What is in the middle of the screen stays there when the size changes. */
function keepMiddle(element: HTMLElement, growth: number) {
  if (growth === 1) return;
  const { scrollLeft, scrollTop, clientWidth, clientHeight } = element;
  element.scrollTo(
    (scrollLeft + clientWidth / 2) * growth - clientWidth / 2,
    (scrollTop + clientHeight / 2) * growth - clientHeight / 2,
  );
}

const largest = 4;

function followPinch(element: HTMLElement, setZoom: (change: (zoom: number) => number) => void) {
  let apart = 0;
  const follow = (event: TouchEvent) => {
    const [one, other] = event.touches;
    if (!one || !other) {
      apart = 0;
      return;
    }
    event.preventDefault();
    const now = Math.hypot(one.clientX - other.clientX, one.clientY - other.clientY);
    if (apart) setZoom((zoom) => Math.min(Math.max((zoom * now) / apart, 1), largest));
    apart = now;
  };
  const events = ["touchstart", "touchmove", "touchend"] as const;
  for (const name of events) element.addEventListener(name, follow, { passive: false });
  return () => events.forEach((name) => element.removeEventListener(name, follow));
}
