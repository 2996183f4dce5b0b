import { date, Entity, stored } from "./entity";

/** One line of what the file actions report. */
export class NativeActionLog extends Entity {
  static stored = stored<NativeActionLog>("NativeFileDocuments.NativeActionLog", "device");
  LoggedAt = date();
  ActionName = "";
  LogType: LogType = "Info";
  LogMessage = "";
}

export type LogType = "Info" | "Error" | "Exception" | "Parameters";
