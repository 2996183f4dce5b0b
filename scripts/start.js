/** `npm start`: sets up what is missing, then serves the app. */
import { build, install } from "./setup.js";

install({ tools: false });
build();
process.env.NODE_ENV ??= "production";
// Not written into the import itself: the type check would read the built server.
const server = "../dist/server/main.js";
await import(server);
