import "fake-indexeddb/auto";
import { effect } from "@preact/signals";
import { beforeEach, expect, test } from "vitest";
import { Account, Language, Profile } from "../../model/account";
import { Entity } from "../../model/entity";
import { Content, Statistics_Module } from "../../model/startup";
import {
  change,
  commit,
  create,
  find,
  first,
  forget,
  numbered,
  receive,
  removalsEntity,
  remove,
  rollback,
  rowOf,
  sortBy,
} from "./objects";
import { clearStore, openStore, waitingRows } from "./store";

class View extends Entity {
  Search = "";
  Chosen?: Profile = undefined;
}

beforeEach(async () => {
  await openStore();
  await clearStore();
});

const fromServer = (entity: string, row: object) => receive([{ entity, row: row as { id: string } }]);
const profile = (values = {}) => fromServer("Kalto_Web.Profile", { id: "p", FullName: "Ayşe", PIN: false, ...values });
const waits = () => waitingRows().map(({ entity, waits }) => [entity, waits]);

test("there is one live object for a row, also after a restart", async () => {
  await fromServer("System.Language", { id: "l", Code: "en_US" });
  await fromServer("Administration.Account", { id: "a", Name: "ayse", User_Language: "l" });
  await fromServer("Kalto_Web.Profile", { id: "p", Profile_Account: "a", EmploymentDate: new Date(5) });
  const account = first(Account);
  expect(first(Profile)?.Profile_Account).toBe(account);
  expect(account?.User_Language).toBe(first(Language));

  await openStore();
  expect(first(Profile)?.Profile_Account).toBe(first(Account));
  expect(first(Profile)?.EmploymentDate).toEqual(new Date(5));
  expect(find(Profile, { Profile_Account: first(Account) })).toHaveLength(1);
});

test("an edit shows at once, lasts once committed, and else can be taken back", async () => {
  await profile();
  const user = first(Profile) as Profile;
  const shown: string[] = [];
  const stop = effect(() => void shown.push(user.FullName));
  user.FullName = "Ayşe Demir";
  rollback(user);
  change(user, { FullName: "Ayşe Aksoy", ShowTutorial: false });
  await commit(user);
  user.FullName = "nobody";
  stop();
  expect(shown).toEqual(["Ayşe", "Ayşe Demir", "Ayşe", "Ayşe Aksoy", "nobody"]);

  await openStore();
  expect(first(Profile)).toMatchObject({ FullName: "Ayşe Aksoy", ShowTutorial: false, PIN: false });
});

test("only what changed waits to be sent, and a download leaves it alone", async () => {
  await profile();
  const user = first(Profile) as Profile;
  user.PIN = true;
  await commit(user);
  user.PIN = true;
  await commit(user);
  expect(waits()).toEqual([["Kalto_Web.Profile", ["PIN"]]]);

  user.ShowTutorial = false;
  await profile({ FullName: "Ayşe Demir", PIN: false, ShowTutorial: true });
  expect(user).toMatchObject({ FullName: "Ayşe Demir", PIN: true, ShowTutorial: false });
});

test("a list follows what is committed and forgotten", async () => {
  const shown: string[][] = [];
  const stop = effect(() => void shown.push(find(Statistics_Module, { Firm: "" }).map(({ Module }) => Module)));
  const chat = create(Statistics_Module, { Module: "Chat" });
  const news = create(Statistics_Module, { Module: "News" });
  await commit(chat, news);
  chat.Firm = "Kalto";
  await commit(chat);
  await forget(news);
  stop();
  expect(shown).toEqual([[], ["Chat", "News"], ["News"], []]);
});

test("names stand in the order of their numbers", () => {
  const names = ["A 10", "0,1", "A 2", "0,08"];
  expect(sortBy(names, numbered)).toEqual(["0,08", "0,1", "A 2", "A 10"]);
});

test("the server hears of the end of those objects only that it knows", async () => {
  const view = create(View);
  const never = create(Profile);
  const unsent = create(Statistics_Module);
  await commit(unsent);
  await profile();
  await fromServer("Kalto_Web.Content", { id: "c", Content: "old" });
  await remove(view, never, unsent, first(Profile) as Profile);
  await forget(first(Content) as Content);
  expect(waitingRows().map(({ entity, values }) => [entity, values])).toEqual([
    [removalsEntity, { entity: "Kalto_Web.Profile", id: "p" }],
  ]);
  expect([find(Profile), find(Statistics_Module), find(Content)]).toEqual([[], [], []]);
});

test("view models hold anything and are never stored", async () => {
  await profile();
  const view = create(View, { Chosen: first(Profile) });
  view.Search = "a";
  await commit(view);
  rollback(view);
  expect([view.Search, view.Chosen]).toEqual(["a", first(Profile)]);
  expect([waits(), rowOf(view).block]).toEqual([[], undefined]);
});
