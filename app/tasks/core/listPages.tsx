/*
 * Registers the pages that show the lists of one source: a page of tasks and, where the source has
 * requests, a second one for those. Both draw the same TaskList from a view model that is passed
 * in as TasksViewModal. Taps, typing and page events go to the functions of the list module, which
 * change that same object and then publish it; no state is kept here. Two states of the view model
 * matter: the search box shows what is being entered, while the order, the days and the empty text
 * follow what the rows were asked with.
 */
import type { ComponentChildren } from "preact";
import { employees } from "../../../model/roles";
import { DataView, tryAgain } from "../../runtime/DataView";
import { page } from "../../runtime/pages";
import { open } from "../../runtime/stack";
import { emptyList, error, unexpectedError } from "../../runtime/systemTexts";
import { say, type Wording } from "../../runtime/texts";
import { Found } from "../../widgets/Aloud";
import { Button, IconButton } from "../../widgets/Button";
import { Container, Row } from "../../widgets/Container";
import { Empty } from "../../widgets/Empty";
import { Icon } from "../../widgets/Icon";
import * as icons from "../../widgets/icons";
import { ListView } from "../../widgets/ListView";
import { SearchBox } from "../../widgets/SearchBox";
import { Text } from "../../widgets/Text";
import {
  ACT_ApplySearch,
  ACT_LoadMore,
  ACT_OnPageUnfocus,
  ACT_PageFocus,
  ACT_Refresh,
  ACT_ShowDetails,
  ACT_ShowFilterHistory,
  ACT_ShowFilterHistoryMyRequests,
  ACT_ToggleSorting,
  actingFor,
  askedWith,
  DS_TaskValues,
  isWholeListOf,
  OCH_Search,
  recover,
  SUB_Tasks,
} from "./list";
import { ActingFor, Note } from "./Request";
import { hasRequests, type SourceOfPages } from "./source";
import type { SortOrder, TaskQuery, TaskView, TaskViewModel } from "./views";

/** The tasks that wait for a person, and the requests that a person has made. */
export function listPages(source: SourceOfPages) {
  const { name, loaded, ListTools } = source;
  // Both pages spread this object, so a change here reaches tasks and requests alike. The handlers
  // close over the source, while the view model comes in anew with each call.
  const frame = {
    layout: "FullPage_Header",
    bar: "Tasks",
    class: "backgroundPrimary",
    // Does nothing unless the last load failed and no other is under way. It then loads as many
    // pages as there were rows for, so that a longer list does not shrink.
    online: ({ TasksViewModal: view }: { TasksViewModal: TaskViewModel }) => recover(source, view),
    // Users who have loaded more keep their place.
    resume: ({ TasksViewModal: view }: { TasksViewModal: TaskViewModel }) =>
      view.PageNumber === 1 && SUB_Tasks(source, view),
  } as const;

  page(`Kalto_Mobile.Tasks_${name}`, {
    ...frame,
    title: source.tasksTitle ?? ["Görevlerim", "My tasks"],
    // Works as a pair with blur. A list that has just been opened from its tile has isFirstView
    // set and is not loaded a second time; blur clears the flag, so that coming back from a task's
    // page does load a live list. Lists that are not live skip this in either case.
    focus: ({ TasksViewModal: view }) => ACT_PageFocus(source, view),
    blur: ({ TasksViewModal: view }) => ACT_OnPageUnfocus(view),
    // Past tasks use this page as well: ACT_ViewHistory opens it with a view model whose
    // SearchHistory is set. Whatever is added here therefore appears there, too, unless it checks
    // that flag as PastItems does.
    content: ({ TasksViewModal: view }) => (
      <TaskList source={source} of={view} search sort filter loaded={loaded} ListTools={ListTools}>
        <PastItems
          of={view}
          caption={["Geçmiş görevlerim", "My past tasks"]}
          show={() => ACT_ShowFilterHistory(source, view)}
        />
      </TaskList>
    ),
  });

  // Also narrows the type: only below this line may myRequests be read and the name of the
  // requests page be formed.
  if (!hasRequests(source)) return;
  page(`Kalto_Mobile.Tasks_${source.name}_MyRequests`, {
    ...frame,
    title: ["Taleplerim", "My requests"],
    // Which tools appear is decided by myRequests, whereas the page above asks for search, sort
    // and filter outright. The source's own loaded and ListTools are not handed over here.
    content: ({ TasksViewModal: view }) => (
      <TaskList source={source} of={view} {...source.myRequests}>
        <PastItems
          of={view}
          caption={["Geçmiş taleplerim", "My past requests"]}
          show={() => ACT_ShowFilterHistoryMyRequests(source, view)}
        />
      </TaskList>
    ),
  });
}

/**
 * The optional members switch parts on: one that is left out leaves out its part of the page. The
 * children stand beside the sort button.
 */
interface ListProps {
  source: SourceOfPages;
  of: TaskViewModel;
  search?: boolean;
  sort?: boolean;
  filter?: boolean;
  loaded?: SourceOfPages["loaded"];
  ListTools?: SourceOfPages["ListTools"];
  children: ComponentChildren;
}

function TaskList({ source, of: view, search, sort, filter, loaded, ListTools, children }: ListProps) {
  // For requests both are taken from an empty object and so are undefined, which leaves the rows
  // without a start element and a mark.
  const { RowStart, RowMark } = view.ViewingMyTasks ? source : {};
  // While a new search is under way, view.Search already holds the new text but the rows still
  // answer the old one. Reading view directly would describe rows that are not there yet.
  const asked = askedWith(view);
  // Undefined without dates. One value drives both the highlighted filter icon and the note above
  // the list, so the two cannot disagree.
  const days = daysOf(asked);
  // An error does not replace the rows: its box stands above those that a former load has left,
  // and it suppresses the empty text, since a failed load proves nothing about the list. Matches
  // are announced only for a search that is more than blanks.
  return (
    <>
      {(search || filter) && (
        <Container class="taskSearchArea">
          {search && (
            <SearchBox
              class="flexMain"
              of={view}
              at="Search"
              placeholder={["Ara", "Search"]}
              onType={() => OCH_Search(source, view)}
              onEnter={() => ACT_ApplySearch(source, view)}
            />
          )}
          {filter && (
            <IconButton
              class={["taskFilterIcon", days && "taskFilterOn"]}
              icon={icons.filter}
              label={["Filtrele", "Filter"]}
              onTap={() => open(`Kalto_Mobile.Tasks_${source.name}_Filter`, { TasksViewModal: view })}
            />
          )}
        </Container>
      )}
      <Container class="taskListArea">
        <ActingFor of={actingFor(view)} />
        {days && <Note icon={icons.filter} text={days} />}
        <Container class="taskListTools">
          {sort && (
            <Button
              kind="ButtonHeader"
              class="taskOrder"
              icon={icons.sort}
              caption={orders[asked.SortOrder]}
              onTap={() => ACT_ToggleSorting(source, view)}
            />
          )}
          {children}
        </Container>
        {view.ErrorOccured && (
          <Container class={["taskDetailInformationBox", "spacingOuterHorizontalMedium"]}>
            {view.ErrorMessage === say(unexpectedError) && <Text class="textSemiBold" text={error} />}
            <Text text={view.ErrorMessage} />
            <Button
              kind="ButtonHeader"
              class="taskErroLink"
              caption={tryAgain}
              onTap={() => ACT_Refresh(source, view)}
            />
          </Container>
        )}
        {loaded && <DataView source={loaded} args={[view]} />}
        <Found of={asked.Search.trim() ? view.Rows : undefined} more={view.HasMoreData} none={nothingIn(view)} />
        <ListView
          class="taskList"
          of={view.Rows}
          asked={JSON.stringify(asked)}
          refresh={() => ACT_Refresh(source, view)}
          empty={view.HasData || view.ErrorOccured ? null : <Empty icon={icons.tasks} text={nothingIn(view)} />}
          more={view.HasMoreData && (() => ACT_LoadMore(source, view))}
        >
          {(row) => (
            <Row>
              {RowStart && <RowStart of={row} />}
              <Container
                class={["flexMain", "taskRequestListItemCard"]}
                onTap={() => ACT_ShowDetails(source, row)}
                may={employees}
              >
                <TaskItem of={row} mark={RowMark && <RowMark of={row.TaskView_Task} />} />
              </Container>
            </Row>
          )}
        </ListView>
      </Container>
      {ListTools && <ListTools of={view} />}
    </>
  );
}

/** The days to which a list is narrowed. */
function daysOf({ StartDate, EndDate }: TaskQuery): Wording | undefined {
  // Compares the texts that dayText has made, not dates. The same day at both ends gives that day
  // once; two different days give both, joined by a dash.
  if (StartDate && EndDate) return StartDate === EndDate ? StartDate : `${StartDate} - ${EndDate}`;
  if (StartDate) return [`${StartDate} ve sonrası`, `From ${StartDate}`];
  // Without an end either, this returns the missing EndDate itself, and so no note.
  return EndDate && [`${EndDate} ve öncesi`, `Until ${EndDate}`];
}

/** Lists are in the order in which the requests were sent. */
const orders: Record<SortOrder, Wording> = {
  Descending: ["Önce en yeni", "Newest first"],
  Ascending: ["Önce en eski", "Oldest first"],
};

/** Only the whole list of open tasks can tell that nothing waits. */
const nothingIn = (view: TaskViewModel): Wording =>
  view.ViewingMyTasks && isWholeListOf(view.TasksForPerson, view)
    ? ["Burada bekleyen bir şey yok.", "There is nothing waiting here."]
    : emptyList;

/** Leads to the past items, except from a list that shows them already. */
const PastItems = ({ of: view, caption, show }: { of: TaskViewModel; caption: Wording; show: () => unknown }) =>
  view.SearchHistory ? null : (
    <Button kind="ButtonHeader" class="taksHistoryLinkButton" caption={caption} onTap={show} />
  );

/**
 * The order here is the order on the card. The second entry is the class of the text; Value5 has
 * none. The literal types from "as const" let TaskItem use the first entry as a key of the values.
 */
const lines = [
  ["Value1", "taskValueTitle"],
  ["Value2", "taskValueDate"],
  ["Value3", "taskValueItemNumber"],
  ["Value4", "taskValueApprover"],
  ["Value5", undefined],
] as const;

function TaskItem({ of: row, mark }: { of: TaskView; mark?: ComponentChildren }) {
  // Values that are empty are skipped below, so a task with only Value1 and Value3 shows two lines
  // without a gap between them.
  const values = DS_TaskValues(row);
  // A status of nothing but blanks counts as none. It is trimmed only for this test; the text
  // itself is shown as it came.
  const { Status } = row.TaskView_Task;
  return (
    <>
      <Row>
        <Container class="flexMain">
          {lines.map(([at, style]) => values[at] && <Text key={at} class={style} text={values[at]} />)}
        </Container>
        <Icon class="searchListIcon" of={icons.right} />
      </Row>
      {mark}
      {Status.trim() && <Text class="taskValueStatus" text={Status} />}
    </>
  );
}
