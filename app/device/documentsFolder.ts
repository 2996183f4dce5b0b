import { isContentsAddress, readContents } from "../runtime/contents";
import { openDatabase } from "../runtime/store";

/**
 * The app's documents folder: files by their path, and folders as paths without contents. It lies in
 * the store's database and so goes when the session ends. Nothing else can be written or named by a path.
 */
export const documents = "/documents";

export const isThere = async (path: string): Promise<boolean> =>
  (await openDatabase().getKey("documents", keyOf(path))) !== undefined;

export async function makeFolder(path: string): Promise<void> {
  await openDatabase().put("documents", "folder", keyOf(path));
}

export async function writeBytes(path: string, bytes: Uint8Array): Promise<void> {
  await openDatabase().put("documents", bytes, keyOf(path));
}

/** The bytes of a file in the folder, of one that the user picked, or of a file document. */
export async function readBytes(path: string): Promise<Uint8Array<ArrayBuffer>> {
  const address = plain(path);
  const file = picked.get(address);
  if (file) return new Uint8Array(await file.arrayBuffer());
  if (isContentsAddress(address)) return readContents(address);
  const bytes = await openDatabase().get("documents", keyOf(path));
  if (!(bytes instanceof Uint8Array)) throw new Error(`There is no file ${address}`);
  return bytes as Uint8Array<ArrayBuffer>;
}

/** Removes a folder with all that is in it. */
export async function removeFolder(path: string): Promise<void> {
  const key = keyOf(path);
  await openDatabase().delete("documents", IDBKeyRange.bound(key, `${key}/\uffff`));
}

/** An address at which a picked file can be read until the app is closed. */
export function addressFor(file: File): string {
  const address = URL.createObjectURL(file);
  picked.set(address, file);
  return address;
}

/** Lets go of a picked file before that. */
export function dropPicked(address: string): void {
  URL.revokeObjectURL(address);
  picked.delete(address);
}

const picked = new Map<string, File>();

const plain = (path: string) => path.replace(/^file:\/\//, "");

function keyOf(path: string): string {
  const [root, ...steps] = plain(path).split("/").filter(Boolean);
  if (`/${root}` !== documents || !steps.length || steps.some((step) => step === "." || step === ".."))
    throw new Error(`Not in the documents folder: ${path}`);
  return steps.join("/");
}
