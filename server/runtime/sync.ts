import { setImmediate as nextTurn } from "node:timers/promises";
import * as v from "valibot";
import { dayLength } from "../../model/dates";
import { type Attribute, attributesOf, type Entity, type EntityClass, type Row } from "../../model/entity";
import { firstIdOf } from "../../model/id";
import { id, list, longText, Refusal, type Session, text } from "./action";
import { codeOf } from "./calls";
import { type Delta, everyone, type Sent } from "./db";
import { findDone, noteDone } from "./done";
import { entities, type StoredClass, sentToPhones } from "./entities";
import { sentToHeld } from "./held";
import { knowsTooMuch } from "./leaps";
import { isTooOld } from "./removals";

/** The changes of a phone, in the order in which they were made. */
export const writesSchema = list(
  v.strictObject({
    key: text,
    entity: text,
    id,
    values: v.optional(v.record(text, v.unknown()), {}),
    isNew: v.optional(v.boolean()),
    remove: v.optional(v.boolean()),
  }),
  20_000,
);

type Write = v.InferOutput<typeof writesSchema>[number];

/** What changed for the user since their phone last asked. */
export function changesSince(session: Session, since: number): Delta {
  const { db, account, isHeld } = session;
  const isAnew = knowsTooMuch(session, since);
  const from = isAnew ? 0 : since;
  // `upTo` stays as it was, so what is left out now arrives once the phone is confirmed.
  if (isHeld) return { ...db.delta(sentToHeld, account.id, from), upTo: since };
  const types = sentToPhones.filter((type) => mayHave(type, session));
  const delta = db.delta(types, account.id, from);
  if (isAnew) return { ...delta, all: idsOf(types, delta) };
  // The phone's next start must still see how old it is.
  return isTooOld(session, since) ? { ...delta, upTo: since } : delta;
}

const idsOf = (types: readonly StoredClass[], { objects }: Delta): Delta["all"] =>
  Object.fromEntries(
    types.map(({ stored: { name } }) => [
      name,
      objects.filter(({ entity }) => entity === name).map(({ row }) => row.id),
    ]),
  );

/** Whether the user's roles allow these rows. When they change, the phone begins anew and gets what was left out. */
const mayHave = ({ stored: { roles } }: StoredClass, session: Session) => !roles || session.hasRole(roles);

/**
 * Why a write was not taken over. The user is told of a `refused` one. A `dropped` one was refused, too, but the app
 * had made it by itself, so nobody is told. One that `waits` met a failure or a limit of the server and is sent again.
 */
type Left = "refused" | "dropped" | "waits";

/**
 * Takes over what a phone has changed and answers what it must learn. Each write is all or nothing by itself: one that is
 * refused holds back no other, and a phone that gets no answer sends them all again, of which those that are done count once.
 */
export async function exchange(
  session: Session,
  since: number,
  writes: readonly Write[],
  /** What the phone's clock shows: it may be wrong, and the keys of its changes go by it. */
  clock = session.now().getTime(),
): Promise<Delta & { left: Record<string, Left> }> {
  const { db } = session;
  const left: Record<string, Left> = {};
  const taken = new Set<Write>();
  await inSteps(session, writes, (write) => {
    try {
      // The phone sends a write again when its answer got lost.
      if (findDone(session, write.key)) return;
      db.transaction(() => take(write, session, clock));
      taken.add(write);
    } catch (error) {
      const isQuiet = entities.get(write.entity)?.stored.isQuiet;
      const isLater = ["failed", "wait"].includes(codeOf(error, session, "upload"));
      left[write.key] = isLater ? "waits" : isQuiet ? "dropped" : "refused";
    }
  });
  const changes = changesSince(session, since);
  await inSteps(session, writes, (write) => {
    if (left[write.key] === "waits") return;
    // While a change waits, the phone ignores all news about its row, so it gets the row now.
    const row = rowFor(write, session);
    if (!row) changes.removed.push({ entity: write.entity, id: write.id });
    else if (!taken.has(write)) changes.objects.push(row);
  });
  return { ...changes, left };
}

/** Lets other phones through after some hundred writes. Those of one step are stored at once, which is far faster. */
async function inSteps({ db }: Session, writes: readonly Write[], act: (write: Write) => void): Promise<void> {
  for (let next = 0; next < writes.length; next += 200) {
    if (next) await nextTurn();
    db.transaction(() => writes.slice(next, next + 200).forEach(act));
  }
}

/** Runs after a phone has added or changed a row of this entity, once for each change; what it throws refuses it. */
export function onUpload<T extends Entity>(type: EntityClass<T>, act: (row: Row<T>, session: Session) => void): void {
  hooks.set(type, act as (row: Row<Entity>, session: Session) => void);
}

const hooks = new Map<EntityClass, (row: Row<Entity>, session: Session) => void>();

function take({ key, entity, id, values, isNew, remove }: Write, session: Session, clock: number) {
  const { db, account, settings } = session;
  const type = entities.get(entity) ?? forbid(`unknown entity ${entity}`);
  if (!mayHave(type, session)) forbid(`${entity} is for others`);
  const { lives, deletes } = type.stored;
  const may = remove ? deletes : lives === "up" || (lives === "both" && !isNew);
  if (!may) forbid(`${entity} may not be ${remove ? "removed" : isNew ? "made" : "changed"}`);

  // Usage records are most of what phones send. They need no note: a new row that comes again is there already.
  if (!isNew || !type.stored.isQuiet) noteDone(session, key);

  const owner = db.ownerOf(type, id);
  // The row was removed meanwhile, which the answer tells the phone, or the phone removes one that has never arrived.
  if (owner === undefined && (remove || db.formerOwnerOf(type, id) === account.id)) return;
  // It may have arrived when it was first sent, and have been removed so long ago that the server no longer knows.
  const oldest = firstIdOf(clock - settings.SessionDays * dayLength);
  if (isNew && owner === undefined && deletes && key < oldest)
    throw new Refusal("invalid", `${entity} ${id} comes too late`);
  // A new row may be here already: the answer to its arrival got lost, and the phone has changed it since.
  if (owner !== account.id && !(isNew && owner === undefined)) forbid(`${entity} ${id} is not the user's`);
  if (remove) return db.remove(type, id);

  const checked = check(type, db.named(type, values), session);
  const written = db.written;
  const row = owner === undefined ? db.insert(type, { ...checked, id }, account.id) : db.update(type, id, checked);
  if ("HasContents" in row && row.HasContents && !db.readFile(type, id))
    throw new Refusal("invalid", `the file of ${entity} ${id} has not come`);
  if (db.written > written) hooks.get(type)?.(row, session);
}

/** The row that a write is about, as the server has it, if the user may read it. */
function rowFor({ entity, id }: Write, session: Session): Sent | undefined {
  const { db, account } = session;
  const type = entities.get(entity);
  if (!type || type.stored.lives === "server" || !mayHave(type, session)) return;
  const row = [account.id, everyone].includes(db.ownerOf(type, id) ?? "nobody") && db.get(type, id);
  return row ? db.sent(type, row) : undefined;
}

function check(type: StoredClass, values: Record<string, unknown>, { db, account }: Session): Partial<Row<Entity>> {
  const { name: entity, lives, writes } = type.stored;
  const attributes = new Map(attributesOf(type).map((attribute) => [attribute.name, attribute]));
  for (const [name, value] of Object.entries(values)) {
    const attribute = attributes.get(name);
    if (!attribute || (lives !== "up" && !writes.includes(name))) forbid(`${entity}.${name} may not be written`);
    if (!fits(attribute, value)) throw new Refusal("invalid", `${entity}.${name}`);
    if (attribute.refersTo && value) {
      const owner = db.ownerOf(attribute.refersTo(), value as string);
      if (owner && owner !== account.id) forbid(`${entity}.${name} refers to another user's object`);
    }
  }
  return values;
}

function fits({ kind, initial }: Attribute, value: unknown) {
  if (value === undefined || value === null) return initial === undefined;
  if (kind === "date") return value instanceof Date;
  return kind === "text" || kind === "one" ? v.is(longText, value) : typeof value === kind;
}

function forbid(detail: string): never {
  throw new Refusal("forbidden", detail);
}
