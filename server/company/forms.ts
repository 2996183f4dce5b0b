import { createHash } from "node:crypto";
import * as v from "valibot";
import { date, Entity, type EntityClass, one, type Row, stored } from "../../model/entity";
import { toJson } from "../../model/json";
import { id, type Pair, Refusal, type Session } from "../runtime/action";
import type { Db } from "../runtime/db";
import { employeeOf } from "./company";
import { StoredTask, takePlace, withdraw } from "./task";
import type { End } from "./taskSystems/system";

/*
 * Each form has an id from the phone, and a new one after each answer. So a form whose id is known was sent again since
 * its answer got lost, and may have been changed meanwhile: then it takes the place of the first version, and is checked
 * as if that had never come.
 */

/** For inputs: the id of a form. Older apps send none. */
export const formId = v.optional(id);

/** By what a form is known: without an id, only what it holds tells whether it came before. */
export const keyOfForm = (id: string | undefined, held: unknown): string => id ?? fingerprint(held);

/** The same for equal values alone. */
export const fingerprint = (value: unknown): string => createHash("sha256").update(toJson(value)).digest("base64url");

/**
 * Stores what somebody `told` in a form on which nobody decides, and says whether it is news:
 *
 *     if (keepForm(session, MIM, id, { MIM_Employee }, { Description })) report(…);
 */
export const keepForm = <T extends Entity>(
  session: Session,
  type: EntityClass<T>,
  id: string,
  /** Who has filled it in, and what for: this can't change. */
  own: Partial<Row<T>>,
  told: Partial<Row<T>>,
): boolean => makeWayFor(session, type, id, own, told) && !!session.db.insert(type, { id, ...own, ...told });

/**
 * Removes the earlier version of a form, so that what is checked next finds nothing of it. False if this very form has
 * been stored: then there is nothing left to do.
 */
export function makeWayFor<T extends Entity>(
  { db }: Session,
  type: EntityClass<T>,
  id: string,
  own: Partial<Row<T>>,
  told: Partial<Row<T>>,
): boolean {
  const known = db.get(type, id);
  if (!known) return true;
  const isAsIn = (values: Partial<Row<T>>) => toJson({ ...known, ...values }) === toJson(known);
  if (!isAsIn(own)) throw new Refusal("forbidden", `another ${type.name} has this id`);
  if (isAsIn(told)) return false;
  db.remove(type, id);
  return true;
}

/** What a form has asked somebody to decide. Its id holds who asked, and by what the form is known. */
export class SentRequest extends Entity {
  static stored = stored<SentRequest>("Kalto_Company.SentRequest", "server");
  Asked = "";
  /** When this version reached the server. */
  Arrived = date();
  /** Missing where the request was refused. */
  Task = one(() => StoredTask);
}

/**
 * Has a form's request sent to whoever decides on it, or answers why it can't be. `send` checks it, and stores its task
 * with a row of its own feature, one of these `rows`. What is equal to a request that still waits is that one, whatever
 * its id. Once somebody has decided on the first version, even if only the first of two approvers, that one stands, and
 * the user is told so.
 */
export function sendOnce<T extends Entity & { Task: StoredTask | undefined }>(
  session: Session,
  id: string | undefined,
  asked: unknown,
  rows: EntityClass<T> | undefined,
  send: () => Row<StoredTask> | Pair,
): Pair | undefined {
  const { db, arrived: Arrived } = session;
  const { id: person } = employeeOf(session);
  const Asked = fingerprint(asked);
  const key = `${person} ${keyOfForm(id, asked)}`;
  const known = db.get(SentRequest, key);
  // Where a company's system answers slowly, the first try can end after the second, which its user has changed.
  if (known?.Arrived && known.Arrived > Arrived) return;
  // Phones forget the ids of forms when the app is started anew. Nobody means to ask for the very same twice.
  const equal = known ? undefined : waitingLike(db, person, Asked);
  if (equal) return void db.insert(SentRequest, { id: key, Asked, Arrived, Task: equal });
  const first = db.get(StoredTask, known?.Task);
  const waits = first && !first.CompletedOn;
  const end = outcomeOf(db, first);
  // What its user has withdrawn can be asked for anew; without an id, so can what was decided.
  if (known && first && (waits || (id && end !== "withdraw"))) {
    const isSame = known.Asked === Asked;
    if (isSame && end !== "reject") return void db.update(SentRequest, known.id, { Arrived });
    if (!waits) return cameBefore(isSame, end);
    withdraw(session, first, person);
  }
  const sent = send();
  const isSent = "id" in sent;
  if (isSent && waits && takePlace(db, first, sent) && rows)
    for (const row of db.all(rows, { Task: first.id } as object)) db.remove(rows, row.id);
  if (known) db.remove(SentRequest, key);
  db.insert(SentRequest, { id: key, Asked, Arrived, Task: isSent ? sent.id : undefined });
  return isSent ? undefined : sent;
}

/** The task of a person's equal request that still waits. Thousands may ask for the same bridging day: only their own are read. */
function waitingLike(db: Db, person: string, Asked: string): string | undefined {
  const own = db.sql<{ Asked: string; Task: string }>`
    SELECT Asked, Task FROM ${SentRequest} WHERE id > ${`${person} `} AND id < ${`${person}!`}`;
  return own.find((request) => request.Asked === Asked && outcomeOf(db, db.get(StoredTask, request.Task)) === "")?.Task;
}

/** Says what has become of a request that had arrived before; its user may have changed it since. */
function cameBefore(isSame: boolean, end: End | "" = ""): Pair {
  const [turkish, english] = endings[end];
  return isSame
    ? [
        `Talebiniz bize ulaşmış ve ${turkish}. Hâlâ gerekliyse formu tekrar gönderin; yeni bir talep olarak alınır.`,
        `Your request had arrived and ${english}. If you still need it, send the form again: it will be a new request.`,
      ]
    : [
        `Talebinizin ilk hali bize ulaşmış ve ${turkish}. Değişiklikleriniz gönderilmedi. Hâlâ gerekliyse formu tekrar gönderin; yeni bir talep olarak alınır.`,
        `The first version of your request had arrived and ${english}. Your changes were not sent. If you still need them, send the form again: it will be a new request.`,
      ];
}

const endings: Record<End | "", Pair> = {
  "": ["ilk onayını almış", "has its first approval"],
  approve: ["onaylanmış", "was approved"],
  reject: ["reddedilmiş", "was rejected"],
  withdraw: ["geri çekilmiş", "was withdrawn"],
};

/** What has become of a request: with a second approver, the last of its tasks tells. */
const outcomeOf = (db: Db, task: Row<StoredTask> | undefined): End | "" | undefined =>
  task &&
  db.all(StoredTask, { Source: task.Source, AppItemId: task.AppItemId, Requester: task.Requester }).at(-1)
    ?.CompletedAction;
