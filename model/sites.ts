import { withPoints } from "./degrees";
import { Entity, stored } from "./entity";

/** A site of the group. */
export class FirmLocation extends Entity {
  static stored = stored<FirmLocation>("Kalto_Firm.FirmLocation", "down", { few: true, kept: withPoints });
  Active = true;
  /** What the search looks in. */
  SearchString = "";
  /** The name. */
  DisplayValue = "";
  LocationCode = "";
  Address = "";
  Latitude = "";
  Longitude = "";
  Description = "";
  PhoneNumber = "";
}
