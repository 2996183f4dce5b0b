import { setImmediate, setTimeout } from "node:timers/promises";
import { startOf } from "../../model/dates";
import { date, Entity, stored } from "../../model/entity";
import { Employee, readerOf, worksHere } from "../company/company";
import { sendMessage } from "../company/gateway";
import { tell } from "../company/push";
import type { Server } from "../runtime/action";
import type { Db } from "../runtime/db";
import { type Letter, letters } from "./letters";
import { OfficeWorker } from "./workers";

/** Writes the weekly letters that are due and sends them. Each run tries again what the gateway has not taken. */
export function weeklyPost(server: Server): () => Promise<void> {
  const sent: Sent = { upTo: "", taken: new Set() };
  return async () => {
    while (await writeNext(server));
    while (await sendNext(server, sent));
  };
}

interface Sent {
  upTo: string;
  /** What the gateway has taken, but the database could not remove: it must not be sent again. */
  taken: Set<string>;
}

/** How far the letters are written: after a restart it goes on from there, so nobody gets one twice. */
export class Progress extends Entity {
  static stored = stored<Progress>("Kalto_Lunvik.LetterProgress", "server", { few: true });
  /** All letters that were due until then are written. */
  Done = date();
  /** The id of the last person to whom the next letter is written already. */
  Reached = "";
}

/** A letter that has yet to leave. */
export class Written extends Entity {
  static stored = stored<Written>("Kalto_Lunvik.Letter", "server");
  To = "";
  Text = "";
  /** From then on it would only confuse, and is dropped. */
  Until = date();
}

/** Few at a time: everybody else's requests have their turn in between. */
const atOnce = 10;

/** Writes to the next people. False when nothing more is due. */
async function writeNext(server: Server): Promise<boolean> {
  await setImmediate();
  const { db, now } = server;
  if (!db.isOpen) return false;
  // A new company begins now: it has missed no letters.
  const { id, Done = now(), Reached } = db.first(Progress) ?? db.insert(Progress, { Done: now() });
  const next = nextAfter(Done);
  if (next.at > now()) return false;
  const { letter, monday, at } = next;
  const Until = letter.until(monday);
  const ids = Until > now() ? idsAfter(db, letter, Reached) : [];
  const last = ids.at(-1);
  const reached = db.transaction(() => {
    db.update(Progress, id, last ? { Reached: last.id } : { Done: at, Reached: "" });
    const people = ids.flatMap(({ id }) => db.get(Employee, id) ?? []);
    return people.filter((person) => {
      // The plans of a team are nothing for a manager who has left.
      if (!worksHere(db, person)) return false;
      const reader = readerOf(db, person);
      const more = letter.more(server, person, monday, reader);
      if (more === undefined) return false;
      const Text = [reader.say(letter.title), reader.say(letter.text), more].filter(Boolean).join("\n\n");
      if (person.Email) db.insert(Written, { To: person.Email, Text, Until });
      return true;
    });
  });
  for (const { Employee_Account: account } of letter.isPushed ? reached : []) {
    if (account) tell(server, account, { Actions: "", Identifier: "", Title: letter.title, Body: letter.text });
    // Whoever is told opens the app: 25,000 people do so within ten minutes, not all at once.
    await setTimeout(24);
    if (!db.isOpen) return false;
  }
  return true;
}

/** The first letter that is due after a moment. */
function nextAfter(moment: Date): { letter: Letter; monday: Date; at: Date } {
  const weeks = [-1, 0, 1, 2].map((later) => startOf("week", moment, later));
  const [next] = letters
    .flatMap((letter) =>
      weeks.map((monday) => ({
        letter,
        monday,
        at: new Date(startOf("day", monday, letter.day).setHours(letter.hour)),
      })),
    )
    .filter(({ at }) => at > moment)
    .sort((a, b) => Number(a.at) - Number(b.at));
  if (!next) throw new Error("There is a letter every week");
  return next;
}

/** The next people, by their ids, whom a letter may concern. */
function idsAfter(db: Db, { to }: Letter, reached: string): { id: string }[] {
  return to === "planners"
    ? db.sql<{ id: string }>`
          SELECT Person AS id FROM ${OfficeWorker} WHERE Person > ${reached} ORDER BY Person LIMIT ${atOnce}`
    : db.sql<{ id: string }>`
          SELECT DISTINCT Manager AS id FROM ${Employee} WHERE Manager > ${reached} ORDER BY Manager LIMIT ${atOnce}`;
}

/** Sends the next letters. False at the end, and when the gateway takes none: the next run goes on after them. */
async function sendNext(server: Server, sent: Sent): Promise<boolean> {
  const { db, now } = server;
  if (!db.isOpen) return false;
  const next = db.sql<{ id: string }>`SELECT id FROM ${Written} WHERE id > ${sent.upTo} ORDER BY id LIMIT ${atOnce}`;
  sent.upTo = next.at(-1)?.id ?? "";
  const gone = await Promise.all(
    next.map(async ({ id }) => {
      const { To = "", Text = "", Until = now() } = db.get(Written, id) ?? {};
      const isGone = Until <= now() || sent.taken.has(id) || (await sendMessage(server, To, Text));
      if (isGone) sent.taken.add(id);
      return isGone;
    }),
  );
  if (!db.isOpen) return false;
  db.transaction(() => {
    for (const [place, { id }] of next.entries()) if (gone[place]) db.remove(Written, id);
  });
  for (const { id } of next) sent.taken.delete(id);
  return gone.some(Boolean);
}
