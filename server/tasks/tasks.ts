import { setImmediate as nextTurn } from "node:timers/promises";
import * as v from "valibot";
import { dayText, startOf } from "../../model/dates";
import type { Row } from "../../model/entity";
import { latin } from "../../model/latin";
import {
  type Task,
  type TaskData,
  type TaskDocumentData,
  type TaskOutcome,
  type TaskReturnMessage,
  type TaskSearchUserItem,
  taskSystems,
  tasksPerPage,
} from "../../model/tasks";
import { Employee, employeeOf, jobOf, peopleNamed } from "../company/company";
import { personActedFor, requirePerson, runningDelegations } from "../company/delegation";
import { fingerprint } from "../company/forms";
import { orNothing } from "../company/fromCompany";
import { changingDetails, isOutdated, kindOf, rowOf, StoredTask } from "../company/task";
import { isMadeUp } from "../company/taskSystems";
import { action, day, list, longText, type Pair, Refusal, type Session, text } from "../runtime/action";
import {
  completeTasks,
  describeTask,
  describeTasks,
  documentOf,
  isRepeated,
  outcomeOf,
  type Rights,
} from "./taskSystem";

/** What a task system answers: what was asked for, or a message to the user in its place. */
type TaskAnswer<T> =
  { Answer: T; TaskReturnMessage?: undefined } | { Answer?: undefined; TaskReturnMessage: TaskReturnMessage };

const source = v.picklist(taskSystems);
/** `AppItemId` names one task, or several to be decided together, with commas between their ids. */
const task = { source, AppItemId: text, TaskPernr: text };
const mostAtOnce = 10;
/** One set of actions for all task systems; each call names its system. */
export const tasks = {
  /** One page of a list, as the view model asks for it. */
  list: action(
    {
      source,
      TasksForPerson: text,
      ViewingMyTasks: v.boolean(),
      SearchHistory: v.boolean(),
      PageNumber: v.pipe(v.number(), v.integer(), v.minValue(1)),
      Search: text,
      SortOrder: v.picklist(["Ascending", "Descending"]),
      StartDate: v.optional(day),
      EndDate: v.optional(day),
    },
    async (query, session): Promise<TaskAnswer<{ Tasks: Task[] }>> => {
      // No reason for the log: every phone asks at each start, and the server has named these systems at its own.
      if (!session.settings.Demo && isMadeUp(query.source)) throw new Refusal("unconnected");
      const { db } = session;
      const { id } = requirePerson(session, query.TasksForPerson);
      const isMine = query.ViewingMyTasks;
      const self = employeeOf(session).id;
      // Managers have decided thousands, so that only what the list shows is read as a whole.
      const found = db.sql<Listed>`
        SELECT id, Requester, Approver, "For", IsPassedOn FROM ${StoredTask}
        WHERE (Approver = ${isMine ? id : undefined} OR Requester = ${isMine ? undefined : id})
        AND Source = ${query.source} AND (CompletedOn IS NOT NULL) = ${query.SearchHistory}
        AND SentOn >= ${query.StartDate ?? 0}
        AND SentOn < ${query.EndDate ? startOf("day", query.EndDate, 1) : Number.MAX_SAFE_INTEGER}
        ORDER BY SentOn, id`.filter((task) => (isMine ? !isOwn(self, task) : !task.IsPassedOn));
      if (query.SortOrder === "Descending") found.reverse();

      const from = (query.PageNumber - 1) * tasksPerPage;
      const wanted = latin(query.Search.trim());
      const rows = (ids: Listed[]) =>
        ids.flatMap(({ id }) => db.get(StoredTask, id) ?? []).map((task) => rowOf(session, task, !isMine));
      if (!wanted) return { Answer: { Tasks: rows(found.slice(from, from + tasksPerPage)) } };

      const named: Task[] = [];
      for (let next = 0; next < found.length && named.length < from + tasksPerPage; next += 100) {
        // Others are served meanwhile.
        if (next) await nextTurn();
        const some = rows(found.slice(next, next + 100));
        named.push(...some.filter(({ Texts }) => Texts.some((line) => latin(line).includes(wanted))));
      }
      return { Answer: { Tasks: named.slice(from, from + tasksPerPage) } };
    },
  ),

  detail: action(task, async (asked, session): Promise<TaskAnswer<TaskData>> => {
    const found = find(session, asked);
    const rights = rightsTo(session, found, asked.TaskPernr);
    const [only, ...others] = found;
    const Details = [...only.Details.filter((detail) => !isOutdated(detail)), ...(await changingOf(session, only))];
    const described = others.length
      ? describeTasks(session, found, rights)
      : describeTask(session, { ...only, Details }, rights);
    const isRequest = only.Approver !== requirePerson(session, asked.TaskPernr).id;
    const Task = others.length ? undefined : rowOf(session, only, isRequest);
    return { Answer: { ...described, Task, Version: versionOf(found), Outcome: endOf(session, found) } };
  }),

  document: action({ ...task, DocumentId: text }, ({ DocumentId, ...asked }, session): TaskAnswer<TaskDocumentData> => {
    const found = find(session, asked);
    const { mayRead } = rightsTo(session, found, asked.TaskPernr);
    for (const task of mayRead ? found : []) {
      const Answer = documentOf(session, task, DocumentId);
      if (Answer) return { Answer };
    }
    return refuse(session, ["Belge bulunamadı.", "The document could not be found."]);
  }),

  /**
   * Carries out an action on a task, once; on several tasks it is done for all or for none. `Version` is the one that the
   * user has seen; older apps don't name it.
   */
  complete: action(
    {
      ...task,
      Version: v.optional(text),
      ActionId: text,
      Inputs: list(v.object({ Key: text, RootValue: longText, Value: longText, Checkbox: v.boolean() }), 100),
    },
    ({ Version, ActionId, Inputs, ...asked }, session): TaskAnswer<TaskOutcome> => {
      const found = find(session, asked);
      if (!rightsTo(session, found, asked.TaskPernr).mayDecide) throw new Refusal("forbidden");
      // A phone that got no answer sends the same decision again, which is then not late.
      const late = found.filter((task) => task.CompletedOn && !isRepeated(session, task, ActionId, Inputs));
      if (late.length) {
        const ids = late.map(({ AppItemId }) => AppItemId).join(", ");
        const { TaskReturnMessage } = refuse(
          session,
          found.length > 1
            ? [`Daha önce tamamlanmış: ${ids}`, `Already completed: ${ids}`]
            : ["Bu görev daha önce tamamlanmış.", "This task has already been completed."],
        );
        const Outcome = endOf(session, found);
        return { TaskReturnMessage: { ...TaskReturnMessage, Outcome, OthersWait: !Outcome } };
      }
      const waiting = found.filter(({ CompletedOn }) => !CompletedOn);
      if (waiting.length && Version && Version !== versionOf(found))
        return { TaskReturnMessage: { ...refuse(session, hasChanged).TaskReturnMessage, HasChanged: true } };
      const problem = completeTasks(session, waiting, ActionId, Inputs);
      return problem ? refuse(session, problem) : { Answer: outcomeOf(session, found) };
    },
  ),

  /** The people whom an input of a task's action may name, and whether there are more of such a name. */
  searchPerson: action(
    { ...task, SearchText: text, TakeCount: v.pipe(v.number(), v.integer(), v.minValue(1), v.maxValue(10)) },
    ({ SearchText, TakeCount, ...asked }, session) => {
      find(session, asked);
      const found = peopleNamed(session.db, SearchText, TakeCount + 1);
      const People = found.slice(0, TakeCount).map((person): TaskSearchUserItem => {
        const { EmployeeNumber: ItemValue, FullName, Site } = person;
        return {
          ItemValue,
          ItemText: [FullName, session.say(jobOf(person)), Site, ItemValue].filter(Boolean).join(", "),
        };
      });
      return { People, HasMore: found.length > TakeCount };
    },
  ),

  /** Whether the user may handle tasks of other people. */
  hasDelegations: action({}, (_, session) => runningDelegations(session).length > 0),

  /** The people whose tasks the user may handle, the user first. */
  delegatingPersons: action({}, (_, session) => {
    const givers = runningDelegations(session).map(({ Giver }) => session.db.get(Employee, Giver));
    const self = session.db.first(Employee, { Employee_Account: session.account.id });
    return [self, ...givers].filter((person) => person !== undefined).map((person) => forPhone(session, person));
  }),

  /** The person with this number; nothing when the user has no right to their tasks. */
  delegatedPerson: action({ TasksForPernr: text }, ({ TasksForPernr }, session) => {
    const person = personActedFor(session, TasksForPernr);
    return person && forPhone(session, person);
  }),
};

/** What says whether a task is in a list. */
type Listed = Pick<Row<StoredTask>, "id" | "Requester" | "Approver" | "For" | "IsPassedOn">;

/** The tasks, if all are in that system and belong to the person that the phone names. */
function find(
  session: Session,
  { source: Source, AppItemId, TaskPernr }: v.InferOutput<v.ObjectSchema<typeof task, undefined>>,
): [Row<StoredTask>, ...Row<StoredTask>[]] {
  const { id } = requirePerson(session, TaskPernr);
  const [first, ...others] = [...new Set(AppItemId.split(","))].map((AppItemId) => {
    const named = { Source, AppItemId };
    const found =
      session.db.all(StoredTask, { Approver: id, ...named }).at(-1) ??
      session.db.first(StoredTask, { Requester: id, IsPassedOn: false, ...named });
    if (!found) throw new Refusal("forbidden");
    return found;
  });
  if (!first) throw new Refusal("invalid");
  const { signature } = kindOf(first);
  const areAlike = signature && others.every((other) => kindOf(other).signature === signature);
  if (others.length && (!areAlike || others.length >= mostAtOnce))
    throw new Refusal("invalid", "not to be decided together");
  return [first, ...others];
}

/** What the user may do with tasks of the person that the phone names. */
function rightsTo(session: Session, tasks: readonly Row<StoredTask>[], TaskPernr: string): Rights {
  const { id } = requirePerson(session, TaskPernr);
  const self = employeeOf(session).id;
  const areToDecide = tasks.every(({ Approver }) => Approver === id);
  return {
    mayDecide: areToDecide && !tasks.some((task) => isOwn(self, task)),
    // A delegation is for deciding: what its giver has asked for, or what others have settled, may name an illness.
    mayRead:
      id === self ||
      (areToDecide && tasks.every(({ CompletedOn, CompletedBy }) => !CompletedOn || CompletedBy === self)),
  };
}

/** Whoever stands in for an approver must not decide what they have asked for, or would get. */
const isOwn = (self: string, { Requester, Approver, For }: Omit<Listed, "id" | "IsPassedOn">) =>
  For === self || (Requester === self && Approver !== self);

/** The details that change while a task waits. Managers can decide also while the company's systems can't tell them. */
async function changingOf(session: Session, task: Row<StoredTask>): Promise<StoredTask["Details"]> {
  const tell = changingDetails[task.Kind];
  if (!tell || task.CompletedOn) return [];
  const notKnown = [
    ["Kalan", "Left"],
    ["şu anda bilinmiyor", "not known right now"],
  ] as const;
  return (await orNothing(session, `what is left after a request (${task.Kind})`, tell(session, task))) ?? [notKnown];
}

/** What has become of these tasks, when none of them waits any more. */
const endOf = (session: Session, tasks: readonly Row<StoredTask>[]) =>
  tasks.every(({ CompletedOn }) => CompletedOn) ? outcomeOf(session, tasks) : undefined;

/** Changes with what is asked for, and not with what is decided or worked out while somebody looks. */
const versionOf = (tasks: readonly Row<StoredTask>[]) =>
  fingerprint(
    tasks.map(({ Kind, Requester, For, StartDate, Amount, Details, Table, Pictures }) => {
      return { Kind, Requester, For, StartDate, Amount, Details, Table, Pictures };
    }),
  );

const hasChanged: Pair = [
  "Talep, siz baktıktan sonra değiştirildi. Henüz bir karar verilmedi. Lütfen yeni halini inceleyin.",
  "The request has been changed since you opened it. Nothing has been decided yet. Please look at the new version.",
];

const refuse = ({ say }: Session, reason: Pair) => ({ TaskReturnMessage: { Message: say(reason) } });

function forPhone(session: Session, { id, EmployeeNumber, FullName }: Row<Employee>) {
  const delegation = runningDelegations(session).find(({ Giver }) => Giver === id);
  const Period = delegation ? `${dayText(delegation.StartDate)} - ${dayText(delegation.EndDate)}` : "";
  return { EmployeeNumber, Name: FullName, Period };
}
