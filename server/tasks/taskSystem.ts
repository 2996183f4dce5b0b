import { dayText } from "../../model/dates";
import type { Row } from "../../model/entity";
import { date, Entity, one, stored } from "../../model/entity";
import type {
  Task,
  TaskActionListItem,
  TaskActionRequiredInput,
  TaskData,
  TaskDocumentData,
  TaskSystem,
} from "../../model/tasks";
import { type Company, Employee, employeeOf } from "../company/company";
import { makePdf } from "../company/pdf";
import type { Session } from "../runtime/action";
import type { Db } from "../runtime/db";

/** The demo company's task systems: one table of requests that wait for somebody's decision. */
export class DemoTask extends Entity {
  static stored = stored<DemoTask>("Kalto_Tasks.Task", "server");
  Source: TaskSystem = "SapHR";
  AppItemId = "";
  Kind: Kind = "leave";
  Requester = one(() => Employee);
  Approver = one(() => Employee);
  SentOn = date();
  /** The first day that is asked for. */
  StartDate = date();
  /** Days, hours or liras, whatever the kind counts. */
  Amount = 0;
  CompletedOn = date();
  CompletedAction = "";
  /** Whoever decided it, also in somebody's place. */
  CompletedBy = one(() => Employee);
  Comment = "";
  /** What else the approver entered, with its labels. */
  Entered: readonly (readonly [label: Pair, value: Pair])[] = [];
}

type Pair = readonly [turkish: string, english: string];
type Kind = "leave" | "overtime" | "advance" | "position" | "training" | "purchase";
type Input = { Key: string; Value: string; Checkbox: boolean };

/** The task as a row of a list. */
export function rowOf(session: Session, task: Row<DemoTask>): Task {
  const say = speaker(session);
  const person = personOf(session.db, task.Requester);
  const { title, amount } = kinds[task.Kind];
  return {
    id: task.id,
    AppItemId: task.AppItemId,
    EntegratedSystemType: task.Source,
    Status: say(task.CompletedOn ? outcomes[task.CompletedAction as Outcome] : ["Onay bekliyor", "Awaiting approval"]),
    Texts: [say(title), dayText(task.StartDate), task.AppItemId, person?.FullName ?? "", say(amount(task.Amount))],
  };
}

/** All that the task's page shows; who may not decide, or not any more, gets no actions. */
export function describeTask(session: Session, task: Row<DemoTask>, mayDecide: boolean): TaskData {
  const say = speaker(session);
  const person = personOf(session.db, task.Requester);
  const kind = kinds[task.Kind];
  const lines: [Pair, string][] = [
    [["Talep eden", "Requested by"], person?.FullName ?? ""],
    [["Görevi", "Position"], person?.Title ?? ""],
    [["Talep türü", "Kind of request"], say(kind.title)],
    [kind.startLabel, dayText(task.StartDate)],
    [kind.amountLabel, say(kind.amount(task.Amount))],
    [["Açıklama", "Explanation"], say(kind.reason)],
    [["Sonuç", "Decision"], task.CompletedOn ? say(outcomes[task.CompletedAction as Outcome]) : ""],
    ...task.Entered.map(([label, value]): [Pair, string] => [label, say(value)]),
    [["Onaylayanın notu", "Approver's note"], task.Comment],
  ];
  const table = kind.table?.(task);
  return {
    // SAP HR has no pages for phones.
    DetailSourceLink: task.Source === "SapHR" ? "" : `/api/demo/request/${task.Source}/${task.AppItemId}`,
    FormData: [
      { _Type: "Header", Text: say(["Talep bilgileri", "Form data"]), Value: "" },
      ...lines.map(([label, Value]) => ({ _Type: "Label", Text: say(label), Value })),
    ],
    TableData: table
      ? [
          {
            Header: say(table.title),
            Headers: table.columns.map((column, __Index) => ({ Text: say(column), __Index })),
            Rows: table.rows.map((cells, __Index) => ({ __Index, Values: cells.map(say) })),
          },
        ]
      : [],
    Documents: kind.document ? [{ DocumentId: `${task.AppItemId}-1`, Text: say(kind.document) }] : [],
    ActionList: mayDecide && !task.CompletedOn ? actionsOf(session, task.Kind) : [],
  };
}

/** A document by its id, if it belongs to the task. */
export function documentOf(session: Session, task: Row<DemoTask>, id: string): TaskDocumentData | undefined {
  const say = speaker(session);
  const { document, title, amount, reason } = kinds[task.Kind];
  if (!document || id !== `${task.AppItemId}-1`) return;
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

/** Carries out an action; answers what is wrong when it can't be. */
export function completeTask(
  session: Session,
  task: Row<DemoTask>,
  action: string,
  inputs: readonly Input[],
): Pair | undefined {
  if (!Object.hasOwn(outcomes, action)) {
    return ["Bu işlem bu görev için geçerli değil.", "This action is not valid for this task."];
  }
  const Comment = inputs.find(({ Key }) => Key === "comment")?.Value.trim() ?? "";
  if (action === "reject" && !Comment) return ["Lütfen ret nedenini yazınız.", "Please write why you reject it."];
  const Entered: [Pair, Pair][] = [];
  for (const [key, asked] of Object.entries(asksOf(task.Kind, action as Outcome))) {
    if (asked === comment) continue;
    const input = inputs.find(({ Key }) => Key === key);
    const value = input && valueOf(session.db, asked, input);
    const [turkish, english] = asked.label;
    if (!value) return [`Lütfen doldurunuz: ${turkish}`, `Please fill in: ${english}`];
    Entered.push([asked.label, value]);
  }
  session.db.update(DemoTask, task.id, {
    CompletedOn: session.now(),
    CompletedAction: action,
    CompletedBy: employeeOf(session).id,
    Comment,
    Entered,
  });
}

/** What was entered, in words; nothing when it is not valid. */
function valueOf(db: Db, { type, choices = {} }: Asked, { Value, Checkbox }: Input): Pair | undefined {
  if (type === "CheckBox") return Checkbox ? ["Evet", "Yes"] : undefined;
  if (type === "DropDown") return Object.entries(choices).find(([key]) => key === Value)?.[1];
  const text = type === "String" ? Value.trim() : db.first(Employee, { EmployeeNumber: Value })?.FullName;
  return text ? same(text) : undefined;
}

type Outcome = keyof typeof outcomes;
const outcomes = {
  approve: ["Onaylandı", "Approved"],
  reject: ["Reddedildi", "Rejected"],
} satisfies Record<string, Pair>;

function actionsOf(session: Session, kind: Kind): TaskActionListItem[] {
  const say = speaker(session);
  const inputsOf = (action: Outcome) =>
    Object.entries(asksOf(kind, action)).map(
      ([Key, { type, label, choices = {} }], place): TaskActionRequiredInput => ({
        ...{ Key, Text: say(label), _Type: type, RootValue: "", __Index: place, Order: place },
        CommentRequired: type === "String" && action === "approve" ? "notRequired" : "required",
        Items: Object.entries(choices).map(([Key, text], Sort) => ({ Key, Text: say(text), Sort })),
      }),
    );
  return [
    {
      ...{ ActionId: "approve", Text: say(["Onayla", "Approve"]), Color: "#3CB33D", __Index: 0 },
      RequiredInputs: inputsOf("approve"),
    },
    {
      ...{ ActionId: "reject", Text: say(["Reddet", "Reject"]), Color: "#EB1B2E", __Index: 1 },
      RequiredInputs: inputsOf("reject"),
    },
  ];
}

/** An input that an action asks for. */
interface Asked {
  type: "String" | "DropDown" | "CheckBox" | "SearchUserInTolvik";
  label: Pair;
  choices?: Record<string, Pair>;
}

const comment: Asked = { type: "String", label: ["Açıklama", "Comment"] };

const asksOf = (kind: Kind, action: Outcome): Record<string, Asked> =>
  action === "reject" ? { comment } : (kinds[kind].asks ?? {});

const speaker =
  ({ language }: Session) =>
  ([turkish, english]: Pair) =>
    language === "en_US" ? english : turkish;

const personOf = (db: Db, id: string | undefined) => db.get(Employee, id);
const days = (count: number): Pair => [`${count} gün`, count === 1 ? "1 day" : `${count} days`];
const hours = (count: number): Pair => [`${count} saat`, count === 1 ? "1 hour" : `${count} hours`];
const liras = (count: number): Pair => [`${count.toLocaleString("tr")} TL`, `${count.toLocaleString("en")} TL`];
const same = (text: string): Pair => [text, text];

interface KindOfTask {
  title: Pair;
  amount: (count: number) => Pair;
  amountLabel: Pair;
  startLabel: Pair;
  reason: Pair;
  /** What approving asks for. */
  asks?: Record<string, Asked>;
  document?: Pair;
  table?: (task: Row<DemoTask>) => { title: Pair; columns: Pair[]; rows: Pair[][] };
}

const kinds: Record<Kind, KindOfTask> = {
  leave: {
    title: ["Yıllık izin talebi", "Annual leave request"],
    amount: days,
    amountLabel: ["Süre", "Length"],
    startLabel: ["İzin başlangıcı", "First day of leave"],
    reason: ["Ailemle birlikte tatil yapmak istiyorum.", "I would like to take a holiday with my family."],
    table: ({ Amount }) => ({
      title: ["İzin bakiyesi", "Leave balance"],
      columns: [
        ["İzin türü", "Kind of leave"],
        ["Hak edilen", "Earned"],
        ["Kullanılan", "Taken"],
        ["Talep sonrası kalan", "Left after this request"],
      ],
      rows: [
        [["Yıllık izin", "Annual leave"], days(20), days(6), days(14 - Amount)],
        [["Doğum günü izni", "Birthday leave"], days(1), days(0), days(1)],
      ],
    }),
  },
  overtime: {
    title: ["Fazla mesai talebi", "Overtime request"],
    amount: hours,
    amountLabel: ["Toplam süre", "Total time"],
    startLabel: ["Çalışma günü", "Day of work"],
    reason: ["Ay sonu sayımının tamamlanması gerekiyor.", "The month-end stock count has to be finished."],
    table: ({ StartDate, Amount }) => ({
      title: ["Çalışma saatleri", "Working hours"],
      columns: [
        ["Tarih", "Date"],
        ["Saat", "Time"],
        ["Süre", "Length"],
      ],
      rows: [[same(dayText(StartDate)), same(`18:00 - ${18 + Amount}:00`), hours(Amount)]],
    }),
  },
  advance: {
    title: ["Maaş avansı talebi", "Salary advance request"],
    amount: liras,
    amountLabel: ["Tutar", "Amount"],
    startLabel: ["Ödeme günü", "Day of payment"],
    reason: ["Ev taşıma masraflarım için avans rica ediyorum.", "I ask for an advance for the cost of moving house."],
    asks: { comment },
    document: ["Avans talep formu", "Advance request form"],
  },
  position: {
    title: ["Görev değişikliği", "Change of position"],
    amount: days,
    amountLabel: ["Deneme süresi", "Trial period"],
    startLabel: ["Geçerlilik tarihi", "Valid from"],
    reason: ["Ekip içindeki yeni göreve geçiş.", "Move to the new position within the team."],
    asks: { comment },
    document: ["Görev tanımı", "Job description"],
  },
  training: {
    title: ["Eğitim talebi", "Training request"],
    amount: days,
    amountLabel: ["Süre", "Length"],
    startLabel: ["Eğitim başlangıcı", "First day of training"],
    reason: ["Proje yönetimi eğitimine katılmak istiyorum.", "I would like to take the project management course."],
    document: ["Eğitim programı", "Course programme"],
  },
  purchase: {
    title: ["Satın alma talebi", "Purchase request"],
    amount: liras,
    amountLabel: ["Tutar", "Amount"],
    startLabel: ["Teslim tarihi", "Delivery date"],
    reason: ["Üretim hattı için yedek parça gerekiyor.", "The production line needs spare parts."],
    asks: {
      budget: {
        type: "DropDown",
        label: ["Bütçe", "Budget"],
        choices: { investment: ["Yatırım", "Investment"], costs: ["İşletme giderleri", "Operating costs"] },
      },
      receiver: { type: "SearchUserInTolvik", label: ["Teslim alacak kişi", "Who receives it"] },
      quotes: {
        type: "CheckBox",
        label: ["Teklifler", "Quotes"],
        choices: { checked: ["Teklifleri karşılaştırdım", "I have compared the quotes"] },
      },
      comment,
    },
  },
};

/** Every manager finds the requests of their own people, the product manager enough to page through. */
export function seedTasks(db: Db, { people, users, day }: Company): void {
  const amounts = {
    leave: [1, 3, 5, 10],
    overtime: [2, 3, 4],
    advance: [5000, 12500, 20000],
    position: [60],
    training: [2, 3],
  };
  const names = Object.keys(amounts) as (keyof typeof amounts)[];
  let number = 4120;
  for (const person of people) {
    if (!person.Manager) continue;
    const busy = person.Manager === users.zeynep.employee.id;
    const count = busy ? 9 : 3;
    for (let index = 0; index < count; index++) {
      number += 1;
      const Kind = names[number % names.length] ?? "leave";
      const isPast = index >= (busy ? 5 : 2);
      const sentBefore = isPast ? 20 + index * 9 : (number * 7) % 12;
      db.insert(DemoTask, {
        Kind,
        AppItemId: String(number),
        Requester: person.id,
        Approver: person.Manager,
        SentOn: day(-sentBefore, 8 + (number % 9), number % 60),
        StartDate: day(5 - sentBefore + (number % 20)),
        Amount: amounts[Kind][number % amounts[Kind].length],
        ...(isPast && {
          CompletedOn: day(1 - sentBefore, 17),
          CompletedAction: number % 4 ? "approve" : "reject",
          Comment: number % 4 ? "" : "Bu tarihlerde ekipte yeterli kişi kalmıyor.",
        }),
      });
    }
  }
}
