/*
 * Registers two pages that show the days of the user's shift plan and two that report the answer
 * given to it. The first page loads the plan from today on; the second makes a view object that
 * holds the chosen week, loads the plan of that week and puts the answer to it above the days.
 * Both draw the days through the same list. A tap on confirm or reject stores the answer and then
 * opens one of the two result pages, which are built by one function and differ in text, icon and
 * look.
 */
import { atCompany } from "../../model/dates";
import { employees, shiftWorkers, weeklyShiftWorkers } from "../../model/roles";
import { isOver, type Response, type Week, workPlanStatuses } from "../../model/shifts";
import { start } from "../patterns/starts";
import { DataView } from "../runtime/DataView";
import { formatDay } from "../runtime/format";
import { commit } from "../runtime/objects";
import { type PageOptions, page } from "../runtime/pages";
import { leavePages, open } from "../runtime/stack";
import type { Wording } from "../runtime/texts";
import { now } from "../runtime/today";
import { Badge } from "../widgets/Badge";
import { Button } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import { DropDown } from "../widgets/DropDown";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { ListView } from "../widgets/ListView";
import { Loading } from "../widgets/Loading";
import { Text } from "../widgets/Text";
import {
  ACT_ShiftConfirm,
  ACT_ShiftReject,
  DS_FendroShiftPlan_FilteredbyWeek,
  DS_GetFendroShiftPlanStatus,
  DS_GetFendroShiftResponse,
  DS_ShiftPlanViewModel,
  type SelectWeeksforMobile,
  type ShiftPlan,
  weeks,
} from "./shifts";

page("Kalto_Mobile.ShiftPlan_Overview", {
  title: ["Vardiyalarım", "My shifts"],
  layout: "BottomBar_AppsArea",
  // The period above the days comes from the dates that loadPlan worked out for its request, so it
  // can be shown even when the plan has no items.
  content: () => (
    <Container class={["spacingInnerMedium", "gapMedium"]}>
      <DataView source={DS_ShiftPlanViewModel} may={shiftWorkers} loading={<Loading />}>
        {(plan) => (
          <>
            <Container class="shiftProfileCard">
              <Text class="shiftCardTitle" heading={2} text={plan.ENAME} />
              <Text text={plan.ORGEH_TXT} />
              <Text text={plan.PLANS_TXT} />
            </Container>
            <Text class="shiftDateText" text={`${formatDay(plan.StartDate)} - ${formatDay(plan.EndDate)}`} />
            <Days of={plan} title={({ GUN, TARIH }) => `${GUN}   /   ${TARIH}`} />
          </>
        )}
      </DataView>
    </Container>
  ),
});

page("Kalto_Mobile.FendroShiftPlan_Overview", {
  title: ["Vardiyalarım", "My shifts"],
  layout: "BottomBar_AppsArea",
  // The outer source runs first and makes the view with the week that the server names. The inner
  // one takes that view as its argument, so committing it after a new choice loads the plan again
  // while the drop-down keeps the same view. State gets the week that came with the plan, so that
  // the badge and the buttons belong to the days drawn beneath them.
  content: () => (
    <Container class={["spacingInnerMedium", "gapMedium"]}>
      <DataView source={DS_GetFendroShiftResponse} may={weeklyShiftWorkers} loading={<Loading />}>
        {(view) => (
          <>
            <DropDown
              of={view}
              at="SelectWeeksforMobile_Week"
              label={["Hafta", "Week"]}
              choices={weeks()}
              onChange={() => commit(view)}
            />
            <DataView source={DS_FendroShiftPlan_FilteredbyWeek} args={[view]} loading={<Loading />}>
              {(plan) => (
                <>
                  <State of={plan.week} view={view} />
                  <Days of={plan} title={({ GUN, TARIH }) => `${TARIH} ${GUN}`} />
                </>
              )}
            </DataView>
          </>
        )}
      </DataView>
    </Container>
  ),
});

/**
 * Taken from the server's answer, so a field that changes there shows up as a type error in the
 * titles and the list.
 */
type Day = ShiftPlan["Items"][number];

/**
 * The caller builds the title because the two pages order it differently: one puts GUN before
 * TARIH with a slash between, the other TARIH before GUN. A day without CALISMA_SAAT simply gets
 * no line for it.
 */
const Days = ({ of: plan, title }: { of: ShiftPlan; title: (day: Day) => string }) => (
  <ListView of={plan.Items} page={10}>
    {(day) => (
      <Container class="shiftShiftCard">
        <Text class="shiftCardTitle" text={title(day)} />
        {day.CALISMA_SAAT && <Text text={day.CALISMA_SAAT} />}
        <Text text={day.VARDIYA} />
      </Container>
    )}
  </ListView>
);

/** The user's answer to the plan of the week, or the two buttons to give it. */
const State = ({ of: week, view }: { of: Week | undefined; view: SelectWeeksforMobile }) => {
  // The newest answer that isn't "Deactive", or undefined, in which case nothing is drawn. For a
  // week that is over, "Pending" draws nothing either, while "Accepted" or "Denied" keeps its
  // badge. For a week that isn't over, "Pending" gets both the badge and the buttons.
  const response = DS_GetFendroShiftPlanStatus(week);
  // An answer that never came is no longer waited for.
  return response && !(response.Status === "Pending" && isOver(week, atCompany(now()))) ? (
    <Container class="gapMedium">
      <Badge class={["alignSelfCenter", looks[response.Status]]} caption={workPlanStatuses[response.Status]} />
      {response.Status === "Pending" && (
        <Row class="gapMedium">
          <Button
            class={["fendroShiftConfirmButton", "flexMain"]}
            caption={["Onayla", "Confirm"]}
            onTap={() => ACT_ShiftConfirm(response, view)}
          />
          <Button
            class={["fendroShiftRejectButton", "flexMain"]}
            caption={["Reddet", "Reject"]}
            onTap={() => ACT_ShiftReject(response, view)}
          />
        </Row>
      )}
    </Container>
  ) : null;
};

/**
 * One entry for each status: a status added to Response without a look here fails to compile.
 * "Deactive" is needed only for that, since DS_GetFendroShiftPlanStatus filters it out. State may
 * use this constant from above its declaration because it reads it only when drawn.
 */
const looks = {
  Deactive: "",
  Accepted: "badgeSuccess",
  Denied: "",
  Pending: "badgeWarning",
} as const satisfies Record<Response["Status"], string>;

/** Says what the user has answered, and leads on. */
const result = (message: Wording, icon: string, look: "textSuccess" | "textDanger"): PageOptions<object> => ({
  title: ["İşlem sonucu", "Shift Plan"],
  layout: "FullPage_Header",
  message: () => message,
  class: "backgroundPrimary",
  // Three ways onward: the first begins a named start, the second opens the Apps page and closes
  // all others, and the last just leaves all pages. The heading repeats the wording that the page
  // also gives as its message.
  content: () => (
    <Container class={["ScrollContainer", "flexMain", "taskResult"]}>
      <Icon class={["imageLarger", look]} of={icon} />
      <Text class="taskActionSuccessTitle" heading={2} text={message} />
      <Button
        class="atOnce"
        caption={["Görevlerime git", "My tasks"]}
        for={employees}
        onTap={() => start("NAV_GotoTaskOverview")}
      />
      <Button
        class={["shiftConfirmationPageButtons", "atOnce"]}
        caption={["Uygulamalara git", "Apps"]}
        for={employees}
        onTap={() => open("Kalto_Mobile.Apps", {}, { close: "all" })}
      />
      <Button
        class={["shiftConfirmationPageButtons", "atOnce"]}
        caption={["Ana sayfaya git", "Home"]}
        for={employees}
        onTap={() => leavePages("all")}
      />
    </Container>
  ),
});

// ACT_ShiftConfirm opens this only after the answer was changed, committed and synchronised, so an
// error in any of these steps keeps the page from appearing. The call must stay below `result`,
// which is a constant and runs here as soon as the module loads.
page(
  "Kalto_Mobile.ShiftPlan_ConfirmationPage",
  result(["Vardiya onaylandı.", "Shift confirmed."], icons.done, "textSuccess"),
);
page(
  "Kalto_Mobile.ShiftPlan_RejectionPage",
  result(["Vardiya reddedildi.", "Shift denied."], icons.alert, "textDanger"),
);
