import * as v from "valibot";
import { Account, addressOf } from "../../model/account";
import type { Row } from "../../model/entity";
import { latin, small } from "../../model/latin";
import { researchers } from "../../model/roles";
import { Project, ProjectUser, Sample, SampleCommentImage, SampleNumber } from "../../model/samples";
import { readerOf } from "../company/company";
import { sendSurely } from "../company/reports";
import { rolesOf } from "../runtime/accounts";
import { action, id, list, Refusal, type Session, scannedCode, text } from "../runtime/action";
import type { Db } from "../runtime/db";
import { onUpload } from "../runtime/sync";

export const samples = {
  /** The number of the sample with this code. Its members are sent all about it; others get an empty answer. */
  find: action(
    { QRCode: scannedCode },
    ({ QRCode }, { db, account, bring }) => {
      const alike = db.all(SampleNumber, { SearchNumber: latin(QRCode) });
      // C-12 and Ç-12 may be two samples.
      const typed = alike.find(({ FormattedNumber }) => small(FormattedNumber) === small(QRCode));
      const number = db.first(SampleNumber, { Number: QRCode }) ?? typed ?? alike[0];
      const sample = number && db.first(Sample, { Sample_SampleNumber: number.id });
      if (!sample) return "";
      const members = db.all(ProjectUser, { ProjectUser_Sample: sample.id });
      const isOwn = ({ ProjectUser_Account }: Row<ProjectUser>) => ProjectUser_Account === account.id;
      if (!members.some(isOwn)) return "";
      bring(SampleNumber, [number]);
      bring(Project, db.all(Project, { id: sample.Sample_Project }));
      bring(Sample, [sample]);
      bring(
        ProjectUser,
        members.filter((member) => member.Commented || isOwn(member)),
      );
      return number.FormattedNumber;
    },
    researchers,
  ),

  /**
   * Takes the one comment that a member may make. Its pictures were uploaded before; any that the member has taken
   * away since is deleted.
   */
  comment: action(
    { ProjectUser: text, Text: v.pipe(v.string(), v.regex(/\S/), v.maxLength(1000)), Pictures: list(id, 200) },
    ({ ProjectUser: place, Text, Pictures }, session) => {
      const { db, bring, now } = session;
      const member = ownPlace(session, place);
      // Sent again, because the answer got lost.
      if (member.Commented && member.Text === Text) return bring(ProjectUser, [member]);
      requireRight(member);
      const sent = db.all(SampleCommentImage, { SampleCommentImage_ProjectUser: place });
      const kept = sent.filter(({ id }) => Pictures.includes(id));
      for (const { id } of sent) if (!Pictures.includes(id)) db.remove(SampleCommentImage, id);
      const ImageExist = kept.length > 0;
      const values = { Text, ImageExist, Commented: true, CanComment: "Disallow", UpdateDate: now() } as const;
      const saved = db.update(ProjectUser, place, values);
      bring(ProjectUser, [saved]);
      announce(session, saved, kept);
    },
    researchers,
  ),
};

onUpload(SampleCommentImage, ({ SampleCommentImage_ProjectUser: id }, session) => requireRight(ownPlace(session, id)));

function ownPlace({ db, account }: Session, id: string | undefined): Row<ProjectUser> {
  const member = db.get(ProjectUser, id);
  if (member?.ProjectUser_Account !== account.id) throw new Refusal("forbidden", "not the user's place on a sample");
  return member;
}

function requireRight({ CanComment }: Row<ProjectUser>): void {
  if (CanComment !== "Allow") throw new Refusal("forbidden", "no right to comment on the sample");
}

/**
 * Sends a comment with its pictures to whoever answers for the project, and to the sample's other members, each in their
 * language. Members who have left, or are no researchers any more, get none.
 */
function announce(
  session: Session,
  { id, Text, UserFullName, ProjectUser_Sample }: Row<ProjectUser>,
  pictures: readonly Row<SampleCommentImage>[],
): void {
  const { db } = session;
  const sample = db.get(Sample, ProjectUser_Sample);
  const number = db.get(SampleNumber, sample?.Sample_SampleNumber)?.FormattedNumber;
  const responsible = addressOf(db.get(Project, sample?.Sample_Project)?.ResponsibleMail ?? "");
  const others = db
    .all(ProjectUser, { ProjectUser_Sample })
    .filter((member) => member.id !== id && isResearcher(db, member.ProjectUser_Account));
  const readers = new Map(others.map(({ ProjectUser_Account: account }) => [db.get(Account, account)?.Email, account]));
  if (responsible) {
    // They need no account. The address of whoever has left may be somebody else's by now.
    const accounts = db.all(Account, { Email: responsible });
    const present = accounts.find(({ id }) => rolesOf(db, id).length);
    if (present || !accounts.length) readers.set(responsible, present?.id);
  }
  const files = pictures.map(({ id, Name }) => ({ of: SampleCommentImage, id, name: Name }));
  for (const [to, account] of readers) {
    const { say } = readerOf(db, { Employee_Account: account });
    const message = say([
      `${number} numaralı numuneye ${UserFullName} yorum yaptı:`,
      `${UserFullName} commented on sample ${number}:`,
    ]);
    if (to) sendSurely(session, to, `${message}\n\n${Text}`, { files });
  }
}

const isResearcher = (db: Db, account: string | undefined) =>
  rolesOf(db, account).some((role) => researchers.includes(role));
