/*
 * Draws the overview of the user's leave and the holiday calendar, both with counters that the
 * server's data fills. Each counter gets a fetching function from `./leave` and runs it through a
 * `DataView` tied to `MyRequestsDashboardItem`, the entity that sending or cancelling a request
 * refreshes. The remaining days stand on both pages, with one decimal on the overview and two in
 * the calendar.
 */
import { employees } from "../../model/roles";
import { DateCard } from "../patterns/DateCard";
import { DS_WorkHolidays } from "../patterns/dates";
import { PictureHead } from "../patterns/PictureHead";
import { Tile } from "../patterns/Tile";
import { DataView } from "../runtime/DataView";
import { formatDate, formatNumber } from "../runtime/format";
import { page } from "../runtime/pages";
import { open } from "../runtime/stack";
import type { Wording } from "../runtime/texts";
import { now } from "../runtime/today";
import type { Classes } from "../theme/style";
import { Button } from "../widgets/Button";
import { Container } from "../widgets/Container";
import * as icons from "../widgets/icons";
import { ListView } from "../widgets/ListView";
import { Text } from "../widgets/Text";
import {
  DS_LeaveRequestDashboardAwaitingApproval,
  DS_LeaveRequestDashboardQutoa,
  DS_LeaveRequestDashboardUsedThisYear,
  DS_LeaveRequestDashboardUsedThisYearNotHappendYet,
} from "./leave";
import picture from "./pictures/leave.svg";
import { MyRequestsDashboardItem } from "./views";

page("Kalto_Mobile.LeaveRequest_Overview", {
  title: ["İzin Taleplerim", "Vacation Requests"],
  layout: "BottomBar_LeaveShuttle",
  // A tile's number and the list behind it are fetched separately. For approved requests both rest
  // on the same search, but the tile of past requests counts the approved ones of this calendar
  // year, while its list holds the requests of the last twelve months whatever their status, so
  // the two can differ.
  content: () => (
    <>
      <PictureHead picture={picture} />
      <Container class="overviewCardContainer">
        <Text class="leaveRequestSummaryText" text={left} />
        <Counter class="leaveRequestSummaryValue" of={DS_LeaveRequestDashboardQutoa} decimals={1} />
      </Container>
      <Container class="detailItems">
        <Tile
          title={["Onaylanan izinlerim", "Approved requests"]}
          onTap={() => open("Kalto_Mobile.LeaveRequest_NotYetHappened")}
        >
          <Counter class="detailItemSubTitle" of={DS_LeaveRequestDashboardUsedThisYearNotHappendYet} />
        </Tile>
        <Tile
          title={["Onayda bekleyenler", "Waiting for approval"]}
          onTap={() => open("Kalto_Mobile.LeaveRequest_AwaitingApproval")}
        >
          <Counter class="detailItemSubTitle" of={DS_LeaveRequestDashboardAwaitingApproval} />
        </Tile>
        <Tile title={["Geçmiş kullanımlarım", "Past requests"]} onTap={() => open("Kalto_Mobile.LeaveRequest_History")}>
          <Counter class="detailItemSubTitle" of={DS_LeaveRequestDashboardUsedThisYear} />
        </Tile>
        <Tile
          title={["Tatil takvimi", "Holiday calendar"]}
          icon={icons.sun}
          onTap={() => open("Kalto_Mobile.WorkHoliday_Overview")}
        />
      </Container>
      <Container class="spacingInnerMedium">
        <Button
          class={["newLeaveRequestButton", "atOnce"]}
          caption={["İzin talebinde bulun", "Make a leave request"]}
          for={employees}
          onTap={() => open("Kalto_Mobile.LeaveRequest_NewRequest_Step1")}
        />
      </Container>
    </>
  ),
});

page("Kalto_Mobile.WorkHoliday_Overview", {
  title: ["Tatil takvimi", "Holiday calendar"],
  layout: "BottomBar_AppsArea",
  content: () => {
    // The balances belong to the current year, the heading of the list to the year of its first
    // holiday. In late December 2030, with New Year's Day first in the list, the balances say 2030
    // and the heading 2031. Without any holiday, the heading falls back to the current year.
    const year = formatDate(now(), "yyyy");
    const holidays = DS_WorkHolidays("OfficialHoliday");
    // After the last holiday of a year, the list begins with the next year's.
    const coming = formatDate(holidays[0]?.StartDate ?? now(), "yyyy");
    // The button leads to the leave overview, not straight to the first step of a request as the
    // one with the same caption does there.
    return (
      <Container class={["spacingInnerMedium", "gapMedium"]}>
        <Container class="leaveBalances">
          <Balance label={left} year={year} count={DS_LeaveRequestDashboardQutoa} decimals={2} />
          <Balance
            label={["Kullandığım izinler", "Amount of leave days that was used"]}
            year={year}
            count={DS_LeaveRequestDashboardUsedThisYear}
          />
        </Container>
        <Text class="homeCarouselTitle" heading={2} text={[`${coming} Tatil takvimi`, `${coming} Holiday Calendar`]} />
        <ListView class="gapMedium" of={holidays} page={10}>
          {(holiday) => <DateCard of={holiday} />}
        </ListView>
        <Button
          class={["newLeaveRequestButton", "atOnce"]}
          caption={["İzin talebinde bulun", "Make a leave request"]}
          for={employees}
          onTap={() => open("Kalto_Mobile.LeaveRequest_Overview")}
        />
      </Container>
    );
  },
});

/**
 * The pages above mention this before it is defined, which works only as long as their `content`
 * runs after the module has been evaluated.
 */
const left = ["Kalan izin günlerim", "Amount of leave days that are available"] as const;

interface Count {
  /**
   * Handed on uncalled, because `Counter` gives it to its `DataView` as the source.
   */
  count: () => Promise<MyRequestsDashboardItem>;
  /**
   * May be left out: `Balance` then passes `undefined` on, for which `Counter` takes its default
   * of 0.
   */
  decimals?: number;
}

/**
 * The rest pattern gathers what belongs to `Count` into one object, hence `count.count` below.
 */
const Balance = ({ label, year, ...count }: Count & { label: Wording; year: string }) => (
  <Container class="detailItem">
    <Text class="leaveRequestSummaryText" text={label} />
    <Text class="dayColor" text={year} />
    <Counter class="leaveRequestSummaryValue" of={count.count} decimals={count.decimals} />
  </Container>
);

/** A number that the server counts; a dash where it could not. */
const Counter = ({ of: count, decimals = 0, ...look }: { of: Count["count"]; decimals?: number; class: Classes }) => (
  <DataView
    source={count}
    of={MyRequestsDashboardItem}
    loading={<Text {...look} text={"\u00a0"} />}
    failed={<Text {...look} text="–" />}
  >
    {({ Value }) => <Text {...look} text={formatNumber(Value, decimals)} />}
  </DataView>
);
