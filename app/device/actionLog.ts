import { type LogType, NativeActionLog } from "../../model/device";
import { commit, create } from "../runtime/objects";

/** For the file actions: writes a line and lets the action go on, whatever becomes of it. */
export const writeToLog = (ActionName: string, LogType: LogType, LogMessage: string): void =>
  void add(ActionName, LogType, LogMessage).catch(() => {});

/** For flows: what went wrong is always written, the rest when `WriteToLog` says so. */
export async function SUB_WriteToLog(
  ActionName: string,
  LogType: LogType,
  LogMessage: string,
  WriteToLog: boolean,
): Promise<void> {
  if (WriteToLog || LogType === "Error" || LogType === "Exception") await add(ActionName, LogType, LogMessage);
}

/** What flows pass to the file actions as their log switch. */
export const SUB_IsLoggingEnabled = () => false;

const add = (ActionName: string, LogType: LogType, LogMessage: string) =>
  commit(create(NativeActionLog, { LoggedAt: new Date(), ActionName, LogType, LogMessage }));
