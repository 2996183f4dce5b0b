import type { WorkHoliday } from "../../model/holiday";
import { formatDate } from "../runtime/format";
import { Container, Row } from "../widgets/Container";
import { Text } from "../widgets/Text";
import { daysLeft, daysOf, lengthOf } from "./dates";

/** A holiday or event with its days. The calendars say how long it takes, the landing page how long one still waits. */
export function DateCard({ of: day, waiting }: { of: WorkHoliday; waiting?: boolean }) {
  return (
    <Row class="homeCalendar">
      <Container class="homeCalendarLeaf">
        <Text class="homeCalendarMonth" text={formatDate(day.StartDate, "MMM")} />
        <Text class="homeCalendarDay" text={formatDate(day.StartDate, "d")} />
      </Container>
      <Container>
        <Text class="textBold" text={[day.TitleTr, day.TitleEng]} />
        {day.Duration && (
          <>
            <Text class="homeCalendarBody" text={daysOf(day)} />
            <Text
              class="homeCalendarBody"
              text={waiting && day.Duration === "OneDay" ? daysLeft(day) : lengthOf(day)}
            />
          </>
        )}
      </Container>
    </Row>
  );
}
