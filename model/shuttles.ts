import { withPoints } from "./degrees";
import { date, Entity, one, stored } from "./entity";
import { riders } from "./roles";

/** A vehicle with its driver, and the route that it drives to work and back. */
export class Shuttle extends Entity {
  static stored = stored<Shuttle>("Kalto_Shuttle.Shuttle", "down", { few: true, roles: riders });
  RouteName = "";
  DriverName = "";
  DriverPhoneNumber = "";
  CarLicensePlate = "";
  CarBrand = "";
  /** Of both, only the time of day counts. */
  DepartTime = date();
  ReturnTime = date();
  /** The person in charge of it. */
  ShuttleContact = "";
}

export class ShuttleStop extends Entity {
  static stored = stored<ShuttleStop>("Kalto_Shuttle.ShuttleStop", "down", {
    few: true,
    roles: riders,
    kept: withPoints,
  });
  StopGUID = "";
  Latitude = "";
  Longitude = "";
  Title = "";
  IsOrigin = false;
  IsDestination = false;
  /** Its place along the route. */
  Index = 0;
  ShuttleStop_Shuttle = one(() => Shuttle);
}

/** Somebody's seat. Deleting it gives it up. */
export class ShuttleUser extends Entity {
  static stored = stored<ShuttleUser>("Kalto_Shuttle.ShuttleUser", "down", { deletes: true, roles: riders });
  ShuttleUser_Shuttle = one(() => Shuttle);
}

/** A request for a seat. It waits for an answer as long as it exists; deleting it withdraws it. */
export class ShuttleRequest extends Entity {
  static stored = stored<ShuttleRequest>("Kalto_Shuttle.ShuttleRequest", "up", {
    deletes: true,
    returns: true,
    roles: riders,
  });
  ShuttleRequestReason: ShuttleRequestReason = "NewRegistration";
  /** Where the user wants to be picked up. */
  Latitude = "";
  Longitude = "";
  createdDate = date();
  ShuttleRequest_Shuttle = one(() => Shuttle);
}

export const shuttleRequestReasons = {
  NewRegistration: ["Yeni kayıt", "New registration"],
  AddressChange: ["Adres değişikliği", "Address change"],
} as const;
export type ShuttleRequestReason = keyof typeof shuttleRequestReasons;
