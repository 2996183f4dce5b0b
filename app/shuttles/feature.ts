/*
 * Declares the shuttle pages with the parameters that each one takes, and ties their names to the
 * code that is imported for them. The page modules come in through a dynamic import, so this file
 * refers to them without loading them at once.
 */
import type { Shuttle, ShuttleRequest, ShuttleUser } from "../../model/shuttles";
import { defineStarts } from "../patterns/starts";
import { chunk, noParams, params } from "../runtime/pages";
import type { ShuttleRequestViewModal } from "./pending";

/**
 * The parameters exist as types only: no value is given here, and the caller of open supplies the
 * object.
 */
const shuttle = params<{ Shuttle: Shuttle }>();
const registration = params<{ ShuttleUser: ShuttleUser }>();
const request = params<{ ShuttleRequest: ShuttleRequest }>();

/**
 * A name here has to match the one given to page() in a module that ./pages imports.
 */
export const pages = chunk(() => import("./pages"), {
  "Kalto_Shuttle_Mobile.Shuttle_Overview": noParams,
  "Kalto_Shuttle_Mobile.Shuttle_Details": registration,
  "Kalto_Shuttle_Mobile.Shuttle_Details_NoShuttle": noParams,
  "Kalto_Shuttle_Mobile.Shuttle_Details_Map": shuttle,
  "Kalto_Shuttle_Mobile.Shuttle_CancelConfirmation": registration,
  "Kalto_Shuttle_Mobile.Shuttle_CancelConfirmed": noParams,
  "Kalto_Shuttle_Mobile.Shuttle_Search": noParams,
  "Kalto_Shuttle_Mobile.Shuttle_Search_Map": shuttle,
  "Kalto_Shuttle_Mobile.ShuttleRequest_SelectShuttle": request,
  "Kalto_Shuttle_Mobile.ShuttleRequest_PinLocation": request,
  "Kalto_Shuttle_Mobile.ShuttleRequest_Confirmed": noParams,
  "Kalto_Shuttle_Mobile.ShuttleRequest_Details": noParams,
  "Kalto_Shuttle_Mobile.ShuttleRequest_AddressChange": registration,
  "Kalto_Shuttle_Mobile.ShuttleRequest_CancelConfirmation": params<{
    ShuttleRequestViewModal: ShuttleRequestViewModal;
  }>(),
  "Kalto_Shuttle_Mobile.ShuttleRequest_CancelConfirmed": noParams,
});

// Makes the hub the page behind the start NAV_Shuttle.
defineStarts({ NAV_Shuttle: "Kalto_Shuttle_Mobile.Shuttle_Overview" });

/**
 * An interface can extend a named type but not a typeof expression, hence this alias. The merged
 * interface then adds these pages to those of the runtime.
 */
type Own = typeof pages;
declare module "../runtime/pages" {
  interface Pages extends Own {}
}
