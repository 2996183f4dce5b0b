import { dayText } from "../../model/dates";
import { date, Entity, type EntityClass, one, type Row, stored } from "../../model/entity";
import type {
  Task,
  TaskActionListItem,
  TaskActionRequiredInput,
  TaskData,
  TaskDocumentData,
  TaskOutcome,
  TaskSystem,
} from "../../model/tasks";
import { Employee, employeeOf, jobOf } from "../company/company";
import type { Company } from "../company/demoCompany";
import { FormPicture } from "../company/formPictures";
import { makePdf } from "../company/pdf";
import type { Pair, Session } from "../runtime/action";
import type { Db } from "../runtime/db";
import { kindOf as kindOfFile } from "../runtime/files";
import { systems } from "./systems";
import { type Action, type Asked, type End, type KindOfRequest, same } from "./systems/system";

/** A request in one of the demo company's task systems, decided or not. */
export class DemoTask extends Entity {
  static stored = stored<DemoTask>("Kalto_Tasks.Task", "server", { lookups: ["AppItemId"] });
  Source: TaskSystem = "SapHR";
  AppItemId = "";
  /** A key of its system's `kinds`. */
  Kind = "leave";
  Requester = one(() => Employee);
  Approver = one(() => Employee);
  /** Decides after the approver, if that one approves. */
  SecondApprover = one(() => Employee);
  /** Whether the second approver has got it, as a task of its own. The requester's list then shows only that one. */
  IsPassedOn = false;
  SentOn = date();
  /** The first day that is asked for. */
  StartDate = date();
  /** Days, hours or liras, whatever the kind counts. */
  Amount = 0;
  CompletedOn = date();
  CompletedAction: End | "" = "";
  /** Whoever decided it: the approver, or somebody who stands in for them. */
  CompletedBy = one(() => Employee);
  /** What the requester has entered. */
  Details: readonly (readonly [label: Pair, value: Pair])[] = [];
  /** What the approver has entered. */
  Entered: readonly (readonly [label: Pair, value: Pair])[] = [];
  /** The pictures that came with it, by their ids. */
  Pictures: readonly string[] = [];
}

/** The next number for a request of this type and its task; the first one is `before` + 1. */
export function nextNumber(db: Db, type: EntityClass<Entity & { Number: number }>, before: number): number {
  const [newest] = db.sql<{ last: number | null }>`SELECT max(Number) AS last FROM ${type}`;
  return Math.max(newest?.last ?? 0, before) + 1;
}

type Input = { Key: string; Value: string; Checkbox: boolean };

/** The task as a row in the approver's list or, with `isRequest`, in that of whoever made the request. */
export function rowOf(session: Session, task: Row<DemoTask>, isRequest = false): Task {
  const { say } = session;
  const { FullName = "" } = personOf(session.db, isRequest ? task.Approver : task.Requester) ?? {};
  const { title, amount, startLabel, firm, signature = "" } = kindOf(task);
  const sent = dayText(task.SentOn);
  // Approvers know that the open tasks in their list wait for them; only the requester is told.
  const waits: Pair = isRequest ? ["Onay bekliyor", "Awaiting approval"] : ["", ""];
  return {
    id: task.id,
    AppItemId: task.AppItemId,
    EntegratedSystemType: task.Source,
    EimzaType: signature,
    Status: say(task.CompletedAction ? outcomes[task.CompletedAction] : waits),
    Texts: [
      say(title),
      FullName,
      say([`${sent} tarihinde gönderildi`, `Sent ${sent}`]),
      say(amount(task.Amount)),
      firm ? firm(task) : `${say(startLabel)}: ${dayText(task.StartDate)}`,
    ],
  };
}

/** All that the task's page shows. It has no actions for users who may not decide, or once it is decided. */
export function describeTask(session: Session, task: Row<DemoTask>, mayDecide: boolean): TaskData {
  const { say } = session;
  const person = personOf(session.db, task.Requester);
  const kind = kindOf(task);
  const lines: [Pair, string][] = [
    [["Talep türü", "Kind of request"], say(kind.title)],
    [["Talep eden", "Requested by"], person ? `${person.FullName}, ${say(jobOf(person))}` : ""],
    [["Firma", "Firm"], kind.firm?.(task) ?? ""],
    [kind.amountLabel, say(kind.amount(task.Amount))],
    [kind.startLabel, dayText(task.StartDate)],
    [["Açıklama", "Explanation"], say(kind.reason)],
    ...task.Details.map(([label, value]): [Pair, string] => [label, say(value)]),
    [["Gönderim tarihi", "Sent on"], dayText(task.SentOn)],
    [["Sonuç", "Decision"], task.CompletedAction ? say(outcomes[task.CompletedAction]) : ""],
    ...task.Entered.map(([label, value]): [Pair, string] => [label, say(value)]),
  ];
  const table = kind.table?.(task);
  return {
    DetailSourceLink: systems[task.Source].hasPages ? `/api/demo/request/${task.Source}/${task.AppItemId}` : "",
    FormData: [header(say), ...lines.map(([label, Value]) => ({ _Type: "Label", Text: say(label), Value }))],
    HtmlData: (kind.texts ?? []).map(({ title, html }) => ({
      Text: say(title),
      Value: Buffer.from(say(html)).toString("base64"),
    })),
    TableData: table
      ? [
          {
            Header: say(table.title),
            Headers: table.columns.map((column, __Index) => ({ Text: say(column), __Index })),
            Rows: table.rows?.map((cells, __Index) => ({ __Index, Values: cells.map(say) })),
          },
        ]
      : [],
    Documents: documentsOf(session, task),
    ActionList: mayDecide && !task.CompletedOn ? actionsOf(session, kind) : [],
  };
}

/** Several tasks that are decided together: what each of them is, their documents, and the actions that all offer. */
export function describeTasks(session: Session, tasks: readonly Row<DemoTask>[], mayDecide: boolean): TaskData {
  const { say } = session;
  const [first, ...others] = tasks.map((task) => describeTask(session, task, mayDecide));
  const isOfAll = ({ ActionId }: TaskActionListItem) =>
    others.every(({ ActionList }) => ActionList.some((action) => action.ActionId === ActionId));
  return {
    DetailSourceLink: "",
    FormData: [
      header(say),
      ...tasks.map((task) => {
        const [title, who, , howMuch] = rowOf(session, task).Texts;
        return { _Type: "Label", Text: numbered(title, task), Value: `${who}, ${howMuch}` };
      }),
    ],
    HtmlData: [],
    TableData: [],
    Documents: tasks.flatMap((task) =>
      documentsOf(session, task).map((document) => ({ ...document, Text: numbered(document.Text, task) })),
    ),
    ActionList: first?.ActionList.filter(isOfAll) ?? [],
  };
}

/** With the task's number, since tasks that are decided together have equal titles and documents. */
const numbered = (text = "", { AppItemId }: Row<DemoTask>) => `${text} (${AppItemId})`;

/** A document by its id, if it belongs to the task. */
export function documentOf(session: Session, task: Row<DemoTask>, id: string): TaskDocumentData | undefined {
  const { say } = session;
  if (task.Pictures.includes(id)) return pictureOf(session.db, id);
  const { documents = [], title, amount, reason } = kindOf(task);
  const document = documents.find((_, place) => id === documentId(task, place));
  if (!document) return;
  const name = personOf(session.db, task.Requester)?.FullName ?? "";
  const lines = [
    name,
    `${say(title)} - ${task.AppItemId}`,
    `${dayText(task.StartDate)}, ${say(amount(task.Amount))}`,
    "",
    say(reason),
  ];
  return { Name: say(document), _type: "pdf", File: makePdf(say(document), lines).toString("base64") };
}

function pictureOf(db: Db, id: string): TaskDocumentData | undefined {
  const [Name = "", file] = [db.get(FormPicture, id)?.Name, db.readFile(FormPicture, id)];
  return file && { Name, _type: kindOfFile(file), File: file.toString("base64") };
}

/** Carries out an action on all of these tasks. If one can't be decided so, none is, and the answer says why. */
export function completeTasks(
  session: Session,
  tasks: readonly Row<DemoTask>[],
  id: string,
  inputs: readonly Input[],
): Pair | undefined {
  const decision = { CompletedOn: session.now(), CompletedBy: employeeOf(session).id };
  const decisions: Partial<Row<DemoTask>>[] = [];
  for (const task of tasks) {
    const { outcome, entered } = read(session, task, id, inputs);
    const missing = entered.find(({ needed, value }) => !value && (needed === true || (needed && needed === outcome)));
    const problem: Pair | undefined = missing
      ? [`Lütfen doldurunuz: ${missing.label[0]}`, `Please fill in: ${missing.label[1]}`]
      : !outcome
        ? ["Bu işlem bu görev için geçerli değil.", "This action is not valid for this task."]
        : outcome === "approve"
          ? kindOf(task).refusal?.(task)
          : undefined;
    if (problem)
      return tasks.length > 1 ? [`${task.AppItemId}: ${problem[0]}`, `${task.AppItemId}: ${problem[1]}`] : problem;
    const Entered = entered.flatMap(({ label, value }): [Pair, Pair][] => (value ? [[label, value]] : []));
    decisions.push({ ...decision, CompletedAction: outcome, Entered });
  }
  session.db.transaction(() =>
    tasks.forEach(({ id }, place) => passOn(session, session.db.update(DemoTask, id, decisions[place] ?? {}))),
  );
}

/** Gives an approved task to its second approver, if it has one, with all that the first has entered. */
function passOn(session: Session, decided: Row<DemoTask>): void {
  const { id, SecondApprover, CompletedOn, CompletedBy, CompletedAction, Entered, ...asked } = decided;
  if (!SecondApprover || CompletedAction !== "approve") return;
  const name = personOf(session.db, CompletedBy)?.FullName ?? "";
  session.db.update(DemoTask, id, { IsPassedOn: true });
  session.db.insert(DemoTask, {
    ...asked,
    Approver: SecondApprover,
    Details: [...asked.Details, [firstApproval, same(`${name}, ${dayText(CompletedOn)}`)], ...Entered],
  });
}

const firstApproval: Pair = ["İlk onay", "First approval"];

/** Whether the user has made this very decision before: a phone that got no answer sends it again. */
export const isRepeated = (session: Session, task: Row<DemoTask>, action: string, inputs: readonly Input[]) =>
  task.CompletedBy === employeeOf(session).id && task.CompletedAction === read(session, task, action, inputs).outcome;

/** What was entered, and the outcome: the action has one itself, or a choice in its form decides. */
function read(session: Session, task: Row<DemoTask>, id: string, inputs: readonly Input[]) {
  const { actions } = kindOf(task);
  const action = Object.hasOwn(actions, id) ? actions[id] : undefined;
  const entered = Object.entries(action?.asks ?? {}).map(([key, asked]) => {
    const input = inputs.find(({ Key }) => Key === key);
    return { ...asked, value: input && valueOf(session.db, asked, input) };
  });
  const chosen = entered.map(({ choices, value }) => choiceOf(choices, value?.[0])?.outcome);
  return { outcome: action?.outcome ?? chosen.find(Boolean), entered };
}

/** What was entered, in words; undefined when it is empty or not valid. */
function valueOf(db: Db, { type, choices }: Asked, { Value, Checkbox }: Input): Pair | undefined {
  if (type === "CheckBox") return Checkbox ? ["Evet", "Yes"] : undefined;
  if (type === "DropDown") return choiceOf(choices, Value)?.text;
  const text = type === "String" ? Value.trim() : db.first(Employee, { EmployeeNumber: Value })?.FullName;
  return text ? same(text) : undefined;
}

/** Phones send a choice by its text. */
const choiceOf = (choices: Asked["choices"], chosen: string | undefined) =>
  choices?.find(({ text }) => chosen && text.includes(chosen));

/** What has become of tasks that were decided together. */
export function outcomeOf(session: Session, [task]: readonly Row<DemoTask>[]): TaskOutcome {
  const { CompletedAction = "" } = session.db.get(DemoTask, task?.id) ?? {};
  return {
    Status: CompletedAction && session.say(outcomes[CompletedAction]),
    IsRejected: CompletedAction === "reject",
  };
}

const outcomes: Record<End, Pair> = {
  approve: ["Onaylandı", "Approved"],
  reject: ["Reddedildi", "Rejected"],
  withdraw: ["Geri çekildi", "Withdrawn"],
};

function actionsOf(session: Session, { actions }: KindOfRequest): TaskActionListItem[] {
  const { say } = session;
  const inputsOf = ({ asks = {} }: Action) =>
    Object.entries(asks).map(
      ([Key, { type, label, needed, choices = [] }], place): TaskActionRequiredInput => ({
        Key,
        Text: say(label),
        _Type: type,
        RootValue: "",
        __Index: place,
        Order: place,
        CommentRequired: needed === true ? "required" : "notRequired",
        Items: choices.map(({ text }, Sort) => ({ Key: String(Sort + 1), Text: say(text), Sort })),
      }),
    );
  return Object.entries(actions).map(([ActionId, action], __Index) => ({
    ActionId,
    Text: say(action.text),
    Color: action.colour,
    __Index,
    RequiredInputs: inputsOf(action),
  }));
}

function documentsOf(session: Session, task: Row<DemoTask>) {
  const { documents = [], papers = [] } = kindOf(task);
  const { say } = session;
  return [
    ...documents.map((name, place) => ({ DocumentId: documentId(task, place), Text: say(name) })),
    ...task.Pictures.map((id) => ({ DocumentId: id, Text: session.db.get(FormPicture, id)?.Name ?? "" })),
    ...papers.map((name) => ({ DocumentId: "", Text: say(name) })),
  ];
}

const documentId = ({ AppItemId }: Row<DemoTask>, place: number) => `${AppItemId}-${place + 1}`;

export function kindOf({ Source, Kind }: Row<DemoTask>): KindOfRequest {
  const kind = systems[Source].kinds[Kind];
  if (!kind) throw new Error(`${Source} knows no ${Kind}`);
  return kind;
}

const header = (say: (text: Pair) => string) => ({
  _Type: "Header",
  Text: say(["Talep bilgileri", "Form data"]),
  Value: "",
});

const personOf = (db: Db, id: string | undefined) => db.get(Employee, id);

/** Every manager finds requests of their own people in each system, the product manager enough to page through. */
export function seedTasks(db: Db, { people, users, day }: Company): void {
  for (const [Source, { from, kinds }] of Object.entries(systems)) {
    let number = from;
    for (const manager of people) {
      const team = people.filter(({ Manager }) => Manager === manager.id);
      if (!team.length) continue;
      const rounds = manager.id === users.zeynep.employee.id ? 3 : 1;
      const open = Object.entries(kinds).flatMap(([Kind, { amounts }]) => amounts.map((Amount) => ({ Kind, Amount })));
      const requests = Array<typeof open>(rounds).fill(open).flat();
      // The last round is decided already, some weeks ago.
      for (const [place, request] of [...requests, ...open].entries()) {
        number += 1;
        const isPast = place >= requests.length;
        const sentBefore = isPast ? 20 + place * 4 : (number * 7) % 12;
        const isRejected = isPast && number % 4 === 0;
        db.insert(DemoTask, {
          ...request,
          Source: Source as TaskSystem,
          AppItemId: String(number),
          // Each round through the team begins one person later, so that nobody asks for the same again.
          Requester: team[(place + Math.floor(place / team.length)) % team.length]?.id,
          Approver: manager.id,
          SentOn: day(-sentBefore, 8 + (number % 9), number % 60),
          StartDate: day(5 - sentBefore + (number % 20)),
          ...(isPast && { CompletedOn: day(1 - sentBefore, 17), CompletedAction: isRejected ? "reject" : "approve" }),
          ...(isRejected && { Entered: [[reason, tooFew]] }),
        });
      }
    }
  }
}

const reason: Pair = ["Ret nedeni", "Reason"];
const tooFew: Pair = ["Bu tarihlerde ekipte yeterli kişi kalmıyor.", "Too few of the team are left on these days."];
