import { Entity } from "../../model/entity";
import { create } from "../runtime/objects";
import { writeToLog } from "./actionLog";
import { addressFor } from "./documentsFolder";

/** What the document picker brought; empty when the user picked nothing. */
class DocumentPickerResult extends Entity {
  DocumentPicked = false;
  Name = "";
  /** Where the file actions find it, with the path type `FullPath`, until the app is closed. */
  Uri = "";
  FileType = "";
}

/** Lets the user pick one file, of these comma-separated types or of any; to pick none is no failure. */
export async function openDocumentPicker(types: string, log: boolean): Promise<DocumentPickerResult> {
  const note = (type: "Parameters" | "Info", message: string) => log && writeToLog("openDocumentPicker", type, message);
  const accept = types ? types.split(",").map(kindOf) : [];
  note("Parameters", JSON.stringify({ type: accept }));
  const file = await pickFile(accept.join());
  if (!file) {
    note("Info", "Cancelled by user");
    return create(DocumentPickerResult);
  }
  const { name: Name, type: FileType } = file;
  const result = { DocumentPicked: true, Name, Uri: addressFor(file), FileType };
  note("Info", `Result: ${JSON.stringify(result)}`);
  return create(DocumentPickerResult, result);
}

/** Asks for a file of these kinds, or for a new photo; nothing when the user cancels. */
export function pickFile(accept: string, isPhoto = false): Promise<File | undefined> {
  const input = Object.assign(document.createElement("input"), { type: "file", accept, hidden: true });
  if (isPhoto) input.setAttribute("capture", "");
  // Outside the document, some browsers forget the input before the user has chosen.
  document.body.append(input);
  const picked = new Promise<File | undefined>((resolve) => {
    input.onchange = () => resolve(input.files?.[0]);
    input.oncancel = () => resolve(undefined);
  });
  input.click();
  return picked.finally(() => input.remove());
}

const kinds = new Map([
  ["images", "image/*"],
  ["video", "video/*"],
  ["audio", "audio/*"],
  ["pdf", "application/pdf"],
  ["plainText", "text/plain"],
]);

function kindOf(name: string): string {
  const kind = kinds.get(name);
  if (kind) return kind;
  const message = `openDocumentPicker: unknown type: ${name}`;
  console.error(message);
  throw new Error(message);
}
