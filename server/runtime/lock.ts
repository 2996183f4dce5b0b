import { DatabaseSync, type DatabaseSyncInstance } from "@photostructure/sqlite";
import { fileIn } from "./db";
import { SettingError } from "./settings";

/**
 * Keeps other servers off a folder until the result is called or the process ends, in whatever way: of two on one
 * database, each would fail with many of its writes. The lock lies beside the database, or nobody could back that up.
 */
export function lockFolder(folder: string): () => void {
  const lock = new DatabaseSync(fileIn(folder, "kalto.lock"), { timeout: 0 });
  try {
    lock.exec("BEGIN EXCLUSIVE");
  } catch (error) {
    lock.close();
    if ((error as { errcode?: number }).errcode !== busy) throw error;
    throw new SettingError(`Another server runs on DATA_DIR ${folder}: end it first, or choose another folder`);
  }
  locks.add(lock);
  return () => {
    if (locks.delete(lock)) lock.close();
  };
}

const busy = 5;

/** A lock that nothing refers to would be collected, and so opened. */
const locks = new Set<DatabaseSyncInstance>();
