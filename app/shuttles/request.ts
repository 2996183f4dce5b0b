import { Shuttle, ShuttleRequest, type ShuttleRequestReason } from "../../model/shuttles";
import { noteChange } from "../runtime/forms";
import { change, create, find } from "../runtime/objects";
import { sending } from "../runtime/running";
import { server } from "../runtime/server";
import { open } from "../runtime/stack";
import { addNow } from "../runtime/sync";
import type { Spot } from "../widgets/MapView";
import type { ShuttleViewModal } from "./place";

export const NAV_ShuttleRequest_New = () => begin("NewRegistration");
export const NAV_ShuttleRequest_AddressChange = () => begin("AddressChange");

export const DS_Shuttles = () => find(Shuttle);

export function ACT_ShuttleRequest_SelectShuttle(request: ShuttleRequest, shuttle: Shuttle): Promise<void> {
  request.ShuttleRequest_Shuttle = shuttle;
  return open("Kalto_Shuttle_Mobile.ShuttleRequest_PinLocation", { ShuttleRequest: request });
}

export function ACT_PinShuttleRequestLocation(request: ShuttleRequest, view: ShuttleViewModal, spot: Spot): void {
  change(request, spot);
  change(view, { ...spot, ShowShuttleDetails: true });
  noteChange(view);
}

/** The phone keeps a request only once the server has it: after a failure, the user tries again on the same page. */
export async function ACT_SaveShuttleRequest(request: ShuttleRequest): Promise<void> {
  const { Latitude, Longitude } = request;
  await sending(server.shuttles.checkPickupPoint({ Latitude, Longitude }));
  request.createdDate = new Date();
  await addNow(request);
  await open("Kalto_Shuttle_Mobile.ShuttleRequest_Confirmed", {}, { close: request });
}

/** Nothing is kept of a request that is left before it is sent. */
const begin = (ShuttleRequestReason: ShuttleRequestReason) =>
  open(
    "Kalto_Shuttle_Mobile.ShuttleRequest_SelectShuttle",
    { ShuttleRequest: create(ShuttleRequest, { ShuttleRequestReason }) },
    // Behind the new request, the way back would lead to the message that one is cancelled.
    { close: ["Kalto_Shuttle_Mobile.ShuttleRequest_CancelConfirmed", "Kalto_Shuttle_Mobile.Shuttle_CancelConfirmed"] },
  );
