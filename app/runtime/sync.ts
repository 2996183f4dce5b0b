import type { Entity } from "../../model/entity";
import { newId } from "../../model/id";
import { fromJson, sendEmpties } from "../../model/json";
import { receive, receiveRemovals, removalsEntity, rowOf } from "./objects";
import { request } from "./server";
import { followLanguage, readUpTo, writeUpTo } from "./session";
import { drop, keep, rowsOf, type StoredRow, waitingRows } from "./store";

/**
 * Sends what waits to the server, exactly these objects or, without any, all of them, and fetches
 * what has changed there. A failure leaves everything waiting for the next time. One runs at a time;
 * the next waits its turn.
 */
export function synchronise(objects?: readonly Entity[]): Promise<void> {
  const turn = last.catch(() => {}).then(() => exchange(objects));
  last = turn;
  return turn;
}

/** Sends objects for which nobody waits, beside the synchronisations: it never holds one up. */
export const sendAside = (objects: readonly Entity[]) => send(objects.map(rowOf));

let last: Promise<void> = Promise.resolve();

async function exchange(objects: readonly Entity[] | undefined) {
  const rows = objects ? objects.map(rowOf).filter((row) => row.waits) : waitingRows();
  await sendFiles(rows);
  const { writes, response } = await send(rows);
  const { upTo, objects: received, removed } = fromJson(await response.text());
  await settle(rows, writes);
  await Promise.all([receive(received), receiveRemovals(removed)]);
  await writeUpTo(upTo);
  followLanguage();
}

async function send(rows: readonly StoredRow[]) {
  const writes = rows.map(write);
  const sent = writes.map((write) => ({ ...write, values: sendEmpties(write.values ?? {}) }));
  return { writes, response: await request("POST", "sync", { since: await readUpTo(), writes: sent }) };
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

const keys = new WeakMap<StoredRow, { key: string; sent: string }>();

function write(row: StoredRow): Write {
  const { entity, id, values, waits } = row;
  if (entity === removalsEntity)
    return { key: id, entity: values.entity as string, id: values.id as string, remove: true };
  const names = waits === true ? Object.keys(values) : (waits ?? []);
  const sent = Object.fromEntries(names.map((name) => [name, values[name]]));
  const print = JSON.stringify(sent);
  let known = keys.get(row);
  if (known?.sent !== print) {
    known = { key: newId(), sent: print };
    keys.set(row, known);
  }
  return { key: known.key, entity, id, values: sent, isNew: waits === true };
}

/** What was sent no longer waits; what the user changed meanwhile still does, and what is gone stays gone. */
async function settle(rows: readonly StoredRow[], writes: readonly Write[]) {
  const removals = rows.filter((row) => row.entity === removalsEntity);
  const others = rows.filter((row) => row.entity !== removalsEntity && rowsOf(row.entity).has(row.id));
  rows.forEach((row, index) => {
    const sent = writes[index]?.values ?? {};
    const later = Object.keys(sent).filter((name) => row.values[name] !== sent[name]);
    const added = Array.isArray(row.waits) ? row.waits.filter((name) => !(name in sent)) : [];
    const waits = [...later, ...added];
    row.waits = waits.length ? waits : undefined;
  });
  await Promise.all([drop(removals), keep(others)]);
}

/** The contents of new files go ahead of their rows: a row that is there without them would stay so. */
async function sendFiles(rows: readonly StoredRow[]) {
  const files = rows.filter(
    ({ values, waits }) => values.HasContents && (waits === true || waits?.includes("changedDate")),
  );
  if (!files.length) return;
  const { sendContents } = await import("./contents");
  await Promise.all(files.map(sendContents));
}
