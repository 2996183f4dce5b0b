/*
 * Checks through signed-in phones what the news actions answer: which items a phone must add,
 * change or drop, how likes are counted, which picture is sent and how a comment becomes a
 * message. The tests share one demo server and change its rows directly, so edits made in one are
 * still there in the next.
 */
import sharp from "sharp";
import { expect, test } from "vitest";
import { newId } from "../../model/id";
import { Announcement, type AnnouncementCacheMobile, Campaign } from "../../model/news";
import { undelivered } from "../company/gateway";
import { keepSendingReports } from "../company/reports";
import { startDemo } from "../testing";
import { CampaignComment } from "./news";
import { makePhonePictures } from "./phonePictures";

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
  // An item is sent until a day after its EndDate. With the clock on 2 March, 28 February 23:59 is
  // too long ago and the item is gone. 1 March 23:59 is not, so the next item stays and, with its
  // _changedDate untouched, is missing from the answer.
  server.db.update(Announcement, ended?.id ?? "", { EndDate: new Date("2026-02-28T23:59") });
  server.db.update(Announcement, rest[0]?.id ?? "", { EndDate: new Date("2026-03-01T23:59") });
  // The phone leaves out its last item, so that one comes back as new. Deleted items stand at the
  // end, since changes adds what is left in its map after the loop.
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
  // The like action counts the CampaignLike rows afresh, so the sums below hold only if the demo's
  // NumberOfLikes agrees with its rows and neither user likes this campaign yet.
  const { _GUID, NumberOfLikes: before } = server.db.first(Campaign) as Campaign;
  const CampaignsGUIDList = versionsOf(await ayse.news.campaigns({ CampaignsGUIDList: [] }));
  const like = (phone: typeof ayse, IsLiked: boolean) => phone.news.like({ CampaignMobile: { _GUID }, IsLiked });
  // Repeating a like or its withdrawal returns early with the stored number, so the second and
  // fifth answers equal those before them.
  expect([
    await like(ayse, true),
    await like(ayse, true),
    await like(mehmet, true),
    await like(ayse, false),
    await like(ayse, false),
  ]).toEqual([before + 1, before + 1, before + 2, before + 1, before + 1]);

  const [liked, ...others] = await ayse.news.campaigns({ CampaignsGUIDList });
  expect([liked, others]).toEqual([expect.objectContaining({ _GUID, NumberOfLikes: before + 1 }), []]);
  // The likes moved _changedDate but not ContentDate, so the version held still covers the picture
  // and changes leaves the key out altogether.
  expect(liked).not.toHaveProperty("ImageBase64");
});

test("phones get a photo in their size, and any other picture as it was entered", async () => {
  const noise = { type: "gaussian", mean: 128, sigma: 60 } as const;
  // Taken with the phone upright: the camera has stored it on its side.
  const camera = sharp({ create: { width: 1600, height: 1000, channels: 3, background: "grey", noise } });
  const photo = (await camera.withMetadata({ orientation: 6 }).jpeg().toBuffer()).toString("base64");
  const unknown = Buffer.alloc(60_000, "?").toString("base64");
  // The copies keep the sample's dates and status, so they are sent only while the sample itself
  // would be.
  const { id: _, ...sample } = server.db.first(Announcement) ?? { id: "" };
  const publish = (ImageBase64: string) => server.db.insert(Announcement, { ...sample, _GUID: newId(), ImageBase64 });
  const items = [publish(photo), publish(unknown)];
  const pictures = async () => {
    const sent = (await ayse.news.announcements({ AnnouncementDeviceList: [] })) as AnnouncementCacheMobile[];
    return items.map((item) => sent.find(({ _GUID }) => _GUID === item._GUID)?.ImageBase64 ?? "");
  };
  expect(await pictures()).toEqual([photo, unknown]);

  await makePhonePictures(server);
  const [small = "", other] = await pictures();
  const { format, width, height } = await sharp(Buffer.from(small, "base64")).metadata();
  // Orientation 6 turns the 1600 by 1000 photo into one of 1000 by 1600. At a width of 780 its
  // height is 1600 * 780 / 1000 = 1248.
  expect({ format, width, height, other }).toEqual({ format: "webp", width: 780, height: 1248, other: unknown });

  // The newsroom has taken another picture: the one made from the last is not shown any more.
  const [{ id = "" } = {}] = items;
  server.db.update(Announcement, id, { ImageBase64: unknown, _changedDate: server.now() });
  expect(await pictures()).toEqual([unknown, unknown]);
});

test("feedback reaches the newsroom under the name of who is signed in", async () => {
  const { id, _GUID } = server.db.first(Campaign) as Campaign;
  // The sends share this form id, so they must end up as one row that holds the latest text.
  const form = newId();
  const send = (Text: string, campaign = _GUID) =>
    ayse.news.comment({ CommentMobile: { _GUID: form, Text, CommentMobile_CampaignMobile: { _GUID: campaign } } });
  // No gateway speaks HTTPS there: the comment waits, and the log tells what is wrong.
  server.settings.MessageGateway = server.address.replace("http:", "https:");
  await send("More");
  await expect.poll(() => server.log.join("\n")).toMatch(/fetch failed.*because of/s);
  server.settings.MessageGateway = "";
  // Its answer got lost, and the user has changed it.
  await send(" More of this! ");
  await send(" More of this! ");
  const author = server.db.first(CampaignComment)?.Comment_Employee;
  expect(server.db.all(CampaignComment)).toMatchObject([{ Text: " More of this! ", Comment_Campaign: id }]);
  expect(author).toBeTruthy();
  // Blank text and 301 characters fail the CommentMobile schema. The unknown campaign passes it
  // and is refused by campaignOf.
  const bad = await Promise.allSettled([send("  "), send("x".repeat(301)), send("Hello", "unknown")]);
  expect(bad.map(({ status }) => status)).toEqual(["rejected", "rejected", "rejected"]);
  expect(server.db.all(CampaignComment)).toHaveLength(1);
  const arrived = () => undelivered.filter(({ to }) => to === "campaigns@kalto.example");
  await expect.poll(arrived).toHaveLength(1);
  keepSendingReports({ ...server, log: console.log });
  // The phone sends no name: the author is the employee of the session.
  expect(arrived()).toMatchObject([{ text: expect.stringMatching(/More of this! .*Ayşe Demir/s) }]);
});
