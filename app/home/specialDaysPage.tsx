/*
 * Shows the team's birthdays and job anniversaries by month, filtered by two switches. Everything
 * hangs on one view object: a switch sets its flag there, the handler loads the matching months
 * into it, and the list is drawn from it. When the view holds no months, the list itself asks for
 * them, which also covers a load that failed after switching.
 */
import { useState } from "preact/hooks";
import { DataView } from "../runtime/DataView";
import { formatDate } from "../runtime/format";
import { page } from "../runtime/pages";
import type { Wording } from "../runtime/texts";
import { Accordion } from "../widgets/Accordion";
import { Button } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import { Empty } from "../widgets/Empty";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { ListView } from "../widgets/ListView";
import { Loading } from "../widgets/Loading";
import { Switch } from "../widgets/Switch";
import { Text } from "../widgets/Text";
import {
  loadSpecialDays,
  noneIn,
  OCH_SpecialDaysMobileChangeBirthday,
  OCH_SpecialDaysMobileChangeJobBegin,
  type SpecialDaysModule,
  type SpecialDaysMonth,
} from "./specialDays";

page("Kalto_Mobile.SpecialDaysMobile_Overview", {
  title: ["Doğum Günü-İşe Girişler", "Birthdays-Anniversaries"],
  layout: "BottomBar_AppsArea",
  // Loads into the view that the page already has. Only its months are replaced, so the switches
  // stay as the user left them.
  renewed: ({ SpecialDaysModule: view }) => loadSpecialDays(view),
  // Both handlers are the same function, and it sends both flags, so either switch brings a
  // complete new list and not just its own kind of day.
  content: ({ SpecialDaysModule: view }) => (
    <>
      <Switch
        class="specialDaysFilter"
        of={view}
        at="HasBirthday"
        label={["Doğum Günleri:", "Birthdays:"]}
        onChange={() => OCH_SpecialDaysMobileChangeBirthday(view)}
      />
      <Switch
        class="specialDaysFilter"
        of={view}
        at="HasJobBegin"
        label={["İşe Girişler:", "Job Begins:"]}
        onChange={() => OCH_SpecialDaysMobileChangeJobBegin(view)}
      />
      <Months of={view} />
    </>
  ),
});

/**
 * With both switches off, the request to select a filter is shown whatever months the view still
 * holds. Otherwise one month starts open: the first in the sorted list that isn't empty. If April
 * is empty and May has a birthday, May opens; if all are empty, none does.
 */
const Months = ({ of: view }: { of: SpecialDaysModule }) =>
  view.HasBirthday || view.HasJobBegin ? (
    <Container class={["spacingInnerMedium", "gapSmall"]}>
      {!view.Months.length && <DataView source={loadSpecialDays} args={[view]} loading={<Loading />} />}
      {view.Months.map((month) => (
        <Accordion
          key={month.MonthInteger}
          class="specialDaysHeaderContainer"
          title={month.Month}
          // The next occasion is in sight at once.
          open={month === view.Months.find(({ IsEmpty }) => !IsEmpty)}
        >
          {month.IsEmpty ? (
            <Empty class="specialDaysEmptyAccordion" icon={icons.info} text={noneIn(month, view)} />
          ) : (
            <Days of={month} />
          )}
        </Accordion>
      ))}
    </Container>
  ) : (
    <Container class={["Empty", "specialDaysEmptyContainer"]}>
      <Icon class="imageLarger" of={icons.info} />
      <Text class={["textLargest", "textBold"]} text={["Lütfen filtre seçimi yapınız.", "Please select a filter."]} />
    </Container>
  );

/**
 * A day that is both a birthday and an anniversary gives two lines within one list item.
 */
function Days({ of: { Days } }: { of: SpecialDaysMonth }) {
  // Counted for each month separately. With 25 days the list shows 10, then 20, then all of them:
  // the count is 30 by then, slicing beyond the end does no harm, and the button goes away because
  // 30 is not below 25.
  const [shown, setShown] = useState(10);
  return (
    <>
      <ListView of={Days.slice(0, shown)}>
        {(day) => (
          <>
            {day.IsBirthday && <Line of={day} icon={icons.cake} text={["Doğum Günü", "Birthday"]} />}
            {day.IsJobBegin && <Line of={day} icon={icons.party} text={["İşe Giriş Yıl Dönümü", "Anniversary"]} />}
          </>
        )}
      </ListView>
      {shown < Days.length && (
        <Button
          class={["btnSecondary", "alignSelfCenter"]}
          caption={["Daha fazla göster", "Load more"]}
          onTap={() => setShown(shown + 10)}
        />
      )}
    </>
  );
}

/**
 * The type of the day is taken from the server's answer, so a change there is checked here too.
 * The date is written without a year.
 */
const Line = ({ of: day, icon, text }: { of: SpecialDaysMonth["Days"][number]; icon: string; text: Wording }) => (
  <Row class="specialDaysItemContainer">
    <Icon class={["imageSmall", "iconThemeColor"]} of={icon} />
    <Text class="specialDayDate" text={formatDate(day.Date, "dd MMMM")} />
    <Container>
      <Text class="textBold" text={day.Fullname} />
      <Text class="textParagraph" text={text} />
    </Container>
  </Row>
);
