import type { Notification } from "../../../model/startup";
import { currentProfile } from "../../patterns/current";
import { toast } from "../../runtime/messages";
import { change, commit, create, refresh } from "../../runtime/objects";
import { pagesBeside } from "../../runtime/pages";
import { server } from "../../runtime/server";
import { open } from "../../runtime/stack";
import type { Wording } from "../../runtime/texts";
import { DS_Tasks, NAV_Tasks } from "./list";
import type { TaskSource } from "./source";
import { type ActionRequiredInputHelper, TasksForPersonHelper } from "./views";

/** The way into the task area: it always begins with the user's own tasks. */
export async function NAV_GotoTaskOverview(): Promise<void> {
  const person = SUB_CreateTasksForPersonHelperForMe(false);
  // The page opens at once: users see their own tasks first, whether or not they may also handle those of others.
  void askForDelegations(person);
  await open(overview, { TasksForPersonHelper: person });
}

const askForDelegations = (person: TasksForPersonHelper) =>
  server.tasks.hasDelegations().then((HasDelegations) => change(person, { HasDelegations }), console.warn);

function SUB_CreateTasksForPersonHelperForMe(HasDelegations: boolean): TasksForPersonHelper {
  const { EmployeeNumber = "", FullName = "" } = currentProfile() ?? {};
  return personHelper({ EmployeeNumber, Name: FullName }, HasDelegations);
}

/** Somebody opened a push message about a leave request. */
export async function OON_LeaveRequestTask({
  Identifier,
  Title,
  Subtitle,
  Body,
  Actions,
}: Notification): Promise<void> {
  console.debug(
    `Leave request notification opened:\nObjectGUID: ${Identifier}\nTitle: ${Title}\nSubTitle: ${Subtitle}\nBody: ${Body}\nActions: ${Actions}\n`,
  );
  await NAV_GotoTaskOverview();
}

export const ACT_SelectTasksForPerson = (person: TasksForPersonHelper) =>
  change(person, { ShowTaskForModal: true, SelectedDelegationPeriod: "" });

export const DS_TasksForPerson = () => server.tasks.delegatingPersons();

export async function OCH_SelectedPernr(person: TasksForPersonHelper): Promise<void> {
  const chosen = await server.tasks.delegatedPerson({ TasksForPernr: person.SelectedPernr });
  person.SelectedDelegationPeriod = chosen?.Period ?? "";
}

/** Closes the picker; with another person chosen, the overview then shows that person's tasks. */
export async function ACT_CloseTasksForPersonModal(person: TasksForPersonHelper): Promise<void> {
  person.ShowTaskForModal = false;
  if (person.SelectedPernr === person.Pernr) return;
  let chosen: Awaited<ReturnType<typeof server.tasks.delegatedPerson>>;
  try {
    chosen = await server.tasks.delegatedPerson({ TasksForPernr: person.SelectedPernr });
  } catch {
    return open("Kalto_Mobile.Delegation_Error_Page");
  }
  if (!chosen) return open("Kalto_Mobile.Delegation_Error_Page_2");
  change(person, { Pernr: chosen.EmployeeNumber, Name: chosen.Name });
  await commit(person);
}

/** Has every tile ask its source again. Once a delegation has ended, they are the user's own again. */
export async function SUB_ReloadTasksMainPage(person: TasksForPersonHelper): Promise<void> {
  // An earlier answer may have got lost.
  void askForDelegations(person);
  const { EmployeeNumber = "", FullName = "" } = currentProfile() ?? {};
  const { Pernr, Name } = person;
  if (Pernr !== EmployeeNumber) {
    if (await hasEnded(Pernr)) {
      change(person, { Pernr: EmployeeNumber, Name: FullName, SelectedPernr: EmployeeNumber });
      toast(delegationEnded(Name));
    }
  }
  refresh(person);
}

/** Whether the user no longer decides for this colleague. Without an answer, whatever is asked next tells that it failed. */
export const hasEnded = async (TasksForPernr: string): Promise<boolean> =>
  !(await server.tasks.delegatedPerson({ TasksForPernr }).catch(() => true));

export const delegationEnded = (name: string): Wording => [
  `Delegasyon sona erdi: ${name} yerine artık karar vermiyorsunuz.`,
  `The delegation has ended: you no longer decide for ${name}.`,
];

/** From the result of an action back to the tasks of the person for whom it was done. */
export async function ACT_GotoMyTasksFromActionResultPage(helper: ActionRequiredInputHelper): Promise<void> {
  await openOverview(await personOf(helper));
}

/** The same, to that person's tasks in one system. */
export async function ACT_GoToBackTasks(
  source: TaskSource,
  helper: ActionRequiredInputHelper,
  show = NAV_Tasks,
): Promise<void> {
  const person = await personOf(helper);
  const view = await DS_Tasks(source, person);
  await openOverview(person);
  await show(source, view);
}

/** In place of all pages of tasks: going back must not lead to the decided one again. */
const openOverview = (person: TasksForPersonHelper) =>
  open(overview, { TasksForPersonHelper: person }, { close: pagesBeside(overview) });

const overview = "Kalto_Mobile.Tasks_Overview";

async function personOf({ ActionPernr }: ActionRequiredInputHelper): Promise<TasksForPersonHelper> {
  try {
    const [HasDelegations, actedFor] = await Promise.all([
      server.tasks.hasDelegations(),
      server.tasks.delegatedPerson({ TasksForPernr: ActionPernr }),
    ]);
    if (actedFor) return personHelper(actedFor, HasDelegations);
  } catch (error) {
    console.warn(error);
  }
  // The user's own tasks are always a way on.
  return SUB_CreateTasksForPersonHelperForMe(false);
}

const personHelper = ({ EmployeeNumber, Name }: { EmployeeNumber: string; Name: string }, HasDelegations: boolean) =>
  create(TasksForPersonHelper, { Pernr: EmployeeNumber, Name, HasDelegations, SelectedPernr: EmployeeNumber });
