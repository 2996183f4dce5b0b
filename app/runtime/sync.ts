import { signal } from "@preact/signals";
import type { Entity } from "../../model/entity";
import { newId } from "../../model/id";
import { fromJson, sendEmpties } from "../../model/json";
import { receive, receiveRemovals, removalsEntity, rowOf } from "./objects";
import { request, ServerError } from "./server";
import { followLanguage, readUpTo, writeUpTo } from "./session";
import { drop, keep, type StoredRow, waitingRows } from "./store";

/** Whether a synchronisation is under way; a second one is refused. */
export const synchronising = signal(false);

/**
 * Sends what waits to the server, exactly these objects or, without any, all of them, and fetches
 * what has changed there. A failure leaves everything waiting for the next time.
 */
export function synchronise(objects?: readonly Entity[]): Promise<void> {
  if (synchronising.value) return Promise.reject(new ServerError("synchronising"));
  running = exchange(objects);
  return running;
}

/** The same, but waits for its turn: for what the user changes while something else may be on its way. */
export async function synchroniseInTurn(objects: readonly Entity[]): Promise<void> {
  while (synchronising.value) await running?.catch(() => {});
  await synchronise(objects);
}

let running: Promise<void> | undefined;

async function exchange(objects: readonly Entity[] | undefined) {
  synchronising.value = true;
  try {
    const rows = objects ? objects.map(rowOf).filter((row) => row.waits) : waitingRows();
    await sendFiles(rows);
    const writes = rows.map(write);
    const sent = writes.map((write) => ({ ...write, values: sendEmpties(write.values ?? {}) }));
    const response = await request("POST", "sync", { since: await readUpTo(), writes: sent });
    const { upTo, objects: received, removed } = fromJson(await response.text());
    await settle(rows, writes);
    await Promise.all([receive(received), receiveRemovals(removed)]);
    await writeUpTo(upTo);
    followLanguage();
  } finally {
    synchronising.value = false;
  }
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

/** What was sent no longer waits; what the user changed meanwhile still does. */
async function settle(rows: readonly StoredRow[], writes: readonly Write[]) {
  const removals = rows.filter((row) => row.entity === removalsEntity);
  const others = rows.filter((row) => row.entity !== removalsEntity);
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
