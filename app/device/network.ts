import { date, Entity, number } from "../../model/entity";
import { create } from "../runtime/objects";

/** The phone's network at one moment, and how far away the server is. */
class Stats extends Entity {
  Connected = false;
  InternetReachable = false;
  ConnectionType = "";
  Strength = number();
  Carrier = "";
  Generation = "";
  SendRequestTime = date();
  ReceivedRequestTime = date();
  SendResponseTime = date();
  ReceivedResponseTime = date();
  /** One way, in milliseconds. */
  Latency = number();
}
export type ConnectionStats = Stats;

/** The phone's network at this moment, as far as the browser tells: it keeps signal strength and carrier to itself. */
export async function ConnectionStats(): Promise<Stats> {
  const { onLine, connection } = navigator as Navigator & { connection?: { type?: string; effectiveType: string } };
  const type = connection?.type ?? "unknown";
  return create(Stats, {
    Connected: onLine,
    InternetReachable: onLine && (await isAnswered()),
    ConnectionType: names[type] ?? type,
    Generation: type === "cellular" ? connection?.effectiveType : "",
  });
}

const names: Record<string, string> = { wifi: "Wi-Fi", cellular: "Cellular" };

/** A network alone may lead nowhere: only an answer from outside shows that it does. */
const isAnswered = () =>
  fetch("/", { method: "HEAD", cache: "no-store" }).then(
    () => true,
    () => false,
  );
