import { fromJson, toJson } from "../../model/json";
import { answer, read, write } from "./database";
import { pack, unpack } from "./pack";

/**
 * What this phone remembers, encrypted at rest with a key that can't leave the browser. Rows lie in
 * blocks: opening a block costs little more than opening a row, so one by one would make every start far
 * slower. What arrives together fills large ones, which are split when one of their rows changes, since
 * every change writes its block. A block is unpacked when its entity is first asked for.
 */

export interface StoredRow {
  entity: string;
  id: string;
  values: Record<string, unknown>;
  /** What the server doesn't know yet: the whole row, or these attributes. */
  waits?: true | string[];
  /** The key of the last try to send it. It stands until an answer has come, and the next synchronisation sends the row again. */
  key?: string;
  block?: Block;
}

/** Opens the store; everything below works once this is done. */
export async function openStore(name = "kalto"): Promise<void> {
  database?.close();
  const opening = indexedDB.open(name, 2);
  opening.onupgradeneeded = ({ oldVersion }) => {
    // The first version kept opened documents, in the clear.
    if (oldVersion === 1) opening.result.deleteObjectStore("documents");
    else for (const place of places) opening.result.createObjectStore(place);
  };
  database = await answer(opening);
  closed.clear();
  extents.clear();
  isEnded = false;
  lastBlock = 0;
  const reading = database.transaction(["keys", "pages"]);
  const blocks = reading.objectStore("pages");
  const [known, ids] = await Promise.all([
    answer(reading.objectStore("keys").get("store")),
    answer(blocks.getAllKeys()),
  ]);
  if (!known) return clearStore();
  key = known;
  // One by one, so that the first are decrypted while the others are read.
  const texts = await Promise.all(ids.map(async (id) => open(await answer(blocks.get(id))))).catch(() => undefined);
  // Blocks without their key can't be read by anybody: start anew, the server has the rest.
  if (!texts) return clearStore();
  texts.forEach((text, index) => {
    const id = ids[index] as number;
    const end = text.indexOf("\n");
    const [entity = "", mark] = text.slice(0, end).split(" ");
    lastBlock = Math.max(lastBlock, Math.floor(id));
    const block = { id, json: text.slice(end + 1), waits: mark === waitMark };
    const others = closed.get(entity);
    if (others) others.push(block);
    else closed.set(entity, [block]);
  });
  void dropLostFiles().catch(console.warn);
}

/** Ends all writing, when another window has the store. */
export function closeStore(): void {
  database?.close();
  database = undefined;
}

/** The rows of an entity by id, oldest first. */
export function rowsOf(entity: string): ReadonlyMap<string, StoredRow> {
  return extent(entity).rows;
}

/** Every row that the server doesn't know yet, or not as it is now. */
export function waitingRows(): StoredRow[] {
  // Every synchronisation asks: it must not unpack what has nothing to send.
  for (const [entity, blocks] of closed) if (blocks.some(({ waits }) => waits)) extent(entity);
  return [...extents.values()].flatMap(({ rows }) => [...rows.values()].filter(({ waits }) => waits));
}

/** Keeps new and changed rows. Resolves when they are safe on the phone; calls close together share one write. */
export function keep(rows: readonly StoredRow[]): Promise<void> {
  if (isEnded) return Promise.resolve();
  for (const row of rows) {
    const { rows: known, blocks } = extent(row.entity);
    known.set(row.id, row);
    if (!row.block) {
      let block = blocks.at(-1);
      if (!block || block.rows.size >= (block.size ? rowsInBlock : rowsAtOnce) || block.size >= bytesInBlock) {
        block = { id: ++lastBlock, entity: row.entity, rows: new Map(), size: 0 };
        blocks.push(block);
      }
      row.block = block;
    }
    row.block.rows.set(row.id, row);
    changed.add(row.block);
  }
  return writeSoon();
}

/** Drops rows, and the contents of their files with them. */
export async function drop(rows: readonly StoredRow[]): Promise<void> {
  for (const row of rows) {
    extent(row.entity).rows.delete(row.id);
    if (!row.block) continue;
    row.block.rows.delete(row.id);
    changed.add(row.block);
  }
  const files = rows.filter(({ values }) => "HasContents" in values);
  await Promise.all([writeSoon(), dropFiles(files.map(({ id }) => id))]);
}

/** A single encrypted value beside the rows, such as the session of the last start. */
export async function readNote<T>(name: string, place: Place = "notes"): Promise<T | undefined> {
  const sealed = database && (await read<Sealed | undefined>(database, place, (notes) => notes.get(name)));
  return sealed && fromJson(await open(sealed));
}

export async function writeNote(name: string, value: unknown, place: Place = "notes"): Promise<void> {
  const sealed = value === undefined ? undefined : await seal(toJson(value));
  if (isEnded || !database) return;
  await write(database, place, (at) => (sealed ? at(place).put(sealed, name) : at(place).delete(name)));
}

/**
 * Forgets everything, the key too: what a backup of the phone still holds can't be read any more. Notes
 * can take the place of it all; either all of this has happened or nothing.
 */
export async function clearStore(notes: Record<string, unknown> = {}): Promise<void> {
  if (!database) return;
  // Live objects still hold their rows: a late commit of one must not bring back the others of its block.
  for (const block of [...extents.values()].flatMap(({ blocks }) => blocks)) block.rows.clear();
  changed.clear();
  await writing.catch(() => {});
  closed.clear();
  extents.clear();
  key = await crypto.subtle.generateKey({ name: "AES-GCM", length: 256 }, false, ["encrypt", "decrypt"]);
  const sealed = await Promise.all(Object.values(notes).map((value) => seal(toJson(value))));
  await write(database, places, (at) => {
    for (const place of places) at(place).clear();
    at("keys").put(key, "store");
    Object.keys(notes).forEach((name, index) => at("notes").put(sealed[index], name));
  });
}

/** The same when the user leaves: an answer that is still on its way must not bring anything of theirs back. */
export function endStore(notes: Record<string, unknown>): Promise<void> {
  isEnded = true;
  return clearStore(notes);
}

/** Forgets all but what the server doesn't know yet: the same user finds it when they sign in again. */
export async function keepWaiting(): Promise<void> {
  const [waiting, others] = [waitingRows(), allRows().filter(({ waits }) => !waits)];
  for (const row of waiting)
    if (Array.isArray(row.waits)) row.values = Object.fromEntries(row.waits.map((name) => [name, row.values[name]]));
  const forgotten = database && write(database, "credentials", (at) => at("credentials").clear());
  await Promise.all([keep(waiting), drop(others), forgotten]);
}

/** Keeps the contents of a file beside the rows, so that they go with them when the session ends. */
export async function keepFile(id: string, version: string, bytes: Uint8Array<ArrayBuffer>): Promise<void> {
  const sealed = await seal(bytes);
  if (!isEnded) await write(opened(), "contents", (at) => at("contents").put({ version, ...sealed }, id));
}

export const readFile = (id: string): Promise<KeptFile | undefined> =>
  read(opened(), "contents", (files) => files.get(id));

interface KeptFile extends Sealed {
  /** Contents that have changed on the server have another. */
  version: string;
}

type Place = "notes" | "credentials";

interface Block {
  /** Blocks are read in this order. The parts of a split one lie between it and the next whole number. */
  id: number;
  entity: string;
  rows: Map<string, StoredRow>;
  /** Its length when it was last written, 0 before: rows with pictures fill a block sooner. */
  size: number;
}

interface Extent {
  rows: Map<string, StoredRow>;
  blocks: Block[];
}

interface Sealed {
  iv: Uint8Array<ArrayBuffer>;
  data: ArrayBuffer;
  /** Large blocks are, since most of opening the store is reading and decrypting bytes. Small ones are written too often. */
  packed?: boolean;
}

const rowsInBlock = 50;
const rowsAtOnce = 150;
const bytesInBlock = 250_000;
/** The browser keeps what is longer in a file of its own, which takes several times as long to open. */
const bytesAtOnce = 60_000;
/** Stands in the first line of a block, after its entity, when a row of it waits to be sent. */
const waitMark = "waits";

/** The blocks lie in `pages`, which phones have had since the first version. */
const places = ["pages", "notes", "keys", "credentials", "contents"];

let database: IDBDatabase | undefined;
let isEnded = false;
let key: CryptoKey;
let lastBlock = 0;
const closed = new Map<string, { id: number; json: string; waits: boolean }[]>();
const extents = new Map<string, Extent>();
const changed = new Set<Block>();
let writing: Promise<void> = Promise.resolve();
let next: Promise<void> | undefined;

const allRows = () =>
  [...new Set([...closed.keys(), ...extents.keys()])].flatMap((entity) => [...extent(entity).rows.values()]);

function extent(entity: string): Extent {
  let known = extents.get(entity);
  if (!known) {
    known = { rows: new Map(), blocks: [] };
    for (const { id, json } of closed.get(entity) ?? []) {
      const block: Block = { id, entity, rows: new Map(), size: json.length };
      // Dates stay packed until an object is read: unpacking them all here would cost most of a start.
      for (const [rowId, values, waits, key] of JSON.parse(json)) {
        const row: StoredRow = { entity, id: rowId, values, waits: waits ?? undefined, key: key ?? undefined, block };
        block.rows.set(rowId, row);
        known.rows.set(rowId, row);
      }
      known.blocks.push(block);
    }
    extents.set(entity, known);
    closed.delete(entity);
  }
  return known;
}

function opened(): IDBDatabase {
  if (!database) throw new Error("The store is not open");
  return database;
}

/** Drops files that no row leads to, such as the pictures of a form that was open when the phone ended the app. */
async function dropLostFiles(): Promise<void> {
  const ids = (await read(opened(), "contents", (files) => files.getAllKeys())) as string[];
  // Blocks stay packed: an id stands in the text of its block. Few hold files, and the app is just starting.
  const texts = [...closed.values()].flat().flatMap(({ json }) => (json.includes('"HasContents"') ? json : []));
  const isKnown = (id: string) =>
    texts.some((json) => json.includes(id)) || [...extents.values()].some(({ rows }) => rows.has(id));
  await dropFiles(ids.filter((id) => !isKnown(id)));
}

async function dropFiles(ids: readonly string[]): Promise<void> {
  if (database && ids.length) await write(database, "contents", (at) => ids.forEach((id) => at("contents").delete(id)));
}

function writeSoon(): Promise<void> {
  next ??= writing
    .catch(() => {})
    .then(() => {
      next = undefined;
      writing = writeBlocks();
      return writing;
    });
  return next;
}

async function writeBlocks() {
  if (!database || !changed.size) return;
  const texts = new Map([...changed].flatMap(textsOf));
  const blocks = [...texts.keys()];
  changed.clear();
  try {
    const sealed = await Promise.all(
      [...texts].map(([block, text]) => text && seal(text, block.rows.size > rowsInBlock)),
    );
    await write(database, "pages", (at) =>
      blocks.forEach((block, index) => {
        if (sealed[index]) at("pages").put(sealed[index], block.id);
        else at("pages").delete(block.id);
      }),
    );
  } catch (error) {
    for (const block of blocks) changed.add(block);
    throw error;
  }
}

/** What to write for a block, or for each part of one that has become too large. */
function textsOf(block: Block): [Block, string | undefined][] {
  const rows = [...block.rows.values()];
  if (!rows.length) return [[block, undefined]];
  const json = toJson(rows.map(({ id, values, waits, key }) => (waits ? [id, values, waits, key] : [id, values])));
  if (rows.length > rowsInBlock && (block.size || json.length > bytesAtOnce)) return split(block).flatMap(textsOf);
  block.size = json.length;
  const mark = rows.some(({ waits }) => waits) ? ` ${waitMark}` : "";
  return [[block, `${block.entity}${mark}\n${json}`]];
}

function split(block: Block): Block[] {
  const rows = [...block.rows];
  const count = Math.ceil(rows.length / rowsInBlock);
  const parts = Array.from({ length: count }, (_, index) => {
    const own = new Map(rows.slice(index * rowsInBlock, (index + 1) * rowsInBlock));
    const part = index ? { id: block.id + index / count, entity: block.entity, rows: own, size: 0 } : block;
    part.rows = own;
    for (const row of own.values()) row.block = part;
    return part;
  });
  const { blocks } = extent(block.entity);
  blocks.splice(blocks.indexOf(block), 1, ...parts);
  return parts;
}

async function seal(content: string | Uint8Array<ArrayBuffer>, packed = false): Promise<Sealed> {
  const bytes = typeof content === "string" ? new TextEncoder().encode(content) : content;
  const iv = crypto.getRandomValues(new Uint8Array(12));
  const data = await crypto.subtle.encrypt({ name: "AES-GCM", iv }, key, packed ? pack(bytes) : bytes);
  return packed ? { iv, data, packed } : { iv, data };
}

export const unseal = ({ iv, data }: Sealed) => crypto.subtle.decrypt({ name: "AES-GCM", iv }, key, data);

async function open(sealed: Sealed): Promise<string> {
  const bytes = new Uint8Array(await unseal(sealed));
  return new TextDecoder().decode(sealed.packed ? unpack(bytes) : bytes);
}
