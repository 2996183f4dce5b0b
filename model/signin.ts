import { Account } from "./account";
import { Entity, one, stored } from "./entity";

/** Where the identity provider leads back to. */
export const returnPath = "/oauth/v2/callback";

/** A phone that the account is bound to. */
export class MobileDevice extends Entity {
  static stored = stored<MobileDevice>("Kalto_Web.MobileDevice", "down");
  DeviceId = "";
  DeviceName = "";
  MobileDevice_Account = one(() => Account);
}
