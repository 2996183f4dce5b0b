import { Account } from "./account";
import { date, Entity, one, stored } from "./entity";

/** What a worker of the group company says to the shift plan of a week. */
export class Response extends Entity {
  static stored = stored<Response>("Kalto_FendroShift.Response", "both", { writes: ["Status", "ResponseDate"] });
  Status: FendroWorkPlanStatus = "Deactive";
  RequestDate = date();
  ResponseDate = date();
  Response_Account = one(() => Account);
}

export const workPlanStatuses = {
  /** The worker has not been asked yet. */
  Deactive: ["Popup gönderilmedi", "Pop up not sent"],
  Accepted: ["Onaylandı", "Accepted"],
  Denied: ["Reddedildi", "Denied"],
  Pending: ["Yanıt Bekliyor", "Pending"],
} as const;
export type FendroWorkPlanStatus = keyof typeof workPlanStatuses;
