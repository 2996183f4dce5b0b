import { defaults, type Settings } from "../../model/settings";

/** Every setting. Those that phones must not know are declared in `server/settings.ts`. */
export interface ServerSettings extends Settings {}

/** These settings as the environment has them, or by default. */
export const settingsFrom = <T extends object>(environment: Record<string, string | undefined>, defaults: T): T =>
  Object.fromEntries(
    Object.entries(defaults).map(([name, value]) => {
      const variable = variableOf(name);
      const text = environment[variable];
      return [name, text === undefined ? value : read(variable, text, value)];
    }),
  ) as T;

/** Refuses a variable that was meant as a setting and is none: the server would run with the default, and nobody notice. */
export function checkNames(environment: object, settings: ServerSettings): void {
  const names = Object.keys(settings).map(variableOf);
  for (const variable of Object.keys(environment).filter((variable) => !names.includes(variable))) {
    const meant = names.find((name) => name.toLowerCase() === variable.toLowerCase());
    if (meant) throw new SettingError(`${variable} is no setting: write ${meant}`);
    if (variable.startsWith("Kalto_"))
      throw new SettingError(`${variable} is no setting: look for its name in README.md`);
  }
}

/** Those that a phone may know. */
export const phoneSettings = (settings: ServerSettings): Settings =>
  Object.fromEntries(Object.keys(defaults).map((name) => [name, settings[name as keyof Settings]])) as Settings;

const variableOf = (setting: string) => setting.replaceAll(".", "_");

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
