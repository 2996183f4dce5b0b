import { ConnectionStats } from "../device/network";
import { change } from "../runtime/objects";
import { server } from "../runtime/server";

/** The network as it is now, with the time that a message takes to the server; nothing when it can't be read. */
export async function DS_ConnectionStats(): Promise<ConnectionStats | undefined> {
  let stats: ConnectionStats;
  try {
    stats = await ConnectionStats();
  } catch {
    return undefined;
  }
  await measureLatency(stats);
  return stats;
}

/** Brings what the page shows up to date. A lost network shows there, and not as a message every time. */
export async function OT_UpdateLatency(stats: ConnectionStats): Promise<void> {
  const { Connected, InternetReachable, ConnectionType, Generation } = await ConnectionStats();
  change(stats, { Connected, InternetReachable, ConnectionType, Generation });
  if (InternetReachable) await measureLatency(stats);
  else stats.Latency = undefined;
}

/** Each difference is taken on one clock, so the phone's and the server's need not agree. */
async function measureLatency(stats: ConnectionStats): Promise<void> {
  const SendRequestTime = new Date();
  const { ReceivedRequestTime, SendResponseTime } = await server.startup.connectionTiming();
  const ReceivedResponseTime = new Date();
  const total = ReceivedResponseTime.getTime() - SendRequestTime.getTime();
  const atServer = SendResponseTime.getTime() - ReceivedRequestTime.getTime();
  change(stats, {
    SendRequestTime,
    ReceivedRequestTime,
    SendResponseTime,
    ReceivedResponseTime,
    Latency: (total - atServer) / 2,
  });
}
