import { batch, type Signal, signal, untracked } from "@preact/signals";
import { type Attribute, attributesOf, Entity, type EntityClass, type Row, type Values } from "../../model/entity";
import { newId } from "../../model/id";
import { receiveEmpties } from "../../model/json";
import { drop, keep, rowsOf, type StoredRow } from "./store";

/**
 * Live objects: one for each stored row, so an edit is seen by every page that shows it.
 * Reading an attribute while drawing subscribes the widget to it; nothing else does.
 */

/** A new object. It enters the store, and the lists of its entity, when it is committed. */
export function create<T extends Entity>(type: EntityClass<T>, values: Partial<Values<T>> = {}): T {
  const meta = metaOf(type);
  const initial: Record<string, unknown> = {};
  for (const { name, initial: value } of meta.attributes) initial[name] = Array.isArray(value) ? [...value] : value;
  const object = live(meta, { entity: meta.name, id: newId(), values: initial }) as T;
  Object.assign(stateOf(object).row.values, values);
  return object;
}

/** Sets attributes in one step. */
export function change<T extends Entity>(object: T, values: Partial<Values<T>>): void {
  batch(() => Object.assign(object, values));
}

/**
 * Makes the edits of these objects last. Only changed attributes are written, so flows that change
 * different attributes of one object never undo one another. Resolves when the store is safe.
 */
export function commit(...objects: (Entity | readonly Entity[])[]): Promise<void> {
  const all = objects.flat() as Entity[];
  const stored = all.map(settle).filter((row) => row !== undefined);
  const done = stored.length ? keep(stored) : Promise.resolve();
  announce(all);
  return done;
}

/** Drops the edits that were not committed. */
export function rollback(object: Entity): void {
  const state = stateOf(object);
  const names = Object.keys(state.edits ?? {});
  state.edits = undefined;
  batch(() => names.forEach((name) => redraw(state, name)));
}

/** Deletes objects here and, where the server knows them, there at the next synchronisation. */
export function remove(...objects: (Entity | readonly Entity[])[]): Promise<void> {
  const rows = objects.flat().map((object) => stateOf(object as Entity).row);
  // The server may know a new object, too, once there was a try to send it.
  const known = rows.filter((row) => isShared(row) && (row.waits !== true || row.key));
  const removals = known.map(({ entity, id }) => ({
    entity: removalsEntity,
    id: newId(),
    values: { entity, id },
    waits: true as const,
    key: newId(),
  }));
  return Promise.all([forget(...objects), removals.length ? keep(removals) : undefined]).then(() => {});
}

/** Deletes objects on this phone only: the server keeps what it has. */
export function forget(...objects: (Entity | readonly Entity[])[]): Promise<void> {
  const all = objects.flat() as Entity[];
  // A document may have got its file before it was committed.
  const rows = all.map((object) => stateOf(object).row).filter((row) => isStored(row) || "HasContents" in row.values);
  const done = rows.length ? drop(rows) : Promise.resolve();
  announce(all);
  return done;
}

/** Redraws what shows an object or an entity, and runs the data sources and lists that depend on it again. */
export function refresh(what: Entity | EntityClass): void {
  if (what instanceof Entity) announce([what]);
  else bump(metaOf(what).version);
}

type Where<T extends Entity> = Partial<Values<T>> | ((object: T) => boolean);

/** The stored objects of an entity, oldest first. A widget that asks while drawing is drawn again when the list changes. */
export function find<T extends Entity>(type: EntityClass<T>, where?: Where<T>): T[] {
  const found: T[] = [];
  scan(type, where, (object) => {
    found.push(object);
    return true;
  });
  return found;
}

export function first<T extends Entity>(type: EntityClass<T>, where?: Where<T>): T | undefined {
  let found: T | undefined;
  scan(type, where, (object) => {
    found = object;
    return false;
  });
  return found;
}

export function byId<T extends Entity>(type: EntityClass<T>, id: string): T | undefined {
  const meta = metaOf(type);
  const row = rowsOf(meta.name).get(id);
  return row && (objectOf(meta, row) as T);
}

/** Sorts a list by a value of its objects; texts by the rules of the user's language. */
export function sortBy<T>(list: readonly T[], value: (item: T) => Sortable, order: "up" | "down" = "up"): T[] {
  const sign = order === "up" ? 1 : -1;
  return quietly(() => list.map((item) => [plain(value(item)), item] as const))
    .sort(([a], [b]) => sign * compare(a, b))
    .map(([, item]) => item);
}

/** A name for `sortBy`, by the numbers in it, too: "A 2" stands before "A 10", and "0,08" before "0,1". Ids are no names. */
export const numbered = (name: string): string =>
  name.replace(/(\d+)(,\d+)?/g, (_, whole, decimals = "") => whole.padStart(20, "0") + decimals);

/** Rows from the server. What waits to be sent stays as the user left it, and gone if they deleted it. */
export function receive(rows: readonly { entity: string; row: Row<Entity> }[]): Promise<void> {
  const changed: StoredRow[] = [];
  const removed = new Set([...rowsOf(removalsEntity).values()].map(({ values }) => values.id));
  batch(() => {
    for (const { entity, row } of rows) {
      const { id, ...sent } = row as Record<string, unknown> & { id: string };
      const values = receiveEmpties(sent);
      const known = rowsOf(entity).get(id);
      if (known?.waits === true || removed.has(id)) continue;
      const fresh = known ? differences(known, values) : values;
      if (!fresh) continue;
      const stored = known ?? { entity, id, values: {} };
      Object.assign(stored.values, fresh);
      changed.push(stored);
      const object = objects.get(stored);
      if (!object) continue;
      for (const name of Object.keys(fresh)) redraw(stateOf(object), name);
      bump(stateOf(object).version);
    }
  });
  const done = changed.length ? keep(changed) : Promise.resolve();
  announceEntities(changed);
  return done;
}

/** Rows that the server has deleted or, if it names `all` that it has of an entity, doesn't know. */
export function receiveRemovals(
  removed: readonly { entity: string; id: string }[],
  all: Readonly<Record<string, readonly string[]>> = {},
): Promise<void> {
  const unknown = Object.entries(all).flatMap(([entity, ids]) =>
    [...rowsOf(entity).values()].filter(({ id, waits }) => !waits && !ids.includes(id)),
  );
  const gone = removed.map(({ entity, id }) => rowsOf(entity).get(id)).filter((row) => row !== undefined);
  const rows = [...gone, ...unknown];
  const done = rows.length ? drop(rows) : Promise.resolve();
  announceEntities(rows);
  return done;
}

/** For data sources: a number that rises when the object is committed or refreshed. */
export const versionOf = (object: Entity): Signal<number> => (stateOf(object).version ??= signal(0));

/** For data sources: a number that rises when an object of the entity is committed, deleted or received. */
export const versionOfAll = (type: EntityClass): Signal<number> => metaOf(type).version;

/** For the synchronisation: what stands in the store for an object. */
export const rowOf = (object: Entity): StoredRow => stateOf(object).row;

/** Whether an object outlasts its page as it is. */
export const isKept = (object: Entity): boolean => {
  const { row, edits } = stateOf(object);
  return !edits && isShared(row);
};

/** Whether something is saved, and not on this phone alone: the server has it or gets it. */
export const isShared = (row: Pick<StoredRow, "entity" | "id">): boolean =>
  isStored(row) && lives(row.entity) !== "device";

export const typeOf = (object: Entity): EntityClass => stateOf(object).meta.type;

/** Deletions that the server doesn't know yet are rows of this name. */
export const removalsEntity = "(removed)";

type Sortable = string | number | boolean | Date | undefined;

interface Meta {
  type: EntityClass;
  name: string;
  attributes: readonly Attribute[];
  prototype: object;
  version: Signal<number>;
}

/** What stands behind a live object: its row as committed, and the edits over it. */
interface State {
  meta: Meta;
  row: StoredRow;
  edits?: Record<string, unknown>;
  draws?: Record<string, Signal<number>>;
  version?: Signal<number>;
}

const inner = Symbol("state");
const metas = new Map<EntityClass, Meta>();
const byName = new Map<string, Meta>();
const objects = new WeakMap<StoredRow, Entity>();
let quiet = false;

const stateOf = (object: Entity): State => (object as unknown as { [inner]: State })[inner];
const isStored = (row: Pick<StoredRow, "entity" | "id">) => rowsOf(row.entity).has(row.id);
const lives = (entity: string) => byName.get(entity)?.type.stored?.lives;

function metaOf(type: EntityClass): Meta {
  let meta = metas.get(type);
  if (!meta) {
    const attributes = attributesOf(type);
    const prototype = Object.create(type.prototype);
    meta = { type, name: type.stored?.name ?? "", attributes, prototype, version: signal(0) };
    for (const attribute of attributes) {
      Object.defineProperty(prototype, attribute.name, {
        enumerable: true,
        get(this: Entity) {
          const state = stateOf(this);
          if (!quiet) ((state.draws ??= {})[attribute.name] ??= signal(0)).value;
          return read(state, attribute);
        },
        set(this: Entity, value: unknown) {
          const state = stateOf(this);
          if (same(read(state, attribute), value)) return;
          (state.edits ??= {})[attribute.name] = value;
          redraw(state, attribute.name);
        },
      });
    }
    metas.set(type, meta);
    if (meta.name) byName.set(meta.name, meta);
  }
  return meta;
}

function live(meta: Meta, row: StoredRow): Entity {
  const object = Object.create(meta.prototype);
  object.id = row.id;
  // Not enumerable: a test that compares objects, or a log line, sees the attributes only.
  Object.defineProperty(object, inner, { value: { meta, row } });
  return object;
}

function objectOf(meta: Meta, row: StoredRow): Entity {
  let object = objects.get(row);
  if (!object) {
    object = live(meta, row);
    objects.set(row, object);
  }
  return object;
}

function read({ meta, row, edits }: State, { name, kind, initial, refersTo }: Attribute): unknown {
  const value = edits && name in edits ? edits[name] : row.values[name];
  if (kind === "one" && typeof value === "string" && refersTo) return byId(refersTo(), value);
  if (kind === "date") return unpackDate(value);
  // A row that was stored before its entity got this attribute.
  return value === undefined && !(name in row.values) && meta.name ? initial : value;
}

const unpackDate = (value: unknown) => {
  const packed = (value as { $date?: number } | undefined)?.$date;
  return packed === undefined ? (value ?? undefined) : new Date(packed);
};

/** Moves the edits of an object into its row; answers the row when the store must keep it. */
function settle(object: Entity): StoredRow | undefined {
  const state = stateOf(object);
  const { meta, edits } = state;
  state.edits = undefined;
  if (!meta.type.stored) {
    Object.assign(state.row.values, edits);
    return undefined;
  }
  const known = rowsOf(state.row.entity).get(state.row.id);
  const isOwn = known === state.row;
  const changes = Object.entries(isOwn ? (edits ?? {}) : { ...state.row.values, ...edits })
    .map(([name, value]) => [name, value instanceof Entity ? value.id : value] as const)
    .filter(([name, value]) => !known || isOwn || !same(unpackDate(known.values[name]), value));
  if (known && !isOwn) {
    // It was forgotten after a try to send it, and has come back from the server since.
    state.row = known;
    objects.set(known, object);
  }
  const { row } = state;
  Object.assign(row.values, Object.fromEntries(changes));
  if (!known) {
    objects.set(row, object);
    // It may have been forgotten after a try to send it: with that try's key, the server would overlook new values.
    row.key = undefined;
    if (meta.type.stored.lives !== "device") row.waits = true;
    return row;
  }
  const names = changes.map(([name]) => name);
  if (!names.length) return undefined;
  // With the key of the last try, the server would take the new values for a repetition and overlook them.
  if (row.key) row.key = newId();
  if (meta.type.stored.lives !== "device" && row.waits !== true)
    row.waits = [...new Set([...(row.waits ?? []), ...names])];
  return row;
}

function announce(all: readonly Entity[]) {
  batch(() => {
    for (const object of all) bump(stateOf(object).version);
    for (const meta of new Set(all.map((object) => stateOf(object).meta))) bump(meta.version);
  });
}

function announceEntities(rows: readonly StoredRow[]) {
  batch(() => {
    for (const entity of new Set(rows.map((row) => row.entity))) bump(byName.get(entity)?.version);
  });
}

const bump = (version?: Signal<number>) => {
  if (version) version.value = version.peek() + 1;
};

const redraw = (state: State, name: string) => bump(state.draws?.[name]);

function scan<T extends Entity>(type: EntityClass<T>, where: Where<T> | undefined, take: (object: T) => boolean) {
  const meta = metaOf(type);
  meta.version.value;
  const matches = typeof where === "function" ? where : where && matcher(where);
  quietly(() => {
    for (const row of rowsOf(meta.name).values()) {
      const object = objectOf(meta, row) as T;
      if ((!matches || matches(object)) && !take(object)) return;
    }
  });
}

function matcher<T extends Entity>(where: Partial<Values<T>>) {
  const wanted = Object.entries(where);
  return (object: T) => wanted.every(([name, value]) => same((object as Record<string, unknown>)[name], value));
}

/** Reads without subscribing: a list follows its entity, not every attribute that it looked at. */
function quietly<T>(run: () => T): T {
  const before = quiet;
  quiet = true;
  try {
    return untracked(run);
  } finally {
    quiet = before;
  }
}

/** The received values that differ from the row's and that the user has not changed since. */
function differences(known: StoredRow, values: Record<string, unknown>) {
  const waits = known.waits === true ? [] : (known.waits ?? []);
  const fresh = Object.entries(values).filter(
    ([name, value]) => !waits.includes(name) && !same(unpackDate(known.values[name]), value),
  );
  return fresh.length ? Object.fromEntries(fresh) : undefined;
}

const same = (a: unknown, b: unknown) =>
  Object.is(a, b) || (a instanceof Date && b instanceof Date && a.getTime() === b.getTime());

/** Numbers compare several times faster than moments. */
const plain = (value: Sortable) => (value instanceof Date ? value.getTime() : value);

function compare(a: Sortable, b: Sortable): number {
  if (a === undefined || b === undefined) return Number(b === undefined) - Number(a === undefined) || 0;
  if (typeof a === "string" && typeof b === "string") return collator.compare(a, b);
  return a < b ? -1 : Number(a > b);
}

const collator = new Intl.Collator("tr");
