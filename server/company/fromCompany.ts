import { Refusal, type Session } from "../runtime/action";
import { describeFault } from "../runtime/fault";

type Asking = Pick<Session, "db" | "settings" | "now">;
type Way<Asked extends unknown[], Answer> = (session: Asking, ...asked: Asked) => Answer | Promise<Answer>;
/** Types come from the demo's function, so that the company's can do without. */
type Same<Asked extends unknown[]> = { [At in keyof Asked]: NoInfer<Asked[At]> };

/**
 * What only the company's own systems know. It is connected where it is declared, by one more function, `company`:
 *
 *     export const payrollOf = fromCompany("payslips", {
 *       demo: demoPayroll,
 *       company: async (session, person, year, month) => …,
 *     });
 *
 * Let it throw unless the system's answer is `ok`, or an error would pass for "nothing known"; check what came by valibot,
 * and make a `Date` of each date.
 *
 * Until then whoever asks is told that it is not connected, and the server names it when it starts. A system that does not
 * answer in time has failed.
 */
export function fromCompany<Asked extends unknown[], Answer>(
  what: string,
  {
    demo,
    company,
  }: { demo: (session: Asking, ...asked: Asked) => Answer; company?: Way<Same<Asked>, NoInfer<Answer>> },
) {
  if (!company) unconnected.push(what);
  const wayFor = ({ settings }: Asking): Way<Asked, Answer> | undefined => (settings.Demo ? demo : company);
  const read = async (session: Asking, ...asked: Asked): Promise<Answer> => {
    const way = wayFor(session);
    if (!way) throw new Refusal("unconnected", what);
    return inTime(way(session, ...asked), `The company's system for ${what}`);
  };
  /** For what can do without it, or must say so before it asks. */
  const isConnected = (session: Asking): boolean => !!wayFor(session);
  return Object.assign(read, { isConnected });
}

/** What no company system is connected for. */
export const unconnected: string[] = [];

/** For what the rest of an answer can do without: where it fails, that is logged, and there is none. */
export async function orNothing<Answer>(
  { log }: Pick<Session, "log">,
  what: string,
  answer: Promise<Answer>,
): Promise<Answer | undefined> {
  try {
    return await answer;
  } catch (error) {
    log(`Asking for ${what} failed: ${describeFault(error)}`);
  }
}

/** In seconds. Phones give up after 60, and an action may ask for several things in turn. */
const patience = 15;

/** The answer of another system. One that does not answer in time has failed. */
export const inTime = <Answer>(answer: Answer | Promise<Answer>, who: string) =>
  new Promise<Answer>((resolve, reject) => {
    const giveUp = () => reject(new Error(`${who} has not answered within ${patience} s`));
    const timer = setTimeout(giveUp, patience * 1000).unref();
    void Promise.resolve(answer)
      .then(resolve, reject)
      .finally(() => clearTimeout(timer));
  });
