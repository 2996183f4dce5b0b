import { writeToLog } from "./actionLog";
import { documents } from "./documentsFolder";
import { getPlatform } from "./platform";

/** How a path is given: whole, or from the app's documents folder on. */
export type PathType = "FullPath" | "DocumentsDirectory";

/** Where a path leads, as Android's file system wants it there. */
export function getFullPath(path: string, pathType: PathType, platform = getPlatform()): string {
  const full = fullPath(path, pathType);
  return platform === "android" && !full.startsWith("file://") ? `file://${full}` : full;
}

/** Where a path leads. */
export const fullPath = (path: string, pathType: PathType): string =>
  pathType === "FullPath" ? path : `${documents}${path.startsWith("/") ? "" : "/"}${path}`;

/**
 * What the file actions begin with: refuses a missing argument, says where the path leads, and writes
 * both to the action log when asked to.
 */
export function enter(
  action: string,
  log: boolean,
  filepath: string,
  pathType: PathType,
  more: object = {},
  form = getFullPath,
): string {
  need({ "file path": filepath, "path type": pathType });
  const full = form(filepath, pathType);
  if (log) report(action, { filepath, pathType, ...more }, `Full path: ${full}`);
  return full;
}

/** Refuses the first argument that is missing. */
export function need(given: Record<string, unknown>): void {
  for (const [name, value] of Object.entries(given)) if (!value) throw new Error(`No ${name} specified`);
}

export function report(action: string, given: object, message: string): void {
  writeToLog(action, "Parameters", JSON.stringify(given));
  writeToLog(action, "Info", message);
}
