import * as v from "valibot";
import { dayLength, dayText } from "../../model/dates";
import type { Row } from "../../model/entity";
import {
  type Task,
  type TaskData,
  type TaskDocumentData,
  type TaskReturnMessage,
  type TaskSearchUserItem,
  taskSystems,
} from "../../model/tasks";
import { Employee, employeeOf, latin } from "../company/company";
import { personActedFor, requirePerson, runningDelegations } from "../people/delegations";
import { peopleNamed } from "../people/people";
import { action, Refusal, type Session } from "../runtime/action";
import { completeTask, DemoTask, describeTask, documentOf, rowOf } from "./taskSystem";

/** What a task system answers: what was asked for, or a message to the user in its place. */
export type TaskAnswer<T> =
  { Answer: T; TaskReturnMessage?: undefined } | { Answer?: undefined; TaskReturnMessage: TaskReturnMessage };

const source = v.picklist(taskSystems);
const text = v.pipe(v.string(), v.maxLength(200));
/** What the forms set no limit to. */
const longText = v.pipe(v.string(), v.maxLength(100_000));
const task = { source, AppItemId: text, TaskPernr: text };
const pageSize = 20;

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
      StartDate: v.optional(v.date()),
      EndDate: v.optional(v.date()),
    },
    (query, session): TaskAnswer<{ Tasks: Task[] }> => {
      const person = requirePerson(session, query.TasksForPerson);
      const end = query.EndDate && new Date(query.EndDate.getTime() + dayLength);
      const wanted = latin(query.Search.trim());
      const found = session.db
        .all(DemoTask, { Source: query.source, [query.ViewingMyTasks ? "Approver" : "Requester"]: person.id })
        .filter((task) => !!task.CompletedOn === query.SearchHistory && !(query.ViewingMyTasks && isOwn(session, task)))
        .filter(({ SentOn }) => SentOn && !(query.StartDate && SentOn < query.StartDate) && !(end && SentOn >= end))
        .sort((a, b) => Number(a.SentOn) - Number(b.SentOn));
      if (query.SortOrder === "Descending") found.reverse();
      const rows = found
        .map((row) => rowOf(session, row))
        .filter(({ Texts }) => Texts.some((line) => latin(line).includes(wanted)));
      const from = (query.PageNumber - 1) * pageSize;
      return { Answer: { Tasks: rows.slice(from, from + pageSize) } };
    },
  ),

  detail: action(task, (asked, session): TaskAnswer<TaskData> => {
    const found = find(session, asked);
    return { Answer: describeTask(session, found, mayDecide(session, found, asked.TaskPernr)) };
  }),

  document: action({ ...task, DocumentId: text }, ({ DocumentId, ...asked }, session): TaskAnswer<TaskDocumentData> => {
    const document = documentOf(session, find(session, asked), DocumentId);
    return document ? { Answer: document } : refuse(session, ["Belge bulunamadı.", "The document can't be found."]);
  }),

  /** Carries out an action on a task, once. */
  complete: action(
    {
      ...task,
      ActionId: text,
      Inputs: v.array(v.object({ Key: text, RootValue: longText, Value: longText, Checkbox: v.boolean() })),
    },
    ({ ActionId, Inputs, ...asked }, session): TaskAnswer<true> => {
      const found = find(session, asked);
      if (!mayDecide(session, found, asked.TaskPernr)) throw new Refusal("forbidden");
      if (found.CompletedOn) {
        // Whoever taps again, since the first answer was lost, has decided it.
        if (found.CompletedBy === employeeOf(session).id && found.CompletedAction === ActionId) return { Answer: true };
        const { TaskReturnMessage } = refuse(session, [
          "Bu görev daha önce tamamlanmış.",
          "This task has been completed already.",
        ]);
        return { TaskReturnMessage: { ...TaskReturnMessage, IsCompleted: true } };
      }
      const problem = completeTask(session, found, ActionId, Inputs);
      return problem ? refuse(session, problem) : { Answer: true };
    },
  ),

  /** The people whom an input of a task's action may name, by a part of their name. */
  searchPerson: action(
    { ...task, SearchText: text, TakeCount: v.pipe(v.number(), v.integer(), v.minValue(1), v.maxValue(10)) },
    ({ SearchText, TakeCount, ...asked }, session): TaskSearchUserItem[] => {
      find(session, asked);
      return peopleNamed(session.db, SearchText)
        .slice(0, TakeCount)
        .map(({ EmployeeNumber, FullName, Title }) => ({
          ItemValue: EmployeeNumber,
          ItemText: `${FullName}, ${Title}`,
        }));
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

/** The task, if it is in that system and belongs to the person that the phone names. */
function find(
  session: Session,
  { source, AppItemId, TaskPernr }: v.InferOutput<v.ObjectSchema<typeof task, undefined>>,
) {
  const person = requirePerson(session, TaskPernr);
  const found = session.db.first(DemoTask, { Source: source, AppItemId });
  if (!found || (found.Approver !== person.id && found.Requester !== person.id)) throw new Refusal("forbidden");
  return found;
}

const mayDecide = (session: Session, task: Row<DemoTask>, TaskPernr: string) =>
  task.Approver === requirePerson(session, TaskPernr).id && !isOwn(session, task);

/** Whoever stands in for their manager must not decide what they have asked of that manager. */
function isOwn(session: Session, { Requester, Approver }: Row<DemoTask>) {
  const { id } = employeeOf(session);
  return Requester === id && Approver !== id;
}

const refuse = (session: Session, [turkish, english]: readonly [string, string]) => ({
  TaskReturnMessage: { Message: session.language === "en_US" ? english : turkish },
});

function forPhone(session: Session, { id, EmployeeNumber, FullName }: Row<Employee>) {
  const delegation = runningDelegations(session).find(({ Giver }) => Giver === id);
  const Period = delegation ? `${dayText(delegation.StartDate)} - ${dayText(delegation.EndDate)}` : "";
  return { EmployeeNumber, Name: FullName, Period };
}
