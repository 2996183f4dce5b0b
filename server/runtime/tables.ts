import type { DatabaseSyncInstance } from "@photostructure/sqlite";
import type { Attribute } from "../../model/entity";
import { keptOf, type Plain, type Table } from "./rows";
import { SettingError } from "./settings";

/**
 * Makes the table of an entity, or brings it up to the class. The columns of former attributes stay, for the last
 * release must find them if it has to come back.
 */
export function fitTable(sqlite: DatabaseSyncInstance, table: Table): void {
  const { name, entity, attributes } = table;
  const now = JSON.stringify(
    Object.fromEntries([...attributes].map(([name, { kind }]) => [name, noteOf(table, name, kind)])),
  );
  const last = sqlite.prepare("SELECT attributes FROM _class WHERE entity = ?").get(entity)?.attributes;
  if (last !== now) {
    const columns = sqlite.prepare(`PRAGMA table_info(${name})`).all();
    if (columns.length) {
      const types = columns.map(({ name, type }) => [name as string, type as string]);
      // In databases that are older than such notes, only a change of type can be seen.
      const known = types.filter(([name = ""]) => attributes.has(name));
      const before = last ? JSON.parse(last as string) : Object.fromEntries(known);
      carryOver(sqlite, table, Object.fromEntries(types), before);
    } else {
      const all = [...attributes.values()].map((attribute) => columnOf(table, attribute));
      sqlite.exec(`CREATE TABLE ${name} (${all}, _owner TEXT, _changed INTEGER, PRIMARY KEY (id))`);
    }
    sqlite.prepare("REPLACE INTO _class VALUES (?, ?)").run(entity, now);
  }
  fitIndexes(sqlite, table);
}

/** Where the database notes the attributes of each class, with their kinds, as they were when it was last opened. */
export const notes = "CREATE TABLE IF NOT EXISTS _class (entity TEXT PRIMARY KEY, attributes TEXT)";

/** Tells attributes that are `kept` from those that people write. */
const noteOf = ({ kept }: Table, name: string, kind: Attribute["kind"]) => (name in kept ? `kept ${kind}` : kind);

/** Adds the new attributes. It refuses those whose data may lie elsewhere, until it is told where. */
function carryOver(sqlite: DatabaseSyncInstance, table: Table, columns: Plain, before: Plain) {
  const { name, entity, attributes, kept, was } = table;
  const told = Object.values(was).join();
  const gone = Object.keys(before).filter((old) => !attributes.has(old) && !told.includes(old));
  let isStale = false;
  for (const attribute of attributes.values()) {
    const { name: column, kind } = attribute;
    const isChanged = column in before && ![kind, `kept ${kind}`, columnTypes[kind]].includes(before[column] as string);
    // Rows may be older than the rule, or come from the last release, which didn't know it and has run in between.
    if (column in kept) isStale ||= before[column] !== noteOf(table, column, kind);
    if (column in columns && !isChanged) continue;

    if (!(column in was) && !(column in kept) && (isChanged || gone.length)) {
      const change = isChanged
        ? `was ${before[column]} and is ${kind}`
        : `is new, or a new name for ${gone.join(" or ")}`;
      throw new SettingError(
        `${entity}.${column} ${change}. Say in \`was\` where its data is, as ARCHITECTURE.md shows`,
      );
    }
    const added = isChanged ? `${column} anew` : column;
    sqlite.exec(`ALTER TABLE ${name} ADD COLUMN ${columnOf(table, attribute, added)}`);
    if (column in was) sqlite.exec(`UPDATE ${name} SET "${added}" = (${was[column]})`);
    if (!isChanged) continue;
    for (const index of indexesOf(sqlite, table)) sqlite.exec(`DROP INDEX "${index.name}"`);
    sqlite.exec(`
      ALTER TABLE ${name} DROP COLUMN "${column}";
      ALTER TABLE ${name} RENAME COLUMN "${added}" TO "${column}";
    `);
  }
  if (isStale) fill(sqlite, table);
}

/** Works out anew in each row what follows from its other attributes, some rows at a time: all may not fit into memory. */
function fill(sqlite: DatabaseSyncInstance, table: Table) {
  const { name, kept } = table;
  const set = Object.keys(kept).map((column) => `"${column}" = ?`);
  // Phones have these rows as they were.
  sqlite.exec("UPDATE _counter SET n = n + 1");
  const write = sqlite.prepare(`UPDATE ${name} SET ${set}, _changed = (SELECT n FROM _counter) WHERE id = ?`);
  const next = sqlite.prepare(`SELECT * FROM ${name} WHERE id > ? ORDER BY id LIMIT 1000`);
  let rows: Plain[] = next.all("");
  while (rows.length) {
    for (const row of rows) {
      const values = keptOf(table, row);
      if (Object.entries(values).some(([column, value]) => row[column] !== value))
        write.run(...Object.values(values), row.id);
    }
    rows = next.all(rows.at(-1)?.id);
  }
}

/** An index for each reference and lookup has the name of its first attribute, whatever others it holds. */
function fitIndexes(sqlite: DatabaseSyncInstance, table: Table) {
  const { name, entity, attributes, lookups } = table;
  const references = [...attributes.values()].filter(({ kind }) => kind === "one");
  const wanted = new Map([[`"${entity} since"`, "_owner, _changed"]]);
  for (const lookup of [...references.map((reference) => reference.name), ...lookups]) {
    const columns = [lookup].flat().map((column) => `"${column}"`);
    wanted.set(`"${entity}.${[lookup].flat()[0]}"`, columns.join(", "));
  }
  const known = indexesOf(sqlite, table);
  for (const [index, columns] of wanted) {
    const make = `CREATE INDEX ${index} ON ${name} (${columns})`;
    if (!known.some(({ sql }) => sql === make)) sqlite.exec(`DROP INDEX IF EXISTS ${index}; ${make}`);
  }
}

const indexesOf = (sqlite: DatabaseSyncInstance, { entity }: Table): Plain[] =>
  sqlite.prepare("SELECT name, sql FROM sqlite_schema WHERE type = 'index' AND tbl_name = ? AND sql <> ''").all(entity);

const columnTypes = { text: "TEXT", number: "REAL", boolean: "INTEGER", date: "INTEGER", one: "TEXT", any: "TEXT" };

/** With its default, SQLite adds a column to millions of rows in no time. */
function columnOf({ initial }: Table, { name, kind }: Attribute, as = name): string {
  const value = initial[name] ?? null;
  const literal = typeof value === "string" ? `'${value.replaceAll("'", "''")}'` : String(value);
  return `"${as}" ${columnTypes[kind]} DEFAULT ${literal}`;
}
