/*
 * Shows the planned week, day by day, and leads to the other pages of the plan. What is drawn
 * comes from the view; the arrows, the return to the page and a new day go through `./week`, which
 * replaces the view's week once the server has answered. A tap on a person's button goes to
 * `openDay`, which asks the server again before it opens the form.
 */
import { startOf } from "../../model/dates";
import { unitPlanners } from "../../model/roles";
import { formatDate } from "../runtime/format";
import { page } from "../runtime/pages";
import { open } from "../runtime/stack";
import { IconButton } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import { Empty } from "../widgets/Empty";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { ListView } from "../widgets/ListView";
import { Text } from "../widgets/Text";
import { openDay } from "./day";
import type { PlannedDay, WorkingPlanDateResponse, WorkingPlanViewModel } from "./views";
import {
  dateOf,
  lineOf,
  OCH_WorkingPlanNewDay,
  OCH_WorkingPlanPageLeft,
  OCH_WorkingPlanPageRight,
  OCH_WorkingPlanRefresh,
} from "./week";

page("Kalto_QDXMobile.WorkingPlan_Overview", {
  title: ["QDXM Çalışma Planı", "QDXM Working Plan"],
  layout: "BottomBar_NoScroll",
  // The filter page gets the same view object, so a filter applied there shows up here without
  // being handed back.
  header: ({ WorkingPlanViewModel: view }) => (
    <IconButton
      icon={icons.filter}
      label={["Filtre", "Filter"]}
      may={unitPlanners}
      onTap={() => open("Kalto_QDXMobile.WorkingPlan_Filter", { WorkingPlanViewModel: view })}
    />
  ),
  // Keeps the wanted week and filter, and only logs a failure, so coming back without a connection
  // leaves the old week readable.
  focus: ({ WorkingPlanViewModel: view }) => OCH_WorkingPlanRefresh(view),
  // Asks without a first day, which leaves the choice of the week to the server, while the filter
  // on people and locations stays. Unlike the refresh, it passes a failure on.
  renewed: ({ WorkingPlanViewModel: view }) => OCH_WorkingPlanNewDay(view),
  content: ({ WorkingPlanViewModel: view }) => (
    <>
      <Row class="spacingInnerHorizontalMedium">
        <IconButton
          icon={icons.left}
          label={["Önceki hafta", "Previous week"]}
          for={unitPlanners}
          onTap={() => OCH_WorkingPlanPageLeft(view)}
        />
        <Text class={["flexMain", "textCenter", "textLarge", "textBold"]} text={weekText(view)} />
        <IconButton
          icon={icons.right}
          label={["Sonraki hafta", "Next week"]}
          for={unitPlanners}
          onTap={() => OCH_WorkingPlanPageRight(view)}
        />
      </Row>
      <Container class={["ScrollContainer", "flexMain", "spacingInnerMedium"]}>
        <ListView of={view.WorkingPlanViewModel_WorkingPlanResponse?.Days} page={7}>
          {(day) => <Day of={day} view={view} />}
        </ListView>
      </Container>
    </>
  ),
});

/**
 * The heading between the arrows, counted from the view's first day or, as long as there is none,
 * from today.
 */
function weekText({ FirstDayOfWeek: first = new Date() }: WorkingPlanViewModel): string {
  // The last day is four days after the first, so Monday to Friday when the week starts on a
  // Monday. The month and year are the last day's alone: 30 June gives "30 - 04 July" and the
  // year.
  return `${formatDate(first, "dd")} - ${formatDate(startOf("day", first, 4), "dd MMMM yyyy")}`;
}

interface OfDay {
  of: WorkingPlanDateResponse;
  view: WorkingPlanViewModel;
}

/**
 * One day of the list. A holiday gets a row with its name, and people planned on it are still
 * listed below. The empty text appears only when there is neither a holiday nor a person, so a
 * holiday without plans does not look like a filter without matches. `PlanDate` is text from the
 * server and goes through `dateOf` before it can be formatted.
 */
const Day = ({ of: day, view }: OfDay) => (
  <Container class="qdxWorkingPlanContainer">
    <Text class={["textLarge", "textBold"]} heading={5} text={formatDate(dateOf(day.PlanDate), "dd MMMM EEEE")} />
    {day.Holiday && (
      <Row>
        <Text class={["locationText", "flexMain"]} text={day.Holiday} />
        <Planned />
      </Row>
    )}
    {!day.Users.length && !day.Holiday && <Empty text={["Seçiminize uyan plan yok.", "No plans match your filter."]} />}
    {day.Users.map((user) => (
      <Row key={user.Person} class="planDay">
        <Container class="planHours">
          <Text class="textSemiBold" text={user.FullName} />
          {user.Locations.map((location, place) => (
            <Text key={place} class="locationText" text={lineOf(user, location)} />
          ))}
        </Container>
        <Change of={day} user={user} view={view} />
      </Row>
    ))}
  </Container>
);

/** The way to change a day, or a sign that it can't be changed; on holidays that is clear without one. */
function Change({ of: day, user, view }: OfDay & { user: PlannedDay }) {
  // Comes before the holiday check, so a day that may be changed has its button on holidays, too.
  // The flag is as old as the loaded week, which is why `openDay` checks a new one.
  if (user.isUpdatable)
    return (
      <IconButton
        class="iconThemeColor"
        icon={icons.schedule}
        label={[`${user.FullName}: günü düzenle`, `${user.FullName}: edit the day`]}
        may={unitPlanners}
        onTap={() => openDay(view, day, user)}
      />
    );
  // `Day` has already put the sign in the holiday's own row; another beside each person would
  // repeat it.
  return day.Holiday ? null : <Planned />;
}

/**
 * The same icon as on the edit button, but with nothing to tap.
 */
const Planned = () => (
  <Container class="planDaySign">
    <Icon class="planDayIcon" of={icons.schedule} />
  </Container>
);
