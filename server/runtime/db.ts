import { AsyncLocalStorage } from "node:async_hooks";
import { accessSync, chmodSync, closeSync, constants, existsSync, mkdirSync, openSync } from "node:fs";
import { dirname, join } from "node:path";
import { DatabaseSync, type DatabaseSyncInstance, type StatementSyncInstance } from "@photostructure/sqlite";
import type { Entity, EntityClass, Row } from "../../model/entity";
import { newId } from "../../model/id";
import { sendEmpties } from "../../model/json";
import {
  attribute,
  columnTypes,
  decode,
  describe,
  encode,
  keptOf,
  mentions,
  type Plain,
  plain,
  type Table,
  toColumn,
  valueBy,
} from "./rows";
import { SettingError } from "./settings";
import { fitTable, notes } from "./tables";

/** Owner of the rows that every phone receives. */
export const everyone = "";

/** Attributes that a row must have; a list of values means any of them. */
type Where<T extends Entity> = { [K in keyof Row<T>]?: Row<T>[K] | readonly Row<T>[K][] };

/** A row on its way to a phone. */
export interface Sent {
  entity: string;
  row: Row<Entity>;
}

/** How many rows a call has written. */
export interface Written {
  rows: number;
}

/** What changed for one phone since it last asked. */
export interface Delta {
  /** Where the next delta begins. */
  upTo: number;
  objects: Sent[];
  removed: { entity: string; id: string }[];
  /** For a phone that begins anew: all that there is, by entity. Whatever else it has of them is gone, unless it waits. */
  all?: Record<string, string[]>;
}

/**
 * The database: one table for each entity, made from its class and extended when the class has grown.
 *
 *     db.all(News, { Kind: ["Announcement", "Campaign"], Active: true })
 *     db.insert(Profile, { FullName: "…" }, account.id)
 *     db.sql`SELECT count(*) AS likes FROM ${Like} WHERE Like_News = ${news.id}`
 */
export class Db {
  private readonly sqlite: DatabaseSyncInstance;
  private readonly tables = new Map<EntityClass, Table>();
  private readonly statements = new Map<string, StatementSyncInstance>();
  /** The call that runs now. */
  private readonly call = new AsyncLocalStorage<Written>();

  /** With `guarded`, a statement that would read a whole table, however large, is an error. */
  constructor(
    folder: string,
    private readonly guarded = false,
  ) {
    this.sqlite = new DatabaseSync(fileIn(folder, "kalto.db"), { timeout: 5000 });
    // FULL: what a phone was told is done must survive a power cut.
    this.sqlite.exec(`
      PRAGMA journal_mode = WAL;
      PRAGMA synchronous = FULL;
      CREATE TABLE IF NOT EXISTS _counter (n INTEGER NOT NULL);
      INSERT INTO _counter SELECT 0 WHERE NOT EXISTS (SELECT * FROM _counter);
      CREATE TABLE IF NOT EXISTS _removed (entity TEXT, id TEXT, _owner TEXT, _changed INTEGER, PRIMARY KEY (entity, id));
      CREATE INDEX IF NOT EXISTS _removed_since ON _removed (_owner, _changed);
      CREATE INDEX IF NOT EXISTS _removed_order ON _removed (_changed);
      CREATE TABLE IF NOT EXISTS _file (entity TEXT, id TEXT, _owner TEXT, bytes BLOB, PRIMARY KEY (entity, id, _owner));
      ${notes};
    `);
  }

  /** Brings the tables of all entities up to their classes: later, everybody would have to wait for it. */
  open(types: readonly EntityClass[]): void {
    const own = types.filter(({ stored }) => stored?.lives !== "device");
    this.transaction(() => own.forEach((type) => this.table(type)));
  }

  /** The rows with these attributes, oldest first. */
  all<T extends Entity>(type: EntityClass<T>, where: Where<T> = {}): Row<T>[] {
    return this.select(type, where, "");
  }

  first<T extends Entity>(type: EntityClass<T>, where: Where<T> = {}): Row<T> | undefined {
    return this.select(type, where, "LIMIT 1")[0];
  }

  /**
   * The first rows, in the order of a lookup, in which that attribute holds all these texts. Reads
   * nothing but the index until it has found them, and reads on while too few of them are what `fits`.
   */
  search<T extends Entity>(
    type: EntityClass<T>,
    lookup: keyof Row<T> & string,
    texts: readonly string[],
    most: number,
    fits: (row: Row<T>) => boolean = () => true,
  ): Row<T>[] {
    const table = this.table(type);
    const holds = ["1", ...texts.map(() => `instr("${attribute(table, lookup).name}", ?)`)].join(" AND ");
    const found = `SELECT rowid FROM ${table.name} WHERE ${holds} ORDER BY "${lookup}" LIMIT ?`;
    const statement = this.prepare(`SELECT * FROM ${table.name} WHERE rowid IN (${found}) ORDER BY "${lookup}"`);
    for (let limit = most; ; limit *= 4) {
      const rows = statement.all(...texts, limit).map((row) => decode<T>(table, row));
      const fitting = rows.filter(fits);
      if (fitting.length >= most || rows.length < limit) return fitting.slice(0, most);
    }
  }

  get<T extends Entity>(type: EntityClass<T>, id: string | undefined): Row<T> | undefined {
    const table = this.table(type);
    const row = this.plain(table, id);
    return row && decode<T>(table, row);
  }

  /** Adds a row. One that phones may hold needs its owner: an account's id, or `everyone`. */
  insert<T extends Entity>(type: EntityClass<T>, values: Partial<Row<T>>, owner?: string): Row<T> {
    const table = this.table(type);
    if (owner === undefined && table.lives !== "server") throw new Error(`Whose is the new ${table.entity}?`);
    const empty = { id: newId(), _owner: owner ?? everyone, _changed: this.count(), ...table.initial };
    const row = this.rowWith(table, empty, values, true);
    this.run(table.insert, ...Object.values(row));
    return decode(table, row);
  }

  /** Changes these attributes and gives the whole row. */
  update<T extends Entity>(type: EntityClass<T>, id: string, values: Partial<Row<T>>): Row<T> {
    const table = this.table(type);
    const row = this.plain(table, id);
    if (!row) throw new Error(`There is no ${table.entity} ${id}`);
    // A row that stays as it was must not travel to phones again.
    const next = this.rowWith(table, row, values);
    const changes = Object.entries(next).filter(([name, value]) => row[name] !== value);
    if (changes.length) {
      const set = changes.map(([name]) => `"${name}" = ?`);
      const plain = changes.map(([, value]) => value);
      this.run(`UPDATE ${table.name} SET ${set}, _changed = ? WHERE id = ?`, ...plain, this.count(), id);
    }
    return decode(table, next);
  }

  remove<T extends Entity>(type: EntityClass<T>, id: string): void {
    const table = this.table(type);
    this.transaction(() => {
      const owner = this.ownerOf(type, id);
      if (owner === undefined) return;
      this.run(`DELETE FROM ${table.name} WHERE id = ?`, id);
      this.run("DELETE FROM _file WHERE entity = ? AND id = ?", table.entity, id);
      if (!table.isOnPhones) return;
      this.run("REPLACE INTO _removed VALUES (?, ?, ?, ?)", table.entity, id, owner, this.count());
    });
  }

  /** All or nothing: when `act` throws, none of its writes remain. It must not be `async`. */
  transaction<R>(act: () => R): R {
    const known = this.tables.size;
    try {
      const isPart = this.sqlite.isTransaction;
      const [begin, end, undo] = isPart ? steps.inner : steps.outer;
      // The rows of a part count with the whole.
      const call = isPart ? undefined : this.call.getStore();
      this.sqlite.exec(begin);
      try {
        const result = call ? this.counted(call, act) : act();
        this.sqlite.exec(end);
        return result;
      } catch (error) {
        // SQLite ends a transaction by itself when the disk is full.
        if (this.sqlite.isTransaction) this.sqlite.exec(undo);
        throw error;
      }
    } catch (error) {
      // A table made on the way is gone again.
      for (const type of [...this.tables.keys()].slice(known)) this.tables.delete(type);
      throw error;
    }
  }

  /** Counts the rows that a call writes: now, and in transactions of its own after an `await`. */
  counted<R>(call: Written, act: () => R): R {
    const { written } = this;
    const result = this.call.run(call, act);
    call.rows += this.written - written;
    return result;
  }

  /** The number of the last change that phones may have to learn. */
  get upTo(): number {
    return this.prepare("SELECT n FROM _counter").get()?.n as number;
  }

  /** How many rows have been written since the server started: it rises with each. */
  get written(): number {
    return this.prepare("SELECT total_changes() AS rows").get()?.rows as number;
  }

  /**
   * Any other statement: an entity stands for its table, every other value is bound. Rows come as
   * they are stored, dates as numbers. Phones don't learn of what is written this way.
   */
  sql<R = Plain>(parts: TemplateStringsArray, ...values: unknown[]): R[] {
    const bound: unknown[] = [];
    const text = parts.reduce((text, part, index) => {
      const value = values[index - 1];
      if (typeof value === "function") return text + this.table(value as EntityClass).name + part;
      bound.push(plain(value));
      return `${text}?${part}`;
    });
    return this.prepare(text).all(...bound);
  }

  /** The account that a row belongs to, or `everyone`; undefined when there is no such row. */
  ownerOf(type: EntityClass, id: string): string | undefined {
    return this.plain(this.table(type), id)?._owner as string | undefined;
  }

  /** Who owned a row that has been removed. */
  formerOwnerOf(type: EntityClass, id: string): string | undefined {
    const statement = this.prepare("SELECT _owner FROM _removed WHERE entity = ? AND id = ?");
    return statement.get(type.stored?.name, id)?._owner as string | undefined;
  }

  /** A row on its way to a phone, which may know some attributes by the names of another release. */
  sent<T extends Entity>(type: EntityClass<T>, row: Row<T>): Sent {
    const { entity, otherNames } = this.table(type);
    const values: Plain = { ...row };
    for (const [other, own] of otherNames) values[other] = values[own];
    return { entity, row: sendEmpties(values) as Row<Entity> };
  }

  /** What a phone has written, by our names. */
  named(type: EntityClass, values: Plain): Plain {
    const { otherNames } = this.table(type);
    return Object.fromEntries(
      Object.entries(values)
        // A phone that has been updated meanwhile may send both: ours is the newer one.
        .filter(([name]) => !((otherNames.get(name) ?? "") in values))
        .map(([name, value]) => [otherNames.get(name) ?? name, value]),
    );
  }

  /** What a phone of this account must learn about these entities to be as new as the database. */
  delta(types: readonly EntityClass[], owner: string, since: number): Delta {
    const objects = types.flatMap((type) => {
      const table = this.table(type);
      return this.prepare(`SELECT * FROM ${table.name} WHERE _owner IN (?, '') AND _changed > ?`)
        .all(owner, since)
        .map((row) => this.sent(type, decode(table, row)));
    });
    // A phone that starts with nothing has nothing to remove.
    const removed = since
      ? this.sql<{ entity: string; id: string }>`
          SELECT entity, id FROM _removed WHERE _owner IN (${owner}, '') AND _changed > ${since}`
      : [];
    return { upTo: this.upTo, objects, removed };
  }

  /** Stores the contents of a row's file. A phone sends them before the row, and then `owner` is who will own it. */
  writeFile(type: EntityClass, id: string, bytes: Uint8Array, owner = this.ownerOf(type, id)): void {
    this.run("REPLACE INTO _file VALUES (?, ?, ?, ?)", this.table(type).entity, id, owner, bytes);
  }

  readFile(type: EntityClass, id: string): Buffer<ArrayBuffer> | undefined {
    const [file] = this.sql<{ bytes: Uint8Array<ArrayBuffer> }>`
      SELECT bytes FROM _file WHERE entity = ${type.stored?.name} AND id = ${id} AND _owner = ${this.ownerOf(type, id)}`;
    return file && Buffer.from(file.bytes.buffer, file.bytes.byteOffset, file.bytes.length);
  }

  get isOpen(): boolean {
    return this.sqlite.isOpen;
  }

  close(): void {
    if (this.isOpen) this.sqlite.close();
  }

  private select<T extends Entity>(type: EntityClass<T>, where: Where<T>, end: string): Row<T>[] {
    const table = this.table(type);
    const bound: unknown[] = [];
    const conditions = Object.entries(where).map(([name, value]) => {
      const { kind } = attribute(table, name);
      const list = Array.isArray(value) && kind !== "any";
      bound.push(list ? JSON.stringify(value.map(plain)) : toColumn(kind, value));
      return `"${name}" ${list ? "IN (SELECT value FROM json_each(?))" : "IS ?"}`;
    });
    const filter = conditions.length ? `WHERE ${conditions.join(" AND ")}` : "";
    return this.prepare(`SELECT * FROM ${table.name} ${filter} ORDER BY id ${end}`)
      .all(...bound)
      .map((row) => decode(table, row));
  }

  private plain(table: Table, id: string | undefined): Plain | undefined {
    return id === undefined ? undefined : this.prepare(`SELECT * FROM ${table.name} WHERE id = ?`).get(id);
  }

  /** The row with these values and all that follows from them. */
  private rowWith(table: Table, row: Plain, values: Plain, isNew = false): Plain {
    const given = encode(table, values);
    const next = { ...row, ...given };
    const isWritten = (name: string) => name in given && (isNew || given[name] !== row[name]);
    for (const [former, rule] of Object.entries(table.former)) {
      const news = [...table.attributes.keys()].filter((name) => mentions(table.was[name] ?? "", former));
      if (isWritten(former) && !news.some((name) => name in given)) {
        // Only a phone with the last release writes the former attribute alone.
        for (const name of news) next[name] = this.valueBy(table, name, next);
        continue;
      }
      const [before, now] = [row, next].map((row) => keptOf(table, row, { [former]: rule })[former]);
      // Where nothing has changed, the last release finds what it wrote itself.
      if (isNew || isWritten(former) || now !== before) next[former] = now;
    }
    return Object.assign(next, keptOf(table, next));
  }

  /** What an attribute has by its `was`, in a row that is not stored yet. */
  private valueBy(table: Table, name: string, row: Plain): unknown {
    const columns = [...table.attributes.values()];
    const typed = columns.map(({ name, kind }) => `CAST(? AS ${columnTypes[kind]}) AS "${name}"`);
    const statement = this.sqlite.prepare(
      `SELECT ${valueBy(table, name)} AS value FROM (SELECT ${typed}) AS ${table.name}`,
    );
    return statement.get(...columns.map(({ name }) => row[name] ?? null))?.value;
  }

  /** The next number of a change. */
  private count(): number {
    return this.prepare("UPDATE _counter SET n = n + 1 RETURNING n").get()?.n as number;
  }

  private run(text: string, ...values: unknown[]): void {
    this.prepare(text).run(...values);
  }

  private prepare(text: string): StatementSyncInstance {
    let statement = this.statements.get(text);
    if (!statement) {
      if (this.guarded) this.refuseScan(text);
      statement = this.sqlite.prepare(text);
      this.statements.set(text, statement);
    }
    return statement;
  }

  /**
   * Throws if a statement reads all rows of a table that may be large, which would hold everybody up. It may read a
   * whole index: 50,000 names take milliseconds.
   */
  private refuseScan(text: string) {
    const values = Array(text.split("?").length - 1).fill(null);
    const plan = this.sqlite.prepare(`EXPLAIN QUERY PLAN ${text}`).all(...values);
    for (const { detail } of plan) {
      const [, entity] = /^SCAN (\S+)(?!.* COVERING )/.exec(detail) ?? [];
      const table = [...this.tables.values()].find((table) => table.entity === entity);
      const asksForAny = text.endsWith(" LIMIT 1") && !text.includes("WHERE");
      if (table && !table.few && !asksForAny) {
        throw new Error(`This reads all of ${entity}: name what it looks for in the entity's \`lookups\`.\n${text}`);
      }
    }
  }

  private table(type: EntityClass): Table {
    let table = this.tables.get(type);
    if (!table) {
      table = describe(type);
      fitTable(this.sqlite, table);
      this.tables.set(type, table);
    }
    return table;
  }
}

/** A file of the database. It holds the data of everybody, so nobody but its owner may read it, nor what SQLite puts beside it. */
export function fileIn(folder: string, name: string): string {
  const file = join(folder, name);
  try {
    makeFolder(folder);
    accessSync(folder, constants.W_OK);
    closeSync(openSync(file, "a", 0o600));
    chmodSync(file, 0o600);
    return file;
  } catch (error) {
    throw new SettingError(`The server can't write its database into DATA_DIR: ${(error as Error).message}`);
  }
}

/** `recursive` would try for ever where the system says that a folder's parent is missing though it is there, as in /proc. */
function makeFolder(folder: string): void {
  if (existsSync(folder)) return;
  makeFolder(dirname(folder));
  mkdirSync(folder, { mode: 0o700 });
}

/** How a transaction begins, ends and is undone, and how a part of one. */
const steps = {
  outer: ["BEGIN", "COMMIT", "ROLLBACK"],
  inner: ["SAVEPOINT part", "RELEASE part", "ROLLBACK TO part; RELEASE part"],
} as const;
