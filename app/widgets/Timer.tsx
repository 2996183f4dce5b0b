import { useEffect, useRef } from "preact/hooks";
import { runFlow } from "../runtime/flow";
import { usePage } from "../runtime/stack";

interface Props {
  /** Seconds between two runs. */
  every?: number;
  /** Seconds until the only run. */
  after?: number;
  run: () => unknown;
}

/** Runs a flow by the clock: `<Timer every={5} run={…} />`, `<Timer after={150} run={…} />`. */
export function Timer({ every, after, run }: Props) {
  const latest = useRef(run);
  latest.current = run;
  const page = usePage();
  const tick = () => void runFlow(() => latest.current());
  useEffect(() => {
    if (!every) return;
    // What nobody sees needs no update: it rests while the page is covered or the app hidden.
    const timer = setInterval(() => !page?.covered.peek() && !document.hidden && tick(), every * 1000);
    return () => clearInterval(timer);
  }, [every, page]);
  useEffect(() => {
    if (after === undefined) return;
    const timer = setTimeout(tick, after * 1000);
    return () => clearTimeout(timer);
  }, [after]);
  return null;
}
