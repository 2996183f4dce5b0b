import sharp from "sharp";
import { dayLength } from "../../model/dates";
import { Entity, type EntityClass, stored } from "../../model/entity";
import { Announcement, Campaign } from "../../model/news";
import type { Server } from "../runtime/action";
import type { Db } from "../runtime/db";

/** The picture of a news item in the size for phones. They get the newsroom's own until it is made, and where that is small. */
export function phonePictureOf(db: Db, id: string, contentDate: number): string | undefined {
  const made = db.get(PhonePicture, id);
  return made?.ContentDate === contentDate && made.ImageBase64 ? made.ImageBase64 : undefined;
}

/**
 * Makes the pictures of new and changed items small enough for phones; the newsroom's own stay as they are. One after the
 * other, outside the thread that answers phones: all of a company's news at once would keep them waiting.
 */
export async function makePhonePictures({ db, now }: Pick<Server, "db" | "now">): Promise<void> {
  const dayAgo = now().getTime() - dayLength;
  const current: [EntityClass<Announcement | Campaign>, { id: string; ContentDate: number }[]][] = [
    [Announcement, db.sql`SELECT id, _changedDate AS ContentDate FROM ${Announcement} WHERE EndDate >= ${dayAgo}`],
    [Campaign, db.sql`SELECT id, ContentDate FROM ${Campaign} WHERE EndDate >= ${dayAgo}`],
  ];
  for (const [type, items] of current) {
    for (const { id, ContentDate } of items) {
      if (!db.isOpen) return;
      const made = db.get(PhonePicture, id);
      const item = made?.ContentDate !== ContentDate && db.get(type, id);
      if (!item) continue;
      const values = { ContentDate, ImageBase64: await smaller(item.ImageBase64) };
      if (!db.isOpen) return;
      if (made) db.update(PhonePicture, id, values);
      else db.insert(PhonePicture, { id, ...values });
    }
  }
}

/** Has the id of its item. */
export class PhonePicture extends Entity {
  static stored = stored<PhonePicture>("Kalto_News.PhonePicture", "server");
  /** When the content of the item had last changed: since then it may have got another picture. */
  ContentDate = 0;
  /** Empty where phones get the newsroom's own. */
  ImageBase64 = "";
}

/** The width of the page on which it is shown largest, on a screen of two dots a pixel. */
const width = 780;
/** In Base64. What is no longer, such as a drawing, travels as it is. */
const shortEnough = 60_000;

async function smaller(picture: string): Promise<string> {
  if (picture.length <= shortEnough) return "";
  // A photo may lie on its side, with a note for whoever shows it; the note gets lost here.
  const image = sharp(Buffer.from(picture, "base64"), { animated: true }).autoOrient();
  const made = await image
    .resize({ width, withoutEnlargement: true })
    .webp({ quality: 70 })
    .toBuffer()
    // Browsers know more kinds than we do.
    .catch(() => undefined);
  const text = made?.toString("base64") ?? "";
  return text.length < picture.length ? text : "";
}
