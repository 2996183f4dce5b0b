import { date, Entity, number, stored } from "./entity";

/** The badge cache: how many tasks each source last had for the user. One record, new at every start. */
export class TasksBadgeCountData extends Entity {
  static stored = stored<TasksBadgeCountData>("Kalto_Mobile.TasksBadgeCountData", "device");
  SapHrBadgeCount = 0;
  ZeltaBadgeCount = 0;
  TolvikBadgeCount = 0;
  MarvenBadgeCount = 0;
  QuendorBadgeCount = 0;
  MorpaBadgeCount = 0;
  KaltoPlusBadgeCount = 0;
  LunvikBadgeCount = number();
  LastRefreshedOn = date();
}

/** What the task badge of one bottom bar shows. */
export class TaskHelper extends Entity {
  TasksCount = 0;
  /** Whether the cached counts are too old, so that the sources are asked again. */
  Refresh = false;
}
