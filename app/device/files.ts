/*
 * Offers reading, writing, copying and viewing of files by path and path type. Each action refuses
 * missing arguments, works out the full path and, when asked to, writes both to the action log
 * before it touches a file; `enter` does this for those that take a single path. Callers pass and
 * get contents as Base64, while the documents folder works with bytes.
 */
import { fromBase64, toBase64 } from "./base64";
import { isThere, makeFolder, readBytes, writeBytes } from "./documentsFolder";
import { enter, fullPath, getFullPath, need, type PathType, report } from "./paths";
import { showFile } from "./showFile";

export { getPlatform } from "./platform";

export const exists = async (path: string, pathType: PathType, log: boolean): Promise<boolean> =>
  isThere(enter("exists", log, path, pathType));

/** Makes a folder. What a backup of the phone holds, browsers decide by themselves. */
export async function mkdir(
  path: string,
  pathType: PathType,
  _excludeFromBackup: boolean,
  log: boolean,
): Promise<true> {
  // Not through `enter`, because the log lines differ: they say `dirpath` and list the options.
  need({ "file path": path, "path type": pathType });
  const full = getFullPath(path, pathType);
  if (log)
    report("mkdir", { dirpath: path, pathType }, `mkdir options: ${JSON.stringify({ fullPath: full, options: {} })}`);
  makeFolder(full);
  return true;
}

export async function copyFile(
  path: string,
  pathType: PathType,
  destPath: string,
  destPathType: PathType,
  log: boolean,
): Promise<void> {
  // All four are checked before anything is read; the error names the first one missing, in this
  // order.
  need({ "file path": path, "path type": pathType, "destination path": destPath, "destination type": destPathType });
  const [from, to] = [getFullPath(path, pathType), getFullPath(destPath, destPathType)];
  const given = { filepath: path, filepathType: pathType, destPath, destPathType };
  if (log) report("copyFile", given, `Full file path: ${from}, full dest path: ${to}`);
  // The source is read to its end before the destination is touched, so a missing source leaves
  // the destination as it was.
  writeBytes(to, await readBytes(from));
}

/** The whole file in Base64. */
export const readFile = async (path: string, pathType: PathType, log: boolean): Promise<string> =>
  toBase64(await readBytes(enter("readFile", log, path, pathType)));

/** Writes what is given in Base64, in place of what the file held. */
export async function writeFile(path: string, pathType: PathType, data: string, log: boolean): Promise<true> {
  // `enter` knows nothing of `data`, so it is checked here, before its length is taken. Empty data
  // counts as missing.
  need({ "file path": path, "path type": pathType, data });
  // The log gets the length of the Base64 text, never the text itself.
  writeBytes(enter("writeFile", log, path, pathType, { dataLength: data.length }), fromBase64(data));
  return true;
}

/** Opens a file in the phone's own viewer. */
export async function viewFile(path: string, pathType: PathType, log: boolean): Promise<true> {
  // Outside the `try`, so that a missing argument keeps its own message.
  const full = enter("viewFile", log, path, pathType, {}, fullPath);
  try {
    // The viewer gets the last part of the path as the name: `/documents/a/b.pdf` is shown as
    // `b.pdf`.
    await showFile(full.split("/").at(-1) ?? "", await readBytes(full));
    return true;
  } catch (cause) {
    // A file that isn't there ends here too; what really happened is in `cause`.
    throw new Error("Failed to open document", { cause });
  }
}

export const getFullPathNoPrefix = (path: string, pathType: PathType, log: boolean): string =>
  enter("getFullPath", log, path, pathType, {}, fullPath);

export const IsNativeFileSystemAvailable = (): boolean => "indexedDB" in globalThis;
