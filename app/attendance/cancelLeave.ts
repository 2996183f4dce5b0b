import { ask, toast } from "../runtime/messages";
import { change, create, refresh } from "../runtime/objects";
import { server } from "../runtime/server";
import { closePages, open } from "../runtime/stack";
import {
  LeaveRequestActionListViewModel,
  type LeaveRequestReturnMessage,
  type LeaveRequestSearchItem,
  MyRequestsDashboardItem,
} from "./views";

export const DS_LeaveRequestAwaitingApprovalViewModel = () => create(LeaveRequestActionListViewModel);

/** What the business also calls `ACT_ShowApprovedActions`. */
export const ACT_ShowAwaitingApprovalActions = (row: LeaveRequestSearchItem, view: LeaveRequestActionListViewModel) =>
  change(view, { ShowActions: true, LeaveRequestSearchItem: row });

/** Takes back the chosen request, and leads to the counters, which are fetched anew. */
export async function ACT_CancelAwaitingApprovalRequest(view: LeaveRequestActionListViewModel): Promise<void> {
  const { RequestNumber = 0, LeaveTypeDescription: type } = view.LeaveRequestSearchItem ?? {};
  const isSure = await ask([`${type} talebi sil?`, `Cancel the request "${type}"?`], {
    title: ["Talebi sil", "Cancel the request"],
    yes: ["Evet", "Yes"],
    no: ["Hayır", "No"],
  });
  if (!isSure) return hideActions(view);
  let answer: LeaveRequestReturnMessage;
  try {
    answer = await server.leave.cancel({ RequestNumber });
  } catch (error) {
    console.warn(error);
    return void toast(["İzin talebi ayrıntılarınız iptal edilemedi.", "Couldn't cancel your leave request details."]);
  } finally {
    // It may be cancelled though the answer was lost, or decided since the list was loaded: a fresh list shows it.
    refresh(MyRequestsDashboardItem);
  }
  if (answer.MessageType !== "Success")
    return open("Kalto_Mobile.LeaveRequest_Error_Page", { LeaveRequestReturnMessage: answer }, { over: view });
  hideActions(view);
  closePages(view);
  toast(["Talebiniz iptal edildi.", "Your request has been canceled."]);
}

const hideActions = (view: LeaveRequestActionListViewModel) =>
  change(view, { ShowActions: false, LeaveRequestSearchItem: undefined });

/** The actions go with their request, on which somebody may have decided meanwhile. */
export function closeWithout(requests: LeaveRequestSearchItem[], view: LeaveRequestActionListViewModel) {
  const chosen = view.LeaveRequestSearchItem?.RequestNumber;
  if (chosen && !requests.some(({ RequestNumber }) => RequestNumber === chosen)) hideActions(view);
  return requests;
}
