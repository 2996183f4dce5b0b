/*
 * Draws the lists of leave requests: approved ones yet to begin, those awaiting approval, and the
 * history. The first two are the same `CancellableList` with different sources and looks. It keeps
 * the tapped request and the state of the action sheet in a view model, and ties its rows to
 * `MyRequestsDashboardItem`, which an attempt to cancel refreshes, so that the list is fetched
 * anew. The history only shows its rows. In all of them, the length of a request is asked for
 * separately, row by row.
 */
import { RequestCard } from "../patterns/RequestCard";
import { DataView } from "../runtime/DataView";
import { formatNumber } from "../runtime/format";
import { page } from "../runtime/pages";
import type { Wording } from "../runtime/texts";
import { BottomSheet, SheetItem } from "../widgets/BottomSheet";
import { Container } from "../widgets/Container";
import { Empty } from "../widgets/Empty";
import * as icons from "../widgets/icons";
import { ListView } from "../widgets/ListView";
import { Loading } from "../widgets/Loading";
import { Text } from "../widgets/Text";
import {
  ACT_CancelAwaitingApprovalRequest,
  ACT_ShowAwaitingApprovalActions,
  closeWithout,
  DS_LeaveRequestAwaitingApprovalViewModel,
} from "./cancelLeave";
import {
  DS_LeaveRequestAwaitingApporval,
  DS_LeaveRequestDayCount,
  DS_LeaveRequestHistory,
  DS_LeaveRequestNotYetHappend,
} from "./leave";
import { type LeaveRequestSearchItem, MyRequestsDashboardItem } from "./views";

/** A list whose requests can still be cancelled. */
interface Cancellable {
  text: Wording;
  /**
   * Stands in place of the rows when the source gives an empty list.
   */
  none: Wording;
  /**
   * A function, since the list calls it again for fresh rows after a request has been cancelled.
   */
  source: () => Promise<LeaveRequestSearchItem[]>;
  icon: string;
  look: "textSuccess" | "textWarning";
}

page("Kalto_Mobile.LeaveRequest_NotYetHappened", {
  title: ["Onaylanan izinlerim", "Future requests"],
  layout: "BottomBar_AppsArea",
  content: () => (
    <CancellableList
      text={[
        "İsterseniz onaylanmış taleplerinizi iptal edebilirsiniz.",
        "You may cancel your approved requests If you wish.",
      ]}
      none={["Onaylanmış izniniz yok.", "You have no approved leave."]}
      source={DS_LeaveRequestNotYetHappend}
      icon={icons.done}
      look="textSuccess"
    />
  ),
});

page("Kalto_Mobile.LeaveRequest_AwaitingApproval", {
  title: ["Onayda bekleyen izinler", "Awaiting vacation requests for approval"],
  layout: "BottomBar_AppsArea",
  content: () => (
    <CancellableList
      text={[
        "Onayda bekleyen taleplerinizi iptal edebilirsiniz.",
        "You may edit or reject the requests that are waiting for approval.",
      ]}
      none={["Onay bekleyen talebiniz yok.", "You have no requests waiting for approval."]}
      source={DS_LeaveRequestAwaitingApporval}
      icon={icons.clock}
      look="textWarning"
    />
  ),
});

page("Kalto_Mobile.LeaveRequest_History", {
  title: ["Geçmiş izin kullanımlarım", "Past vacation requests"],
  layout: "BottomBar_AppsArea",
  // The newest requests come first, by falling `RequestNumber` and not by the date of the leave.
  // No status is filtered out, so each row shows its own.
  content: () => (
    <Container class="spacingInnerMedium">
      <Container class="leaveRequestHistoryCard">
        <Text
          class="leaveRequestHistoryCardTitle"
          heading={2}
          text={["Geçmiş izin kullanımlarım", "Past vacation requests"]}
        />
        <DataView source={DS_LeaveRequestHistory} loading={<Loading />}>
          {(requests) => (
            <ListView
              of={requests}
              row={["leaveRequestHistoryItem", "listItemBorderBottom"]}
              page={10}
              empty={<Empty icon={icons.sun} text={["Geçmiş izniniz yok.", "You have no past leave."]} />}
            >
              {(request) => (
                <>
                  <When of={request} />
                  <What of={request} />
                  <Days of={request} />
                  <Text class="leaveRequestHistoryItemSubTitle" text={request.StatusDescription} />
                </>
              )}
            </ListView>
          )}
        </DataView>
      </Container>
    </Container>
  ),
});

/**
 * The outer `DataView` makes the view model, the inner one fetches the rows, so fresh rows meet
 * the same view and `closeWithout` can compare them with the chosen request. If 42 is chosen and
 * the new list holds only 41 and 43, the sheet closes and the choice is cleared; if 42 is still
 * there, both stay. The sheet stands once, beside the list: a tap stores the row in the view, and
 * the cancel action reads it from there.
 */
const CancellableList = ({ text, none, source, icon, look }: Cancellable) => (
  <DataView source={DS_LeaveRequestAwaitingApprovalViewModel}>
    {(view) => (
      <Container class={["spacingInnerMedium", "leaveRequestApprovalCard"]}>
        <Text class="leaveRequestApprovalCardTitle" text={text} />
        <DataView
          source={async () => closeWithout(await source(), view)}
          of={MyRequestsDashboardItem}
          loading={<Loading />}
        >
          {(requests) => (
            <ListView
              of={requests}
              page={10}
              onTap={(request) => ACT_ShowAwaitingApprovalActions(request, view)}
              empty={<Empty icon={icons.sun} text={none} />}
            >
              {(request) => (
                <RequestCard status={request.StatusDescription} icon={icon} look={look}>
                  <What of={request} />
                  <When of={request} />
                  <Days of={request} />
                </RequestCard>
              )}
            </ListView>
          )}
        </DataView>
        <BottomSheet of={view} at="ShowActions" class="leaveRequestActionsBottomSheet">
          <SheetItem
            class="iconThemeColor"
            icon={icons.remove}
            caption={["Talebi iptal et", "Cancel the request"]}
            onTap={() => ACT_CancelAwaitingApprovalRequest(view)}
          />
        </BottomSheet>
      </Container>
    )}
  </DataView>
);

/**
 * Without a group, the text stands alone, so that no dash is left in front: "Yıllık" and "Tam gün"
 * give "Yıllık - Tam gün", an empty group gives "Tam gün".
 */
const What = ({ of: { LeaveTypeDescription: group, ATEXT } }: { of: LeaveRequestSearchItem }) => (
  <Text class="leaveRequestHistoryItemTitle" text={group ? `${group} - ${ATEXT}` : ATEXT} />
);

/**
 * Stands for a time that isn't given, and is compared as text, so it must keep the server's form
 * with seconds. One such time is enough to hide the hours: "09:00:00" with "00:00:00" shows the
 * days only, "09:00:00" with "12:00:00" shows both lines.
 */
const noTime = "00:00:00";

/** From when to when: the days, and the hours if it has any. */
const When = ({ of: { LeaveDate, ReturnDate, LeaveTime, ReturnTime } }: { of: LeaveRequestSearchItem }) => (
  <>
    <Text text={`${LeaveDate} - ${ReturnDate}`} />
    {LeaveTime !== noTime && ReturnTime !== noTime && <Text text={`${LeaveTime} - ${ReturnTime}`} />}
  </>
);

/** How long it takes. */
const Days = ({ of: request }: { of: LeaveRequestSearchItem }) => (
  <DataView source={DS_LeaveRequestDayCount} args={[request]} loading={<Text text={"\u00a0"} />}>
    {({ LeaveCount }) => <Text text={`${formatNumber(LeaveCount)} gün`} />}
  </DataView>
);
