import type { Feature } from "../feature";
import { seedJobs } from "./demoJobs";
import { seedNews } from "./demoNews";
import { jobs } from "./jobs";
import { news } from "./news";

export const feature = {
  actions: { jobs, news },
  demoData: [seedNews, seedJobs],
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
