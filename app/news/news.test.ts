/*
 * Runs the phone's news code against a demo server in the same process, with an IndexedDB that
 * lives in memory. The replaced `fetch` hands each request to the session of one signed-in user,
 * so a refresh or a like passes through client and server code alike. The later tests put rows
 * straight into the store and check what is shown. The store is emptied before each test, but the
 * server is shared: a campaign withdrawn in one test stays withdrawn in the next.
 */
import "fake-indexeddb/auto";
import { beforeEach, expect, test, vi } from "vitest";
import { Profile } from "../../model/account";
import { JobPosting } from "../../model/jobs";
import { fromJson } from "../../model/json";
import {
  Announcement,
  AnnouncementCacheMobile,
  Campaign,
  CampaignCacheMobile,
  CampaignLikeCacheMobile,
  Configuration,
} from "../../model/news";
import { startDemo } from "../../server/testing";
import { commit, create, find, first, receive } from "../runtime/objects";
import { clearStore, openStore } from "../runtime/store";
import { DS_AnnouncementsCache_All, isCurrent } from "./current";
import { DS_JobPosting } from "./jobs";
import { ACT_LikeCampaign, DS_CampaignLike_Mobile } from "./likes";
import { DS_Announcements, DS_Campaigns, newsValues } from "./newsCache";
import { JobPostingSearchViewModal } from "./views";

const server = await startDemo();
const ayse = await server.signIn("ayse");
// The session takes paths without `/api/` and bodies already parsed. A request without a body
// passes none on.
vi.stubGlobal(
  "fetch",
  vi.fn((path: string, { method = "GET", body }: { method?: string; body: string }) =>
    ayse.request(method, path.replace("/api/", ""), body && fromJson(body)),
  ),
);

beforeEach(async () => {
  await openStore();
  await clearStore();
});

test("refreshes at the same moment leave one row for each item, as it is on the server", async () => {
  // Both calls list what the phone holds before either answer is there. The store is empty, so
  // both bring the campaigns as new, and the later one has to find the rows of the earlier.
  await Promise.all([DS_Campaigns(), DS_Campaigns()]);
  const [changed, gone] = server.db.all(Campaign) as [Campaign, Campaign];
  const rows = find(CampaignCacheMobile);
  expect(rows.map(({ _GUID }) => _GUID)).toEqual(server.db.all(Campaign).map(({ _GUID }) => _GUID));

  server.db.update(Campaign, changed.id, { TitleEng: "Changed", _changedDate: server.now() });
  server.db.update(Campaign, gone.id, { Status: "Withdrawn" });
  const answers = await Promise.all([DS_Campaigns(), DS_Campaigns()]);
  // Two items each: the changed campaign and the withdrawn one. Campaigns whose version the phone
  // already has are not sent again.
  expect(answers.map((items) => items.length)).toEqual([2, 2]);
  expect(find(CampaignCacheMobile)).toEqual(rows.filter(({ _GUID }) => _GUID !== gone._GUID));
  // `rows` was read before the second refresh, so this also shows that a known row is changed in
  // place and not replaced.
  expect(rows[0]).toMatchObject({ TitleEng: "Changed", ImageBase64: changed.ImageBase64 });
  expect(await DS_Announcements()).toHaveLength(server.db.all(Announcement).length);
});

test("a like on a copy from the inbox counts for the campaign in the lists", async () => {
  await commit(create(Profile));
  await DS_Campaigns();
  const row = first(CampaignCacheMobile) as CampaignCacheMobile;
  // Has the `_GUID` of the row in the list but is never committed, so a like on it must find the
  // row by that `_GUID`.
  const copy = create(CampaignCacheMobile, newsValues(CampaignCacheMobile, server.db.first(Campaign) ?? {}));
  const before = row.NumberOfLikes;
  const state = () => [row.NumberOfLikes, DS_CampaignLike_Mobile(row).IsLiked, DS_CampaignLike_Mobile(copy).IsLiked];

  // Somebody else has liked it since the refresh.
  await (await server.signIn("mehmet")).news.like({ CampaignMobile: { _GUID: row._GUID }, IsLiked: true });
  await ACT_LikeCampaign(copy);
  // One like is from the other user and one from this tap. The phone had not heard of the first,
  // so adding one to its own number would give only `before + 1`.
  expect(state()).toEqual([before + 2, true, true]);
  await ACT_LikeCampaign(row);
  expect(state()).toEqual([before + 1, false, false]);

  // `fetch` rejects with a `TypeError` when the network fails. The like must then leave the number
  // and the state as they were.
  vi.mocked(fetch).mockRejectedValueOnce(new TypeError());
  await expect(ACT_LikeCampaign(row)).rejects.toMatchObject({ code: "offline" });
  expect(state()).toEqual([before + 1, false, false]);

  await openStore();
  expect(first(CampaignCacheMobile, { _GUID: row._GUID })?.NumberOfLikes).toBe(before + 1);
  // One row each: neither the copy nor the repeated taps have added a second campaign or a second
  // like.
  expect([find(CampaignCacheMobile, { _GUID: row._GUID }), find(CampaignLikeCacheMobile)]).toMatchObject([[{}], [{}]]);
});

test("what somebody likes is known on their next phone, too", async () => {
  await commit(create(Profile));
  await DS_Campaigns();
  const [liked, other] = find(CampaignCacheMobile) as [CampaignCacheMobile, CampaignCacheMobile];
  await ACT_LikeCampaign(liked);

  // An empty store stands for the next phone. The like is now known to the server alone and has to
  // come back with the refresh.
  await clearStore();
  await DS_Campaigns();
  const likes = (_GUID: string) => DS_CampaignLike_Mobile(first(CampaignCacheMobile, { _GUID }) as CampaignCacheMobile);
  expect([likes(liked._GUID), likes(other._GUID)]).toMatchObject([{ IsLiked: true }, { IsLiked: false }]);

  // The server answers what was liked before it hears of the tap.
  await commit(create(Profile));
  await Promise.all([
    DS_Campaigns(),
    ACT_LikeCampaign(first(CampaignCacheMobile, { _GUID: other._GUID }) as CampaignCacheMobile),
  ]);
  expect(likes(other._GUID).IsLiked).toBe(true);

  // Taken back elsewhere.
  await ayse.news.like({ CampaignMobile: { _GUID: liked._GUID }, IsLiked: false });
  await DS_Campaigns();
  expect(likes(liked._GUID).IsLiked).toBe(false);
});

// Whole days count, not hours: at 09:00 on 2 March an item that starts at 23:59 that day is
// already current, and one that ended at 00:00 that day still is. An item without an end is not
// current.
test.each([
  ["2026-03-02T23:59", "2026-04-01T00:00", "Published", true],
  ["2026-03-03T00:00", "2026-04-01T00:00", "Published", false],
  ["2026-02-01T00:00", "2026-03-02T00:00", "Published", true],
  ["2026-02-01T00:00", "2026-03-01T23:59", "Published", false],
  ["2026-02-01T00:00", "2026-04-01T00:00", "Withdrawn", false],
  ["2026-02-01T00:00", undefined, "Published", false],
] as const)("from %s to %s, %s: current on 2 March is %s", (start, end, Status, is) => {
  vi.setSystemTime("2026-03-02T09:00");
  const item = { Status, StartDate: new Date(start), EndDate: end && new Date(end) };
  expect(isCurrent(create(CampaignCacheMobile, item))).toBe(is);
  vi.useRealTimers();
});

test("the newest announcements are shown, as many as the company wants", async () => {
  const days = [1, 2, 3, 4, 5, 6, 7, 8, 9];
  // The end, 9e12 milliseconds after 1970, lies in the year 2255, so no item drops out because it
  // is over.
  const items = days.map((day) => ({ TitleTr: `${day}`, StartDate: new Date(2026, 0, day), EndDate: new Date(9e12) }));
  await commit(...items.map((item) => create(AnnouncementCacheMobile, { ...item, Status: "Published" })));
  const shown = () => DS_AnnouncementsCache_All().map(({ TitleTr }) => TitleTr);
  // Without a `Configuration` row seven are shown, here days 9 down to 3.
  expect(shown()).toEqual(["9", "8", "7", "6", "5", "4", "3"]);
  await commit(create(Configuration, { AnnouncementCount: 2 }));
  expect(shown()).toEqual(["9", "8"]);
});

test("the open positions, newest first; one with a broken date hides only itself", async () => {
  vi.setSystemTime("2026-03-02T09:00");
  // On 2 March only the first three are open: the fourth ends that very day, 31 February does not
  // exist and "soon" is no date. Positions 2 and 3 share a sorting date, and the higher
  // `JobPostingId` comes first, hence 3, 2, 1. The search ignores case and outer spaces, and the
  // Turkish "İ" finds "i".
  const rows = [
    [1, "03.03.2026", "2026-02-01", "montaj"],
    [2, "03.03.2026", "2026-02-05", "montaj izmir"],
    [3, "03.03.2026", "2026-02-05", "lojistik"],
    [4, "02.03.2026", "2026-02-09", "montaj"],
    [5, "31.02.2026", "2026-02-09", "montaj"],
    [6, "soon", "2026-02-09", "montaj"],
  ] as const;
  await receive(
    rows.map(([JobPostingId, ApplicationEndDate, day, SearchString]) => ({
      entity: JobPosting.stored.name,
      row: { id: `p${JobPostingId}`, JobPostingId, ApplicationEndDate, SortingDate: new Date(day), SearchString },
    })),
  );
  const found = (Search: string) =>
    DS_JobPosting(create(JobPostingSearchViewModal, { Search })).map(({ JobPostingId }) => JobPostingId);
  expect([found(""), found(" MONTAJ "), found("İzmir"), found("x")]).toEqual([[3, 2, 1], [2, 1], [2], []]);
  vi.useRealTimers();
});
