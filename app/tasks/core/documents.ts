import type { TaskDocument, TaskDocumentData } from "../../../model/tasks";
import { IsNativeFileSystemAvailable, viewFile, writeFile } from "../../device/files";
import { closeViewerFile, openViewerFile, PdfViewerContext, viewerPath } from "../../device/viewerCopies";
import { withProgress } from "../../runtime/messages";
import { create } from "../../runtime/objects";
import { open } from "../../runtime/stack";
import { isOnHomeScreen } from "../../runtime/window";
import { documentOf, showReturnMessage } from "./details";
import type { TaskView } from "./views";

/**
 * Fetches a task's document and shows it: PDFs in the app, and pictures, too, where it runs from an iPhone's home screen;
 * anything else in the phone's own viewer.
 */
export async function ACT_ViewTaskDocument(document: TaskDocument, row: TaskView): Promise<void> {
  let answer: Awaited<ReturnType<typeof documentOf>>;
  try {
    answer = await withProgress("", "loads", () => documentOf(document, row));
  } catch (error) {
    console.warn(error);
    return open("Kalto_Mobile.CompleteAction_Error_Page", {}, { over: row });
  }
  if (answer.TaskReturnMessage) return showReturnMessage(answer.TaskReturnMessage);
  const { Answer } = answer;
  try {
    if (isPdf(Answer)) await showHere(await SUB_TaskShowPDFDocument(Answer), fileNameOf(Answer));
    else await SUB_TaskDownloadDocument(Answer);
  } catch (error) {
    console.error(String(error));
    await open("Kalto_Mobile.File_Error_Page");
  }
}

export const isPdf = ({ _type }: TaskDocumentData) => _type.toUpperCase().includes("PDF");

/** Keeps a PDF on the phone for its viewer; nothing when that fails, which the user is told. */
async function SUB_TaskShowPDFDocument(document: TaskDocumentData): Promise<PdfViewerContext | undefined> {
  const name = fileNameOf(document);
  return (await writeDocument(name, document)) ? create(PdfViewerContext, { FilePath: viewerPath(name) }) : undefined;
}

async function SUB_TaskDownloadDocument(document: TaskDocumentData): Promise<void> {
  const name = fileNameOf(document);
  if (!(await writeDocument(name, document))) return;
  // From the home screen, an iPhone would not show it, but offer to save or send it.
  if (isOnHomeScreen() && (await isPicture(name)))
    return showHere(create(PdfViewerContext, { FilePath: viewerPath(name), IsPicture: true }), name);
  await viewFile(name, "DocumentsDirectory", false);
  closeViewerFile(name);
}

/** Whether this browser can draw it. */
async function isPicture(name: string): Promise<boolean> {
  const picture = await createImageBitmap(await openViewerFile(name)).catch(() => undefined);
  picture?.close();
  return !!picture;
}

/**
 * The name comes from another system: only its last part may name a file of ours. Without an ending, which
 * tells the phone what opens it, it gets its kind as one, be that "pdf" or "application/pdf".
 */
export function fileNameOf({ Name, _type }: Pick<TaskDocumentData, "Name" | "_type">): string {
  const name = Name.split(/[\\/]/).at(-1)?.trim() || "document";
  const kind = _type.trim().toLowerCase();
  // A point may also stand in the middle of a name ("San.Tic"), and "application/msword" is no ending.
  const hasEnding = kind.includes("/") ? /\.[a-z]\w{1,4}$/i.test(name) : name.toLowerCase().endsWith(`.${kind}`);
  return !kind || hasEnding ? name : `${name}.${kind.split("/").at(-1)}`;
}

const showHere = async (PdfViewerContext: PdfViewerContext | undefined, title: string) =>
  PdfViewerContext && open("Kalto_Mobile.Tasks_Tolvik_View_Document", { PdfViewerContext }, { title });

async function writeDocument(name: string, { File }: TaskDocumentData): Promise<boolean> {
  const written = IsNativeFileSystemAvailable() && (await writeFile(name, "DocumentsDirectory", File, false));
  if (!written) await open("Kalto_Mobile.PDF_Error_Page");
  return written;
}
