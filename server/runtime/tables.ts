import type { DatabaseSyncInstance } from "@photostructure/sqlite";
import type { Attribute } from "../../model/entity";
import { columnTypes, isSent, keptOf, mentions, type Plain, type Table, valueBy } from "./rows";
import { SettingError } from "./settings";

/**
 * Makes the table of an entity, or brings it up to the class. The last release must be able to come back, and to give way
 * again: so no data goes, and what it writes meanwhile counts.
 */
export function fitTable(sqlite: DatabaseSyncInstance, table: Table): void {
  const { name, entity, attributes, was, former } = table;
  const now = JSON.stringify(notesOn(table));
  const last = sqlite.prepare("SELECT attributes FROM _class WHERE entity = ?").get(entity)?.attributes;
  const types = columnsOf(sqlite, table);
  // In databases that are older than such notes, only a change of type can be seen.
  const before = last ? JSON.parse(last as string) : Object.fromEntries(types.filter(([name]) => attributes.has(name)));
  fitNames(sqlite, table, before);
  if (last !== now) {
    // First of all, or the triggers would take what follows for the work of the last release.
    sqlite.prepare("REPLACE INTO _class VALUES (?, ?)").run(entity, now);
    if (types.length) carryOver(sqlite, table, Object.fromEntries(types), before);
    else {
      const all = [...attributes.values()].map((attribute) => columnOf(table, attribute));
      sqlite.exec(`CREATE TABLE ${name} (${all}, _owner TEXT, _changed INTEGER, PRIMARY KEY (id))`);
      // The last release may come back here, too.
      for (const [column, source] of Object.entries(was))
        if (column === "_owner" || Object.keys(former).some((name) => mentions(source, name)))
          follow(sqlite, table, column);
    }
  }
  fitIndexes(sqlite, table);
  table.isOnPhones ||= isFollowed(sqlite, table, "_owner");
}

/**
 * Where the database notes the attributes of each class, with their kinds, as they were when it was last opened, and
 * which of them had another name before.
 */
export const notes = `
  CREATE TABLE IF NOT EXISTS _class (entity TEXT PRIMARY KEY, attributes TEXT);
  CREATE TABLE IF NOT EXISTS _renamed (entity TEXT, name TEXT, former TEXT, PRIMARY KEY (entity, name))`;

/** The kind of each attribute and, as that of `_owner`, whose phones have the rows. */
const notesOn = (table: Table): Plain => ({
  ...Object.fromEntries([...table.attributes].map(([name, { kind }]) => [name, noteOf(table, name, kind)])),
  _owner: readersOf(table),
});

/** Tells attributes that are `kept` from those that people write. */
const noteOf = ({ kept }: Table, name: string, kind: Attribute["kind"]) => (name in kept ? `kept ${kind}` : kind);

const readersOf = (table: Table): string => (isSent(table) ? `phones of ${table.roles?.join() ?? "all"}` : table.lives);

/**
 * Finds the names by which another release knows our attributes: the last one or, where this is the last one and has come
 * back, the next.
 */
function fitNames(sqlite: DatabaseSyncInstance, table: Table, before: Plain) {
  const { entity, attributes, was, otherNames } = table;
  const known = () => sqlite.prepare("SELECT * FROM _renamed WHERE entity = ?").all(entity);
  // Where neither the class nor its `was` names it, the last release has come back and takes its own name again.
  const goesOn = (name: string) => attributes.has(name) || Object.values(was).includes(name);
  for (const { name, former } of known())
    if (attributes.has(former) && !(former in before) && was[former] !== name && goesOn(name))
      throw new SettingError(
        `Phones with the last release know ${entity}.${name} as ${former}. Give the new attribute another name`,
      );
  const own = [...attributes.keys()];
  sqlite
    .prepare("DELETE FROM _renamed WHERE entity = ? AND name IN (SELECT value FROM json_each(?))")
    .run(entity, JSON.stringify(own));
  const told = own.filter((name) => isName(was[name] ?? "") && !attributes.has(was[name] ?? ""));
  for (const name of told) sqlite.prepare("INSERT INTO _renamed VALUES (?, ?, ?)").run(entity, name, was[name]);
  for (const { name, former } of known()) {
    if (attributes.has(name)) otherNames.set(former, name);
    else if (attributes.has(former)) otherNames.set(name, former);
  }
}

/** Tells a former name from other SQL. */
const isName = (source: string) => /^(?!(null|true|false|_owner|_changed)$)[a-z_]\w*$/i.test(source);

/** Adds the new attributes. It refuses those whose data may lie elsewhere, until it is told where. */
function carryOver(sqlite: DatabaseSyncInstance, table: Table, columns: Plain, before: Plain) {
  const { name, entity, attributes, kept, was } = table;
  // Phones have the rows without what this release finds in them.
  let isNews = false;
  for (const [other, own] of table.otherNames) {
    if (own in before || !(other in before)) continue;
    // What had this name long ago is of no use to the last release.
    if (own in columns) dropColumn(sqlite, table, own);
    for (const index of partsOf(sqlite, table, "index")) sqlite.exec(`DROP INDEX "${index.name}"`);
    // They would go on by the name in the notes, and overwrite it.
    for (const event of events) sqlite.exec(`DROP TRIGGER IF EXISTS "${entity}.${other} ${event}"`);
    sqlite.exec(`ALTER TABLE ${name} RENAME COLUMN "${other}" TO "${own}"`);
    [columns[own], before[own]] = [columns[other], before[other]];
    delete before[other];
    isNews = true;
  }
  if (reachOthers(sqlite, table, before)) isNews = true;

  const sources = Object.values(was);
  const gone = Object.keys(before).filter(
    (old) => old !== "_owner" && !attributes.has(old) && !sources.some((source) => mentions(source, old)),
  );
  let isStale = false;
  for (const attribute of attributes.values()) {
    const { name: column, kind } = attribute;
    if (column in before && ![kind, `kept ${kind}`, columnTypes[kind]].includes(before[column] as string))
      throw new SettingError(
        `${entity}.${column} was ${before[column]} and is ${kind}, but the last release and its phones go on with it. Give what is new a name of its own, as ARCHITECTURE.md shows`,
      );
    // Rows may be older than the rule, or come from the last release, which didn't know it and has run in between.
    if (column in kept) isStale ||= before[column] !== noteOf(table, column, kind);
    if (column in before) continue;

    isNews ||= column in columns || column in was;
    // What another release has left there stays, unless it was something else.
    if (columns[column] === columnTypes[kind]) continue;
    if (column in columns) dropColumn(sqlite, table, column);
    else if (!(column in was) && !(column in kept) && gone.length)
      throw new SettingError(
        `${entity}.${column} is new, or a new name for ${gone.join(" or ")}. Say in \`was\` where its data is, as ARCHITECTURE.md shows`,
      );
    sqlite.exec(`ALTER TABLE ${name} ADD COLUMN ${columnOf(table, attribute)}`);
    if (column in was) follow(sqlite, table, column);
  }
  if (isStale) fill(sqlite, table);
  if (isNews && isSent(table)) {
    sqlite.exec("UPDATE _counter SET n = n + 1");
    sqlite.exec(`UPDATE ${name} SET _changed = (SELECT n FROM _counter)`);
  }
}

/** Whether the rows now reach phones that never had them. While they lived on the server, they needed no owner. */
function reachOthers(sqlite: DatabaseSyncInstance, table: Table, before: Plain): boolean {
  const { entity, lives, was } = table;
  const isFirst = !isFollowed(sqlite, table, "_owner");
  // Databases that are older than the notes on it don't tell where the rows were.
  const last = before._owner ?? (was._owner ? "server" : readersOf(table));
  if (last === "server" && lives !== "server" && isFirst) {
    if (!was._owner)
      throw new SettingError(
        `Whose are the rows of ${entity}, now that phones get them? Say it by \`_owner\` in \`was\`, as ARCHITECTURE.md shows`,
      );
    follow(sqlite, table, "_owner");
  }
  if (last !== "server" && lives === "server" && isFirst)
    throw new SettingError(
      `The last release and its phones go on with ${entity}, so it can't live on the server alone. ARCHITECTURE.md shows how phones lose it`,
    );
  return last !== readersOf(table);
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

/**
 * Gives an attribute what it has by `was`. The last release doesn't know it: whenever that adds a row or changes a former
 * attribute, the database sees to it.
 */
function follow(sqlite: DatabaseSyncInstance, table: Table, column: string) {
  const { name, entity, was, former } = table;
  const isOwner = column === "_owner";
  const update = (id: string) => `
    UPDATE ${name} SET "${column}" = ${valueBy(table, column)} WHERE id = ${id};
    ${isOwner ? ownFiles(table, id) : ""}`;
  sqlite.exec(update("id"));
  const sources = columnsOf(sqlite, table)
    .filter(([source]) => mentions(was[column] ?? "", source) && (isOwner || source in former))
    .map(([source]) => `"${source}"`);
  for (const event of events) {
    if (event === "UPDATE" && !sources.length) continue;
    sqlite.exec(`
      CREATE TRIGGER "${entity}.${column} ${event}" AFTER ${event} ${event === "UPDATE" ? `OF ${sources}` : ""} ON ${name}
      WHEN (SELECT ifnull(attributes ->> '$.${column}', 'server') FROM _class WHERE entity = '${entity}') = 'server'
      BEGIN ${update("NEW.id")} END`);
  }
}

/** Files belong to whose the row is. */
const ownFiles = ({ name, entity }: Table, id: string) => `
  UPDATE _file SET _owner = (SELECT _owner FROM ${name} AS row WHERE row.id = _file.id)
  WHERE entity = '${entity}' AND id IN (SELECT id FROM ${name} WHERE id = ${id});`;

const events = ["INSERT", "UPDATE"];

/** Whether the database has seen to an attribute while other releases ran. */
const isFollowed = (sqlite: DatabaseSyncInstance, table: Table, column: string): boolean =>
  partsOf(sqlite, table, "trigger").some(({ name }) => name === `${table.entity}.${column} INSERT`);

/** An index for each reference and lookup has the name of its first attribute, whatever others it holds. */
function fitIndexes(sqlite: DatabaseSyncInstance, table: Table) {
  const { name, entity, attributes, lookups } = table;
  const references = [...attributes.values()].filter(({ kind }) => kind === "one");
  const wanted = new Map([[`"${entity} since"`, "_owner, _changed"]]);
  for (const lookup of [...references.map((reference) => reference.name), ...lookups]) {
    const columns = [lookup].flat().map((column) => `"${column}"`);
    wanted.set(`"${entity}.${[lookup].flat()[0]}"`, columns.join(", "));
  }
  const known = partsOf(sqlite, table, "index");
  for (const [index, columns] of wanted) {
    const make = `CREATE INDEX ${index} ON ${name} (${columns})`;
    if (!known.some(({ sql }) => sql === make)) sqlite.exec(`DROP INDEX IF EXISTS ${index}; ${make}`);
  }
}

/** What the database has made for a table, but for what SQLite adds by itself. */
const partsOf = (sqlite: DatabaseSyncInstance, { entity }: Table, type: "index" | "trigger"): Plain[] =>
  sqlite.prepare("SELECT name, sql FROM sqlite_schema WHERE type = ? AND tbl_name = ? AND sql <> ''").all(type, entity);

/** The names of the columns with their types. */
const columnsOf = (sqlite: DatabaseSyncInstance, { name }: Table): [string, string][] =>
  sqlite
    .prepare(`PRAGMA table_info(${name})`)
    .all()
    .map(({ name, type }) => [name as string, type as string]);

/** SQLite drops no column that an index or a trigger names. Those that are still wanted are made again. */
function dropColumn(sqlite: DatabaseSyncInstance, table: Table, column: string) {
  for (const type of ["index", "trigger"] as const)
    for (const { name, sql } of partsOf(sqlite, table, type))
      if (mentions(sql as string, column)) sqlite.exec(`DROP ${type} "${name}"`);
  sqlite.exec(`ALTER TABLE ${table.name} DROP COLUMN "${column}"`);
}

/** With its default, SQLite adds a column to millions of rows in no time. */
function columnOf({ initial }: Table, { name, kind }: Attribute): string {
  const value = initial[name] ?? null;
  const literal = typeof value === "string" ? `'${value.replaceAll("'", "''")}'` : String(value);
  return `"${name}" ${columnTypes[kind]} DEFAULT ${literal}`;
}
