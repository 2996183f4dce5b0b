import * as v from "valibot";
import { Entity, one, stored } from "../../model/entity";
import { reporters } from "../../model/roles";
import { Employee, employeeOf, firms } from "../company/company";
import { FormPicture, keepPictures, takesPicture } from "../company/formPictures";
import { report } from "../company/reports";
import { action, id, Refusal } from "../runtime/action";

/** What somebody has reported in confidence. It is kept for the committee, and no phone gets it. */
class EthicalFeedback extends Entity {
  static stored = stored<EthicalFeedback>("Kalto_EthicalFeedback.EthicalFeedback", "server");
  Reporter = one(() => Employee);
  Title = "";
  Description = "";
  FirmDesc = "";
  Pictures: readonly string[] = [];
}

const written = (most: number) => v.pipe(v.string(), v.minLength(1), v.maxLength(most));

export const ethics = {
  picture: takesPicture(reporters),

  /** Passes a report on to the committee. One that comes again, since its answer was lost, is passed on only if it was changed. */
  report: action(
    { id, Title: written(500), Description: written(100_000), Pictures: v.array(id) },
    ({ id, ...told }, session) => {
      const { db } = session;
      const { id: Reporter, FirmCode } = employeeOf(session);
      const known = db.get(EthicalFeedback, id);
      if (known && known.Reporter !== Reporter) throw new Refusal("forbidden", "somebody else's report");
      const { Title, Description, Pictures } = known ?? {};
      if (JSON.stringify({ Title, Description, Pictures }) === JSON.stringify(told)) return;
      keepPictures(session, told.Pictures);
      const FirmDesc = firms[FirmCode] ?? "";
      if (known) db.update(EthicalFeedback, id, told);
      else db.insert(EthicalFeedback, { id, Reporter, FirmDesc, ...told });

      const [first, ...others] = told.Pictures.map((picture) => db.readFile(FormPicture, picture));
      const text = `Etik bildirim: ${told.Title}\n${FirmDesc}\n\n${told.Description}`;
      report(session, "EthicsMailbox", text, { picture: first, isConfidential: true });
      // A message takes one picture.
      for (const picture of others)
        report(session, "EthicsMailbox", `Etik bildirim: ${told.Title} (görsel)`, { picture, isConfidential: true });
    },
    reporters,
  ),
};
