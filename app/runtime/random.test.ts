/*
 * Plays seeded sequences of events against one demo server and one browser store, while the
 * network fails, uploads fail and the app ends in the middle of its writes. A step draws its
 * trouble first, then runs one start or up to two events at once, and checks that nothing the user
 * deleted has come back. After the last step the trouble stops, held answers are let through, and
 * one synchronisation must leave both sides equal. The events share the dice, so the order of
 * rolls is part of what a seed means.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { Account } from "../../model/account";
import { Entity, type EntityClass, stored } from "../../model/entity";
import { FileDocument } from "../../model/file";
import { Statistics_Module } from "../../model/startup";
import { demoPassword } from "../../server/company/demoCompany";
import { action, Refusal } from "../../server/runtime/action";
import { entities, sentToPhones } from "../../server/runtime/entities";
import { onUpload } from "../../server/runtime/sync";
import { startDemo } from "../../server/testing";
import { writeContents } from "./contents";
import { change, commit, create, find, first, forget, removalsEntity, remove, rowOf, sortBy } from "./objects";
import { server as actions } from "./server";
import { askSession, signIn, user } from "./session";
import { clearStore, openStore, waitingRows } from "./store";
import { sendAside, synchronise } from "./sync";
import { openBrowser, startSession } from "./testing";

/** Made by the server, read and thrown away on the phone. */
class Card extends Entity {
  /**
   * The user's events change Text and IsRead, the server's change Title and Text, so Text is where
   * edits of both sides can collide.
   */
  static stored = stored<Card>("Test.Card", "both", { writes: ["Text", "IsRead"], deletes: true, few: true });
  Title = "";
  Text = "";
  IsRead = false;
}
/** Made on the phone. */
class Picture extends FileDocument {
  static stored = stored<Picture>("Test.Picture", "up", { deletes: true, returns: true });
}
for (const type of [Card, Picture]) (entities as Map<string, EntityClass>).set(type.stored.name, type);
(sentToPhones as EntityClass[]).push(Card, Picture);

/** What the server will never take, and whether it takes anything just now. */
const isBad = (text: string) => text.startsWith("bad");
let isFailing = false;
const refused: string[] = [];
// The failure is tested before the text: a bad text that meets a failing server is not noted in
// `refused`, since the user need not be told of a refusal then.
onUpload(Card, ({ id, Text }) => {
  if (isFailing) throw new Error("The disk is full");
  if (!isBad(Text)) return;
  refused.push(id);
  throw new Refusal("invalid", "bad");
});

const probe = { cards: action({}, (_, { bring, db }) => bring(Card, db.all(Card))) };
const { db, ...server } = await startDemo({ more: { actions: { probe } } });
const ask = () => (actions as unknown as { probe: { cards(): Promise<void> } }).probe.cards();
const browser = openBrowser(server);
let owner: string | undefined;
// The server lives through all seeds, so its rows are cleared here as well as the phone's. The
// account is read last, because it is on the phone only once a session has started.
beforeEach(async () => {
  browser.network = "on";
  isFailing = false;
  for (const type of [Card, Picture]) for (const { id } of db.all<Entity>(type)) db.remove<Entity>(type, id);
  await openStore();
  await clearStore();
  await startAsUser();
  owner = first(Account)?.id;
});
afterEach(() => void vi.restoreAllMocks());

async function startAsUser() {
  await startSession();
  if (user.value) return;
  await signIn("ayse", demoPassword);
  await startSession();
}

/** Numbers that look random, and are the same for the same seed. */
function dice(seed: number) {
  // The state stays below 2 ** 31, so a roll lies between 0 and sides - 1. Seed 1 gives the state
  // 1103527590, about 0.514 of the range, and with six sides a 3. Zero sides give 0.
  let state = seed;
  return (sides: number) => {
    state = (state * 1103515245 + 12345) % 2 ** 31;
    return Math.floor((state / 2 ** 31) * sides);
  };
}

/** After how many more writes the app ends. */
let lastWrite: number | undefined;
/**
 * The first tells that this step has an end planned, the second that it has come. With 2 planned,
 * two writes pass and the third takes the count to -1.
 */
const hasEnd = () => lastWrite !== undefined;
const hasEnded = () => lastWrite !== undefined && lastWrite < 0;

/** Then no write happens any more, and nothing leaves the phone. The result is called before the next start. */
function endAtWrite(): () => void {
  const { transaction } = IDBDatabase.prototype;
  const refuse = () => {
    browser.network = "off";
    throw new DOMException("The app has ended", "QuotaExceededError");
  };
  const spies = [
    vi.spyOn(indexedDB, "deleteDatabase").mockImplementation(refuse),
    vi.spyOn(IDBDatabase.prototype, "transaction").mockImplementation(function (this: IDBDatabase, ...how) {
      // Only writes count down, but once the count is below zero, reads are refused too.
      if (how[1] === "readwrite" && lastWrite !== undefined) lastWrite--;
      return hasEnded() ? refuse() : transaction.apply(this, how);
    }),
  ];
  return () => spies.forEach((spy) => spy.mockRestore());
}

/** What the server should have of an object. */
function rowFrom(object: Entity) {
  // `for in` is needed here: the attributes are enumerable accessors on the object's prototype,
  // and Object.keys would find the id alone.
  const row: Record<string, unknown> = {};
  for (const name in object) row[name] = object[name as keyof Entity];
  return row;
}

/** `SEEDS=1000` looks further. A later seed that finds a fault joins these; 55 and 88 end the app between two writes. */
const seeds = [...Array.from({ length: Number(process.env.SEEDS ?? 15) }, (_, index) => index + 1), 55, 88];

test.each(seeds)("whatever happens, phone and server end equal: seed %i", async (seed) => {
  // Each seed has an hour of its own: the server limits how many files a phone may send in a day.
  server.setTime(new Date(server.now().getTime() + 60 * 60 * 1000));
  const roll = dice(seed);
  // Undefined for an empty list, which is why the events test what they drew.
  const any = <T>(list: readonly T[]): T | undefined => list[roll(list.length)];
  /** Few, so that much happens to each. */
  const anyCard = <T>(list: readonly T[]) => any(list.slice(0, 2));
  const counted: string[] = [];
  const late: (() => void)[] = [];
  const answers: Promise<void>[] = [];
  // Not awaited by the event, so that other steps can run before the answer comes. Being offline
  // is the one failure it may end with.
  const follow = (answer: Promise<unknown>) =>
    void answers.push(answer.then(() => {}).catch((error) => expect(error).toMatchObject({ code: "offline" })));
  let count = 0;
  const events: Record<string, () => unknown> = {
    "the server makes a card": () => db.insert(Card, { Title: `${count++}` }, owner),
    "the server changes a card": () => {
      const card = anyCard(db.all(Card));
      // Both candidates are built before one is drawn, so the count rises by two: from 4, the
      // choice is Title 4 or Text 5, and no value comes twice.
      if (card) db.update(Card, card.id, any([{ Title: `${count++}` }, { Text: `${count++}` }]) ?? {});
    },
    "the server removes a card": () => {
      const card = anyCard(db.all(Card));
      if (card) db.remove(Card, card.id);
    },
    "the user changes a card": async () => {
      const card = anyCard(find(Card));
      if (!card) return;
      change(card, any([{ Text: `${count++}` }, { IsRead: !card.IsRead }]) ?? {});
      await commit(card);
    },
    "the user writes what the server refuses": async () => {
      const card = anyCard(find(Card));
      if (!card) return;
      change(card, { Text: `bad ${count++}` });
      await commit(card);
      // If the synchronisation rejects, the user is told and the check below is skipped. It fails
      // only when the call succeeds although the server refused this card meanwhile.
      const before = refused.length;
      await synchronise([card]);
      expect(refused.slice(before), "nobody was told of the refusal").not.toContain(card.id);
    },
    "the user takes a picture": async () => {
      // Nobody takes two in one millisecond. An app that ends between the two writes leaves a newer file with the old row.
      const older = find(Picture, ({ changedDate }) => !hasEnd() && Number(changedDate) < Date.now());
      const picture = any([create(Picture), ...older]) as Picture;
      // The name raises the count before the size is read: 7.png gets 8 bytes. So no file is
      // empty, and a file that belongs to another version of the row shows by its length.
      await writeContents(picture, `${count++}.png`, new Uint8Array(count));
      await commit(picture);
    },
    "the user removes something": () => {
      const thing = any([...find(Card), ...find(Picture)]);
      if (thing) return remove(thing);
    },
    "a launch is counted": async () => {
      const record = create(Statistics_Module);
      await commit(record);
      // A record whose write was cut off may be lost with the app, so the server is not expected
      // to have it.
      if (!hasEnded()) counted.push(record.id);
      const records = find(Statistics_Module);
      await forget(await sendAside(records));
    },
    // An answer that comes late is older than what the phone has learned since.
    "all cards are asked for": () => {
      late.push(browser.holdAnswers("probe.cards"));
      follow(ask());
    },
    "an open app asks what a start asks": () => follow(askSession()),
    "a late answer comes": () => late.shift()?.(),
    "all is synchronised": () => synchronise(),
    "one card is synchronised": () => synchronise(find(Card).slice(0, 1)),
  };
  const settle = async () => {
    // Held answers are released before the wait, which could not end without them.
    for (const arrive of late.splice(0)) arrive();
    await Promise.all(answers.splice(0));
  };
  const starts: Record<string, () => unknown> = {
    "the app starts again": async () => {
      await settle();
      await startSession();
    },
    "the user signs in again": async () => {
      await settle();
      // Signing in needs the server, so this start overrides the trouble drawn for its step.
      browser.network = "on";
      browser.cookie = "";
      await startAsUser();
    },
  };
  const happened: string[] = [];
  for (let step = 0; step < 60; step++) {
    const troubles = step % 2 ? (["off", "loses answers"] as const) : (["down", "cuts answers"] as const);
    browser.network = any(["on", "on", "on", ...troubles] as const) ?? "on";
    isFailing = !roll(8);
    // One step in six plans an end, after 0 to 4 more writes.
    lastWrite = roll(6) ? undefined : roll(5);
    // A start runs alone, in one step of six. Otherwise two events run at the same time, or one if
    // the same name was drawn twice.
    const chosen = roll(6) ? [any(Object.keys(events)), any(Object.keys(events))] : [any(Object.keys(starts))];
    const names = [...new Set(chosen)] as string[];
    const how = [`network ${browser.network}`, isFailing && "server failing", hasEnd() && `ends at write ${lastWrite}`];
    happened.push([names.join(" while "), ...how].filter(Boolean).join(", "));
    const revive = hasEnd() ? endAtWrite() : undefined;
    // The async wrapper turns an event that throws at once into a rejection, so the other one
    // still runs to its end.
    const ends = await Promise.allSettled(names.map(async (name) => (events[name] ?? starts[name])?.()));
    const failed = ends.filter((end) => end.status === "rejected").map(({ reason }) => reason);
    // The app restarts even if the planned write was not reached. Errors of such a step are not
    // looked at. The spies must go before the new start, which has to write again.
    if (revive) {
      browser.network = "off";
      await settle();
      revive();
      browser.network = "on";
      await startAsUser();
    } else
      for (const error of failed)
        expect(["offline", "refused", "failed"], `${error.stack}\n${happened.join("\n")}`).toContain(error.code);
    // A waiting removal carries the id of what was deleted. An object with that id may be in the
    // lists only while its row waits as a whole, as something new does.
    const leaving = waitingRows().flatMap(({ entity, values }) => (entity === removalsEntity ? values.id : []));
    const isBack = (thing: Entity) => leaving.includes(thing.id) && rowOf(thing).waits !== true;
    expect([...find(Card), ...find(Picture)].filter(isBack), happened.join("\n")).toEqual([]);
  }
  isFailing = false;
  browser.network = "on";
  await settle();
  // A bad text may still be waiting, so a refusal is a proper outcome here.
  await synchronise().catch((error) => expect(error).toMatchObject({ code: "refused" }));

  // Rows are compared by position, so the phone's are put in order of id to match the server's
  // list.
  const onPhone = [Card, Picture].map((type) => sortBy(find<Entity>(type), ({ id }) => id).map(rowFrom));
  const onServer = [Card, Picture].map((type) => db.all<Entity>(type));
  expect([onPhone, waitingRows()], happened.join("\n")).toEqual([onServer, []]);
  for (const { id, Size } of db.all(Picture)) expect(db.readFile(Picture, id), happened.join("\n")).toHaveLength(Size);

  expect(db.all(Statistics_Module, { id: counted }).map(({ id }) => id)).toEqual(counted);

  // Removals on the server alone must empty the phone, too.
  for (const type of [Card, Picture]) for (const { id } of db.all<Entity>(type)) db.remove<Entity>(type, id);
  await synchronise();
  expect([...find(Card), ...find(Picture)]).toEqual([]);
});
