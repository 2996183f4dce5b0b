import type { FileDocument } from "../../model/file";
import { change, isShared, rowOf } from "./objects";
import { inTime, isOutOfReach, request, ServerError, withPatience } from "./server";
import { keepFile, readFile, type StoredRow, unseal } from "./store";

/** The address of a document's contents. It changes with them, so old ones never pass for new ones. */
export function addressOf(document: FileDocument): string {
  const { entity, id } = rowOf(document);
  return `${start}${entity}/${id}?${document.changedDate?.getTime() ?? ""}`;
}

export const isContentsAddress = (address: string) => address.startsWith(start);

/** The contents at such an address: fetched when they are first asked for, then kept on the phone. */
export async function readContents(address: string): Promise<Uint8Array<ArrayBuffer>> {
  const [id, version] = partsOf(address);
  const kept = await readFile(id);
  if (kept?.version === version) return new Uint8Array(await unseal(kept));
  const [entity = ""] = address.slice(start.length).split("/");
  // The server has no such file, and a proxy's log would show who has just written an ethics report.
  if (!isShared({ entity, id })) throw new ServerError("missing");
  const response = await request("GET", address.replace("/api/", ""));
  const bytes = new Uint8Array(await inTime(response.arrayBuffer()));
  await keepFile(id, version, bytes);
  return bytes;
}

/** Gives a document new contents. The server gets them when the document is committed and synchronised. */
export async function writeContents(document: FileDocument, Name: string, bytes: Uint8Array<ArrayBuffer>) {
  change(document, { Name, HasContents: true, Size: bytes.length, changedDate: new Date() });
  await keepFile(...partsOf(addressOf(document)), bytes);
}

/**
 * Sends the contents of a document's row. The synchronisation does so before it sends the row, and keeps that back if
 * this answers false: the server takes no more files for now, or the network doesn't let this one through.
 */
export async function sendContents({ entity, id }: StoredRow): Promise<boolean> {
  const kept = await readFile(id);
  if (!kept) return true;
  try {
    await request("PUT", `file/${entity}/${id}`, new Blob([await unseal(kept)]));
    return true;
  } catch (error) {
    if (!(error instanceof ServerError)) throw error;
    // A network may hold back this file alone. This fails where the server is out of reach: then all must wait.
    if (isOutOfReach(error)) await withPatience(5000, () => request("GET", "reach"));
    console.warn(error);
    // What the server will never take must not wait for ever: it refuses the row, too.
    return ["invalid", "tooLarge", "forbidden"].includes(error.code);
  }
}

const start = "/api/file/";

/** The id of the document, and which contents of it. */
function partsOf(address: string): [id: string, version: string] {
  const [, id = "", version = ""] = /([^/]+)\?(.*)/.exec(address) ?? [];
  return [id, version];
}
