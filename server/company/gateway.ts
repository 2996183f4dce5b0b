import type { ServerSettings } from "../runtime/settings";

interface Sender {
  settings: ServerSettings;
  now(): Date;
  log(line: string): void;
}

/** Sends an e-mail or, to a phone number, an SMS; false when it could not be sent. */
export async function sendMessage({ settings, now, log }: Sender, to: string, text: string): Promise<boolean> {
  if (!settings.MessageGateway && settings.Demo) {
    log(`Message to ${to}: ${text}`);
    undelivered.unshift({ to, text, at: now() });
    undelivered.splice(50);
    return true;
  }
  try {
    const { ok, status } = await fetch(settings.MessageGateway, {
      method: "POST",
      headers: { "content-type": "application/json", authorization: `Bearer ${settings.MessageGatewayKey}` },
      body: JSON.stringify({ to, text }),
      signal: AbortSignal.timeout(10_000),
    });
    if (!ok) log(`The message gateway answered ${status}`);
    return ok;
  } catch (error) {
    log(`The message gateway can't be reached: ${error}`);
    return false;
  }
}

/** For the demo's page: the last messages that no gateway has taken. */
export const undelivered: { to: string; text: string; at: Date }[] = [];
