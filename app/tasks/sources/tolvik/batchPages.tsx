/*
 * Registers the pages on which several ticked Tolvik tasks are decided as one: details, form and
 * result. An action on the details page goes to `ACT_TolvikMultiSelectShowAction`, which opens the
 * form or, where there is nothing to fill in, completes the action at once; the result page leads
 * back to the list. The names must stay the same as those in `batch`, which opens the pages by
 * them.
 */
import type { TaskData } from "../../../../model/tasks";
import { DataView } from "../../../runtime/DataView";
import { page } from "../../../runtime/pages";
import { Container } from "../../../widgets/Container";
import { Loading } from "../../../widgets/Loading";
import { PdfView } from "../../../widgets/PdfView";
import { formPage, resultPage } from "../../core/actionPages";
import { taskPage } from "../../core/detailPage";
import type { TaskView } from "../../core/views";
import { Tolvik } from "../tolvik";
import {
  ACT_TolvikCompleteAction_Multi,
  ACT_TolvikMultiSelectShowAction,
  ACT_TolvikRefresh_Multi,
  DS_FirstDocument,
} from "./batch";

/** Several tasks go through the same pages as one; theirs also shows the first document to sign. */
page(
  "Kalto_Mobile.Tasks_Tolvik_MultiSelect_Details",
  taskPage({ ...Tolvik, Blocks: FirstDocument }, ACT_TolvikMultiSelectShowAction),
);
page("Kalto_Mobile.Tasks_Tolvik_CompleteAction_Multi", formPage(Tolvik, ACT_TolvikCompleteAction_Multi));
page("Kalto_Mobile.Tasks_Tolvik_ActionResult_Multi", resultPage(ACT_TolvikRefresh_Multi));

/**
 * `DS_FirstDocument` gives undefined where the task has no document or the first one is not a PDF.
 */
function FirstDocument({ of: data, row }: { of: TaskData; row: TaskView }) {
  return (
    <DataView source={DS_FirstDocument} args={[data, row]} loading={<Loading />}>
      {(file) => (
        <Container class="taskDetailsContainer">
          <PdfView of={file} />
        </Container>
      )}
    </DataView>
  );
}
