import { useLayoutEffect, useRef } from "preact/hooks";

/** Runs when this is another than before: what has been scrolled keeps its place, whatever it shows by now. */
export function useAnew(shown: unknown, run: () => void): void {
  const before = useRef(shown);
  useLayoutEffect(() => {
    if (before.current !== shown) run();
    before.current = shown;
  }, [shown]);
}
