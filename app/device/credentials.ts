import { readNote, writeNote } from "../runtime/store";

/** One entry for each service, encrypted on the phone and gone with the session. No line of the log holds a password. */

export async function StoreGenericPassword(userName: string, password: string, service: string): Promise<boolean> {
  try {
    await writeNote(service, { userName, password }, "credentials");
    return true;
  } catch (error) {
    console.error("Error storing the password", error);
    return false;
  }
}

/** Fails when there is none: that is how callers learn it. */
export async function ReadGenericPassword(service: string): Promise<string> {
  try {
    const { password } = (await find(service)) ?? none();
    console.info("Password retrieved successfully");
    return password;
  } catch (cause) {
    throw new Error("Error retrieving the password", { cause });
  }
}

export async function RemoveGenericPassword(service: string): Promise<boolean> {
  try {
    const isThere = !!(await find(service));
    if (isThere) await writeNote(service, undefined, "credentials");
    console.info(isThere ? "PIN deleted successfully" : "No PIN was stored to delete");
    return isThere;
  } catch (error) {
    console.error("Error deleting the PIN", error);
    return false;
  }
}

const find = (service: string) => readNote<{ userName: string; password: string }>(service, "credentials");

function none(): never {
  throw new Error("No password stored");
}
