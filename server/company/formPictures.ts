import { dayLength } from "../../model/dates";
import { date, Entity, one, type Row, stored } from "../../model/entity";
import type { Role } from "../../model/roles";
import { action, base64, id, Refusal, type Session, text } from "../runtime/action";
import { requirePicture } from "../runtime/files";
import { Limit } from "../runtime/limit";
import { Employee, employeeOf } from "./company";
import type { EnclosedFile } from "./reports";

/** A picture of a form. It has the same id as on the phone. */
export class FormPicture extends Entity {
  static stored = stored<FormPicture>("Kalto_Company.FormPicture", "server", { lookups: ["Until"] });
  Name = "";
  From = one(() => Employee);
  /** Pictures come before their form: at this moment one without a form is deleted. Empty once the form is here. */
  Until = date();
}

/**
 * An action by which users with these roles send the pictures of a form, one by one and before the form. A picture
 * that comes twice is stored once. The action that takes the form calls `keepPictures`.
 */
export const takesPicture = (roles: readonly Role[]) =>
  action(
    { id, Name: text, Base64: base64 },
    ({ id, Name, Base64 }, session) => {
      const { db, now } = session;
      const From = employeeOf(session).id;
      for (const late of db.sql<Row<FormPicture>>`SELECT id FROM ${FormPicture} WHERE Until < ${now()}`)
        db.remove(FormPicture, late.id);
      const known = db.get(FormPicture, id);
      if (known && known.From !== From) throw new Refusal("forbidden", "somebody else's picture");
      if (known) return;
      const bytes = Buffer.from(Base64, "base64");
      requirePicture(bytes);
      if (!uploads.take(now(), From)) throw new Refusal("wait", "too many pictures without forms");
      db.insert(FormPicture, { id, Name, From, Until: new Date(now().getTime() + 2 * dayLength) });
      db.writeFile(FormPicture, id, bytes);
    },
    roles,
  );

/** Keeps the pictures of a form that has come, and gives them for a message. All must be the user's own. */
export function keepPictures(session: Session, ids: readonly string[]): EnclosedFile[] {
  const From = employeeOf(session).id;
  // A picture that is named many times would be sent on as many times.
  if (new Set(ids).size < ids.length) throw new Refusal("invalid", "a picture named twice");
  return ids.map((id) => {
    if (session.db.get(FormPicture, id)?.From !== From) throw new Refusal("invalid", "a picture that has not come");
    return { of: FormPicture, id, name: session.db.update(FormPicture, id, { Until: undefined }).Name };
  });
}

/** More than anybody adds to forms in a day. Without a limit, somebody could fill the disk. */
const uploads = new Limit(200, 24 * 60);
