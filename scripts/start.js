/** `npm start`: sets up what is missing, then serves the app. */
import { build, install } from "./setup.js";

install();
build();
process.env.NODE_ENV ??= "production";
// @ts-expect-error: made by the build
await import("../dist/server/main.js");
