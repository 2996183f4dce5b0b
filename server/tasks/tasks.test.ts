import { expect, test } from "vitest";
import { taskSystems } from "../../model/tasks";
import { Employee } from "../company/company";
import { Delegation } from "../company/delegation";
import { StoredTask } from "../company/task";
import { startDemo, type TestPhone } from "../testing";

const server = await startDemo();

const everything = {
  source: "SapHR",
  ViewingMyTasks: true,
  SearchHistory: false,
  PageNumber: 1,
  Search: "",
  SortOrder: "Descending",
} as const;

/** A person's number, and one of the open tasks that they have asked somebody to decide. */
function request(name: string) {
  const [employee] = server.db.sql<{ id: string; EmployeeNumber: string }>`
    SELECT id, EmployeeNumber FROM ${Employee} WHERE FullName = ${name}`;
  const task = server.db.all(StoredTask, { Requester: employee?.id }).find(({ CompletedOn }) => !CompletedOn);
  return { number: employee?.EmployeeNumber ?? "", AppItemId: task?.AppItemId ?? "" };
}

test("tasks of others are refused in every call, whatever the phone claims", async () => {
  const ayse = await server.signIn("ayse");
  const { number: kemal } = request("Kemal Aksoy");
  const { number: self, AppItemId } = request("Ayşe Demir");
  const { AppItemId: foreign } = request("Tolga Karaca");
  const task = { source: "SapHR", AppItemId, TaskPernr: self } as const;
  const forbidden = { code: "forbidden" };

  await expect(ayse.tasks.list({ ...everything, TasksForPerson: kemal })).rejects.toMatchObject(forbidden);
  await expect(ayse.tasks.detail({ ...task, TaskPernr: kemal })).rejects.toMatchObject(forbidden);
  await expect(ayse.tasks.detail({ ...task, AppItemId: foreign })).rejects.toMatchObject(forbidden);
  await expect(ayse.tasks.document({ ...task, AppItemId: foreign, DocumentId: "" })).rejects.toMatchObject(forbidden);
  await expect(
    ayse.tasks.searchPerson({ ...task, AppItemId: foreign, SearchText: "kemal", TakeCount: 10 }),
  ).rejects.toMatchObject(forbidden);
  // Her own request she may read, but not decide.
  expect((await ayse.tasks.detail(task)).Answer?.ActionList).toEqual([]);
  await expect(ayse.tasks.complete({ ...task, ActionId: "approve", Inputs: [] })).rejects.toMatchObject(forbidden);
});

test("who stands in for their manager does not decide their own requests", async () => {
  const zeynep = await server.signIn("zeynep");
  const { number: TasksForPerson } = request("Kemal Aksoy");
  const { AppItemId } = request("Zeynep Arslan");
  const task = { source: "SapHR", AppItemId, TaskPernr: TasksForPerson } as const;

  const { Answer } = await zeynep.tasks.list({ ...everything, TasksForPerson });
  expect(Answer?.Tasks.map((row) => row.AppItemId)).not.toContain(AppItemId);
  expect((await zeynep.tasks.detail(task)).Answer?.ActionList).toEqual([]);
  const approval = zeynep.tasks.complete({ ...task, ActionId: "approve", Inputs: [] });
  await expect(approval).rejects.toMatchObject({ code: "forbidden" });
  const kemal = await server.signIn("kemal");
  expect((await kemal.tasks.detail(task)).Answer?.ActionList).toHaveLength(2);
});

test("why somebody has asked for something is hidden from whoever stands in for them", async () => {
  const [kemal, zeynep] = [await server.signIn("kemal"), await server.signIn("zeynep")];
  const { number: TaskPernr } = request("Kemal Aksoy");
  const { id: Requester, Manager: Approver } = server.db.first(Employee, { EmployeeNumber: TaskPernr }) ?? {};
  const asked = { LeaveSubType: "0900", IZIN_NEDENI: "01", StartDate: "15.06.2026", EndDate: "16.06.2026" };
  await kemal.leave.create({ ...asked, Manager: "", StartTime: "", EndTime: "", Comment: "Ameliyat" });
  const leave = (await kemal.leave.search({})).at(-1);
  const rejected = {
    CompletedOn: server.now(),
    CompletedAction: "reject",
    Entered: [[["Ret nedeni", "Reason"] as const, ["Rapor eksik", "No note"] as const]],
  } as const;
  server.db.insert(StoredTask, { AppItemId: "loan", Kind: "advance", Requester, Approver, ...rejected });
  server.db.insert(StoredTask, { Source: "Marven", AppItemId: "arm", Kind: "investment", Requester, Approver });

  for (const [source, AppItemId, ...secrets] of [
    ["SapHR", String(leave?.RequestNumber), "Sağlık", "Ameliyat"],
    ["SapHR", "loan", "Avans talep formu", "Rapor eksik"],
    ["Marven", "arm", "Yatırım ilkeleri", "Fizibilite raporu", "/api/demo/request"],
  ] as const) {
    const task = { source, AppItemId, TaskPernr };
    const toldTo = async (phone: TestPhone) => {
      const told = [
        await phone.tasks.detail(task),
        await phone.tasks.document({ ...task, DocumentId: `${AppItemId}-1` }),
      ];
      return secrets.filter((secret) => JSON.stringify(told).includes(secret));
    };
    expect([await toldTo(kemal), await toldTo(zeynep)]).toEqual([secrets, []]);
  }
  const own = { ...everything, ViewingMyTasks: false, TasksForPerson: TaskPernr };
  expect((await zeynep.tasks.list({ ...own, Search: "Ücretsiz" })).Answer?.Tasks).toHaveLength(1);
  expect((await zeynep.tasks.list({ ...own, Search: "Ameliyat" })).Answer?.Tasks).toEqual([]);
});

test("what is settled tells its reasons and documents to the manager and to whoever decided it", async () => {
  const [kemal, zeynep] = [await server.signIn("kemal"), await server.signIn("zeynep")];
  const { number: TaskPernr } = request("Kemal Aksoy");
  const [approver, deputy, Requester] = ["Kemal Aksoy", "Zeynep Arslan", "Serkan Yavuz"].map(
    (FullName) => server.db.first(Employee, { FullName })?.id,
  );
  const Details = [
    [
      ["Açıklama", "Comment"],
      ["Gizli", "Secret"],
    ],
  ] as const;
  for (const [AppItemId, CompletedBy] of Object.entries({ waits: undefined, his: approver, hers: deputy })) {
    const end = CompletedBy && ({ CompletedBy, CompletedOn: server.now(), CompletedAction: "reject" } as const);
    const task = { Source: "Tolvik", Kind: "contract", AppItemId, Requester, Approver: approver, Details } as const;
    server.db.insert(StoredTask, { ...task, ...end });
  }
  const readBy = async (phone: TestPhone, AppItemId: string) => {
    const task = { source: "Tolvik", AppItemId, TaskPernr } as const;
    const { Answer } = await phone.tasks.detail(task);
    const { Answer: file } = await phone.tasks.document({ ...task, DocumentId: `${AppItemId.split(",")[0]}-1` });
    return [JSON.stringify(Answer).includes("Gizli"), !!Answer?.Documents.length, !!file];
  };
  const all = [true, true, true];
  // Several are described without their reasons.
  const documents = [false, true, true];
  const none = [false, false, false];
  for (const [ids, hers, his] of [
    ["waits", all, all],
    ["hers", all, all],
    ["his", none, all],
    ["waits,hers", documents, documents],
    ["waits,his", none, documents],
  ] as const)
    expect([ids, await readBy(zeynep, ids), await readBy(kemal, ids)]).toEqual([ids, hers, his]);
});

test("the director has tasks in every system, and who stands in for him can decide them all", async () => {
  const zeynep = await server.signIn("zeynep");
  const { number: TaskPernr } = request("Kemal Aksoy");
  for (const source of taskSystems) {
    const { Answer } = await zeynep.tasks.list({ ...everything, source, TasksForPerson: TaskPernr });
    const tasks = Answer?.Tasks ?? [];
    expect(tasks.length, source).toBeGreaterThan(0);
    for (const { AppItemId } of tasks) {
      const task = await zeynep.tasks.detail({ source, AppItemId, TaskPernr });
      expect(task.Answer?.ActionList.length, `${source} ${AppItemId}`).toBeGreaterThan(0);
    }
  }
});

test("a list is narrowed to days of the company, wherever the phone is", async () => {
  const kemal = await server.signIn("kemal");
  const { number: TasksForPerson } = request("Kemal Aksoy");
  const { id: Approver } = server.db.first(Employee, { EmployeeNumber: TasksForPerson }) ?? {};
  for (const [AppItemId, hour, minute] of [
    ["before", -1, 59],
    ["first", 0, 0],
    ["last", 23, 59],
    ["after", 24, 0],
  ] as const)
    server.db.insert(StoredTask, {
      AppItemId,
      Approver,
      Requester: Approver,
      SentOn: new Date(2025, 2, 5, hour, minute),
    });
  const days = { StartDate: "05.03.2025", EndDate: "05.03.2025" };
  const { Answer } = await kemal.tasks.list({ ...everything, TasksForPerson, ...days });
  expect(Answer?.Tasks.map(({ AppItemId }) => AppItemId)).toEqual(["last", "first"]);
});

test("a delegation counts from its first day to its last", async () => {
  const zeynep = await server.signIn("zeynep");
  const { number: TasksForPerson } = request("Kemal Aksoy");
  const [delegation] = server.db.all(Delegation);
  const { StartDate = new Date(), EndDate = new Date() } = delegation ?? {};
  const moments = [
    { at: StartDate.getTime() - 1, allowed: false },
    { at: StartDate.getTime(), allowed: true },
    { at: EndDate.getTime() + 23 * 60 * 60 * 1000, allowed: true },
    { at: EndDate.getTime() + 24 * 60 * 60 * 1000, allowed: false },
  ];
  const now = server.now();
  for (const { at, allowed } of moments) {
    server.setTime(new Date(at));
    const answer = zeynep.tasks.list({ ...everything, TasksForPerson });
    expect(
      await answer.then(
        () => true,
        () => false,
      ),
      new Date(at).toISOString(),
    ).toBe(allowed);
    expect(await zeynep.tasks.hasDelegations()).toBe(allowed);
  }
  server.setTime(now);
});

test("a decision is taken once; who repeats their own learns that it is done, all others that they come late", async () => {
  const [zeynep, kemal] = await Promise.all([server.signIn("zeynep"), server.signIn("kemal")]);
  const { number: TaskPernr } = request("Kemal Aksoy");
  const { AppItemId } = request("Hasan Çetin");
  const reason = [{ Key: "comment", RootValue: "", Value: "Ekip eksik", Checkbox: false }];
  const decide = async (phone: typeof kemal, ActionId: string, Inputs = reason) => {
    const { Answer, TaskReturnMessage: refusal } = await phone.tasks.complete({
      source: "SapHR",
      AppItemId,
      TaskPernr,
      ActionId,
      Inputs,
    });
    return Answer ? "done" : refusal.Outcome ? `late: ${refusal.Outcome.Status}` : refusal.Message;
  };
  expect([
    await decide(zeynep, "reject", []),
    await decide(zeynep, "reject"),
    await decide(zeynep, "reject"),
    await decide(zeynep, "approve"),
    await decide(kemal, "reject"),
  ]).toEqual(["Lütfen doldurunuz: Ret nedeni", "done", "done", "late: Reddedildi", "late: Reddedildi"]);
  expect(server.db.first(StoredTask, { AppItemId })).toMatchObject({
    CompletedAction: "reject",
    Entered: [
      [
        ["Ret nedeni", "Reason"],
        ["Ekip eksik", "Ekip eksik"],
      ],
    ],
  });
});

test("who is named as both approvers decides once", async () => {
  const kemal = await server.signIn("kemal");
  const { number: TaskPernr } = request("Kemal Aksoy");
  const { id: Approver } = server.db.first(Employee, { EmployeeNumber: TaskPernr }) ?? {};
  const Requester = server.db.first(Employee, { FullName: "Hasan Çetin" })?.id;
  const named = { Source: "Zelta", Kind: "overtime", AppItemId: "twice" } as const;
  server.db.insert(StoredTask, { ...named, Requester, Approver, SecondApprover: Approver, SentOn: server.now() });
  await kemal.tasks.complete({ source: "Zelta", AppItemId: "twice", TaskPernr, ActionId: "approve", Inputs: [] });
  expect(server.db.all(StoredTask, named)).toMatchObject([{ CompletedAction: "approve" }]);
});

test.each(taskSystems)("a decision in %s holds for what was on the screen", async (source) => {
  const zeynep = await server.signIn("zeynep");
  const person = server.db.first(Employee, { FullName: "Zeynep Arslan" });
  const open = server.db.all(StoredTask, { Approver: person?.id, Source: source, CompletedOn: undefined });
  const { id = "", AppItemId = "" } = open[0] ?? {};
  const task = { source, AppItemId, TaskPernr: person?.EmployeeNumber ?? "" };
  const { Answer } = await zeynep.tasks.detail(task);
  server.db.update(StoredTask, id, { Amount: 99 });
  const [action = { ActionId: "" }] = Answer?.ActionList ?? [];
  const decision = { ...task, ActionId: action.ActionId, Inputs: [], Version: Answer?.Version };
  expect(await zeynep.tasks.complete(decision)).toEqual({
    TaskReturnMessage: { Message: expect.stringContaining("değiştirildi"), HasChanged: true },
  });
  expect(server.db.get(StoredTask, id)?.CompletedAction).toBe("");
});

test.each([
  [["approve"], { Status: "Onaylandı", End: "approve" }],
  [["withdraw"], { Status: "Geri çekildi", End: "withdraw" }],
  [["reject", "approve"], { Status: "Reddedildi, Onaylandı" }],
] as const)("what has ended by %j is told as it is", async (ends, Outcome) => {
  const kemal = await server.signIn("kemal");
  const { number: TaskPernr } = request("Kemal Aksoy");
  const { id: Approver } = server.db.first(Employee, { EmployeeNumber: TaskPernr }) ?? {};
  const AppItemId = ends.map((end) => `${ends.length}${end}`).join(",");
  for (const CompletedAction of ends) {
    const task = { Source: "Tolvik", Kind: "contract", AppItemId: `${ends.length}${CompletedAction}` } as const;
    server.db.insert(StoredTask, {
      ...task,
      CompletedAction,
      CompletedOn: server.now(),
      Approver,
      Requester: Approver,
    });
  }
  expect((await kemal.tasks.detail({ source: "Tolvik", AppItemId, TaskPernr })).Answer?.Outcome).toEqual(Outcome);
});

test("tasks that are signed alike are decided together, all or none", async () => {
  const kemal = await server.signIn("kemal");
  const { number: TaskPernr } = request("Kemal Aksoy");
  const { id: Approver } = server.db.first(Employee, { EmployeeNumber: TaskPernr }) ?? {};
  const kinds = ["contract", "contract", "contract", "resolution", ...Array<string>(8).fill("contract")];
  const tasks = kinds.map((Kind, place) =>
    server.db.insert(StoredTask, { Source: "Tolvik", Kind, AppItemId: `b${place}`, Approver, Requester: Approver }),
  );
  const isDone = () => tasks.slice(0, 4).map(({ id }) => server.db.get(StoredTask, id)?.CompletedAction);
  const named = (AppItemId: string) => ({ source: "Tolvik", AppItemId, TaskPernr }) as const;
  const approve = (ids: string) => kemal.tasks.complete({ ...named(ids), ActionId: "approve", Inputs: [] });

  const { Answer } = await kemal.tasks.detail(named("b0,b1,b2"));
  expect(Answer?.FormData.slice(1).map(({ Text }) => Text)).toEqual(
    ["b0", "b1", "b2"].map((id) => `Sözleşme imzası (${id})`),
  );
  expect(Answer?.ActionList.map(({ ActionId }) => ActionId)).toEqual(["approve", "reject"]);
  await expect(approve("b0,b3")).rejects.toMatchObject({ code: "invalid" });
  await expect(approve("b0,b1,b2,b4,b5,b6,b7,b8,b9,b10,b11")).rejects.toMatchObject({ code: "invalid" });
  await expect(approve("b0,b1,nobody's")).rejects.toMatchObject({ code: "forbidden" });

  const reason = [{ Key: "comment", RootValue: "", Value: "Too late", Checkbox: false }];
  await kemal.tasks.complete({ ...named("b1"), ActionId: "reject", Inputs: reason });
  expect((await approve("b0,b1,b2")).TaskReturnMessage).toEqual({
    Message: "Daha önce tamamlanmış: b1",
    OthersWait: true,
  });
  const withoutReason = await kemal.tasks.complete({ ...named("b0,b2"), ActionId: "reject", Inputs: [] });
  expect(withoutReason.TaskReturnMessage).toEqual({ Message: "Lütfen doldurunuz: Ret nedeni" });
  expect(isDone()).toEqual(["", "reject", "", ""]);
  // The answer to the first try got lost.
  expect((await approve("b0,b2")).Answer).toEqual({ Status: "Onaylandı", End: "approve" });
  expect((await approve("b0,b2")).Answer).toEqual({ Status: "Onaylandı", End: "approve" });
  expect(isDone()).toEqual(["approve", "reject", "approve", ""]);
});

test("the search for a person tells namesakes apart, and says when there are more than it lists", async () => {
  const kemal = await server.signIn("kemal");
  const { number: TaskPernr } = request("Kemal Aksoy");
  const { AppItemId } = request("Zeynep Arslan");
  const search = (SearchText: string) =>
    kemal.tasks.searchPerson({ source: "SapHR", AppItemId, TaskPernr, SearchText, TakeCount: 2 });
  const namesake = { FullName: "Şule Çağlayan", Title: "Lojistik Müdürü", Site: "Gebze Fabrika" };
  const add = (EmployeeNumber: string) => server.db.insert(Employee, { ...namesake, EmployeeNumber });
  const item = (ItemValue: string) => ({
    ItemValue,
    ItemText: `Şule Çağlayan, Lojistik Müdürü, Gebze Fabrika, ${ItemValue}`,
  });
  for (const number of ["77000001", "77000002"]) add(number);
  const both = [item("77000001"), item("77000002")];
  expect(await search("caglayan")).toEqual({ People: both, HasMore: false });
  add("77000003");
  expect(await search("caglayan")).toEqual({ People: both, HasMore: true });
  expect(await search("77000003")).toEqual({ People: [item("77000003")], HasMore: false });
});

test("where a choice in the form decides, the server asks for what that choice needs", async () => {
  const kemal = await server.signIn("kemal");
  const { number: TaskPernr } = request("Kemal Aksoy");
  const { id: Approver } = server.db.first(Employee, { EmployeeNumber: TaskPernr }) ?? {};
  const AppItemId = "choice";
  server.db.insert(StoredTask, { Source: "Marven", Kind: "investment", AppItemId, Approver, Requester: Approver });
  const decide = async (decision: string, comment: string) => {
    const values = { decision, comment, contact: TaskPernr, rules: "" };
    const Inputs = Object.entries(values).map(([Key, Value]) => ({ Key, Value, RootValue: "", Checkbox: true }));
    const task = { source: "Marven", AppItemId, TaskPernr } as const;
    const { Answer, TaskReturnMessage } = await kemal.tasks.complete({ ...task, ActionId: "decide", Inputs });
    return Answer?.Status ?? TaskReturnMessage?.Message;
  };
  expect([await decide("Belki", "Geç"), await decide("Reddet", " "), await decide("Reddet", "Geç")]).toEqual([
    "Lütfen doldurunuz: Karar",
    "Lütfen doldurunuz: Karar - Açıklama",
    "Reddedildi",
  ]);
});

test("a search in all that a manager has ever decided keeps nobody else waiting", async () => {
  const [kemal, ayse] = [await server.signIn("kemal"), await server.signIn("ayse")];
  const { number: TasksForPerson } = request("Kemal Aksoy");
  const { id: Approver } = server.db.first(Employee, { EmployeeNumber: TasksForPerson }) ?? {};
  const { id: Requester } = server.db.first(Employee, { FullName: "Ayşe Demir" }) ?? {};
  const decided = { Approver, Requester, CompletedOn: server.now(), CompletedAction: "approve" } as const;
  server.db.transaction(() => {
    for (let day = 1; day <= 3000; day++)
      server.db.insert(StoredTask, { ...decided, AppItemId: `old ${day}`, SentOn: new Date(2020, 0, day) });
  });
  const search = (Search: string, PageNumber = 1) =>
    kemal.tasks.list({ ...everything, TasksForPerson, SearchHistory: true, Search, PageNumber });
  const served: string[] = [];
  await Promise.all([
    search("nobody").then(({ Answer }) => served.push(`${Answer?.Tasks.length} found`)),
    ayse.tasks.hasDelegations().then(() => served.push("ayse")),
  ]);
  expect(served).toEqual(["ayse", "0 found"]);
  const { Answer } = await search("AYSE", 150);
  expect(Answer?.Tasks.at(-1)).toMatchObject({ AppItemId: "old 1" });
});
