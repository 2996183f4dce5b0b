/*
 * Bundles the job and news actions, their demo data and the recurring picture work into one
 * feature, and merges the actions' types into the shared Api interface.
 */
import type { Feature } from "../feature";
import { everyMinute } from "../runtime/everyMinute";
import { seedJobs } from "./demoJobs";
import { seedNews } from "./demoNews";
import { jobs } from "./jobs";
import { news } from "./news";
import { makePhonePictures } from "./phonePictures";

export const feature = {
  actions: { jobs, news },
  demoData: [seedNews, seedJobs],
  start: (server) => everyMinute(server, () => makePhonePictures(server)),
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
