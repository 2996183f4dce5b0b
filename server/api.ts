import { home } from "./home";
import { inbox } from "./inbox";
import { jobs } from "./jobs";
import { news } from "./news";
import { people } from "./people";
import { session } from "./session";
import { signin } from "./signin";
import { startup } from "./startup";
import { tasks } from "./tasks";

/** Everything that the app may ask of the server: one line a feature. The app imports only the type. */
export const api = { home, inbox, jobs, news, people, session, signin, startup, tasks };

export type Api = typeof api;
