import * as v from "valibot";
import { Entity, one, stored } from "../../model/entity";
import { reporters } from "../../model/roles";
import { Employee, employeeOf, firms } from "../company/company";
import { keepPictures, takesPicture } from "../company/formPictures";
import { keepForm } from "../company/forms";
import { report } from "../company/reports";
import { action, id, list } from "../runtime/action";

/** What somebody has reported in confidence. It is kept for the committee, and no phone gets it. */
export class EthicalFeedback extends Entity {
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
    { id, Title: written(500), Description: written(100_000), Pictures: list(id, 200) },
    ({ id, ...told }, session) => {
      const { id: Reporter, FirmCode } = employeeOf(session);
      const FirmDesc = firms[FirmCode] ?? "";
      if (!keepForm(session, EthicalFeedback, id, { Reporter }, { ...told, FirmDesc })) return;
      const files = keepPictures(session, told.Pictures);
      const text = `Etik bildirim: ${told.Title}\n${FirmDesc}\n\n${told.Description}`;
      report(session, "EthicsMailbox", text, { files, isConfidential: true, about: id });
    },
    reporters,
  ),
};
