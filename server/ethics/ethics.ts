import { setTimeout } from "node:timers/promises";
import * as v from "valibot";
import { dayLength } from "../../model/dates";
import { date, Entity, one, stored } from "../../model/entity";
import { reporters } from "../../model/roles";
import { Employee, employeeOf, firms } from "../company/company";
import { FormPicture, keepPictures, takesPicture } from "../company/formPictures";
import { keepForm } from "../company/forms";
import { Report, report } from "../company/reports";
import { action, id, list, type Server } from "../runtime/action";

/** What somebody has reported in confidence. No phone gets it, and it is forgotten once the committee has it. */
export class EthicalFeedback extends Entity {
  static stored = stored<EthicalFeedback>("Kalto_EthicalFeedback.EthicalFeedback", "server", {
    lookups: ["SentOn"],
    // Those of earlier releases count from the update on.
    kept: { SentOn: ({ SentOn }) => SentOn ?? new Date() },
  });
  Reporter = one(() => Employee);
  Title = "";
  Description = "";
  FirmDesc = "";
  Pictures: readonly string[] = [];
  /** When the server got it: its id comes from the phone, and may be days older. */
  SentOn = date();
}

const written = (most: number) => v.pipe(v.string(), v.minLength(1), v.maxLength(most));

export const ethics = {
  picture: takesPicture(reporters),

  /** Passes a report on to the committee. One that comes again, since its answer was lost, is passed on only if it was changed. */
  report: action(
    { id, Title: written(500), Description: written(100_000), Pictures: list(id, 200) },
    ({ id, ...told }, session) => {
      const { db } = session;
      const { id: Reporter, FirmCode } = employeeOf(session);
      const FirmDesc = firms[FirmCode] ?? "";
      const first = db.get(EthicalFeedback, id);
      if (!keepForm(session, EthicalFeedback, id, { Reporter }, { ...told, FirmDesc })) return;
      // Those that its user has taken away since.
      for (const picture of first?.Pictures ?? [])
        if (!told.Pictures.includes(picture)) db.remove(FormPicture, picture);
      const files = keepPictures(session, told.Pictures);
      const text = `Etik bildirim: ${told.Title}\n${FirmDesc}\n\n${told.Description}`;
      report(session, "EthicsMailbox", text, { files, isConfidential: true, about: id });
    },
    reporters,
  ),
};

/**
 * Forgets the reports that have reached the committee, which alone is to have them. Not at once: whoever got no answer may
 * send theirs again, and for a day their phone takes its pictures for sent.
 */
export async function forgetReports({ db, now }: Pick<Server, "db" | "now">): Promise<void> {
  const forgetOne = () => {
    const [old] = db.sql<{ id: string }>`
      SELECT id FROM ${EthicalFeedback} AS feedback WHERE SentOn < ${now().getTime() - 2 * dayLength}
      AND NOT EXISTS (SELECT id FROM ${Report} WHERE About = feedback.id) LIMIT 1`;
    const feedback = db.get(EthicalFeedback, old?.id);
    if (!feedback) return false;
    db.transaction(() => {
      for (const id of feedback.Pictures) db.remove(FormPicture, id);
      db.remove(EthicalFeedback, feedback.id);
    });
    return true;
  };
  // Others are served meanwhile.
  while (db.isOpen && forgetOne()) await setTimeout(50);
}
