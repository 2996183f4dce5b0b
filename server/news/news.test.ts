import { expect, test } from "vitest";
import { newId } from "../../model/id";
import { Announcement, type AnnouncementCacheMobile, Campaign } from "../../model/news";
import { undelivered } from "../company/gateway";
import { startDemo } from "../testing";
import { CampaignComment } from "./news";

const server = await startDemo();
const [ayse, mehmet] = await Promise.all([server.signIn("ayse"), server.signIn("mehmet")]);

const versionsOf = (items: object[]) =>
  (items as AnnouncementCacheMobile[]).map(({ _GUID, _changedDate }) => ({ _GUID, _changedDate }));

test("a phone gets only what is new, changed or gone", async () => {
  const all = await ayse.news.announcements({ AnnouncementDeviceList: [] });
  const AnnouncementDeviceList = versionsOf(all);
  expect(await ayse.news.announcements({ AnnouncementDeviceList })).toEqual([]);

  const [changed, withdrawn, ended, ...rest] = server.db.all(Announcement);
  const later = new Date("2026-03-02T10:00");
  server.db.update(Announcement, changed?.id ?? "", { TitleEng: "Changed", _changedDate: later });
  server.db.update(Announcement, withdrawn?.id ?? "", { Status: "Withdrawn" });
  server.db.update(Announcement, ended?.id ?? "", { EndDate: new Date("2026-02-28T23:59") });
  server.db.update(Announcement, rest[0]?.id ?? "", { EndDate: new Date("2026-03-01T23:59") });
  const answer = await ayse.news.announcements({ AnnouncementDeviceList: AnnouncementDeviceList.slice(0, -1) });
  expect(answer.map(({ _GUID, updateType }) => [_GUID, updateType])).toEqual([
    [changed?._GUID, { isNew: false, isUpdated: true, isDeleted: false }],
    [rest.at(-1)?._GUID, { isNew: true, isUpdated: false, isDeleted: false }],
    [withdrawn?._GUID, { isNew: false, isUpdated: false, isDeleted: true }],
    [ended?._GUID, { isNew: false, isUpdated: false, isDeleted: true }],
  ]);
  expect(answer[0]).toMatchObject({ TitleEng: "Changed", ImageBase64: changed?.ImageBase64, _changedDate: later });
});

test("a campaign has one like of each person, and a like sends no picture again", async () => {
  const { _GUID, NumberOfLikes: before } = server.db.first(Campaign) as Campaign;
  const CampaignsGUIDList = versionsOf(await ayse.news.campaigns({ CampaignsGUIDList: [] }));
  const like = (phone: typeof ayse, IsLiked: boolean) => phone.news.like({ CampaignMobile: { _GUID }, IsLiked });
  expect([
    await like(ayse, true),
    await like(ayse, true),
    await like(mehmet, true),
    await like(ayse, false),
    await like(ayse, false),
  ]).toEqual([before + 1, before + 1, before + 2, before + 1, before + 1]);

  const [liked, ...others] = await ayse.news.campaigns({ CampaignsGUIDList });
  expect([liked, others]).toEqual([expect.objectContaining({ _GUID, NumberOfLikes: before + 1 }), []]);
  expect(liked).not.toHaveProperty("ImageBase64");
});

test("feedback reaches the newsroom under the name of who is signed in", async () => {
  const { id, _GUID } = server.db.first(Campaign) as Campaign;
  const form = newId();
  const send = (Text: string, campaign = _GUID) =>
    ayse.news.comment({ CommentMobile: { _GUID: form, Text, CommentMobile_CampaignMobile: { _GUID: campaign } } });
  await send("More");
  // Its answer got lost, and the user has changed it.
  await send(" More of this! ");
  await send(" More of this! ");
  const author = server.db.first(CampaignComment)?.Comment_Employee;
  expect(server.db.all(CampaignComment)).toMatchObject([{ Text: " More of this! ", Comment_Campaign: id }]);
  expect(author).toBeTruthy();
  const bad = await Promise.allSettled([send("  "), send("x".repeat(301)), send("Hello", "unknown")]);
  expect(bad.map(({ status }) => status)).toEqual(["rejected", "rejected", "rejected"]);
  expect(server.db.all(CampaignComment)).toHaveLength(1);
  await expect
    .poll(() => undelivered.filter(({ to }) => to === "campaigns@kalto.example"))
    .toMatchObject([
      { text: expect.stringMatching(/More of this! .*Ayşe Demir/s) },
      { text: expect.stringMatching(/More\n/) },
    ]);
});
