import { giveBack } from "./aside";
import { about, formsOf } from "./forms";
import { isOver, stack } from "./openPages";
import { type Running, sendings, underWay } from "./running";
import type { Wording } from "./texts";

/** Starts a flow on a page, or on the one in sight. */
export function flowOn(page = stack.peek().at(-1), isTap = false): Running & { finish(): void } {
  let finish = () => {};
  const end = new Promise<void>((resolve) => (finish = resolve));
  const flow: ReturnType<typeof flowOn> = {
    from: page,
    page,
    isTap,
    isSending: false,
    hasFailed: false,
    isTelling: false,
    isOvertaken: false,
    isGivenUp: false,
    end,
    hasLeft: () => !!flow.page && (flow.page !== stack.peek().at(-1) || isOvertaken(flow)),
    isAway: () => flow.hasLeft() && (isOvertaken(flow) || !isOver(page ? formsOf(page) : [])),
    fromAfar: (text: Wording) => (page ? about(formsOf(page), text, page.title) : text),
    finish() {
      underWay.delete(flow);
      if (flow.isSending) {
        sendings.value++;
        giveBack(flow);
      }
      finish();
    },
  };
  underWay.add(flow);
  return flow;
}

/** For a control that is tapped again while its flow is under way: that one counts again, whatever was tapped in between. */
export function tapAgain(flow: Running): void {
  flow.isOvertaken = false;
  underWay.delete(flow);
  underWay.add(flow);
}

/** Whether something else was tapped since on the page where the flow is. */
const isOvertaken = (flow: Running) =>
  flow.isOvertaken ||
  (flow.isTap &&
    [...underWay].some((other, place, all) => other.isTap && other.page === flow.page && place > all.indexOf(flow)));
