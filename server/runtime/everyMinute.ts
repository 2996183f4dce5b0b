import type { Server } from "./action";
import { describeFault } from "./fault";

/** Does some of the server's own work now and every minute, never twice at a time, for as long as the database is open. */
export function everyMinute({ db, log }: Pick<Server, "db" | "log">, work: () => Promise<void>): void {
  let isBusy = false;
  const run = async () => {
    if (!db.isOpen) return clearInterval(again);
    if (isBusy) return;
    isBusy = true;
    try {
      await work();
    } catch (error) {
      log(`Work of the server failed: ${describeFault(error)}`);
    } finally {
      isBusy = false;
    }
  };
  const again = setInterval(run, 60_000).unref();
  void run();
}
