import * as v from "valibot";
import { dayLength } from "../../model/dates";
import { Entity, type EntityClass, one, type Row, stored } from "../../model/entity";
import { Announcement, Campaign, type UpdateType } from "../../model/news";
import { Employee, employeeOf } from "../company/company";
import { keepForm } from "../company/forms";
import { report } from "../company/reports";
import { action, id, list, Refusal, type Session, text } from "../runtime/action";
import { phonePictureOf } from "./phonePictures";

/** That somebody likes a campaign. */
export class CampaignLike extends Entity {
  static stored = stored<CampaignLike>("Kalto_Campaign.CampaignLike", "server");
  CampaignLike_Campaign = one(() => Campaign);
  CampaignLike_Employee = one(() => Employee);
}

/** What somebody has written to the newsroom about a campaign. */
export class CampaignComment extends Entity {
  static stored = stored<CampaignComment>("Kalto_Campaign.Comment", "server");
  Text = "";
  Comment_Campaign = one(() => Campaign);
  Comment_Employee = one(() => Employee);
}

const versions = list(v.strictObject({ _GUID: text, _changedDate: v.optional(v.date()) }), 10_000);
type Versions = v.InferOutput<typeof versions>;

const CampaignMobile = v.strictObject({ _GUID: text });
const CommentMobile = v.strictObject({
  /** The form's id on the phone. */
  _GUID: id,
  Text: v.pipe(v.string(), v.regex(/\S/), v.maxLength(300)),
  CommentMobile_CampaignMobile: CampaignMobile,
});

export const news = {
  /** What a phone that holds these versions must add, change and remove. */
  announcements: action({ AnnouncementDeviceList: versions }, ({ AnnouncementDeviceList }, session) =>
    changes(session, Announcement, AnnouncementDeviceList),
  ),

  campaigns: action({ CampaignsGUIDList: versions }, ({ CampaignsGUIDList }, session) =>
    changes(session, Campaign, CampaignsGUIDList),
  ),

  /** Stores whether the user likes a campaign, and answers how many people do. */
  like: action({ CampaignMobile, IsLiked: v.boolean() }, ({ CampaignMobile, IsLiked }, session) => {
    const { db, now } = session;
    const campaign = campaignOf(session, CampaignMobile);
    const own = { CampaignLike_Campaign: campaign.id, CampaignLike_Employee: employeeOf(session).id };
    const like = db.first(CampaignLike, own);
    if (IsLiked === !!like) return campaign.NumberOfLikes;
    if (like) db.remove(CampaignLike, like.id);
    else db.insert(CampaignLike, own);
    // Half of the company may like it, so the likes are counted in the index, without reading the rows.
    const [likes] = db.sql<{ count: number }>`
      SELECT count(*) AS count FROM ${CampaignLike} WHERE CampaignLike_Campaign = ${campaign.id}`;
    return db.update(Campaign, campaign.id, { NumberOfLikes: likes?.count, _changedDate: now() }).NumberOfLikes;
  }),

  /** The campaigns that the user likes, whichever phone they said it on. */
  liked: action({}, (_, { db, account }) => {
    const own = db.sql<{ _GUID: string }>`
      SELECT campaign._GUID FROM ${Employee} AS person
      JOIN ${CampaignLike} AS own ON own.CampaignLike_Employee = person.id
      JOIN ${Campaign} AS campaign ON campaign.id = own.CampaignLike_Campaign
      WHERE person.Employee_Account = ${account.id}`;
    return own.map(({ _GUID }) => _GUID);
  }),

  comment: action({ CommentMobile }, ({ CommentMobile: { _GUID, Text, ...of } }, session) => {
    const { id: Comment_Campaign, TitleTr } = campaignOf(session, of.CommentMobile_CampaignMobile);
    const own = { Comment_Campaign, Comment_Employee: employeeOf(session).id };
    if (keepForm(session, CampaignComment, _GUID, own, { Text }))
      report(session, "CampaignMailbox", `Kampanya yorumu: ${TitleTr}\n\n${Text}`, { about: _GUID });
  }),
};

function campaignOf({ db }: Session, { _GUID }: { _GUID: string }): Row<Campaign> {
  const campaign = db.first(Campaign, { _GUID });
  if (!campaign) throw new Refusal("missing", `campaign ${_GUID}`);
  return campaign;
}

/** Of an item that is gone, the phone learns only which one it was. */
type Sent<Item> = (Item | Omit<Item, "ImageBase64"> | { _GUID: string }) & { updateType: UpdateType };

function changes<Item extends Announcement | Campaign>(
  { db, now }: Session,
  type: EntityClass<Item>,
  held: Versions,
): Sent<Row<Item>>[] {
  // A phone shows an item to the end of its last day, which may end later there than here.
  const dayAgo = now().getTime() - dayLength;
  // Items that have yet to begin are sent, too: the phone shows them on their day, even without a network.
  // Pictures are most of an item, so an item that the phone has is not read. (The plus makes SQLite sort the rows
  // that it has found. Without it, SQLite would read the whole table in order of the ids.)
  const current = db.sql<{ id: string; _GUID: string; _changedDate: number }>`
    SELECT id, _GUID, _changedDate FROM ${type}
    WHERE EndDate >= ${dayAgo} AND StartDate IS NOT NULL AND Status = 'Published' ORDER BY +id`;
  const known = new Map(held.map(({ _GUID, _changedDate }) => [_GUID, _changedDate?.getTime()]));
  const sent: Sent<Row<Item>>[] = [];
  for (const { id, _GUID, _changedDate } of current) {
    const version = known.get(_GUID);
    const updateType = { isNew: !known.has(_GUID), isUpdated: known.has(_GUID), isDeleted: false };
    known.delete(_GUID);
    if (updateType.isUpdated && version === _changedDate) continue;
    const item = db.get(type, id) as Row<Item>;
    const { ImageBase64, ...texts } = item;
    // Every like is a change, but the picture stays the same.
    const contentDate = "ContentDate" in item ? Number(item.ContentDate) : undefined;
    const hasPicture = version && contentDate && version >= contentDate;
    const own = hasPicture ? undefined : phonePictureOf(db, id, contentDate ?? _changedDate);
    sent.push({ ...texts, ...(!hasPicture && { ImageBase64: own ?? ImageBase64 }), updateType });
  }
  const gone = { isNew: false, isUpdated: false, isDeleted: true };
  for (const _GUID of known.keys()) sent.push({ _GUID, updateType: gone });
  return sent;
}
