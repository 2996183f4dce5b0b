/*
 * Keeps the notices that employees write and reports each to the notice mailbox. `create` stores
 * the text and lets its report wait, since `attach` may follow with a picture; that one stores the
 * file and reports under the same id, now with the picture. Both can be repeated by a phone that
 * got no answer.
 */
import * as v from "valibot";
import { Entity, one, stored } from "../../model/entity";
import { noticeWriters } from "../../model/roles";
import { Employee, employeeOf } from "../company/company";
import { keepForm } from "../company/forms";
import { report } from "../company/reports";
import { action, base64, id, Refusal, text } from "../runtime/action";
import { requirePicture } from "../runtime/files";

/** What somebody has told the customer communication centre (Müşteri İletişim Merkezi). Its file is the picture. */
export class MIM extends Entity {
  static stored = stored<MIM>("Kalto_Mobile.MIM", "server");
  Description = "";
  HasPicture = false;
  MIM_Employee = one(() => Employee);
}

export const notices = {
  create: action(
    { MIM: v.strictObject({ id, Description: v.pipe(v.string(), v.minLength(1), v.maxLength(500)) }) },
    ({ MIM: { id, Description } }, session) => {
      if (keepForm(session, MIM, id, { MIM_Employee: employeeOf(session).id }, { Description }))
        // A picture may follow.
        report(session, "NoticeMailbox", textOf(Description), { about: id, waits: true });
      return { id };
    },
    noticeWriters,
  ),

  /** Adds a picture to a notice that the user has sent. */
  attach: action(
    {
      MIMResponse: v.strictObject({ id: text }),
      Base64: base64,
      Filename: v.pipe(v.string(), v.maxLength(255)),
    },
    ({ MIMResponse: { id }, Base64, Filename }, session) => {
      const { db } = session;
      const notice = db.get(MIM, id);
      // An id that doesn't exist ends here too, with the same refusal as somebody else's notice.
      if (notice?.MIM_Employee !== employeeOf(session).id) throw new Refusal("forbidden", "not the user's notice");
      const picture = Buffer.from(Base64, "base64");
      // The same bytes again mean that the answer got lost: it is repeated without a second
      // report. A different picture goes on and replaces the file.
      if (db.readFile(MIM, id)?.equals(picture)) return true;
      requirePicture(picture);
      db.update(MIM, id, { HasPicture: true });
      db.writeFile(MIM, id, picture);
      const files = [{ of: MIM, id, name: Filename }];
      report(session, "NoticeMailbox", textOf(notice.Description), { files, about: id });
      return true;
    },
    noticeWriters,
  ),
};

const textOf = (Description: string) => `MİM bildirimi: ${Description}`;
