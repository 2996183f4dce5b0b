import type { Feature } from "../feature";
import { jobs, seedJobs } from "./jobs";
import { news } from "./news";
import { seedNews } from "./newsStories";

export const feature = {
  actions: { jobs, news },
  demoData: [seedNews, seedJobs],
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
