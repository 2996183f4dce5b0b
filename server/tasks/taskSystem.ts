import { dayText } from "../../model/dates";
import type { Row } from "../../model/entity";
import type {
  TaskActionListItem,
  TaskActionRequiredInput,
  TaskData,
  TaskDocumentData,
  TaskOutcome,
} from "../../model/tasks";
import { Employee, employeeOf, jobOf, personWith } from "../company/company";
import { FormPicture } from "../company/formPictures";
import { makePdf } from "../company/pdf";
import { kindOf, outcomes, rowOf, StoredTask } from "../company/task";
import { systems } from "../company/taskSystems";
import type { Action, Asked, KindOfRequest } from "../company/taskSystems/system";
import { same } from "../company/words";
import type { Pair, Session } from "../runtime/action";
import type { Db } from "../runtime/db";
import { kindOf as kindOfFile } from "../runtime/files";

type Input = { Key: string; Value: string; Checkbox: boolean };

/** What a user may do with tasks. */
export interface Rights {
  /** Whether they may know more than the list tells: reasons, explanations and documents. */
  mayRead: boolean;
  mayDecide: boolean;
}

type Described = Omit<TaskData, "Version">;

/** All that the task's page shows. It has no actions for users who may not decide, or once it is decided. */
export function describeTask(session: Session, task: Row<StoredTask>, { mayRead, mayDecide }: Rights): Described {
  const { say } = session;
  const inWords = (entered: Row<StoredTask>["Details"]) =>
    entered.map(([label, value]): [Pair, string] => [label, say(value)]);
  const person = session.db.get(Employee, task.Requester);
  const kind = kindOf(task);
  const lines: [Pair, string][] = [
    [["Talep türü", "Request type"], say(kind.title)],
    [["Talep eden", "Requested by"], person ? `${person.FullName}, ${say(jobOf(person))}` : ""],
    [["Firma", "Firm"], kind.firm?.(task) ?? ""],
    [kind.amountLabel, say(kind.amount(task.Amount))],
    [kind.startLabel, dayText(task.StartDate)],
    ...inWords(mayRead ? task.Details : [notForOthers]),
    [["Gönderim tarihi", "Sent on"], dayText(task.SentOn)],
    ...inWords(mayRead ? task.Entered : []),
  ];
  const FormData = [header(say), ...lines.map(([label, Value]) => ({ _Type: "Label", Text: say(label), Value }))];
  if (!mayRead) return { DetailSourceLink: "", FormData, HtmlData: [], TableData: [], Documents: [], ActionList: [] };
  const table = task.Table ?? kind.table?.(task);
  return {
    DetailSourceLink:
      session.settings.Demo && systems[task.Source].hasDemoPages
        ? `/api/demo/request/${task.Source}/${task.AppItemId}`
        : "",
    FormData,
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

const notForOthers: readonly [Pair, Pair] = [
  ["Gerekçe ve belgeler", "Reason and documents"],
  [
    "Yalnızca talep eden ve karar veren görebilir",
    "Visible only to the person who made the request and whoever decides",
  ],
];

/** Several tasks that are decided together: what each of them is, their documents, and the actions that all offer. */
export function describeTasks(session: Session, tasks: readonly Row<StoredTask>[], rights: Rights): Described {
  const { say } = session;
  const described = tasks.map((task) => describeTask(session, task, rights));
  const [first, ...others] = described;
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
    Documents: tasks.flatMap((task, place) =>
      (described[place]?.Documents ?? []).map((document) => ({ ...document, Text: numbered(document.Text, task) })),
    ),
    ActionList: first?.ActionList.filter(isOfAll) ?? [],
  };
}

/** With the task's number, since tasks that are decided together have equal titles and documents. */
const numbered = (text = "", { AppItemId }: Row<StoredTask>) => `${text} (${AppItemId})`;

/** A document by its id, if it belongs to the task. */
export function documentOf(session: Session, task: Row<StoredTask>, id: string): TaskDocumentData | undefined {
  const { say } = session;
  if (task.Pictures.includes(id)) return pictureOf(session.db, id);
  const { documents = [], title, amount } = kindOf(task);
  const document = documents.find((_, place) => id === documentId(task, place));
  if (!document) return;
  const name = session.db.get(Employee, task.Requester)?.FullName ?? "";
  const lines = [
    name,
    `${say(title)} - ${task.AppItemId}`,
    `${dayText(task.StartDate)}, ${say(amount(task.Amount))}`,
    "",
    ...task.Details.map(([, value]) => say(value)),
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
  tasks: readonly Row<StoredTask>[],
  id: string,
  inputs: readonly Input[],
): Pair | undefined {
  const decision = { CompletedOn: session.now(), CompletedBy: employeeOf(session).id };
  const decisions: Partial<Row<StoredTask>>[] = [];
  for (const task of tasks) {
    const { outcome, entered } = read(session, task, id, inputs);
    const missing = entered.find(({ needed, value }) => !value && (needed === true || (needed && needed === outcome)));
    // It is missing in the one form that serves all of them, and no fault of this task.
    if (missing) return [`Lütfen doldurunuz: ${missing.label[0]}`, `Please fill in: ${missing.label[1]}`];
    const problem: Pair | undefined = !outcome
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
    tasks.forEach(({ id }, place) => passOn(session, session.db.update(StoredTask, id, decisions[place] ?? {}))),
  );
}

/** Gives an approved task to its second approver, if it has one, with all that the first has entered. */
function passOn(session: Session, decided: Row<StoredTask>): void {
  const { id, SecondApprover, CompletedOn, CompletedBy, CompletedAction, Entered, ...asked } = decided;
  if (!SecondApprover || [asked.Requester, asked.Approver].includes(SecondApprover) || CompletedAction !== "approve")
    return;
  const name = session.db.get(Employee, CompletedBy)?.FullName ?? "";
  session.db.update(StoredTask, id, { IsPassedOn: true });
  session.db.insert(StoredTask, {
    ...asked,
    Approver: SecondApprover,
    Details: [...asked.Details, [firstApproval, same(`${name}, ${dayText(CompletedOn)}`)], ...Entered],
  });
}

const firstApproval: Pair = ["İlk onay", "First approval"];

/** Whether the user has made this very decision before: a phone that got no answer sends it again. */
export const isRepeated = (session: Session, task: Row<StoredTask>, action: string, inputs: readonly Input[]) =>
  task.CompletedBy === employeeOf(session).id && task.CompletedAction === read(session, task, action, inputs).outcome;

/** What was entered, and the outcome: the action has one itself, or a choice in its form decides. */
function read(session: Session, task: Row<StoredTask>, id: string, inputs: readonly Input[]) {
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
  if (type === "String") return Value.trim() ? same(Value.trim()) : undefined;
  const person = personWith(db, Value);
  // Namesakes differ by their numbers.
  return person && same(`${person.FullName}, ${person.EmployeeNumber}`);
}

/** Phones send a choice by its text. */
const choiceOf = (choices: Asked["choices"], chosen: string | undefined) =>
  choices?.find(({ text }) => chosen && text.includes(chosen));

/** What has become of decided tasks; those that were opened together may have been decided apart, by somebody faster. */
export function outcomeOf({ db, say }: Session, tasks: readonly Row<StoredTask>[]): TaskOutcome {
  const ends = [...new Set(tasks.map(({ id }) => db.get(StoredTask, id)?.CompletedAction || undefined))];
  return {
    Status: ends.map((end) => end && say(outcomes[end])).join(", "),
    End: ends.length > 1 ? undefined : ends[0],
  };
}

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

function documentsOf(session: Session, task: Row<StoredTask>) {
  const { documents = [], papers = [] } = kindOf(task);
  const { say } = session;
  return [
    ...documents.map((name, place) => ({ DocumentId: documentId(task, place), Text: say(name) })),
    ...task.Pictures.map((id) => ({ DocumentId: id, Text: session.db.get(FormPicture, id)?.Name ?? "" })),
    ...papers.map((name) => ({ DocumentId: "", Text: say(name) })),
  ];
}

const documentId = ({ AppItemId }: Row<StoredTask>, place: number) => `${AppItemId}-${place + 1}`;

const header = (say: (text: Pair) => string) => ({
  _Type: "Header",
  Text: say(["Talep bilgileri", "Form data"]),
  Value: "",
});
