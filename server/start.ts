import { seed } from "./demo/seed";
import type { Feature } from "./feature";
import { type ServerOptions, startServer } from "./runtime/http";
import type { ServerSettings } from "./runtime/settings";
import { readSettings } from "./settings";
import { held } from "./shell/held";

export interface StartOptions extends Omit<ServerOptions, "settings" | "held" | "parts"> {
  /** Those that differ from the environment's. */
  settings?: Partial<ServerSettings>;
  /** Whether an empty database gets the demo company. */
  seed?: boolean;
  /** More than the features of this folder. */
  more?: Feature;
}

/** Starts the server with all its features, on a database of its own. */
export function start({ settings, seed: wantsSeed = true, more = {}, ...options }: StartOptions) {
  const features = [...Object.values(found), more];
  const company = wantsSeed ? [{ start: seed(features) }] : [];
  return startServer({
    ...options,
    settings: { ...readSettings(), ...settings },
    held,
    parts: [...company, ...features],
  });
}

const found = import.meta.glob<Feature>("./*/feature.ts", { eager: true, import: "feature" });
