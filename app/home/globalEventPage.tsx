/*
 * Registers the page that lists work holidays of the type GlobalEvent as date cards, with a page
 * size of 10, above a button that starts a leave request.
 */
import { employees } from "../../model/roles";
import { DateCard } from "../patterns/DateCard";
import { DS_WorkHolidays } from "../patterns/dates";
import { canStart, start } from "../patterns/starts";
import { page } from "../runtime/pages";
import { Button } from "../widgets/Button";
import { Container } from "../widgets/Container";
import { ListView } from "../widgets/ListView";

page("Kalto_Mobile.GlobalEvent_Overview", {
  title: ["Global etkinlik takvimi", "Global event calendar"],
  layout: "BottomBar_AppsArea",
  // canStart is asked on rendering, so without a startable NAV_LeaveRequest the button is left out
  // altogether instead of being shown disabled.
  content: () => (
    <Container class={["spacingInnerMedium", "gapMedium"]}>
      <ListView class="gapMedium" of={DS_WorkHolidays("GlobalEvent")} page={10}>
        {(event) => <DateCard of={event} />}
      </ListView>
      {canStart("NAV_LeaveRequest") && (
        <Button
          class={["newLeaveRequestButton", "atOnce"]}
          caption={["İzin talebinde bulun", "Make a leave request"]}
          onTap={() => start("NAV_LeaveRequest")}
          for={employees}
          may={employees}
        />
      )}
    </Container>
  ),
});
