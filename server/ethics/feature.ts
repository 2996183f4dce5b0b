/*
 * Joins the ethics actions to the server's API and has `forgetReports` run by `everyMinute` from
 * the server's start.
 */
import type { Feature } from "../feature";
import { everyMinute } from "../runtime/everyMinute";
import { ethics, forgetReports } from "./ethics";

export const feature = {
  actions: { ethics },
  start: (server) => everyMinute(server, () => forgetReports(server)),
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
