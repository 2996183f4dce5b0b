import { PdfViewerContext } from "../../../model/device";
import type { TaskDocument, TaskDocumentData, TaskView } from "../../../model/tasks";
import { getFullPathNoPrefix, getPlatform, IsNativeFileSystemAvailable, viewFile, writeFile } from "../../device/files";
import { withProgress } from "../../runtime/messages";
import { create } from "../../runtime/objects";
import { open } from "../../runtime/stack";
import { documentOf } from "./details";

/** Fetches a task's document and shows it: a PDF in the app, anything else in the phone's own viewer. */
export async function ACT_ViewTaskDocument(document: TaskDocument, row: TaskView): Promise<void> {
  let answer: Awaited<ReturnType<typeof documentOf>>;
  try {
    answer = await withProgress("", true, () => documentOf(document, row));
  } catch (error) {
    console.warn(error);
    return open("Kalto_Mobile.CompleteAction_Error_Page");
  }
  if (answer.TaskReturnMessage) {
    return open("Kalto_Mobile.TaskReturnMessage_Error_Page", { TaskViewModel: answer.TaskReturnMessage });
  }
  try {
    await SUB_TaskViewDocument(answer.Answer);
  } catch (error) {
    console.error(String(error));
    await open("Kalto_Mobile.File_Error_Page");
  }
}

export async function SUB_TaskViewDocument({ Name, _type, File }: TaskDocumentData): Promise<void> {
  // The name comes from another system: only its last part may name a file of ours.
  const name = `${Name}.${_type}`.split(/[\\/]/).at(-1) ?? "";
  await (_type.toUpperCase().includes("PDF")
    ? SUB_TaskShowPDFDocument(File, name)
    : SUB_TaskDownloadDocument(name, File));
}

export async function SUB_TaskDownloadDocument(name: string, contents: string): Promise<void> {
  if (await isWritten(name, contents)) await viewFile(name, "DocumentsDirectory", false);
}

export async function SUB_TaskShowPDFDocument(contents: string, name: string): Promise<void> {
  if (!(await isWritten(name, contents))) return;
  const isAndroid = getPlatform() === "android";
  const FilePath = isAndroid ? getFullPathNoPrefix(name, "DocumentsDirectory", false) : name;
  await open(
    "Kalto_Mobile.Tasks_Tolvik_View_Document",
    { PdfViewerContext: create(PdfViewerContext, { FilePath }) },
    { title: name },
  );
}

async function isWritten(name: string, contents: string): Promise<boolean> {
  const written = IsNativeFileSystemAvailable() && (await writeFile(name, "DocumentsDirectory", contents, false));
  if (!written) await open("Kalto_Mobile.PDF_Error_Page");
  return written;
}
