import { type Attribute, attributesOf, type Entity, type EntityClass, type Row, type Stored } from "../../model/entity";
import { fromJson, toJson } from "../../model/json";

/** A row as SQLite holds it. */
export type Plain = Record<string, unknown>;

export interface Table extends Stored {
  /** Quoted for statements. */
  name: string;
  entity: string;
  attributes: ReadonlyMap<string, Attribute>;
  /** Our attributes by the names that another release has for them, which some phones run. */
  otherNames: Map<string, string>;
  /** Whether phones may hold its rows, if only because the next release has run before. */
  isOnPhones: boolean;
  /** The columns of a row that was given no values. */
  initial: Plain;
  insert: string;
}

/** The table of an entity, as its class describes it. */
export function describe(type: EntityClass): Table {
  if (!type.stored) throw new Error(`${type.name} is not stored`);
  const { name: entity } = type.stored;
  const attributes = attributesOf(type);
  const initial = Object.fromEntries(attributes.map(({ name, kind, initial }) => [name, toColumn(kind, initial)]));
  const columns = ["id", "_owner", "_changed", ...Object.keys(initial)].map((name) => `"${name}"`);
  return {
    ...type.stored,
    name: `"${entity}"`,
    entity,
    attributes: new Map([id, ...attributes].map((attribute) => [attribute.name, attribute])),
    otherNames: new Map(),
    isOnPhones: type.stored.lives !== "server",
    initial,
    insert: `INSERT INTO "${entity}" (${columns}) VALUES (${columns.map(() => "?")})`,
  };
}

export function attribute({ entity, attributes }: Pick<Table, "entity" | "attributes">, name: string): Attribute {
  const found = attributes.get(name);
  if (!found) throw new Error(`${entity} has no attribute ${name}`);
  return found;
}

/** The given attributes as columns. Without a value, an attribute that is never empty is left as it is. */
export function encode(table: Table, values: Plain): Plain {
  const row: Plain = {};
  for (const [name, value] of Object.entries(values)) {
    const { kind, initial } = attribute(table, name);
    if (initial === undefined || (value !== undefined && value !== null)) row[name] = toColumn(kind, value);
  }
  return row;
}

/** The attributes that follow from the row's others. */
export const keptOf = (table: Table, row: Plain, rules = table.kept): Plain =>
  encode(table, Object.fromEntries(Object.entries(rules).map(([name, of]) => [name, of(decode(table, row) as never)])));

export function decode<T extends Entity>({ attributes }: Table, row: Plain): Row<T> {
  const values: Plain = {};
  for (const { name, kind, initial } of attributes.values()) {
    const value = row[name];
    if (value === null) values[name] = initial;
    else if (kind === "date") values[name] = new Date(value as number);
    else if (kind === "boolean") values[name] = value !== 0;
    else if (kind === "any") values[name] = fromJson(value as string);
    else values[name] = value;
  }
  return values as Row<T>;
}

/** In SQL, what a row has there by `was`. One that is nobody's reaches no phone. */
export function valueBy({ was, attributes }: Table, column: string): string {
  if (column !== "_owner") return `CAST((${was[column]}) AS ${columnTypes[attributes.get(column)?.kind ?? "text"]})`;
  return was._owner === everybodys ? everybodys : `ifnull(nullif((${was._owner}), ''), 'nobody')`;
}

const everybodys = "''";

export const columnTypes = {
  text: "TEXT",
  number: "REAL",
  boolean: "INTEGER",
  date: "INTEGER",
  one: "TEXT",
  any: "TEXT",
};

/** Whether an expression in SQL names this column. */
export const mentions = (source: string, column: string) => new RegExp(`\\b${column}\\b`).test(source);

/** A value as its column holds it. */
export const toColumn = (kind: Attribute["kind"], value: unknown) =>
  kind === "any" && value !== undefined ? toJson(value) : plain(value);

export function plain(value: unknown) {
  if (value instanceof Date) return value.getTime();
  return typeof value === "boolean" ? Number(value) : (value ?? null);
}

/** Whether the server sends the rows to phones. */
export const isSent = ({ lives, returns }: Stored): boolean => lives === "down" || lives === "both" || returns;

const id: Attribute = { name: "id", kind: "text", initial: "" };
