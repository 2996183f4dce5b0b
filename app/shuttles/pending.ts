import { Entity, one } from "../../model/entity";
import { ShuttleRequest } from "../../model/shuttles";
import { byId, change, create, first } from "../runtime/objects";
import { closePages, open } from "../runtime/stack";
import { removeNow } from "../runtime/sync";
import { refreshShuttles } from "./registration";

/** The request that waits, with the sheet of what can be done with it. */
export class ShuttleRequestViewModal extends Entity {
  BottomSheetToggle = false;
  ShuttleRequestViewModal_ShuttleRequest = one(() => ShuttleRequest);
}

export const DS_ShuttleRequestViewModal = () => create(ShuttleRequestViewModal);

export const DS_ShuttleRequest_Existing = () => first(ShuttleRequest);

export const ACT_ShowAwaitingApprovalActions = (request: ShuttleRequest, view: ShuttleRequestViewModal) =>
  change(view, { BottomSheetToggle: true, ShuttleRequestViewModal_ShuttleRequest: request });

export function NAV_ShuttleRequest_CancelConfirmation(view: ShuttleRequestViewModal): Promise<void> {
  view.BottomSheetToggle = false;
  return open("Kalto_Shuttle_Mobile.ShuttleRequest_CancelConfirmation", { ShuttleRequestViewModal: view });
}

const question = "Kalto_Shuttle_Mobile.ShuttleRequest_CancelConfirmation";

export async function ACT_ShuttleRequest_Cancel(view: ShuttleRequestViewModal): Promise<void> {
  const { ShuttleRequestViewModal_ShuttleRequest: request } = view;
  // The page may have been open since before the request was approved: then nothing is cancelled, and the page says so.
  await refreshShuttles();
  if (!request || !byId(ShuttleRequest, request.id)) return closePages(question, view);
  await removeNow(request);
  await open("Kalto_Shuttle_Mobile.ShuttleRequest_CancelConfirmed", {}, { close: question, over: view });
}
