import * as v from "valibot";
import { type Attribute, attributesOf, type Entity, type EntityClass, type Row } from "../../model/entity";
import { Refusal, type Session } from "./action";
import type { Delta } from "./db";
import { findDone, noteDone } from "./done";
import { entities, type StoredClass, sentToPhones } from "./entities";
import { sentToHeld } from "./held";

/** What a phone has changed, in its order. */
export const writesSchema = v.array(
  v.strictObject({
    key: v.string(),
    entity: v.string(),
    id: v.pipe(v.string(), v.regex(/^[0-9a-z]{24}$/)),
    values: v.optional(v.record(v.string(), v.unknown()), {}),
    isNew: v.optional(v.boolean()),
    remove: v.optional(v.boolean()),
  }),
);

type Write = v.InferOutput<typeof writesSchema>[number];

/** What changed for the user since their phone last asked. */
export function changesSince({ db, account, isHeld }: Session, since: number): Delta {
  if (!isHeld) return db.delta(sentToPhones, account.id, since);
  // The phone stays where it was, so what is left out now arrives once it is confirmed.
  return { ...db.delta(sentToHeld, account.id, since), upTo: since };
}

/** Takes over what a phone has changed: all of it, or nothing when one write is refused. */
export function upload(writes: readonly Write[], session: Session): void {
  session.db.transaction(() => {
    for (const write of writes) {
      if (findDone(session, write.key)) continue;
      noteDone(session, write.key);
      apply(write, session);
    }
  });
}

/** Runs after a phone has added or changed a row of this entity; what it throws refuses the upload. */
export function onUpload<T extends Entity>(type: EntityClass<T>, act: (row: Row<T>, session: Session) => void): void {
  hooks.set(type, act as (row: Row<Entity>, session: Session) => void);
}

const hooks = new Map<EntityClass, (row: Row<Entity>, session: Session) => void>();

function apply({ entity, id, values, isNew, remove }: Write, session: Session) {
  const { db, account } = session;
  const type = entities.get(entity) ?? forbid(`unknown entity ${entity}`);
  const { lives, deletes } = type.stored;
  const may = remove ? deletes : lives === "up" || (lives === "both" && !isNew);
  if (!may) forbid(`${entity} may not be ${remove ? "removed" : isNew ? "made" : "changed"}`);

  const owner = db.ownerOf(type, id);
  // Removed meanwhile: the phone learns it from the answer.
  if (owner === undefined && !isNew && db.formerOwnerOf(type, id) === account.id) return;
  if (owner !== (isNew ? undefined : account.id)) forbid(`${entity} ${id} is not the user's`);
  if (remove) return db.remove(type, id);

  const checked = check(type, values, session);
  const row = isNew ? db.insert(type, { ...checked, id }, account.id) : db.update(type, id, checked);
  hooks.get(type)?.(row, session);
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
  if (kind === "any") return true;
  if (kind === "date") return value instanceof Date;
  return typeof value === (kind === "text" || kind === "one" ? "string" : kind);
}

function forbid(detail: string): never {
  throw new Refusal("forbidden", detail);
}
