import type { ComponentChildren } from "preact";
import { useRef, useState } from "preact/hooks";
import { styleOf } from "../theme/style";
import { keyOf, type Look, seen } from "./look";
import { useAnew } from "./useAnew";

interface Props<T> extends Look {
  of: readonly T[] | undefined;
  /** Draws one slide. */
  children: (slide: T, index: number) => ComponentChildren;
}

/** Slides side by side, moved with the finger, and a dot for each. */
export function Carousel<T>({ of: slides = [], children, ...look }: Props<T>) {
  const strip = useRef<HTMLUListElement>(null);
  const [current, setCurrent] = useState(0);
  useAnew(slides.length && keyOf(slides[0], 0), () => {
    // Whoever has not swiped on sees what is new, and not what was the first slide before.
    if (!current) strip.current?.scrollTo({ left: 0 });
  });
  if (!seen(look) || !slides.length) return null;
  const style = styleOf("Carousel", look.class);
  return (
    <div>
      <ul
        ref={strip}
        class={style.container}
        // biome-ignore lint/a11y/noNoninteractiveTabindex: the arrow keys move the slides.
        tabIndex={0}
        onScroll={() => setCurrent(slideInView(strip.current))}
      >
        {slides.map((slide, index) => (
          <li key={keyOf(slide, index)} class={style.cardLayout}>
            {children(slide, index)}
          </li>
        ))}
      </ul>
      {slides.length > 1 && (
        <div class={style.pagination} aria-hidden="true">
          {slides.map((slide, index) => (
            <span key={keyOf(slide, index)} class={index === current ? style.dotStyle : style.inactiveDotStyle} />
          ))}
        </div>
      )}
    </div>
  );
}

/** The place of the slide that is nearest to the middle of the strip. */
export function slideInView(strip: HTMLElement | null): number {
  if (!strip) return 0;
  const middle = strip.getBoundingClientRect().left + strip.clientWidth / 2;
  const distances = [...strip.children].map((slide) => {
    const { left, width } = slide.getBoundingClientRect();
    return Math.abs(left + width / 2 - middle);
  });
  return distances.indexOf(Math.min(...distances));
}
