import { randomInt } from "node:crypto";
import { setTimeout as delay } from "node:timers/promises";
import { describeFault } from "../runtime/fault";
import { kindOf } from "../runtime/files";
import type { ServerSettings } from "../runtime/settings";
import { post } from "./post";

interface Sender {
  settings: ServerSettings;
  now(): Date;
  log(line: string): void;
}

/** Sends an e-mail, with files or without, or, to a phone number, an SMS; false when it could not be sent. */
export async function sendMessage(
  { settings, now, log }: Sender,
  to: string,
  text: string,
  enclosed: readonly { name: string; bytes: Buffer }[] = [],
  isConfidential = false,
): Promise<boolean> {
  const files = enclosed.map(({ name, bytes }) => ({ name, type: kindOf(bytes), base64: bytes.toString("base64") }));
  if (!settings.MessageGateway && settings.Demo) {
    log(`Message to ${to}${isConfidential ? "" : `: ${text}`}`);
    undelivered.unshift({ to, text, files, at: now() });
    undelivered.splice(50);
    return true;
  }
  const start = performance.now();
  let isSent = false;
  try {
    const message = { to: addressOf(to), text, ...(files.length && { files }) };
    const size = files.reduce((sum, { base64 }) => sum + base64.length, 0);
    // A megabyte a second: large files must not fail again and again.
    const patience = 10_000 + Math.ceil(size / 1000);
    const { ok, status } = await post(settings.MessageGateway, settings.MessageGatewayKey, message, patience);
    if (!ok) log(`The message gateway answered ${status}`);
    isSent = ok;
  } catch (error) {
    log(`The message gateway can't be reached: ${describeFault(error)}`);
  }
  lately = [{ isSent, took: performance.now() - start }, ...lately].slice(0, 20);
  return isSent;
}

/**
 * Sends nothing, for a number that nobody has. The result is that of the last message and the delay that of a recent
 * one, so that nobody can tell the difference.
 */
export async function pretendToSend({ settings }: Sender): Promise<boolean> {
  if (!settings.MessageGateway) return settings.Demo;
  const { took = 300 } = lately[randomInt(lately.length || 1)] ?? {};
  return delay(took, lately[0]?.isSent ?? true);
}

/** An e-mail address stays as it is. A phone number becomes +905301112235, however the company's data have it. */
function addressOf(to: string): string {
  if (to.includes("@")) return to;
  const number = to.replace(/\(0\)|[^\d+]/g, "").replace(/^00/, "+");
  return number.replace(/^(\+?90)?0?(\d{10})$/, "+90$2");
}

let lately: { isSent: boolean; took: number }[] = [];

/** For the demo's page: the last messages that no gateway has taken. */
export const undelivered: {
  to: string;
  text: string;
  files: { name: string; type: string; base64: string }[];
  at: Date;
}[] = [];
