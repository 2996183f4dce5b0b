import { date, Entity, type EntityClass, type Row, stored } from "../../model/entity";
import { Refusal, type Server, type Session } from "../runtime/action";
import type { Db } from "../runtime/db";
import { everyMinute } from "../runtime/everyMinute";
import { describeFault } from "../runtime/fault";
import type { ServerSettings } from "../runtime/settings";
import { type Employee, employeeOf } from "./company";
import { sendMessage } from "./gateway";
import { Lane } from "./lane";

/** The settings that say where reports go: an e-mail address or a phone number. */
type Mailbox = Extract<keyof ServerSettings, `${string}Mailbox`>;

/** The file of a stored row, under the name that its recipient sees. The row must outlast the message. */
export interface EnclosedFile {
  of: EntityClass;
  id: string;
  name: string;
}

interface Enclosed {
  files?: readonly EnclosedFile[];
  /** What the report is about: it replaces an earlier one about the same that has not been sent yet. */
  about?: string;
  /** Keeps it back for a minute, in which a fuller one may replace it. */
  waits?: boolean;
  /** Keeps its text out of every log, even the demo's. */
  isConfidential?: boolean;
  /** It leaves no earlier. */
  from?: Date;
}

/**
 * Sends what somebody reports, with their name and contacts, to an address from the settings:
 *
 *     report(session, "NoticeMailbox", `Bildirim: ${Description}`, { files });
 *
 * The report is kept until it is delivered. Without an address this throws, so nobody is told that it was sent.
 */
export function report(session: Session, to: Mailbox, text: string, enclosed?: Enclosed): void {
  const { settings, now } = session;
  if (!settings[to]) throw new Refusal("unconnected", `${to} is not set`);
  const person = employeeOf(session);
  // Alarms have a limit of their own, which never keeps back the first of them.
  const from = to === "EmergencyMailbox" ? now() : turnOf(`${person.id} ${to}`, now());
  // No log may tell who has written to which mailbox. It goes by its name, so that what waits reaches an address that is
  // corrected meanwhile.
  sendSurely(session.server, to, signed(text, person), { ...enclosed, from });
}

/**
 * When the next report of a person to a mailbox may leave: thirty may at once, and then one every two minutes, or one phone could
 * flood a mailbox.
 */
function turnOf(key: string, now: Date): Date {
  const next = Math.max(turns.get(key) ?? 0, now.getTime() - 30 * pause) + pause;
  turns.set(key, next);
  return new Date(Math.max(next, now.getTime()));
}

/** In memory only, since they tell who has written to which mailbox. */
const turns = new Map<string, number>();
const pause = 2 * 60_000;

/** A text with the name and the contacts of whoever reports it. */
const signed = (text: string, { FullName, Title, EmployeeNumber, Phone, Email }: Row<Employee>): string =>
  `${text}\n\n${FullName} (${EmployeeNumber}), ${Title}\n${Phone}, ${Email}`;

/** Sends an e-mail or an SMS to an address, or to that of a mailbox. It is kept in the transaction of the caller and tried until the gateway has taken it. */
export function sendSurely(server: Server, To: string, Text: string, enclosed: Enclosed = {}): void {
  const { db, now } = server;
  const { files = [], about = "", waits, isConfidential: IsConfidential, from = now() } = enclosed;
  if (about) dropReports(db, about);
  const From = waits ? new Date(from.getTime() + 60_000) : from;
  const parts = inParts(files.map((file) => find(db, file)));
  const reports = parts.map((Files, place) => {
    const part = parts.length > 1 ? `\n\n(${place + 1}/${parts.length})` : "";
    return db.insert(Report, { To, Text: Text + part, Files, From, About: about, IsConfidential });
  });
  // After the transaction. The others have had their try, and get the next one within a minute.
  setImmediate(() => sendReports(server, reports));
}

/** Drops what has not been sent yet `about` something. */
export function dropReports(db: Db, about: string): void {
  for (const { id } of db.all(Report, { About: about })) db.remove(Report, id);
}

/** Tries again what the gateway has not taken yet. */
export function keepSendingReports(server: Server): void {
  const { db, now } = server;
  everyMinute(server, async () => {
    const due = db.sql<{ id: string }>`SELECT id FROM ${Report} WHERE "From" <= ${now()}`;
    sendReports(
      server,
      due.flatMap(({ id }) => db.get(Report, id) ?? []),
    );
  });
}

/** A report that has yet to leave. */
export class Report extends Entity {
  static stored = stored<Report>("Kalto_Company.Report", "server", { lookups: ["From", "About"] });
  /** An address, or the name of a `Mailbox`. */
  To = "";
  Text = "";
  Files: readonly StoredFile[] = [];
  /** It leaves no earlier. */
  From = date();
  About = "";
  IsConfidential = false;
}

/** Where the database has a file. */
interface StoredFile {
  Entity: string;
  Id: string;
  Owner: string;
  Name: string;
  Size: number;
}

function find(db: Db, { of, id, name }: EnclosedFile): StoredFile {
  const Owner = db.ownerOf(of, id) ?? "";
  // A phone names the file: further lines in it would read as ours.
  const Name = name.replace(/[\p{C}\p{Zl}\p{Zp}/\\]+/gu, "_");
  const Entity = of.stored?.name ?? "";
  const [file] = db.sql<{ size: number }>`
    SELECT length(bytes) AS size FROM _file WHERE entity = ${Entity} AND id = ${id} AND _owner = ${Owner}`;
  return { Entity, Id: id, Owner, Name, Size: file?.size ?? 0 };
}

/** The file with its name; none if it is gone. */
function read(db: Db, { Entity, Id, Owner, Name }: StoredFile): { name: string; bytes: Buffer }[] {
  const files = db.sql<{ bytes: Uint8Array }>`
    SELECT bytes FROM _file WHERE entity = ${Entity} AND id = ${Id} AND _owner = ${Owner}`;
  return files.map(({ bytes }) => ({ name: Name, bytes: Buffer.from(bytes) }));
}

/** Mail servers refuse more than some 20 MB, and on the way files grow by a third. */
const largest = 15_000_000;

/** The files of each message: one at least, even without files. */
function inParts(files: readonly StoredFile[]): StoredFile[][] {
  let part: StoredFile[] = [];
  let size = 0;
  const parts = [part];
  for (const file of files) {
    size += file.Size;
    if (size > largest && part.length) {
      part = [];
      parts.push(part);
      size = file.Size;
    }
    part.push(file);
  }
  return parts;
}

/** Sends the reports that may leave. Nobody waits for them, so that meanwhile others get their next try. */
function sendReports(server: Server, reports: readonly Row<Report>[]): void {
  for (const { id, To, Files, From } of reports) {
    if (underWay.has(id) || (From && From > server.now())) continue;
    underWay.add(id);
    const lane = To === "EmergencyMailbox" ? lanes.alarms : Files.length ? lanes.files : lanes.texts;
    void lane.add(() => send(server, id));
  }
}

const underWay = new Set<string>();

/**
 * Whatever the gateway does with the others, an alarm leaves at once. Those with files leave one after another, or the
 * files of a hundred reports would fill the memory.
 */
const lanes = { alarms: new Lane(10), texts: new Lane(10), files: new Lane(1) };

/** Never fails, for nobody waits for it. */
async function send(server: Server, id: string): Promise<void> {
  const { db, settings, log } = server;
  try {
    // While it waited for its turn, another report may have taken its place.
    const report = db.isOpen && db.get(Report, id);
    if (!report) return;
    const files = report.Files.flatMap((file) => read(db, file));
    const isMailbox = Object.hasOwn(settings, report.To);
    const to = isMailbox ? settings[report.To as Mailbox] : report.To;
    const sender = {
      settings,
      now: () => server.now(),
      // Whoever reads that the gateway refuses a message must learn which setting to correct.
      log: (line: string) => log(isMailbox ? `${report.To}: ${line}` : line),
    };
    const isSent = taken.has(id) || (await sendMessage(sender, to, report.Text, files, report.IsConfidential));
    if (!isSent) return hurry(server, report);
    taken.add(id);
    if (db.isOpen) db.remove(Report, id);
    taken.delete(id);
  } catch (error) {
    const what = taken.has(id) ? "A report was sent, but can't be removed yet" : "A report could not be sent";
    log(`${what}: ${describeFault(error)}`);
  } finally {
    underWay.delete(id);
  }
}

/** What the gateway has taken, but the database could not remove: it must not be sent again. */
const taken = new Set<string>();

/**
 * Tries an alarm again soon, which can't wait for the run of the next minute. Later these runs are enough: each would begin
 * a further row of tries.
 */
function hurry(server: Server, report: Row<Report>): void {
  const { To, From = server.now() } = report;
  if (To !== "EmergencyMailbox" || server.now().getTime() - From.getTime() >= 60_000) return;
  setTimeout(() => sendReports(server, [report]), 5000).unref();
}
