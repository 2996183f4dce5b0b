import { formatDate } from "../../model/dates";
import { date, Entity, number, one, type Row, stored } from "../../model/entity";
import { Employee, employeeOf } from "../company/company";
import { placeText } from "../company/geolocation";
import { Message, Notice } from "../company/messages";
import { sendSurely } from "../company/reports";
import { Refusal, type Server, type Session } from "../runtime/action";
import { Limit } from "../runtime/limit";

/** Somebody's answer to a disaster alert. */
export class UserLocation extends Entity {
  static stored = stored<UserLocation>("Kalto_Notification.UserLocation", "server", {
    was: {
      Person: `SELECT person.id FROM "Kalto_Notification.Message" AS message
        JOIN "Kalto_Company.Employee" AS person ON person.Employee_Account = message.Message_Account
        WHERE message.id = UserLocation_Message`,
    },
  });
  /** Who has answered, also once they have deleted the message. */
  Person = one(() => Employee);
  IsSafe = false;
  /** Empty when the phone did not tell its place. */
  Latitude = number();
  Longitude = number();
  Accuracy = number();
  Timestamp = date();
  UserLocation_Message = one(() => Message);
}

/** Somebody in danger, of whom the `EmergencyMailbox` has yet to hear. */
export class Unheard extends Entity {
  static stored = stored<Unheard>("Kalto_Notification.Unheard", "server", { few: true });
  Person = one(() => Employee);
  Text = "";
}

/** Keeps somebody's answer to an alert. Who is in danger reads that it was sent only if somebody gets it. */
export function keepAnswer(session: Session, message: Row<Message>, answer: Partial<Row<UserLocation>>): void {
  const { db, settings, now } = session;
  const alert = db.get(Notice, message.Message_Notification);
  if (!alert?.IsDisaster) throw new Refusal("invalid", "no alert");
  const person = employeeOf(session);
  const own = { Person: person.id, UserLocation_Message: message.id };
  // Whoever answers again, maybe since nothing told them that the first try had arrived, means the last answer.
  const known = db.first(UserLocation, own);
  const kept = known ? db.update(UserLocation, known.id, answer) : db.insert(UserLocation, { ...own, ...answer });
  for (const { id } of db.all(Unheard, { Person: person.id })) db.remove(Unheard, id);
  if (kept.IsSafe) return;
  if (!settings.EmergencyMailbox) throw new Refusal("unconnected", "EmergencyMailbox is not set");
  const { FullName, EmployeeNumber, Phone, Email, Site } = person;
  const what = `GÜVENDE DEĞİL: ${FullName} (${EmployeeNumber}), ${Phone || Email}`;
  const Text = `${what}\n${formatDate(now(), "dd.MM.yyyy HH:mm")}, ${alert.TitleTr}\nYerleşke: ${Site}\n${placeText(kept)}`;
  db.insert(Unheard, { Person: person.id, Text });
  // The first leaves at once.
  if (messages.take(now(), settings.EmergencyMailbox)) tellUnheard(session.server);
}

const messages = new Limit(1, 1);

/** Tells the `EmergencyMailbox` who is in danger, several in a message: thousands of messages would hold up every alarm. */
export function tellUnheard(server: Server): void {
  const { db, settings } = server;
  const unheard = db.isOpen && settings.EmergencyMailbox ? db.all(Unheard) : [];
  if (!unheard.length) return;
  db.transaction(() => {
    for (const text of together(unheard.map(({ Text }) => Text))) sendSurely(server, "EmergencyMailbox", text);
    db.sql`DELETE FROM ${Unheard}`;
  });
}

/** As few messages as hold these texts. */
function together(texts: readonly string[]): string[] {
  const messages: string[] = [];
  for (const text of texts) {
    const longer = [...messages.slice(-1), text].join("\n\n");
    if (longer.length <= longest) messages.pop();
    messages.push(longer.length <= longest ? longer : text);
  }
  return messages;
}

/** In letters. The mailbox may be a phone, and gateways refuse a longer SMS, with everybody in it. */
const longest = 1500;
