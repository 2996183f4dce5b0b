/*
 * Declares the pages of the task area with the parameters that each takes, and the starts that
 * lead into it from elsewhere. The page code sits behind dynamic imports, and the imports from
 * `core/views` are types only, so declaring all this loads none of it. The module declarations at
 * the end add the same pages and starts to the shared types.
 */
import type { Task, TaskData, TaskReturnMessage } from "../../model/tasks";
import type { PdfViewerContext } from "../device/viewerCopies";
import { defineStarts } from "../patterns/starts";
import { chunk, noParams, pagesNamed, params } from "../runtime/pages";
import type {
  ActionRequiredInputHelper,
  TaskSearchUserModel,
  TasksForPersonHelper,
  TaskView,
  TaskViewModel,
} from "./core/views";

/**
 * The key differs from that of `history`, though both carry a `TaskViewModel`: whoever opens a
 * page must use the key declared for it.
 */
const list = params<{ TasksViewModal: TaskViewModel }>();
const history = params<{ TaskViewModel: TaskViewModel }>();
const personSearch = params<{ TaskSearchUserModel: TaskSearchUserModel }>();
const task = params<{ TaskView: TaskView }>();
const action = params<{ ActionRequiredInputHelper: ActionRequiredInputHelper }>();

/**
 * The type parameter keeps a name such as "Morpa" as a literal, where a plain `string` would lose
 * it. The keys are endings: `_Details` belongs to `Kalto_Mobile.Tasks_Morpa_Details`.
 */
const taskPagesOf = <Name extends string>(name: Name) =>
  pagesNamed(`Kalto_Mobile.Tasks_${name}`, {
    "": list,
    _Details: task,
    _CompleteAction: action,
    _ActionResult: action,
    _Filter: list,
    _Filter_History: history,
  });

/** Most sources list requests, too. */
const pagesOf = <Name extends string>(name: Name) => ({
  ...taskPagesOf(name),
  ...pagesNamed(`Kalto_Mobile.Tasks_${name}`, { _MyRequests: list, _Filter_History_MyRequests: history }),
});

/**
 * A page needs its entry here as well as its definition in what `./pages` imports. Morpa takes
 * `taskPagesOf`, as it lists no requests.
 */
export const pages = chunk(() => import("./pages"), {
  "Kalto_Mobile.Tasks_Overview": params<{ TasksForPersonHelper: TasksForPersonHelper }>(),
  "Kalto_Mobile.Tasks_Webview": params<{ TaskData: TaskData }>(),
  "Kalto_Mobile.Tasks_Tolvik_View_Document": params<{ PdfViewerContext: PdfViewerContext }>(),
  "Kalto_Mobile.Task_Error_Page": history,
  "Kalto_Mobile.Task_Error_Page_Detail": history,
  "Kalto_Mobile.TaskReturnMessage_Error_Page": params<{ TaskViewModel: TaskReturnMessage }>(),
  "Kalto_Mobile.TaskReturnMessage_Error_Page_Detail": params<{ TaskViewModel: TaskReturnMessage }>(),
  "Kalto_Mobile.Delegation_Error_Page": noParams,
  "Kalto_Mobile.Delegation_Error_Page_2": noParams,
  "Kalto_Mobile.CompleteAction_Error_Page": noParams,
  "Kalto_Mobile.File_Error_Page": noParams,
  "Kalto_Mobile.Refresh_Error_Page": noParams,
  "Kalto_Mobile.PDF_Error_Page": noParams,
  "Kalto_Web.Retry_Info_Page": noParams,
  "Kalto_Mobile.TaskSearchUserModel_NewEdit": personSearch,
  "Kalto_Mobile.Tasks_Marven_SearchUserModel_NewEdit": personSearch,
  "Kalto_Mobile.Tasks_Morpa_SearchUserModel_NewEdit": personSearch,
  "Kalto_Mobile.Tasks_Tolvik_SearchUserModel_NewEdit": personSearch,
  ...pagesOf("SAPHR"),
  ...taskPagesOf("Morpa"),
  ...pagesOf("Zelta"),
  ...pagesOf("Quendor"),
  ...pagesOf("Tolvik"),
  "Kalto_Mobile.Tasks_Tolvik_MultiSelect_Details": task,
  "Kalto_Mobile.Tasks_Tolvik_CompleteAction_Multi": action,
  "Kalto_Mobile.Tasks_Tolvik_ActionResult_Multi": action,
  ...pagesOf("Marven"),
  ...pagesOf("KaltoPlus"),
});

// Each flow is imported only when its start is called.
defineStarts({
  NAV_GotoTaskOverview: async () => (await import("./core/person")).NAV_GotoTaskOverview(),
  Tasks_KaltoPlus_Details: async (task) => (await import("./core/list")).openKaltoPlusTask(task),
});

declare module "../patterns/starts" {
  interface Starts {
    /** A task that stands on no list, for the person with this number. */
    Tasks_KaltoPlus_Details: { Task: Task; TaskPernr: string };
    NAV_LunvikOverviewNextWeek: true;
  }
}

/**
 * An interface can't extend `typeof pages` directly, so the type needs a name first.
 */
type Own = typeof pages;
declare module "../runtime/pages" {
  interface Pages extends Own {}
}
