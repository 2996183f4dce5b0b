import { formatDate } from "../../model/dates";
import { date, Entity, number, one, type Row, stored } from "../../model/entity";
import { Employee, employeeOf } from "../company/company";
import { CurrentGeolocation, placeText } from "../company/geolocation";
import { report } from "../company/reports";
import { action, Refusal, type Session, text } from "../runtime/action";
import { Limit } from "../runtime/limit";

/** An alarm: somebody is in danger. */
export class DisasterNotification extends Entity {
  static stored = stored<DisasterNotification>("Kalto_Notification.DisasterNotification", "server");
  RaisedBy = one(() => Employee);
  RaisedOn = date();
  /** Empty until the phone has told its place. */
  Latitude = number();
  Longitude = number();
  Accuracy = number();
  Timestamp = date();
}

export const emergency = {
  /** Raises an alarm for the user. */
  raise: action({}, (_, session) => {
    const values = { RaisedBy: employeeOf(session).id, RaisedOn: session.now() };
    const alarm = session.db.insert(DisasterNotification, values);
    tell(session, alarm);
    return alarm.id;
  }),

  /** Adds the user's position to their alarm. */
  locate: action({ DisasterNotification: text, CurrentGeolocation }, ({ DisasterNotification: id, ...at }, session) => {
    const alarm = session.db.get(DisasterNotification, id);
    if (alarm?.RaisedBy !== employeeOf(session).id) throw new Refusal("forbidden", "not the user's alarm");
    tell(session, session.db.update(DisasterNotification, id, at.CurrentGeolocation));
  }),
};

function tell(session: Session, alarm: Row<DisasterNotification>): void {
  const { id: person, FullName, Site } = employeeOf(session);
  const what = `ACİL DURUM: ${FullName}, ${formatDate(alarm.RaisedOn, "dd.MM.yyyy HH:mm")}`;
  const isOneOfMany = !atOnce.take(session.now(), person);
  const enclosed = isOneOfMany ? { about: person, waits: true } : { about: alarm.id };
  report(session, "EmergencyMailbox", `${what}\n${placeText(alarm)}\nYerleşke: ${Site}`, enclosed);
}

/**
 * How many messages about one person leave at once within a minute. Of the others only the newest leaves, a minute
 * later: the alarms of everybody else must not drown in them.
 */
const atOnce = new Limit(10, 1);
