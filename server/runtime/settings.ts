import { defaults, type Settings } from "../../model/settings";
import { serverDefaults } from "../settings";

export type ServerSettings = Settings & typeof serverDefaults;

/** Every setting, as the environment has it or by default. */
export function readSettings(environment: Record<string, string | undefined> = process.env): ServerSettings {
  const settings = Object.entries({ ...defaults, ...serverDefaults }).map(([name, value]) => {
    const variable = name.replaceAll(".", "_");
    const text = environment[variable];
    return [name, text === undefined ? value : read(variable, text, value)];
  });
  return Object.fromEntries(settings);
}

/** Those that a phone may know. */
export const phoneSettings = (settings: ServerSettings): Settings =>
  Object.fromEntries(Object.keys(defaults).map((name) => [name, settings[name as keyof Settings]])) as Settings;

/** A mistake of whoever started the server, who needs no stack. */
export class SettingError extends Error {}

function read(variable: string, text: string, like: string | number | boolean) {
  if (typeof like === "string") return text;
  if (typeof like === "number" && text.trim() && Number.isFinite(Number(text))) return Number(text);
  if (typeof like === "boolean" && (text === "true" || text === "false")) return text === "true";
  throw new SettingError(
    `${variable} must be ${typeof like === "number" ? "a number" : "true or false"}, not "${text}"`,
  );
}
