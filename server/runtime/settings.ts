import { defaults, type Settings } from "../../model/settings";

/** Every setting. Those that phones must not know are declared in `server/settings.ts`. */
export interface ServerSettings extends Settings {}

/** These settings as the environment has them, or by default. */
export const settingsFrom = <T extends object>(environment: Record<string, string | undefined>, defaults: T): T =>
  Object.fromEntries(
    Object.entries(defaults).map(([name, value]) => {
      const variable = name.replaceAll(".", "_");
      const text = environment[variable];
      return [name, text === undefined ? value : read(variable, text, value)];
    }),
  ) as T;

/** Those that a phone may know. */
export const phoneSettings = (settings: ServerSettings): Settings =>
  Object.fromEntries(Object.keys(defaults).map((name) => [name, settings[name as keyof Settings]])) as Settings;

/** A mistake in the settings. Whoever starts the server is shown its message without a stack. */
export class SettingError extends Error {}

function read(variable: string, text: string, like: string | number | boolean) {
  if (typeof like === "string") return text;
  if (typeof like === "number" && text.trim() && Number.isFinite(Number(text))) return Number(text);
  if (typeof like === "boolean" && (text === "true" || text === "false")) return text === "true";
  throw new SettingError(
    `${variable} must be ${typeof like === "number" ? "a number" : "true or false"}, not "${text}"`,
  );
}
