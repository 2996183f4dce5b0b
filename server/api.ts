import { home } from "./home/home";
import { inbox } from "./home/inbox";
import { jobs } from "./news/jobs";
import { news } from "./news/news";
import { people } from "./people/people";
import { session } from "./shell/session";
import { startup } from "./shell/startup";
import { signin } from "./signin/signin";
import { tasks } from "./tasks/tasks";

/** Everything that the app may ask of the server: one line a feature. The app imports only the type. */
export const api = { home, inbox, jobs, news, people, session, signin, startup, tasks };

export type Api = typeof api;
