import { FileDocument } from "../../model/file";
import { addressOf, readContents, writeContents } from "../runtime/contents";
import { typeOf } from "../runtime/objects";
import { writeToLog } from "./actionLog";
import { readBytes } from "./documentsFolder";
import { enter, need, type PathType } from "./paths";
import { showFile } from "./showFile";

/** A document's file, for a picture on a page; nothing while it has none. */
export const fileOf = async (document: FileDocument): Promise<Blob | undefined> =>
  document.HasContents ? new Blob([await readContents(addressOf(document))]) : undefined;

/** The address of a document's stored contents; the file actions read it with the path type `FullPath`. */
export const getFileDocumentUrl = addressOf;

/** Hands a document's file to the phone's own viewer. */
export const DownloadFile = async (document: FileDocument): Promise<void> =>
  showFile(document.Name, await readContents(addressOf(document)));

/** Makes a file the contents of a document. They reach the server with the committed document. */
export async function saveToFileDocument(
  path: string,
  pathType: PathType,
  fileDocument: FileDocument,
  fileName: string,
  log: boolean,
): Promise<true> {
  need({ "file path": path, "path type": pathType, "file document": fileDocument });
  if (!(fileDocument instanceof FileDocument)) {
    const { name, stored } = typeOf(fileDocument);
    throw new Error(`Entity ${stored?.name ?? name} does not inherit from System.FileDocument`);
  }
  need({ "file name": fileName });
  const bytes = await readBytes(enter("saveToFileDocument", log, path, pathType, { guid: fileDocument.id }));
  try {
    await writeContents(fileDocument, fileName, bytes);
    return true;
  } catch (error) {
    writeToLog("saveToFileDocument", "Exception", String(error));
    throw error;
  }
}
