import { type Shuttle, ShuttleRequest, ShuttleStop, ShuttleUser } from "../../model/shuttles";
import { callNumber } from "../patterns/callNumber";
import { byId, find, first, sortBy } from "../runtime/objects";
import { open } from "../runtime/stack";
import { removeNow, synchronise } from "../runtime/sync";
import type { Wording } from "../runtime/texts";
import { NAV_ShuttleRequest_New } from "./request";

export const myShuttle: Wording = ["Servis bilgilerim", "My shuttle"];

/** Runs whenever the hub comes into view. When it fails, the tiles still work. */
export async function OL_Shuttle(): Promise<void> {
  try {
    await refreshShuttles();
  } catch (error) {
    console.error("An error occured refreshing shuttle service.", error);
  }
}

export async function NAV_ShuttleDetails(): Promise<void> {
  await refreshShuttles();
  const seat = first(ShuttleUser);
  if (seat) await open("Kalto_Shuttle_Mobile.Shuttle_Details", { ShuttleUser: seat });
  else await open("Kalto_Shuttle_Mobile.Shuttle_Details_NoShuttle");
}

/** Opens a waiting request first, even for users with a seat: nobody should ask twice by mistake. */
export async function NAV_ShuttleRequest(): Promise<void> {
  await refreshShuttles();
  if (first(ShuttleRequest)) return open("Kalto_Shuttle_Mobile.ShuttleRequest_Details");
  const seat = first(ShuttleUser);
  if (seat) return open("Kalto_Shuttle_Mobile.ShuttleRequest_AddressChange", { ShuttleUser: seat });
  await NAV_ShuttleRequest_New();
}

/** The seat, unless it has been given up since its page was opened. */
export const DS_ShuttleUser = ({ id }: ShuttleUser) => byId(ShuttleUser, id);

export const DS_ShuttleStops = (shuttle: Shuttle): ShuttleStop[] =>
  sortBy(find(ShuttleStop, { ShuttleStop_Shuttle: shuttle }), ({ Index }) => Index);

export const ACT_ShuttleDriver_Call = ({ DriverPhoneNumber }: Shuttle) => callNumber(DriverPhoneNumber);

export async function ACT_CancelShuttle(seat: ShuttleUser): Promise<void> {
  await removeNow(seat);
  await open(
    "Kalto_Shuttle_Mobile.Shuttle_CancelConfirmed",
    {},
    { close: "Kalto_Shuttle_Mobile.Shuttle_CancelConfirmation", over: seat },
  );
}

/** Brings seat, requests and routes as the server has them, and takes away what has ended. */
export const refreshShuttles = () => synchronise([]);
