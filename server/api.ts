import { session } from "./session";
import { startup } from "./startup";

/** Everything that the app may ask of the server: one line a feature. The app imports only the type. */
export const api = { session, startup };

export type Api = typeof api;
