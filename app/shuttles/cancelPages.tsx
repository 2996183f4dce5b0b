/*
 * Registers the two questions asked before a seat or a waiting request is cancelled, and the two
 * pages that report it done. A question only runs its action; the action itself opens the page
 * with the result.
 */
import { riders } from "../../model/roles";
import { confirmPage } from "../patterns/confirmPage";
import { resultPage } from "../patterns/resultPage";
import { page } from "../runtime/pages";
import { ACT_ShuttleRequest_Cancel } from "./pending";
import { ACT_CancelShuttle } from "./registration";
import { NAV_ShuttleRequest_New } from "./request";

const common = { title: ["Servisi iptal et", "Cancel shuttle reservation"], may: riders } as const;

page(
  "Kalto_Shuttle_Mobile.Shuttle_CancelConfirmation",
  confirmPage({
    ...common,
    text: ["Servisiniz iptal edilecektir.", "Your reservation will be canceled."],
    // The seat is removed first, and the result page opens after that, so a failed removal never
    // reports success.
    run: ({ ShuttleUser }) => ACT_CancelShuttle(ShuttleUser),
  }),
);

page(
  "Kalto_Shuttle_Mobile.ShuttleRequest_CancelConfirmation",
  confirmPage({
    ...common,
    text: ["Servis talebiniz iptal edilecektir.", "Your request will be canceled."],
    // This may end without a cancellation: if the request has been answered meanwhile, the action
    // leads to the seat or just closes the question.
    run: ({ ShuttleRequestViewModal }) => ACT_ShuttleRequest_Cancel(ShuttleRequestViewModal),
  }),
);

/**
 * Starting a new request from here also closes these result pages, which begin names in its close
 * option.
 */
const again = {
  caption: ["Yeni servis talep et", "Make a new reservation"],
  for: riders,
  onTap: NAV_ShuttleRequest_New,
} as const;

page(
  "Kalto_Shuttle_Mobile.Shuttle_CancelConfirmed",
  resultPage(["Servisiniz iptal edildi.", "Reservation is canceled."], again),
);
page(
  "Kalto_Shuttle_Mobile.ShuttleRequest_CancelConfirmed",
  resultPage(["Servis talebiniz iptal edildi", "Shuttle request is canceled."], again),
);
