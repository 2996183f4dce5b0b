import type { Feature } from "./feature";
import { entities, entitiesIn } from "./runtime/entities";
import { type ServerOptions, startServer } from "./runtime/http";
import type { ServerSettings } from "./runtime/settings";
import { seed } from "./seed";
import { readSettings } from "./settings";
import { held } from "./shell/held";

export interface StartOptions extends Omit<ServerOptions, "settings" | "held" | "entities" | "parts"> {
  /** Settings that differ from the environment's. */
  settings?: Partial<ServerSettings>;
  /** One more feature, which a test brings. */
  more?: Feature;
}

/** Starts the server with all its features, on a database of its own. */
export async function start({ settings, more = {}, ...options }: StartOptions) {
  const features = [...Object.values(found), more];
  return startServer({
    ...options,
    settings: { ...readSettings(), ...settings },
    held,
    entities: [...entities.values(), ...own],
    parts: [{ start: seed(features) }, ...features],
  });
}

const found = import.meta.glob<Feature>("./*/feature.ts", { eager: true, import: "feature" });

/** The entities of the server's folders. Each must be exported, or its table changes only once a request needs it. */
const own = entitiesIn(import.meta.glob<object>(["./*/*.ts", "!**/*.test.ts"], { eager: true }));
