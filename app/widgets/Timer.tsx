import { useEffect, useRef } from "preact/hooks";
import { useFlow } from "../runtime/flow";
import { usePage } from "../runtime/openPages";

interface Props {
  /** Seconds between two runs. */
  every?: number;
  /** Seconds until the only run. */
  after?: number;
  run: () => unknown;
}

/** Runs a flow by the clock: `<Timer every={5} run={…} />`, `<Timer after={150} run={…} />`. */
export function Timer({ every, after, run }: Props) {
  const page = usePage();
  // One run at a time: a flow that fails every few seconds would pile up messages.
  const flow = useFlow(run, { isTap: false });
  const latest = useRef(flow);
  latest.current = flow;
  const tick = () => void latest.current.run();
  useEffect(() => {
    if (!every) return;
    // What nobody sees needs no update: it rests while the page is covered or the app hidden.
    const timer = setInterval(() => !page?.covered.peek() && !document.hidden && tick(), every * 1000);
    return () => clearInterval(timer);
  }, [every, page]);
  useEffect(() => {
    if (after === undefined) return;
    const end = Date.now() + after * 1000;
    const stop = () => {
      clearTimeout(timer);
      document.removeEventListener("visibilitychange", catchUp);
    };
    const ring = () => {
      stop();
      tick();
    };
    // While the phone sleeps, the browser's timers stand still.
    const catchUp = () => void (Date.now() >= end && ring());
    const timer = setTimeout(ring, after * 1000);
    document.addEventListener("visibilitychange", catchUp);
    return stop;
  }, [after]);
  return null;
}
