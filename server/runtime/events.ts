import { toJson } from "../../model/json";

/** Tells the phones of an account something at once; those that are not connected miss it. */
export function notify(account: string, event: unknown): void {
  const text = `data: ${toJson(event)}\n\n`;
  for (const send of listeners.get(account) ?? []) send(text);
}

/** The stream that a phone listens to, until it hangs up, may listen no more or the server stops. */
export function eventsOf(account: string, mayListen: () => boolean, stopping: AbortSignal): ReadableStream<Uint8Array> {
  let hangUp = () => {};
  return new ReadableStream({
    start(controller) {
      if (stopping.aborted) return controller.close();
      const send = (text: string) => (isAllowed(mayListen) ? controller.enqueue(encoder.encode(text)) : stop());
      const known = listeners.get(account) ?? new Set();
      listeners.set(account, known.add(send));
      // Proxies cut a connection that stays silent.
      const pulse = setInterval(() => send(":\n\n"), 25_000);
      const stop = () => {
        hangUp();
        controller.close();
      };
      hangUp = () => {
        clearInterval(pulse);
        stopping.removeEventListener("abort", stop);
        known.delete(send);
        if (!known.size) listeners.delete(account);
      };
      stopping.addEventListener("abort", stop);
      send(":\n\n");
    },
    cancel: () => hangUp(),
  });
}

/** When the database can't tell, the phone hangs up, too: it comes back, and asks for what it has missed. */
function isAllowed(mayListen: () => boolean): boolean {
  try {
    return mayListen();
  } catch {
    return false;
  }
}

const encoder = new TextEncoder();
const listeners = new Map<string, Set<(text: string) => void>>();
