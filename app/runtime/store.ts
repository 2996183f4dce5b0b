import { fromJson, toJson } from "../../model/json";
import { answer, Database, destroy } from "./database";
import { toast } from "./messages";
import { pack, unpack } from "./pack";

/**
 * What this phone remembers, encrypted at rest with a key that can't leave the browser. Rows lie in
 * blocks: opening a block costs little more than opening a row, so one by one would make every start far
 * slower. What arrives together fills large ones, which are split when one of their rows changes, since
 * every change writes its block. A block is unpacked when its entity is first asked for.
 *
 * A browser can refuse to keep anything, when it is opened or at any later time: the storage is full, the
 * window private, the database damaged. The app then goes on from memory, and its user is told.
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
  storeName = name;
  forgetRows();
  isEnded = isBehind = false;
  lastBlock = 0;
  let blocks: [number, string][] | undefined;
  try {
    database = new Database(storeName, 2, upgrade);
    blocks = await database.use(readBlocks);
  } catch (error) {
    // What lies there stays: the next start may be able to read it, and send what waits.
    leaveDatabase(error);
    key = await makeKey();
    return;
  }
  // Blocks without their key can't be read by anybody: start anew, the server has the rest.
  if (!blocks) return clearStore();
  for (const [id, text] of blocks) {
    const end = text.indexOf("\n");
    const [entity = "", mark] = text.slice(0, end).split(" ");
    lastBlock = Math.max(lastBlock, Math.floor(id));
    const block = { id, json: text.slice(end + 1), waits: mark === waitMark };
    const others = closed.get(entity);
    if (others) others.push(block);
    else closed.set(entity, [block]);
  }
  void dropLostFiles().catch(console.warn);
}

/** Ends all writing, when another window has the store. */
export function closeStore(): void {
  isEnded = true;
  storeName = "";
  database?.close();
  database = undefined;
}

/** Whether the next start will find what is kept now. */
export const isLasting = () => !!database;

/** Whether all rows are safe on the phone: no note may say so of rows that the browser has refused. */
export const isComplete = () => !isBehind;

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

/** Keeps new and changed rows. Resolves when they are as safe as the phone allows; calls close together share one write. */
export function keep(rows: readonly StoredRow[]): Promise<void> {
  if (isEnded) return Promise.resolve();
  for (const row of rows) {
    const { rows: known, blocks } = extent(row.entity);
    known.set(row.id, row);
    // One that was dropped, and is kept again, begins anew: its old block may have been split or forgotten since.
    if (!row.block?.rows.has(row.id)) {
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
export function drop(rows: readonly StoredRow[]): Promise<void> {
  for (const row of rows) {
    if ("HasContents" in row.values) {
      unneeded.add(row.id);
      inMemory.contents.delete(row.id);
    }
    extent(row.entity).rows.delete(row.id);
    if (!row.block) continue;
    row.block.rows.delete(row.id);
    changed.add(row.block);
  }
  return writeSoon();
}

/** A single encrypted value beside the rows, such as the session of the last start. */
export async function readNote<T>(name: string, place: Place = "notes"): Promise<T | undefined> {
  const sealed = await find<Sealed>(place, name);
  return sealed && fromJson(await open(sealed));
}

export async function writeNote(name: string, value: unknown, place: Place = "notes"): Promise<void> {
  if (value === undefined) await save(place, [name]);
  else await saveSealed(place, name, toJson(value));
}

/**
 * Forgets everything, the key too: what a backup of the phone still holds can't be read any more. Notes
 * can take the place of it all; either all of this has happened or nothing.
 */
export async function clearStore(notes: Record<string, unknown> = {}): Promise<void> {
  if (!storeName) return;
  // Whatever is kept until it is done goes, too: sealed with the old key, it would make the next start forget everything.
  await inTurn(async () => {
    const fresh = await makeKey();
    const names = Object.keys(notes);
    const sealed = await Promise.all(Object.values(notes).map((value) => seal(toJson(value), false, fresh)));
    // Live objects still hold their rows: a late commit of one must not bring back the others of its block.
    for (const block of [...extents.values()].flatMap(({ blocks }) => blocks)) block.rows.clear();
    forgetRows();
    key = fresh;
    try {
      await opened().write(places, (at) => {
        for (const place of places) at(place).clear();
        at("keys").put(key, "store");
        names.forEach((name, index) => at("notes").put(sealed[index], name));
      });
      isBehind = false;
    } catch (error) {
      leaveDatabase(error);
      names.forEach((name, index) => inMemory.notes.set(name, sealed[index]));
      // What is to be forgotten must not be there at the next start, which gets a new database.
      await destroy(storeName).catch(console.warn);
    }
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
  for (const row of waiting) {
    const { waits } = row;
    if (!Array.isArray(waits)) continue;
    // `HasContents` tells the next synchronisation that a new file goes with its row.
    const kept = Object.entries(row.values).filter(([name]) => waits.includes(name) || name === "HasContents");
    row.values = Object.fromEntries(kept);
  }
  await Promise.all([keep(waiting), drop(others), namesIn("credentials").then((names) => save("credentials", names))]);
}

/** Keeps the contents of a file beside the rows, so that they go with them when the session ends. */
export async function keepFile(id: string, version: string, bytes: Uint8Array<ArrayBuffer>): Promise<void> {
  await saveSealed("contents", id, bytes, { version });
}

export const readFile = (id: string): Promise<KeptFile | undefined> => find("contents", id);

interface KeptFile extends Sealed {
  /** Contents that have changed on the server have another. */
  version: string;
}

type Place = "notes" | "credentials" | "contents";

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

/** There is none when the browser has refused to open it. */
let database: Database | undefined;
/** Empty when another window has the store. */
let storeName = "";
let isEnded = false;
/** Whether the browser has refused rows that it doesn't have yet. They are written with the next ones. */
let isBehind = false;
/** What the browser has refused to keep and, as `undefined`, to delete. */
const inMemory = {
  notes: new Map<string, unknown>(),
  credentials: new Map<string, unknown>(),
  contents: new Map<string, unknown>(),
};
let key: CryptoKey;
let lastBlock = 0;
const closed = new Map<string, { id: number; json: string; waits: boolean }[]>();
const extents = new Map<string, Extent>();
const changed = new Set<Block>();
/** The files of dropped rows. They go in the same write: a row that is still there without its file would be refused. */
const unneeded = new Set<string>();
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

function upgrade(database: IDBDatabase, from: number): void {
  // The first version kept opened documents, in the clear.
  if (from === 1) database.deleteObjectStore("documents");
  else for (const place of places) database.createObjectStore(place);
}

function opened(): Database {
  if (!database) throw new Error("There is no database");
  return database;
}

/** The texts of all blocks by their ids; nothing when there is no key to them. */
async function readBlocks(database: IDBDatabase): Promise<[number, string][] | undefined> {
  const reading = database.transaction(["keys", "pages"]);
  const blocks = reading.objectStore("pages");
  const [known, ids] = await Promise.all([
    answer(reading.objectStore("keys").get("store")),
    answer(blocks.getAllKeys()),
  ]);
  if (!known) return;
  key = known;
  // One by one, so that the first are decrypted while the others are read.
  const read = ids.map(async (id) => {
    const sealed = await answer(blocks.get(id));
    return open(sealed).then(
      (text): [number, string] => [id as number, text],
      () => undefined,
    );
  });
  const texts = (await Promise.all(read)).filter((text) => text !== undefined);
  return texts.length === ids.length ? texts : undefined;
}

const makeKey = () => crypto.subtle.generateKey({ name: "AES-GCM", length: 256 }, false, ["encrypt", "decrypt"]);

/** From now on nothing is read or written there. */
function leaveDatabase(error: unknown): void {
  goOnFromMemory(error);
  database?.close();
  database = undefined;
}

/** Tells the user, once, that what the app keeps from now on is lost when it ends. */
function goOnFromMemory(error: unknown): undefined {
  console.warn(error);
  if (!isTold) toast(notKept);
  isTold = true;
}

let isTold = false;

const notKept = [
  "KALTO+ bu telefona veri kaydedemiyor; depolama alanı dolu olabilir. Uygulamayı kullanmaya devam edebilirsiniz, ancak gönderilmeyen değişiklikler uygulama kapanınca kaybolur.",
  "KALTO+ can't save data on this phone; its storage may be full. You can keep using the app, but unsent changes will be lost when it is closed.",
] as const;

async function find<T>(place: Place, name: string): Promise<T | undefined> {
  if (inMemory[place].has(name) || !database) return inMemory[place].get(name) as T | undefined;
  return database.read(place, (at) => at.get(name)).catch(goOnFromMemory);
}

/** Keeps a value by this name. Without one, deletes what is kept by these. */
async function save(place: Place, names: readonly string[], value?: unknown): Promise<void> {
  if (isEnded || !names.length) return;
  const change = (at: (place: string) => IDBObjectStore) =>
    names.forEach((name) => (value ? at(place).put(value, name) : at(place).delete(name)));
  const isKept = database && (await database.write(place, change).then(() => true, goOnFromMemory));
  for (const name of names) isKept ? inMemory[place].delete(name) : inMemory[place].set(name, value);
}

async function saveSealed(place: Place, name: string, content: string | Uint8Array<ArrayBuffer>, more?: object) {
  const own = key;
  const sealed = await seal(content);
  // Meanwhile all may have been forgotten, the key too.
  if (own !== key) return;
  if (place === "contents") unneeded.delete(name);
  await save(place, [name], { ...more, ...sealed });
}

async function namesIn(place: Place): Promise<string[]> {
  const kept = database && (await database.read(place, (at) => at.getAllKeys()).catch(goOnFromMemory));
  return [...((kept ?? []) as string[]), ...inMemory[place].keys()];
}

/** Drops files that no row leads to, such as the pictures of a form that was open when the phone ended the app. */
async function dropLostFiles(): Promise<void> {
  const ids = await namesIn("contents");
  // Blocks stay packed: an id stands in the text of its block. Few hold files, and the app is just starting.
  const texts = [...closed.values()].flat().flatMap(({ json }) => (json.includes('"HasContents"') ? json : []));
  const isKnown = (id: string) =>
    texts.some((json) => json.includes(id)) || [...extents.values()].some(({ rows }) => rows.has(id));
  const lost = ids.filter((id) => !isKnown(id));
  await save("contents", lost);
}

/** In memory. What the browser has refused to write is lost with it. */
function forgetRows(): void {
  for (const values of [closed, extents, changed, unneeded, ...Object.values(inMemory)]) values.clear();
}

function writeSoon(): Promise<void> {
  next ??= inTurn(() => {
    next = undefined;
    return writeBlocks();
  });
  return next;
}

function inTurn(write: () => Promise<void>): Promise<void> {
  writing = writing.then(write);
  return writing;
}

async function writeBlocks() {
  if (!database || !(changed.size || unneeded.size)) return;
  const texts = new Map([...changed].flatMap(textsOf));
  const blocks = [...texts.keys()];
  changed.clear();
  let files: string[] = [];
  try {
    const sealed = await Promise.all(
      [...texts].map(([block, text]) => text && seal(text, block.rows.size > rowsInBlock)),
    );
    await database.write(["pages", "contents"], (at) => {
      blocks.forEach((block, index) => {
        if (sealed[index]) at("pages").put(sealed[index], block.id);
        else at("pages").delete(block.id);
      });
      // Not before: meanwhile a row may have come back with a new file.
      files = [...unneeded];
      for (const id of files) at("contents").delete(id);
    });
    for (const id of files) unneeded.delete(id);
    isBehind = false;
  } catch (error) {
    for (const block of blocks) changed.add(block);
    isBehind = true;
    goOnFromMemory(error);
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

async function seal(content: string | Uint8Array<ArrayBuffer>, packed = false, by = key): Promise<Sealed> {
  const bytes = typeof content === "string" ? new TextEncoder().encode(content) : content;
  const iv = crypto.getRandomValues(new Uint8Array(12));
  const data = await crypto.subtle.encrypt({ name: "AES-GCM", iv }, by, packed ? pack(bytes) : bytes);
  return packed ? { iv, data, packed } : { iv, data };
}

export const unseal = ({ iv, data }: Sealed) => crypto.subtle.decrypt({ name: "AES-GCM", iv }, key, data);

async function open(sealed: Sealed): Promise<string> {
  const bytes = new Uint8Array(await unseal(sealed));
  return new TextDecoder().decode(sealed.packed ? unpack(bytes) : bytes);
}
