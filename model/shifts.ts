import { Account } from "./account";
import { endOf } from "./dates";
import { date, Entity, one, stored } from "./entity";

/** A week of the group company's shift plan. */
export class Week extends Entity {
  static stored = stored<Week>("Kalto_FendroShift.Week", "down", { few: true });
  /** Its Monday, at noon: it is the same day for a phone abroad. */
  BeginDate = date();
}

/** Whether nobody works by its plan any more, so that there is nothing to confirm or reject. */
export const isOver = (week: Pick<Week, "BeginDate"> | undefined, now: Date): boolean =>
  !!week?.BeginDate && endOf("week", week.BeginDate) < now;

/** What a worker of the group company says to the shift plan of a week. */
export class Response extends Entity {
  static stored = stored<Response>("Kalto_FendroShift.Response", "both", { writes: ["Status", "ResponseDate"] });
  Status: FendroWorkPlanStatus = "Deactive";
  /** When the worker was asked, or will be. */
  RequestDate = date();
  ResponseDate = date();
  Response_Account = one(() => Account);
  Response_Week = one(() => Week);
}

export const workPlanStatuses = {
  /** The worker has not been asked yet. */
  Deactive: ["Popup gönderilmedi", "Pop up not sent"],
  Accepted: ["Onaylandı", "Accepted"],
  Denied: ["Reddedildi", "Denied"],
  Pending: ["Yanıt Bekliyor", "Pending"],
} as const;
export type FendroWorkPlanStatus = keyof typeof workPlanStatuses;
