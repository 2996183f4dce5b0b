/** `npm start`: sets up what is missing, then serves the app. */
import { build, install } from "./setup.js";

install();
build();
process.env.NODE_ENV ??= "production";
// Named apart, or the type check would read what the build made.
const server = "../dist/server/main.js";
await import(server);
