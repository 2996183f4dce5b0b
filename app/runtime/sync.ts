import type { Entity } from "../../model/entity";
import { newId } from "../../model/id";
import { fromJson, sendEmpties } from "../../model/json";
import type { exchange as answer } from "../../server/runtime/sync";
import { fail } from "./messages";
import { commit, forget, receive, receiveRemovals, removalsEntity, rowOf } from "./objects";
import { isOffline, onBack } from "./reach";
import { runAs, running } from "./running";
import { inTime, request, ServerError } from "./server";
import { followLanguage } from "./session";
import { drop, keep, rowsOf, type StoredRow, waitingRows } from "./store";
import { changeRefused } from "./systemTexts";
import { goOn, readUpTo } from "./upTo";

/**
 * Sends these objects to the server or, without any, all that waits, and fetches what has changed there.
 * Deletions go along, and so does what earlier tries have left behind. One synchronisation runs at a time;
 * the next waits its turn.
 *
 * It fails when one of the objects still waits or was refused. What is refused becomes again what the
 * server has, and whoever entered it is told.
 */
export async function synchronise(objects?: readonly Entity[]): Promise<void> {
  const asked: Asked = { rows: objects?.map(rowOf), isRefused: false };
  waiting.add(asked);
  await inTurn(() => exchange(asked)).finally(() => waiting.delete(asked));
}

/**
 * Sends what the user has entered and no try has brought to the server, if there is anything. New rows that
 * were never tried are left to the flows that collect them. All who ask before its turn comes share that one: where a
 * network swallows a file, each turn would keep whoever sends something else waiting for another minute.
 */
export function sendLeftBehind(): Promise<void> {
  nextLeftBehind ??= inTurn(async () => {
    nextLeftBehind = undefined;
    const left = waitingRows().filter(({ key, waits }) => key || waits !== true);
    if (left.length) await exchange({ rows: left, isRefused: false });
  });
  return nextLeftBehind;
}

/**
 * From now on, what could not be sent goes as soon as it can, as the user was told: when the server is back, when the
 * app is taken up again, and from time to time, since a server that is there may still have been too busy.
 */
export function keepSending(): void {
  if (isSending) return;
  isSending = true;
  const send = () => isOffline.peek() || void sendLeftBehind().catch(console.warn);
  onBack(send);
  document.addEventListener("visibilitychange", () => document.visibilityState === "visible" && send());
  setInterval(send, 60_000);
}

/** Adds an object here and on the server, or nowhere: nothing waits to be sent later when it fails, and it can be tried again. */
export async function addNow(object: Entity): Promise<void> {
  await commit(object);
  try {
    await synchronise([object]);
  } catch (error) {
    // What the server has already, since an earlier answer got lost, must not leave the phone.
    if (rowOf(object).waits !== true) throw error;
    await forget(object);
    if (error instanceof ServerError) error.isWaiting = false;
    throw error;
  }
}

/** Deletes an object on the server and then here. When it fails, the object stays, and it can be tried again. */
export async function removeNow(object: Entity): Promise<void> {
  const { entity, id } = rowOf(object);
  const key = newId();
  const { left } = await send([{ key, entity, id, remove: true }]);
  if (left[key]) throw new ServerError(left[key] === "waits" ? "failed" : "forbidden");
  await forget(object);
}

/** Sends objects for which nobody waits, beside the synchronisations: it never holds one up. Answers those that are done with. */
export async function sendAside<T extends Entity>(objects: readonly T[]): Promise<T[]> {
  const writes = new Map(objects.map((object) => [object, writeOf(rowOf(object))]));
  const { left } = await send([...writes.values()]);
  return objects.filter((object) => left[writes.get(object)?.key ?? ""] !== "waits");
}

let isSending = false;
let last: Promise<void> = Promise.resolve();
let nextLeftBehind: Promise<void> | undefined;

function inTurn(run: () => Promise<void>): Promise<void> {
  const flow = running();
  const turn = last.catch(() => {}).then(() => runAs(flow, run));
  last = turn;
  return turn;
}

/** Somebody who waits until the server has these rows, or all that wait. */
interface Asked {
  rows: readonly StoredRow[] | undefined;
  /** An earlier turn may have taken a row along, and have heard its refusal. */
  isRefused: boolean;
}
const waiting = new Set<Asked>();

async function exchange(own: Asked) {
  const isAsked = (row: StoredRow, { rows } = own) => !rows || rows.includes(row);
  const since = readUpTo();
  const rows = waitingRows().filter((row) => row.key || isAsked(row));
  for (const row of rows) row.key ??= newId();
  const sent = new Map(rows.map((row) => [row, writeOf(row)]));
  try {
    // By its key the server recognises a repeated write, even when the app ends before the answer comes.
    const [held] = await Promise.all([sendFiles(rows), keep(rows)]);
    for (const row of held) sent.delete(row);
    const { upTo, objects, removed, all, left } = await send([...sent.values()]);
    const rowsLeft = (as: string) => rows.filter((row) => left[sent.get(row)?.key ?? ""] === as);
    const [refused, unsent] = [rowsLeft("refused"), [...rowsLeft("waits"), ...held]];
    for (const row of unsent) sent.delete(row);
    // In one write, or a refused value would stay for good on a phone that ends the app between them.
    const received = Promise.all([settle(sent), receive(objects), receiveRemovals(removed, all)]);
    // What has changed since goes with the next turn, whose answer counts.
    for (const asked of [...waiting, own])
      asked.isRefused ||= refused.some((row) => isAsked(row, asked) && !isWaiting(row));
    await goOn(since, upTo, received);
    followLanguage();
    if (refused.length) void fail(changeRefused);
    if (own.isRefused) throw new ServerError("refused");
    if (unsent.some((row) => isAsked(row))) throw new ServerError("failed");
  } catch (error) {
    if (error instanceof ServerError) error.isWaiting = rows.some((row) => row.waits && isAsked(row));
    throw error;
  }
}

const isWaiting = (row: StoredRow) => !!row.waits && rowsOf(row.entity).get(row.id) === row;

async function send(writes: readonly Write[]): Promise<ReturnType<typeof answer>> {
  const sent = writes.map((write) => ({ ...write, values: sendEmpties(write.values ?? {}) }));
  const response = await request("POST", "sync", { since: readUpTo(), writes: sent, clock: Date.now() });
  return fromJson(await inTime(response.text()));
}

interface Write {
  /** The same key sent twice, after a lost answer, changes the server once. */
  key: string;
  entity: string;
  id: string;
  values?: Record<string, unknown>;
  isNew?: boolean;
  remove?: boolean;
}

function writeOf({ entity, id, values, waits, key = id }: StoredRow): Write {
  if (entity === removalsEntity) return { key, entity: values.entity as string, id: values.id as string, remove: true };
  const names = waits === true ? Object.keys(values) : (waits ?? []);
  const sent = Object.fromEntries(names.map((name) => [name, values[name]]));
  return { key, entity, id, values: sent, isNew: waits === true };
}

/** What was sent no longer waits; what the user changed meanwhile still does, and what is gone stays gone. */
async function settle(sent: ReadonlyMap<StoredRow, Write>) {
  const rows = [...sent.keys()].filter((row) => rowsOf(row.entity).has(row.id));
  for (const row of rows) {
    const values = sent.get(row)?.values ?? {};
    const later = Object.keys(values).filter((name) => row.values[name] !== values[name]);
    const added = Array.isArray(row.waits) ? row.waits.filter((name) => !(name in values)) : [];
    const waits = [...later, ...added];
    row.waits = waits.length ? waits : undefined;
    if (!row.waits) row.key = undefined;
  }
  const isRemoval = (row: StoredRow) => row.entity === removalsEntity;
  await Promise.all([drop(rows.filter(isRemoval)), keep(rows.filter((row) => !isRemoval(row)))]);
}

/**
 * The contents of new files go ahead of their rows: a row that is there without them would stay so. Answers the rows
 * that must wait for theirs.
 */
async function sendFiles(rows: readonly StoredRow[]): Promise<StoredRow[]> {
  const files = rows.filter(
    ({ values, waits }) => values.HasContents && (waits === true || waits?.includes("changedDate")),
  );
  if (!files.length) return [];
  const { sendContents } = await import("./contents");
  const areSent = await Promise.all(files.map(sendContents));
  return files.filter((_, place) => !areSent[place]);
}
