import { Entity, stored } from "../../model/entity";
import { Refusal, type Server, type Session } from "../runtime/action";
import { everyMinute } from "../runtime/everyMinute";
import type { ServerSettings } from "../runtime/settings";
import { employeeOf } from "./company";
import { sendMessage } from "./gateway";

/** The settings that say where reports go: an e-mail address or a phone number. */
type Mailbox = Extract<keyof ServerSettings, `${string}Mailbox`>;

interface Enclosed {
  /** The file of a picture that goes with it. Ask `requirePicture` first where it came as Base64. */
  picture?: Uint8Array;
  /** What the report is about: it replaces an earlier one about the same that has not been sent yet. */
  about?: string;
  /** Keeps its text out of every log, even the demo's. */
  isConfidential?: boolean;
}

/**
 * Sends what somebody reports, with their name and contacts, to an address from the settings:
 *
 *     report(session, "NoticeMailbox", `Bildirim: ${Description}`, { picture });
 *
 * The report is kept until it is delivered. Without an address this throws, so nobody is told that it was sent.
 */
export function report(session: Session, to: Mailbox, text: string, enclosed?: Enclosed): void {
  const { settings } = session;
  if (!settings[to]) throw new Refusal("unconnected", `${to} is not set`);
  const { FullName, Title, EmployeeNumber, Phone, Email } = employeeOf(session);
  sendSurely(
    session,
    settings[to],
    `${text}\n\n${FullName} (${EmployeeNumber}), ${Title}\n${Phone}, ${Email}`,
    enclosed,
  );
}

/** Sends an e-mail or an SMS. It is kept in the transaction of the caller and tried until the gateway has taken it. */
export function sendSurely(server: Server, To: string, Text: string, enclosed: Enclosed = {}): void {
  const { db } = server;
  const { picture, about = "", isConfidential: IsConfidential } = enclosed;
  if (about) for (const { id } of db.all(Report, { About: about })) db.remove(Report, id);
  const { id } = db.insert(Report, { To, Text, About: about, IsConfidential });
  if (picture) db.writeFile(Report, id, picture);
  // After the transaction.
  setImmediate(() => void sendReports(server));
}

/** Tries again what the gateway has not taken yet. */
export function keepSendingReports(server: Server): void {
  everyMinute(server, () => sendReports(server));
}

/** A report that has yet to leave. */
class Report extends Entity {
  static stored = stored<Report>("Kalto_Company.Report", "server", { few: true });
  To = "";
  Text = "";
  About = "";
  IsConfidential = false;
}

/** Sends all reports at the same time: one that the gateway doesn't take must not hold up an alarm. */
async function sendReports(server: Server): Promise<void> {
  const { db } = server;
  if (!db.isOpen) return;
  const waiting = db.all(Report).filter(({ id }) => !underWay.has(id));
  await Promise.all(
    waiting.map(async ({ id, To, Text, IsConfidential }) => {
      underWay.add(id);
      const isSent = await sendMessage(server, To, Text, db.readFile(Report, id), IsConfidential);
      if (isSent && db.isOpen) db.remove(Report, id);
      underWay.delete(id);
    }),
  );
}

const underWay = new Set<string>();
