import { session } from "./session";

/** Everything that the app may ask of the server: one line a feature. The app imports only the type. */
export const api = { session };

export type Api = typeof api;
