/*
 * Shows a month with coloured days and, below it, the punches of one chosen day. A single view
 * object, made when the page opens, holds the bounds of the month and the chosen day, and both
 * parts read it. Choosing a day changes and commits the view, which loads the punches; turning the
 * month changes only the bounds, which loads the marks. The two loads are separate, so the
 * calendar stays usable while either is under way.
 */
import { DataView } from "../runtime/DataView";
import { formatDate } from "../runtime/format";
import { page } from "../runtime/pages";
import type { Wording } from "../runtime/texts";
import { Container, Row } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { ListView } from "../widgets/ListView";
import { Loading } from "../widgets/Loading";
import { MonthCalendar } from "../widgets/MonthCalendar";
import { Text } from "../widgets/Text";
import {
  DS_CalendarItems,
  DS_PuchTimesOverviewViewModel,
  DS_PunchTimes,
  OCH_Date,
  OCH_PunchTimes_DateMonth,
  type PunchTimesOverviewViewModel,
  type WorkingHoursItem,
} from "./workingHours";

page("Kalto_Mobile.PunchTimes_Overview", {
  title: ["Çalışma Saatleri", "Working Hours"],
  layout: "BottomBar_NoScroll",
  // The number of the month's first moment decides when the marks are fetched again. Going from
  // the 5th to the 20th of a month sets StartDate to the same moment, so the number is equal and
  // the marks stay; turning to the next month gives another number and a new request. The source
  // ignores the number and reads both bounds from the view.
  content: () => (
    <Container class={["ScrollContainer", "flexMain", "spacingInnerMedium", "gapMedium"]}>
      <DataView source={DS_PuchTimesOverviewViewModel}>
        {(view) => (
          <>
            <DataView
              source={(_month: number) => DS_CalendarItems(view)}
              // Not the view itself, which changes with each day that is chosen.
              args={[Number(view.StartDate)]}
              loading={<Calendar of={view} items={[]} />}
              // Without marks it still serves to choose a day.
              failed={<Calendar of={view} items={[]} />}
            >
              {(items) => <Calendar of={view} items={items} />}
            </DataView>
            <Container class="punchLegend">
              {Object.values(marks).map(({ look, text }) => (
                <Row key={look} class="gapSmall">
                  <Container class={["markDot", look]} />
                  <Text class="textSmall" text={text} />
                </Row>
              ))}
            </Container>
            <ChosenDay of={view} />
          </>
        )}
      </DataView>
    </Container>
  ),
});

/** By the names that the server gives the colours. */
const marks = {
  Blue: { look: "markBlue", text: ["Yıllık izin", "Annual leave"] },
  Red: { look: "markRed", text: ["Ücretsiz izin/gün", "Unpaid leave/day"] },
  Purple: { look: "markPurple", text: ["Resmi tatil", "Public holiday"] },
  Orange: { look: "markOrange", text: ["Ücretsiz izin/saat", "Unpaid leave/hour"] },
} as const;

/**
 * Each item gets the look and text of its colour; a colour without an entry would add neither,
 * since spreading undefined adds nothing. A chosen day is written to SelectedDate before OCH_Date
 * derives the month from it, so choosing 1 April while March is shown moves the calendar to April.
 * Turning leaves SelectedDate alone.
 */
const Calendar = ({ of: view, items }: { of: PunchTimesOverviewViewModel; items: readonly WorkingHoursItem[] }) => (
  <Container class="punchCalendarContainer">
    <MonthCalendar
      of={view}
      at="SelectedDate"
      month={view.StartDate}
      marks={items.map(({ Date: day, Color }) => ({ day, ...marks[Color] }))}
      onChange={() => OCH_Date(view)}
      onTurn={(later) => OCH_PunchTimes_DateMonth(view, later)}
    />
  </Container>
);

/**
 * Turning the month doesn't commit the view, so this part keeps its day and punches meanwhile. The
 * heading uses the day that came with the punches and not the view's, so the two can't disagree.
 * Without a BeginTime a dash stands for the planned hours, whatever EndTime holds.
 */
const ChosenDay = ({ of: view }: { of: PunchTimesOverviewViewModel }) => (
  <Container class="punchCalendarContainer">
    <DataView source={DS_PunchTimes} args={[view]} loading={<Loading />}>
      {({ day, BeginTime, EndTime, Items }) => (
        <>
          <Text class="shiftCardTitle" heading={2} text={formatDate(day, "d MMMM EEEE")} />
          <Row class={["punchItem", "justifyContentSpaceBetween"]}>
            <Text text={["Planlanan çalışma saatleri", "Planned working hours"]} />
            <Text class="textSemiBold" text={BeginTime ? `${BeginTime} - ${EndTime}` : "–"} />
          </Row>
          <ListView of={Items} page={10} empty={["Giriş ya da çıkış kaydı yok.", "No check-in or check-out yet."]}>
            {({ EventType, Date: day, Time }) => {
              // A code that isn't in the table gives undefined, and the item then draws no row.
              const event = events[EventType];
              return (
                event && (
                  <Row class="punchItem">
                    <Icon class={event.look} of={event.icon} />
                    <Container class="flexMain">
                      <Text text={event.text} />
                      <Text class="textSmall" text={day} />
                    </Container>
                    <Text class="textSemiBold" text={Time} />
                  </Row>
                )
              );
            }}
          </ListView>
        </>
      )}
    </DataView>
  </Container>
);

/** By the codes of the time clocks. */
const events: Record<string, Event | undefined> = {
  P10: { icon: icons.right, look: "punchCheckIn", text: ["Giriş", "Check in"] },
  P20: { icon: icons.left, look: "punchCheckOut", text: ["Çıkış", "Check out"] },
};

/**
 * Within this module the name stands for this type and not for the browser's global Event.
 */
interface Event {
  icon: string;
  look: "punchCheckIn" | "punchCheckOut";
  text: Wording;
}
