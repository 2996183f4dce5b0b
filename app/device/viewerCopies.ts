import { Entity } from "../../model/entity";
import type { FileDocument } from "../../model/file";
import { SUB_IsLoggingEnabled, SUB_WriteToLog } from "./actionLog";
import { GetCurrentDateTime } from "./clock";
import { readBytes, removeFile } from "./documentsFolder";
import { getFileDocumentUrl } from "./fileDocuments";
import { copyFile, exists, getFullPathNoPrefix, getPlatform, mkdir, viewFile } from "./files";
import { fullPath } from "./paths";

/** The file that a viewer page shows. */
export class PdfViewerContext extends Entity {
  /** The full path on Android; elsewhere the path within the documents folder. */
  FilePath = "";
  /** Whether it is a picture, and no PDF. */
  IsPicture = false;
}

const SUB_GetFileViewerTempDirectoryName = () => "fileviewer_temp";

/** Copies a document's contents to where a viewer finds them; answers the path in the documents folder. */
export async function SUB_CopyFileDocumentForViewing(FileDocument: FileDocument): Promise<string> {
  const directory = SUB_GetFileViewerTempDirectoryName();
  const log = SUB_IsLoggingEnabled();
  const copyDirectory = `${directory}/${GetCurrentDateTime()}`;
  const make = (path: string) =>
    recorded(`Create of file viewer temp directory [${directory}] failed`, () =>
      mkdir(path, "DocumentsDirectory", true, log),
    );
  if (!(await exists(directory, "DocumentsDirectory", log))) await make(directory);
  await make(copyDirectory);
  const address = getFileDocumentUrl(FileDocument);
  // The name comes from elsewhere: only its last part may name a file here.
  const copy = `${copyDirectory}/${FileDocument.Name.split(/[\\/]/).at(-1)}`;
  await recorded(`Copy of file [${address}] to [${copy}] failed`, () =>
    copyFile(address, "FullPath", copy, "DocumentsDirectory", log),
  );
  return copy;
}

/** As above, with the path as the PDF viewer pages take it. */
export async function SUB_CopyPdfForViewing(FileDocument: FileDocument): Promise<string> {
  return viewerPath(await SUB_CopyFileDocumentForViewing(FileDocument));
}

/** The path of a file in the documents folder as the PDF viewer pages take it. */
export const viewerPath = (path: string): string =>
  getPlatform() === "android" ? getFullPathNoPrefix(path, "DocumentsDirectory", SUB_IsLoggingEnabled()) : path;

/** For viewer pages: the file at the path that they were given. */
export const openViewerFile = async (path: string): Promise<Blob> => new Blob([await readBytes(whole(path))]);

/** Opens that file in the phone's own viewer. */
export const viewOutside = (path: string) => viewFile(whole(path), "FullPath", SUB_IsLoggingEnabled());

/** For viewer pages, when they close: the file was put there for them. */
export const closeViewerFile = (path: string): void => removeFile(whole(path));

const whole = (path: string) => fullPath(path, path.startsWith("/") ? "FullPath" : "DocumentsDirectory");

/** A step whose failure stands in the action log, too. */
async function recorded<T>(what: string, step: () => Promise<T>): Promise<T> {
  try {
    return await step();
  } catch (error) {
    const message = error instanceof Error ? error.message : String(error);
    await SUB_WriteToLog("SUB_CopyFileDocumentForViewing", "Exception", `${what}: ${message}`, true);
    throw error;
  }
}
