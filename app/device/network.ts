import { ConnectionStats as Stats } from "../../model/device";
import { create } from "../runtime/objects";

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
