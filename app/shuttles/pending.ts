/*
 * Shows, questions and cancels the request that waits for approval. One view object carries the
 * state through these steps: ACT_ShowAwaitingApprovalActions must put the request into it before
 * the question opens, because ACT_ShuttleRequest_Cancel reads the request from there.
 */
import { Entity, one } from "../../model/entity";
import { ShuttleRequest, ShuttleUser } from "../../model/shuttles";
import { alertBox } from "../runtime/messages";
import { byId, change, create, first } from "../runtime/objects";
import { closePages, open } from "../runtime/stack";
import { removeNow } from "../runtime/sync";
import { information } from "../runtime/systemTexts";
import type { Wording } from "../runtime/texts";
import { myShuttle, refreshShuttles } from "./registration";

/** The request that waits, with the sheet of what can be done with it. */
export class ShuttleRequestViewModal extends Entity {
  BottomSheetToggle = false;
  ShuttleRequestViewModal_ShuttleRequest = one(() => ShuttleRequest);
}

export const DS_ShuttleRequestViewModal = () => create(ShuttleRequestViewModal);

/**
 * Takes the first stored request; with none, the page shows its empty state.
 */
export const DS_ShuttleRequest_Existing = () => first(ShuttleRequest);

export const ACT_ShowAwaitingApprovalActions = (request: ShuttleRequest, view: ShuttleRequestViewModal) =>
  change(view, { BottomSheetToggle: true, ShuttleRequestViewModal_ShuttleRequest: request });

export function NAV_ShuttleRequest_CancelConfirmation(view: ShuttleRequestViewModal): Promise<void> {
  // Lowers the sheet before leaving, so that it does not stand open when the user comes back.
  view.BottomSheetToggle = false;
  return open("Kalto_Shuttle_Mobile.ShuttleRequest_CancelConfirmation", { ShuttleRequestViewModal: view });
}

const question = "Kalto_Shuttle_Mobile.ShuttleRequest_CancelConfirmation";
const details = "Kalto_Shuttle_Mobile.ShuttleRequest_Details";

const approved: Wording = [
  "Servis talebiniz bu arada onaylandı. Servise ihtiyacınız yoksa servis bilgilerinizden iptal edebilirsiniz.",
  "Your shuttle request has been approved in the meantime. If you don't need the seat, cancel it under My shuttle.",
];

export async function ACT_ShuttleRequest_Cancel(view: ShuttleRequestViewModal): Promise<void> {
  const { ShuttleRequestViewModal_ShuttleRequest: request } = view;
  // Read before the refresh, which may take the request away; its shuttle is still needed to find
  // the seat.
  const wanted = request?.ShuttleRequest_Shuttle;
  // The page may have been open since before the request was answered: then nothing is cancelled.
  await refreshShuttles();
  // The view can still hold a request that the refresh has dropped, so the store is asked by id.
  if (!request || !byId(ShuttleRequest, request.id)) {
    // A seat on the requested shuttle counts as approval. If the request was for route A and the
    // only seat is on route B, none is found and the question just closes.
    const seat = wanted && first(ShuttleUser, { ShuttleUser_Shuttle: wanted });
    if (!seat) return closePages(question, view);
    await alertBox(information, approved, myShuttle);
    return open("Kalto_Shuttle_Mobile.Shuttle_Details", { ShuttleUser: seat }, { close: [question, details] });
  }
  // Awaited, so that a failed removal does not reach the result page.
  await removeNow(request);
  await open("Kalto_Shuttle_Mobile.ShuttleRequest_CancelConfirmed", {}, { close: question, over: view });
}
