import { atCompany, endOf, parseDate, startOf } from "../../model/dates";
import { parseDecimal } from "../device/numbers";
import { saying } from "../runtime/flow";
import { toast } from "../runtime/messages";
import { create, sortBy } from "../runtime/objects";
import { ServerError, server } from "../runtime/server";
import type { Wording } from "../runtime/texts";
import { type LeaveRequestSearchItem, MyRequestsDashboardItem } from "./views";

/*
 * The counters of the user's leave, and the lists of requests behind them. They follow
 * `MyRequestsDashboardItem`: whoever changes a request refreshes it.
 */

/** The days left of this year's quota, which the server sends with the first type of leave. */
export const DS_LeaveRequestDashboardQutoa = () =>
  counter(quotaFailed, async () => {
    const [first] = sortBy((await server.leave.types()).LeaveTypes, ({ AWART }) => AWART);
    if (!first) return 0;
    const left = parseDecimal(first.QUOTA);
    if (left === undefined) throw new ServerError(first.QUOTA.trim() ? "failed" : "unconnected");
    return left;
  });

/** Approved requests of this year, past or not. */
export const DS_LeaveRequestDashboardUsedThisYear = () =>
  counter(detailsFailed, async () => {
    const thisYear = await search(startOf("year", new Date()), endOf("year", new Date()));
    return thisYear.filter(({ Status }) => Status === "5").length;
  });

export const DS_LeaveRequestDashboardUsedThisYearNotHappendYet = () =>
  counter(detailsFailed, async () => (await searchAhead()).length);

export const DS_LeaveRequestDashboardAwaitingApproval = () =>
  counter(detailsFailed, async () => (await server.leave.search({})).length);

export const DS_LeaveRequestNotYetHappend = () => newestFirst(searchAhead());
export const DS_LeaveRequestAwaitingApporval = () => newestFirst(server.leave.search({}));

/** All requests of the last twelve months. */
export function DS_LeaveRequestHistory(): Promise<LeaveRequestSearchItem[]> {
  const now = new Date();
  return newestFirst(search(new Date(new Date(now).setFullYear(now.getFullYear() - 1)), now));
}

export const DS_LeaveRequestDayCount = ({ RequestNumber }: LeaveRequestSearchItem) =>
  server.leave.dayCount({ RequestNumber });

const search = (BeginDateHistory: Date, EndDateHistory: Date) =>
  server.leave.search({ BeginDateHistory, EndDateHistory });

/** Approved leave that has yet to begin, this year or next, whether a paper is still awaited (3) or not (5). */
async function searchAhead(): Promise<LeaveRequestSearchItem[]> {
  const now = new Date();
  const found = await search(now, endOf("year", now, 1));
  const begin = ({ LeaveDate, LeaveTime }: LeaveRequestSearchItem) =>
    parseDate(`${LeaveDate} ${LeaveTime}`, "dd.MM.yyyy HH:mm:ss");
  return found.filter((leave) => ["5", "3"].includes(leave.Status) && Number(begin(leave)) > Number(atCompany(now)));
}

const newestFirst = async (found: Promise<LeaveRequestSearchItem[]>) =>
  sortBy(await found.catch(saying(detailsFailed)), ({ RequestNumber }) => RequestNumber, "down");

const counter = async (failed: Wording, count: () => Promise<number>): Promise<MyRequestsDashboardItem> =>
  create(MyRequestsDashboardItem, { Value: await count().catch(saying(failed, async (text) => toast(text))) });

const quotaFailed = [
  "İzin isteği kota ayrıntılarınız alınamadı.",
  "Couldn't retrieve your leave request quota details.",
] as const;
const detailsFailed = [
  "İzin talebi ayrıntılarınız alınamadı.",
  "Couldn't retrieve your leave request details.",
] as const;
