import { fileURLToPath } from "node:url";
import { type Plugin, parseAst, Visitor } from "vite";

const app = fileURLToPath(new URL("../app/", import.meta.url));
const running = `${app}runtime/running.ts`;
/** The service worker runs no flows, and is one file. */
const others = [running, `${app}worker.ts`];

/** Has the app know after each `await` which flow goes on there: see `app/runtime/running.ts`. */
export const awaits = (): Plugin => ({
  name: "awaits",
  // The code is JavaScript by then.
  enforce: "post",
  transform(code, id) {
    const [path = ""] = id.split("?");
    if (!path.startsWith(app) || others.includes(path) || !/\.tsx?$/.test(path) || !code.includes("await ")) return;
    const changes: [at: number, length: number, text: string][] = [];
    new Visitor({
      AwaitExpression({ start, end }) {
        changes.push([start, "await".length, "(await $taken("], [end, 0, "))()"]);
      },
    }).visit(parseAst(code));
    if (!changes.length) return;
    changes.sort(([a], [b]) => b - a);
    for (const [at, length, text] of changes) code = code.slice(0, at) + text + code.slice(at + length);
    // On the first line, so that all others keep their numbers.
    return { code: `import { taken as $taken } from ${JSON.stringify(running)};${code}`, map: null };
  },
});
