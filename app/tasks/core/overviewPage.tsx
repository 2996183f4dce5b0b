/*
 * Shows one tile per source with the number of its open items, on one tab for tasks and on another
 * for requests, for the person chosen at the top. Each tile loads its own list, so a slow or
 * failing system holds up no other tile. The view model loaded for the count is the one that the
 * tap hands on, so the list opens with its rows. A tap may come before the data: it then waits,
 * and is dropped if the user leaves the page first. Getting focus, resuming and coming online all
 * lead to the same reload.
 */
import type { ComponentChildren } from "preact";
import { useEffect, useRef } from "preact/hooks";
import { officePlanners } from "../../../model/roles";
import { PictureHead } from "../../patterns/PictureHead";
import { start } from "../../patterns/starts";
import { DataView } from "../../runtime/DataView";
import { usePage } from "../../runtime/openPages";
import { page } from "../../runtime/pages";
import type { Wording } from "../../runtime/texts";
import { Button } from "../../widgets/Button";
import { Container, Row } from "../../widgets/Container";
import { Icon } from "../../widgets/Icon";
import * as icons from "../../widgets/icons";
import { Loading } from "../../widgets/Loading";
import { ModalBox } from "../../widgets/ModalBox";
import { PickList } from "../../widgets/PickList";
import { Tab, TabContainer } from "../../widgets/TabContainer";
import { Text } from "../../widgets/Text";
import picture from "../pictures/tasks.svg";
import { taskSources } from "../sources";
import { isForUser } from "./counters";
import { ACT_GoToTasks, DS_MyRequests, DS_Tasks, isWholeListOf, NAV_MyRequests } from "./list";
import {
  ACT_CloseTasksForPersonModal,
  ACT_SelectTasksForPerson,
  DS_TasksForPerson,
  OCH_SelectedPernr,
  SUB_ReloadTasksMainPage,
} from "./person";
import { hasRequests, type TaskSource } from "./source";
import type { TasksForPersonHelper, TaskViewModel } from "./views";
import { DS_LunvikWorkingPlan } from "./weeklyPlan";

page("Kalto_Mobile.Tasks_Overview", {
  title: ["Görevler", "Tasks"],
  layout: "FullPage",
  bar: "Tasks",
  class: "backgroundPrimary",
  // Users who come back from a list have often changed something there, and others may have meanwhile.
  focus: reload,
  resume: reload,
  online: reload,
  // Each tab pairs a loader with the opener that fits it: DS_Tasks with ACT_GoToTasks, which first
  // loads a live list again, and DS_MyRequests with NAV_MyRequests, which opens the list as it was
  // loaded. Swapping one of them alone would open the wrong page for the list.
  content: ({ TasksForPersonHelper: person }) => (
    <>
      <PictureHead picture={picture} />
      <Person of={person} />
      <TabContainer class="taskTabContainer">
        <Tab title={["Görevlerim", "My tasks"]}>
          <Tiles person={person} of={taskSources} load={DS_Tasks} start={ACT_GoToTasks}>
            <WeeklyPlan person={person} />
          </Tiles>
        </Tab>
        <Tab title={["Taleplerim", "My requests"]}>
          <Tiles person={person} of={taskSources.filter(hasRequests)} load={DS_MyRequests} start={NAV_MyRequests} />
        </Tab>
      </TabContainer>
      {person.ShowTaskForModal && <PersonPicker person={person} />}
    </>
  ),
});

function reload({ TasksForPersonHelper }: { TasksForPersonHelper: TasksForPersonHelper }) {
  return SUB_ReloadTasksMainPage(TasksForPersonHelper);
}

/** Whose tasks these are. Users who may handle those of others tap it to choose. */
const Person = ({ of: person }: { of: TasksForPersonHelper }) => (
  <Container
    class="tasksForContainer"
    onTap={person.HasDelegations ? () => ACT_SelectTasksForPerson(person) : undefined}
    label={[`${person.Name}: Kimin görevleri?`, `${person.Name}: Whose tasks?`]}
  >
    <Text class="tasksForNameText" text={person.Name} />
    {person.HasDelegations && <Icon class="textWhite" of={icons.down} />}
  </Container>
);

/**
 * The type parameter ties the sources to the opener. NAV_MyRequests needs a source with requests,
 * so it is accepted only together with a list filtered by hasRequests.
 */
interface TilesProps<Source extends TaskSource> {
  person: TasksForPersonHelper;
  of: readonly Source[];
  /**
   * A failed request does not reject: SUB_Tasks notes the error on the view model, which the tile
   * then shows in place of the count.
   */
  load: (source: TaskSource, person: TasksForPersonHelper) => Promise<TaskViewModel>;
  start: (source: Source, view: TaskViewModel) => unknown;
  /** Stands after them: what comes late must not push a tile from under the finger. */
  children?: ComponentChildren;
}

/** One tile a source; each shows its count as soon as its own system has answered. */
const Tiles = <Source extends TaskSource>({ person, of, load, start, children }: TilesProps<Source>) => (
  <Container class={["detailItems", "spacingInnerBottomMedium"]}>
    {of.filter(isForUser).map((source) => {
      // Draws the tile both before and after loading, so it keeps its place and takes taps from
      // the start. The opener gets the view from the tile and not from this scope, where it is
      // still undefined for an early tap.
      const tile = (view?: TaskViewModel) => <Tile of={source} view={view} start={(view) => start(source, view)} />;
      // If the list was asked for person 100 and person.Pernr is now 200, isWholeListOf is false:
      // the tile gets no view, shows the loading sign, and a tap waits for the new list instead of
      // opening the old one.
      return (
        <DataView key={source.name} source={load} args={[source, person]} loading={tile()}>
          {/* Until it is loaded anew, a tile may hold another person's list, or only what a search has left of it. */}
          {(view) => tile(isWholeListOf(person.Pernr, view) ? view : undefined)}
        </DataView>
      );
    })}
    {children}
  </Container>
);

/** Only while there is a week to plan. */
const WeeklyPlan = ({ person }: { person: TasksForPersonHelper }) => (
  <DataView source={DS_LunvikWorkingPlan} args={[person]} may={officePlanners}>
    {(view) => <Tile of={weeklyPlan} view={view} start={() => start("NAV_LunvikOverviewNextWeek")} />}
  </DataView>
);

/**
 * Stands in for a source, of which Tile needs only these two members. It is no entry of
 * taskSources, so the filters and loaders of the other tiles do not touch it.
 */
const weeklyPlan = { title: "Lunvik", about: ["Haftalık Plan Girişi", "Weekly Planning"] } as const;

interface TileProps {
  of: Pick<TaskSource, "title" | "about">;
  /** Its list; none while it is being loaded. */
  view?: TaskViewModel;
  start: (view: TaskViewModel) => unknown;
}

function Tile({ of: { title, about }, view, start }: TileProps) {
  const whenLoaded = useWhenThere(view);
  return (
    <Container
      class="detailItem"
      onTap={async () => {
        // Gives the view at once when it is there; otherwise the tap rests here until the view
        // arrives or the user leaves.
        const loaded = await whenLoaded();
        // Undefined means that the user has left. Going on would open a list over the page that
        // they are on now.
        if (loaded) await start(loaded);
      }}
    >
      <Text class="detailItemTitle" text={title} />
      <Text class="textSmall" text={about} />
      <Row class={["detailItemFooter", "justifyContentSpaceBetween"]}>
        {view ? <Counter of={view} /> : <Loading class="spacingOuterVerticalSmallest" />}
        {view && <Icon class="detailItemIcon" of={icons.right} />}
      </Row>
    </Container>
  );
}

/** For taps that come before their data: waits for it, and answers nothing when the user goes elsewhere meanwhile. */
function useWhenThere<T>(value: T | undefined): () => Promise<T | undefined> | T {
  const page = usePage();
  // Holds the resolver of the latest waiting tap, and survives redraws without causing one. A
  // second tap overwrites the first, whose promise then stays pending: two impatient taps open the
  // list once.
  const waiting = useRef<(value: T | undefined) => void>(undefined);
  // Runs after each draw in which the value has changed. The resolver is not cleared after use,
  // which does no harm, as resolving a settled promise again has no effect.
  useEffect(() => {
    if (value) waiting.current?.(value);
  }, [value]);
  // Subscribes once, when the tile appears. Once the page is covered, a waiting tap is answered
  // with undefined, so it cannot take effect after the user comes back.
  useEffect(() => {
    const leave = page?.covered.subscribe((covered) => covered && waiting.current?.(undefined));
    // A tile that is removed ends its wait as well; otherwise the handler of the tap would hang
    // for good. Outside a page there is no subscription to end.
    return () => {
      leave?.();
      waiting.current?.(undefined);
    };
  }, []);
  // Made anew with each draw, so it sees the value of that draw. The caller awaits either result,
  // a plain value or a promise.
  return () =>
    value ??
    new Promise((resolve) => {
      // The promise runs this at once, so the resolver is in place before an effect can look for
      // it.
      waiting.current = resolve;
    });
}

/**
 * The empty cause covers both a refusal by the server and errors that are neither offline nor
 * unconnected.
 */
const causes: Record<TaskViewModel["Cause"], Wording> = {
  offline: ["Çevrimdışı", "Offline"],
  unconnected: ["Bağlı değil", "Not connected"],
  "": ["Yüklenemedi", "Could not be loaded"],
};

/**
 * A system that is not connected is shown in plain text, without the warning icon and colour of
 * the other causes. A count of 19 is shown as it is, while 20 already becomes "20+".
 */
const Counter = ({ of: view }: { of: TaskViewModel }) =>
  view.ErrorOccured ? (
    // The tile leads to the reason.
    <Row class="gapSmall">
      {view.Cause !== "unconnected" && <Icon class="textDanger" of={icons.warning} />}
      <Text class={["textSmall", view.Cause !== "unconnected" && "textDanger"]} text={causes[view.Cause]} />
    </Row>
  ) : (
    <Text class="detailItemSubTitle" text={view.TasksCount < 20 ? view.TasksCount : "20+"} />
  );

/**
 * A choice is written to SelectedPernr and reported at once, before Ok is tapped. Ok and closing
 * the box call the same function, so closing is no separate way to cancel.
 */
function PersonPicker({ person }: { person: TasksForPersonHelper }) {
  const title: Wording = ["Kimin görevlerini görmek istiyorsunuz?", "Whose tasks would you like to see?"];
  return (
    <ModalBox class="tasksForModalContainerContent" onClose={() => ACT_CloseTasksForPersonModal(person)}>
      <Text class={["textSemiBold", "textCenter"]} text={title} />
      <DataView source={DS_TasksForPerson} loading={<Loading />}>
        {(people) => (
          <PickList
            class="pickerDelegation"
            of={person}
            at="SelectedPernr"
            choices={people.map(({ EmployeeNumber, Name }) => [EmployeeNumber, Name])}
            onChange={() => OCH_SelectedPernr(person)}
          />
        )}
      </DataView>
      {person.SelectedDelegationPeriod && <Text class="textCenter" text={person.SelectedDelegationPeriod} />}
      <Button caption={["Tamam", "Ok"]} onTap={() => ACT_CloseTasksForPersonModal(person)} />
    </ModalBox>
  );
}
