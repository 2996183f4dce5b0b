/*
 * Draws the steps of a leave request and the two pages that can end it. Most steps are a `Choice`,
 * a list whose tapped row goes to a function in `./newLeave`, which stores it in the shared view
 * model and opens the next page, or sends the request when the row is a foreman. The date step
 * edits that model directly. Only the first step creates the model, through its `DataView`; the
 * later ones receive it as a page parameter.
 */
import type { ComponentChildren } from "preact";
import { startOf } from "../../model/dates";
import { employees, foremanChoosers, type Role } from "../../model/roles";
import { infoPage } from "../patterns/infoPage";
import { DataView } from "../runtime/DataView";
import { page } from "../runtime/pages";
import { open } from "../runtime/stack";
import type { Wording } from "../runtime/texts";
import { Button } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import { DatePicker } from "../widgets/DatePicker";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { ListView } from "../widgets/ListView";
import { Loading } from "../widgets/Loading";
import { Text } from "../widgets/Text";
import { TextArea } from "../widgets/TextArea";
import {
  ACT_ChooseLeaveSubType,
  ACT_SendNewLeaveRequest,
  ACT_SendNewLeaveRequest_BlueCollar,
  ACT_ShowNewRequestDetails,
  ACT_ShowNewRequestDetails_2,
  DS_LeavManager,
  DS_LeavSubTypes,
  DS_LeavSubTypes_2,
  DS_LeavTypes,
  DS_NewLeaveRequestViewModel,
  isHourly,
} from "./newLeave";
import type { NewLeaveRequestViewModel } from "./views";

/**
 * The title is the pages' own; `./newLeave` opens the steps for reasons and dates with another one
 * that names the chosen subtype.
 */
const frame = { title: ["İzin talebi", "Vacation request"], layout: "BottomBar_AppsArea" } as const;
const chooseType = ["İzin tipini seçiniz", "Choose type of vacation request"] as const;

page("Kalto_Mobile.LeaveRequest_NewRequest_Step1", {
  ...frame,
  content: () => (
    <DataView source={DS_NewLeaveRequestViewModel} loading={<Loading />}>
      {(view) => (
        <Choice
          prompt={["İzin grubunu seçiniz.", "Choose type of vacation request"]}
          among={DS_LeavTypes(view)}
          text={({ ATEXT }) => ATEXT}
          onTap={(type) => ACT_ChooseLeaveSubType(type, view)}
        />
      )}
    </DataView>
  ),
});

page("Kalto_Mobile.LeaveRequest_NewRequest_Step2", {
  ...frame,
  // The list depends on the type that step 1 stored in the view before it opened this page.
  content: ({ NewLeaveRequestViewModel: view }) => (
    <Choice
      prompt={chooseType}
      among={DS_LeavSubTypes(view)}
      text={({ ATEXT }) => ATEXT}
      onTap={(type) => ACT_ShowNewRequestDetails(type, view)}
    />
  ),
});

page("Kalto_Mobile.LeaveRequest_NewRequest_Step2_2", {
  ...frame,
  // A reason is optional here: the button passes `undefined` through the same function as a tapped
  // row, so both ways store their result and arrive at the dates.
  content: ({ NewLeaveRequestViewModel: view }) => (
    <Choice
      prompt={chooseType}
      among={DS_LeavSubTypes_2(view)}
      text={({ IZIN_TXT }) => IZIN_TXT}
      onTap={(reason) => ACT_ShowNewRequestDetails_2(reason, view)}
    >
      <Container class="actionContainer">
        <Button
          class={["btnSecondary", "newLeaveRequestButton"]}
          caption={["Seçmeden devam et", "Continue Without Selecting"]}
          for={employees}
          onTap={() => ACT_ShowNewRequestDetails_2(undefined, view)}
        />
      </Container>
    </Choice>
  ),
});

page("Kalto_Mobile.LeaveRequest_NewRequest_Step3", {
  ...frame,
  content: ({ NewLeaveRequestViewModel: view }) => (
    <Step prompt={["İzin tarihlerini seçiniz", "Choose dates for leave"]}>
      <Dates of={view} />
    </Step>
  ),
});

page("Kalto_Mobile.LeaveRequest_NewRequest_Step4_BlueCollar", {
  ...frame,
  // Opened only when the server has sent foremen. Tapping one sends the request at once, with no
  // further step between, and the rows are for `foremanChoosers` in place of the usual
  // `employees`.
  content: ({ NewLeaveRequestViewModel: view }) => (
    <Choice
      prompt={["Formen seçiniz", "Select your foreman"]}
      among={DS_LeavManager(view)}
      text={({ EmployeeName }) => EmployeeName}
      onTap={(foreman) => ACT_SendNewLeaveRequest_BlueCollar(foreman, view)}
      may={foremanChoosers}
    />
  ),
});

page(
  "Kalto_Mobile.LeaveRequest_Info_Page",
  infoPage(["İzin talebiniz onaya gönderildi.", "Your leave request has been sent for approval"], {
    kind: "done",
    // Only this page is left to close: the steps were closed when it opened.
    onOk: () => open("Kalto_Mobile.Apps", {}, { close: "Kalto_Mobile.LeaveRequest_Info_Page" }),
  }),
);
// Serves both a refused request and a refused cancellation, which is why the text is taken from
// the server's answer and not fixed here.
page(
  "Kalto_Mobile.LeaveRequest_Error_Page",
  infoPage(({ LeaveRequestReturnMessage }) => LeaveRequestReturnMessage.Message, { kind: "failed" }),
);

/**
 * `T` follows from the list in `among`, so `text` and `onTap` receive the type of its rows, be it
 * a type of leave, a reason or a foreman.
 */
interface ChoiceProps<T> {
  prompt: Wording;
  among: readonly T[];
  text: (choice: T) => string;
  onTap: (choice: T) => unknown;
  /**
   * The roles that may choose; `employees` when left out.
   */
  may?: readonly Role[];
  /** Stands above the choices. */
  children?: ComponentChildren;
}

/** A step on which one thing is chosen; the choice leads to the next step. */
const Choice = <T,>({ prompt, among, text, onTap, may = employees, children }: ChoiceProps<T>) => (
  <Step prompt={prompt}>
    {children}
    <ListView of={among} row="listItemBorderBottom" onTap={onTap} may={may} page={10}>
      {(choice) => (
        <Row class={["leaveNewRequestItem", "justifyContentSpaceBetween"]}>
          <Text text={text(choice)} />
          <Icon class="searchListIcon" of={icons.right} />
        </Row>
      )}
    </ListView>
  </Step>
);

/**
 * The common frame of the steps, used through `Choice` and directly by the date step, which has no
 * list.
 */
const Step = ({ prompt, children }: { prompt: Wording; children: ComponentChildren }) => (
  <Container class={["spacingInnerMedium", "gapMedium"]}>
    <Text class="leaveNewRequestCardTitle" heading={2} text={prompt} />
    <Container class="leaveNewRequestCard">{children}</Container>
  </Container>
);

/**
 * The end date is offered from the chosen start on: with a start on the 10th, the 10th itself is
 * the earliest end, which allows leave of a single day. The time pickers depend on `isHourly`, the
 * same test by which `send` decides whether missing times are marked, so no mark lands on a field
 * that isn't shown.
 */
const Dates = ({ of: view }: { of: NewLeaveRequestViewModel }) => (
  <Container class="gapMedium">
    <DatePicker
      of={view}
      at="StartDate"
      label={["Başlangıç tarihi", "Start date"]}
      earliest={startOf("day", new Date())}
    />
    <DatePicker of={view} at="EndDate" label={["Bitiş tarihi", "End date"]} earliest={view.StartDate} />
    {isHourly(view) && (
      <>
        <DatePicker of={view} at="StartTime" kind="time" label={["Başlangıç zamanı", "Start time"]} />
        <DatePicker of={view} at="EndTime" kind="time" label={["Bitiş zamanı", "End time"]} />
      </>
    )}
    <TextArea of={view} at="Comment" placeholder="Açıklama giriniz (Opsiyonel)" />
    <Button
      caption={["İzin talebinde bulun", "Make a vacation request"]}
      for={employees}
      onTap={() => ACT_SendNewLeaveRequest(view)}
    />
  </Container>
);
