import { date, Entity, number, stored } from "./entity";

/** How a path is given: whole, or from the app's documents folder on. */
export type PathType = "FullPath" | "DocumentsDirectory";

/** What the document picker brought; empty when the user picked nothing. */
export class DocumentPickerResult extends Entity {
  DocumentPicked = false;
  Name = "";
  /** Where the file actions find it, with the path type `FullPath`, until the app is closed. */
  Uri = "";
  FileType = "";
}

/** One line of what the file actions report. */
export class NativeActionLog extends Entity {
  static stored = stored<NativeActionLog>("NativeFileDocuments.NativeActionLog", "device");
  LoggedAt = date();
  ActionName = "";
  LogType: LogType = "Info";
  LogMessage = "";
}

export type LogType = "Info" | "Error" | "Exception" | "Parameters";

/** The file that a PDF viewer page shows. */
export class PdfViewerContext extends Entity {
  /** Whole on Android, from the documents folder on elsewhere. */
  FilePath = "";
}

/** The phone's network at one moment, and how far away the server is. */
export class ConnectionStats extends Entity {
  Connected = false;
  InternetReachable = false;
  ConnectionType = "";
  Strength = number();
  Carrier = "";
  Generation = "";
  SendRequestTime = date();
  ReceivedRequestTime = date();
  SendResponseTime = date();
  ReceivedResponseTime = date();
  /** One way, in milliseconds. */
  Latency = number();
}

export class TaskListTextItem extends Entity {
  Value = "";
}

/** The first five texts of a task row. */
export class TaskListTextItemsHelper extends Entity {
  Value1 = "";
  Value2 = "";
  Value3 = "";
  Value4 = "";
  Value5 = "";
}
