import { useEffect, useRef } from "preact/hooks";
import { useFlow } from "../runtime/flow";
import { say, type Wording } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { scrollerOf } from "./scroller";

/**
 * Stands at the head of what it refreshes. Pulling the page down runs it; with a keyboard or a screen
 * reader it is a button.
 */
export function Refresh({ run: flow }: { run: () => unknown }) {
  const element = useRef<HTMLButtonElement>(null);
  const { busy, run } = useFlow(flow);
  useEffect(() => (element.current ? followPull(element.current, run) : undefined), []);
  return (
    <button
      ref={element}
      type="button"
      class={styleOf("Refresh").container}
      aria-label={say(refresh)}
      aria-busy={busy}
      onClick={run}
    >
      <span class="spinner" />
    </button>
  );
}

const refresh: Wording = ["Yenile", "Refresh"];

/** How far one pulls before letting go runs it, in pixels. */
const distance = 64;

function followPull(strip: HTMLElement, run: () => Promise<void>) {
  const area = scrollerOf(strip);
  let from: number | undefined;
  let pulled = 0;
  const show = (height: number) => {
    strip.style.height = height ? `${height}px` : "";
    // The strip follows the finger at once, and closes slowly.
    strip.style.transition = pulled ? "none" : "";
  };
  const start = ({ touches }: TouchEvent) => {
    // In another position of the phone, something else may scroll. Behind the keyboard, or zoomed, the page itself does.
    const isAtHead = scrollerOf(strip).scrollTop <= 0 && !isDragged();
    from = isAtHead ? touches[0]?.clientY : undefined;
  };
  const move = (event: TouchEvent) => {
    if (from === undefined) return;
    pulled = Math.min(Math.max(((event.touches[0]?.clientY ?? 0) - from) / 2, 0), distance);
    if (pulled && event.cancelable) event.preventDefault();
    show(pulled);
  };
  const end = async () => {
    const isFar = pulled === distance;
    pulled = 0;
    if (isFar) await run();
    show(0);
  };
  area.addEventListener("touchstart", start, { passive: true });
  area.addEventListener("touchmove", move, { passive: false });
  area.addEventListener("touchend", end);
  area.addEventListener("touchcancel", end);
  return () => {
    area.removeEventListener("touchstart", start);
    area.removeEventListener("touchmove", move);
    area.removeEventListener("touchend", end);
    area.removeEventListener("touchcancel", end);
  };
}

/** Whether the page itself is dragged up. Some iPhones still say so when the keyboard behind which it was has gone. */
function isDragged(): boolean {
  const { offsetTop = 0, height = 0, scale = 1 } = visualViewport ?? {};
  return offsetTop > 0 && (scale > 1.01 || height < 0.9 * document.documentElement.clientHeight);
}
