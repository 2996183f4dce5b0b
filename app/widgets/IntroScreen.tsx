/*
 * Draws slides in a strip that scrolls, with buttons and dots below it. The scroll position leads:
 * the buttons only scroll the strip, and its scroll event then sets the current slide, from which
 * the dots, the buttons and the inert slides follow. Swiping and tapping thus end in the same
 * state.
 */
import type { ComponentChildren } from "preact";
import { useRef, useState } from "preact/hooks";
import { useFlow } from "../runtime/flow";
import { say, type Wording } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { slideInView } from "./Carousel";
import { Drawing } from "./Icon";
import * as icons from "./icons";
import { keyOf, type Look, seen } from "./look";

interface Props<T> extends Look {
  of: readonly T[];
  /** Draws one slide. */
  children: (slide: T, index: number) => ComponentChildren;
  onDone: () => unknown;
  onSkip: () => unknown;
}

/** Slides over the whole page, with buttons to go through them. */
export function IntroScreen<T>({ of: slides, children, onDone, onSkip, ...look }: Props<T>) {
  const strip = useRef<HTMLUListElement>(null);
  // Counts from 0 and is set only by the strip's scroll event.
  const [current, setCurrent] = useState(0);
  const done = useFlow(onDone, { repeat: true });
  const skip = useFlow(onSkip, { repeat: true });
  // Stands after the hooks, which must run in the same order at each drawing, even while nothing
  // is shown.
  if (!seen(look)) return null;
  const style = styleOf("IntroScreen", look.class);
  // The strip's children are the slides in their order, so an index finds its element. With three
  // slides and current 1, go(1) scrolls to children[2]; beyond either end there is no element and
  // nothing happens.
  const go = (step: number) =>
    strip.current?.children[current + step]?.scrollIntoView({ behavior: "smooth", block: "nearest" });
  // With three slides this holds at current 2: the skip button is then hidden, and the one for the
  // next slide gives way to the one that runs `onDone`.
  const isLast = current === slides.length - 1;
  // One that is not needed keeps its place: else another would come under the finger.
  const button = (caption: Wording, icon: string, run: () => unknown, visibility = "visible") => (
    <button type="button" class={`${style.button} ${style.buttonText}`} style={{ visibility }} onClick={run}>
      <Drawing path={icon} />
      {say(caption)}
    </button>
  );
  return (
    <>
      <ul
        ref={strip}
        class={style.container}
        // biome-ignore lint/a11y/noNoninteractiveTabindex: the arrow keys move the slides.
        tabIndex={0}
        onScroll={() => setCurrent(slideInView(strip.current))}
      >
        {slides.map((slide, index) => (
          <li key={keyOf(slide, index)} class={style.cardLayout} inert={index !== current}>
            {children(slide, index)}
          </li>
        ))}
      </ul>
      <div class={style.pagination}>
        {button(skipSlides, icons.forward, skip.run, isLast ? "hidden" : "visible")}
        {button(previousSlide, icons.left, () => go(-1), current ? "visible" : "hidden")}
        <div class={style.content} role="img" aria-label={`${current + 1} / ${slides.length}`}>
          {slides.map((slide, index) => (
            <span key={keyOf(slide, index)} class={index === current ? style.dotStyle : style.inactiveDotStyle} />
          ))}
        </div>
        {isLast ? button(endSlides, icons.play, done.run) : button(nextSlide, icons.right, () => go(1))}
      </div>
    </>
  );
}

/**
 * Each wording is a pair, Turkish first and English second; `say` picks the text to show.
 */
const skipSlides: Wording = ["Geç", "Skip"];
const previousSlide: Wording = ["Önceki", "Previous"];
const nextSlide: Wording = ["Sonraki", "Next"];
const endSlides: Wording = ["Bitir", "Done"];
