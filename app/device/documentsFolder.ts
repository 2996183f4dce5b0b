import { isContentsAddress, readContents } from "../runtime/contents";

/**
 * The app's documents folder. Payslips and letters are put there for a viewer to open: it lies in memory, so
 * that none outlives the app on the phone. Nothing else can be written or named by a path.
 */
export const documents = "/documents";

export const isThere = (path: string): boolean => folder.has(keyOf(path));

export const makeFolder = (path: string): void => void folder.set(keyOf(path), undefined);

export const writeBytes = (path: string, bytes: Uint8Array<ArrayBuffer>): void => void folder.set(keyOf(path), bytes);

/** The bytes of a file in the folder, of one that the user picked, or of a file document. */
export async function readBytes(path: string): Promise<Uint8Array<ArrayBuffer>> {
  const address = plain(path);
  const file = picked.get(address);
  if (file) return new Uint8Array(await file.arrayBuffer());
  if (isContentsAddress(address)) return readContents(address);
  const bytes = folder.get(keyOf(path));
  if (!bytes) throw new Error(`There is no file ${address}`);
  return bytes;
}

export const removeFile = (path: string): void => void folder.delete(keyOf(path));

/** An address at which a picked file can be read until the app is closed. */
export function addressFor(file: File): string {
  const address = URL.createObjectURL(file);
  picked.set(address, file);
  return address;
}

/** How many bytes a picked file has. */
export const sizeOfPicked = (address: string): number => picked.get(address)?.size ?? 0;

/** Lets go of a picked file before the app is closed. */
export function dropPicked(address: string): void {
  URL.revokeObjectURL(address);
  picked.delete(address);
}

/** Files by their path; folders have no bytes. */
const folder = new Map<string, Uint8Array<ArrayBuffer> | undefined>();
const picked = new Map<string, File>();

const plain = (path: string) => path.replace(/^file:\/\//, "");

function keyOf(path: string): string {
  const [root, ...steps] = plain(path).split("/").filter(Boolean);
  if (`/${root}` !== documents || !steps.length || steps.some((step) => step === "." || step === ".."))
    throw new Error(`Not in the documents folder: ${path}`);
  return steps.join("/");
}
