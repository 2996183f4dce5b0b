/** `npm run build`: builds the app and the server, so that `npm start` need not. */
import { build, install } from "./setup.js";

install({ tools: false });
build();
