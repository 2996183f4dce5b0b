import * as v from "valibot";
import { Entity, one, stored } from "../../model/entity";
import { noticeWriters } from "../../model/roles";
import { Employee, employeeOf } from "../company/company";
import { report } from "../company/reports";
import { action, id, Refusal, text } from "../runtime/action";
import { requirePicture } from "../runtime/files";

/** What somebody has told the customer communication centre (Müşteri İletişim Merkezi). */
export class MIM extends Entity {
  static stored = stored<MIM>("Kalto_Mobile.MIM", "server");
  Description = "";
  HasPicture = false;
  MIM_Employee = one(() => Employee);
}

export const notices = {
  /** The phone chooses the id: a notice that it sends again, because the answer was lost, is the same one. */
  create: action(
    { MIM: v.strictObject({ id, Description: v.pipe(v.string(), v.minLength(1), v.maxLength(500)) }) },
    ({ MIM: { id, Description } }, session) => {
      const { db } = session;
      const MIM_Employee = employeeOf(session).id;
      const before = db.get(MIM, id);
      if (before && before.MIM_Employee !== MIM_Employee) throw new Refusal("forbidden", "somebody else's notice");
      if (before?.Description === Description) return { id };
      if (before) db.update(MIM, id, { Description });
      else db.insert(MIM, { id, Description, MIM_Employee });
      report(session, "NoticeMailbox", `MİM bildirimi: ${Description}`, { about: id });
      return { id };
    },
    noticeWriters,
  ),

  /** Adds a picture to a notice that the user has sent. */
  attach: action(
    {
      MIMResponse: v.strictObject({ id: text }),
      Base64: v.string(),
      Filename: v.pipe(v.string(), v.maxLength(255)),
    },
    ({ MIMResponse: { id }, Base64, Filename }, session) => {
      const { db } = session;
      const notice = db.get(MIM, id);
      if (notice?.MIM_Employee !== employeeOf(session).id) throw new Refusal("forbidden", "not the user's notice");
      if (notice.HasPicture) return true;
      const picture = Buffer.from(Base64, "base64");
      requirePicture(picture);
      db.update(MIM, id, { HasPicture: true });
      const what = `MİM bildirimi ve görseli (${Filename}): ${notice.Description}`;
      report(session, "NoticeMailbox", what, { picture, about: id });
      return true;
    },
    noticeWriters,
  ),
};
