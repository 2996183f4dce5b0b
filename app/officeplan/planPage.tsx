/*
 * Draws the page on which users plan their week and look up who of their team is where on a given
 * day. All parts share one view model: the handlers from ./week and ./sending change it, and the
 * parts read their texts, locks and flags from it. In the own week, each plan becomes a row with
 * either the choice of a type or the reason why it is locked, followed by the remarks of the last
 * check and a line on how full the building is. The foot passes the same view to the check that
 * comes before sending, and remarks found there show up in the rows again.
 */
import { isDirectorOrAbove } from "../../model/account";
import {
  type PlanLock,
  publicHoliday,
  workingPlanTypes,
  workingPlanTypesDirectorAndAbove,
} from "../../model/officePlan";
import { planners } from "../../model/roles";
import { currentProfile } from "../patterns/current";
import { DataView } from "../runtime/DataView";
import { formatDate, formatDay } from "../runtime/format";
import { refresh } from "../runtime/objects";
import { page } from "../runtime/pages";
import { leavePages, open } from "../runtime/stack";
import { back } from "../runtime/systemTexts";
import { say, type Wording } from "../runtime/texts";
import { now } from "../runtime/today";
import { Accordion } from "../widgets/Accordion";
import { Button, IconButton } from "../widgets/Button";
import { CheckBox } from "../widgets/CheckBox";
import { Container, Row } from "../widgets/Container";
import { DatePicker } from "../widgets/DatePicker";
import { Empty } from "../widgets/Empty";
import { Icon } from "../widgets/Icon";
import { Image } from "../widgets/Image";
import { InSight } from "../widgets/InSight";
import * as icons from "../widgets/icons";
import { ListView } from "../widgets/ListView";
import { Loading } from "../widgets/Loading";
import { ModalBox } from "../widgets/ModalBox";
import { ToggleButtons } from "../widgets/RadioButtons";
import { Tab, TabContainer } from "../widgets/TabContainer";
import { Text } from "../widgets/Text";
import picture from "./pictures/office.svg";
import { ACT_LunvikShowConfirmation, NAV_LunvikProcessDetail } from "./sending";
import type { LunvikPlanDate, LunvikProfile, LunvikViewModel, LunvikWorkingPlan } from "./views";
import {
  choicesLost,
  DS_LunvikProfile,
  DS_LunvikSelectedProfile,
  OCH_LunvikDateInvisible,
  OCH_LunvikDateVisible,
  OCH_LunvikNewDay,
  OCH_LunvikPageLeft,
  OCH_LunvikPageRight,
  OCH_LunvikPlanType,
  OCH_LunvikPlanTypeDirectorAndAbove,
  OCH_LunvikRefresh,
  OCH_LunvikTeamPlanDateLeft,
  OCH_LunvikTeamPlanDateRight,
  plansOn,
} from "./week";

/**
 * What the parts of the page have in common. Handlers write to this very object, as changed does,
 * so a part must be handed the view itself and not a copy, or its changes would miss the plan that
 * is sent.
 */
interface Shown {
  view: LunvikViewModel;
}

page("Kalto_Lunvik.Lunvik_Overview", {
  title: ["Lunvik", "Lunvik"],
  layout: "BottomBar_OfficePlan",
  class: "backgroundBrandInfo",
  // Sending a plan sets Refresh, and so does opening the approval task while no choices are
  // unsent. Without the flag nothing is refreshed, so coming back from a popup leaves the choices
  // as they were.
  focus: ({ LunvikViewModel: view }) => view.Refresh && refresh(view),
  renewed: ({ LunvikViewModel: view }) => OCH_LunvikNewDay(view),
  // HasChanges guards choices that were not sent yet. A successful send clears it, and from then
  // on this yields false.
  loses: ({ LunvikViewModel: view }) => view.HasChanges && choicesLost,
  // The head and the date box stand outside the DataView, so they do not depend on
  // OCH_LunvikRefresh having finished. That is why the head has to cope with a missing profile,
  // while the tabs are drawn inside the loaded part.
  content: ({ LunvikViewModel: view }) => (
    <>
      <Row class="lunvikBar">
        <IconButton class="textWhite" icon={icons.left} label={back} onTap={() => leavePages()} />
        <Text class={["textWhite", "textLargest", "textSemiBold"]} heading={1} text="Lunvik" />
      </Row>
      <Head view={view} />
      <DataView source={OCH_LunvikRefresh} args={[view]} may={planners} loading={<Loading />}>
        {() => (
          <TabContainer class="lunvikTabContainer" of={view} at="ShownTab">
            <Tab title={["Haftam", "My week"]}>
              <OwnWeek view={view} />
            </Tab>
            <Tab title={["Ekibim", "My team"]}>
              <Team view={view} />
            </Tab>
          </TabContainer>
        )}
      </DataView>
      {view.DateVisibility && <DateBox view={view} />}
    </>
  ),
  // Both conditions must hold: ButtonVisibility allows sending at all, and a truthy ShownTab takes
  // the button away, as the team tab has nothing to send.
  foot: ({ LunvikViewModel: view }) =>
    view.ButtonVisibility &&
    !view.ShownTab && (
      <Container class="lunvikFoot">
        <Button
          caption={["Planı kontrol et ve gönder", "Check and send the plan"]}
          for={planners}
          onTap={() => ACT_LunvikShowConfirmation(view)}
        />
      </Container>
    ),
});

/**
 * Without a profile only the picture is drawn, so nothing below needs to check for one. The
 * building comes from the view and not from the profile, which is why the button has a fallback
 * text of its own for a user who has not chosen yet.
 */
function Head({ view }: Shown) {
  const profile = DS_LunvikProfile(view);
  return (
    <Container class="overviewHeaderLunvik">
      <Image class="overviewHeaderImageLunvik" src={picture} />
      <Container class="overviewPageTitleContainerLunvik">
        {profile && (
          <>
            <Row class="justifyContentCenter">
              <IconButton
                class="textWhite"
                icon={icons.info}
                label={["Planlama kuralları", "Planning rules"]}
                may={planners}
                onTap={() => open("Kalto_Lunvik.Lunvik_About", { LunvikViewModel: view })}
              />
              <Text class={["textWhite", "textLarge", "textSemiBold"]} text={profile.FullName} />
              <IconButton
                class="textWhite"
                icon={icons.filter}
                label={["Ekibimi seç", "Choose my team"]}
                may={planners}
                onTap={() => open("Kalto_Lunvik.Lunvik_Filter", { LunvikViewModel: view })}
              />
            </Row>
            <Text class={["textWhite", "textCenter", "textSmall"]} text={modelOf(profile)} />
            <Button
              class="lunvikBuildingButton"
              icon={icons.building}
              caption={buildingOf(view) || ["Seç", "Seç"]}
              may={planners}
              repeat
              onTap={() => chooseBuilding(view)}
            />
          </>
        )}
      </Container>
    </Container>
  );
}

/**
 * Gives undefined without a building and an empty string for a name of blanks only. Callers must
 * test for a falsy value, as both do, and not just for undefined.
 */
const buildingOf = ({ LunvikViewModel_LunvikProfileBuilding: building }: LunvikViewModel) =>
  building?.BuildingName.trim();

/**
 * The building list gets the same view, so a building set on it there is the one that the head and
 * the hint in the own week read.
 */
const chooseBuilding = (view: LunvikViewModel) => open("Kalto_Lunvik.Lunvik_BuildingList", { LunvikViewModel: view });

/**
 * Only the English noun depends on the count: 1 gives "(1 Day at Office)" and 3 gives "(3 Days at
 * Office)". Turkish keeps the singular after a number.
 */
const modelOf = ({ WorkingModelType, OfficeDayCount }: LunvikProfile): Wording => [
  `${WorkingModelType} (${OfficeDayCount} Gün Ofisten)`,
  `${WorkingModelType} (${OfficeDayCount} ${OfficeDayCount > 1 ? "Days" : "Day"} at Office)`,
];

/** Asks for the day to go to. The company wants no way to cancel it. */
const DateBox = ({ view }: Shown) => (
  <ModalBox class="lunvikPopup">
    <DatePicker of={view} at="SearchDate" label={["Tarih:", "Date:"]} />
    <Button class="lunvikButton" caption={["Tamam", "Ok"]} for={planners} onTap={() => OCH_LunvikDateInvisible(view)} />
  </ModalBox>
);

/**
 * Rows follow the order of view.Plans, and that order carries meaning: choicesOf sends the first
 * day of the week and then the choices without their dates. Sorting or filtering Plans in place
 * would therefore assign choices to other days. The hint to choose a building appears only while
 * the week can be sent and no building name is known.
 */
const OwnWeek = ({ view }: Shown) => (
  <Container class="spacingInnerHorizontalMedium">
    <Steps
      text={weekText(view)}
      view={view}
      back={{ label: ["Önceki hafta", "Previous week"], onTap: () => OCH_LunvikPageLeft(view) }}
      on={{ label: ["Sonraki hafta", "Next week"], onTap: () => OCH_LunvikPageRight(view) }}
    />
    <State view={view} />
    {view.ButtonVisibility && !buildingOf(view) && (
      <Row
        class={["lunvikState", "justifyContentCenter", "gapSmall"]}
        onTap={() => chooseBuilding(view)}
        may={planners}
      >
        <Icon class="textDanger" of={icons.building} />
        <Text class={["textSmall", "textSemiBold", "textDanger"]} text={["Binanızı seçin", "Choose your building"]} />
        <Icon class="textDanger" of={icons.right} />
      </Row>
    )}
    {view.Plans.map((plan) => (
      <Day key={plan.id} view={view} of={plan} />
    ))}
  </Container>
);

/**
 * Steps spreads this onto an IconButton, so the names of the fields must stay those of the
 * button's own properties.
 */
interface Step {
  label: Wording;
  onTap: () => unknown;
}

/** A week or a day, with the way to the ones beside it and, by a tap on it, to any other. */
const Steps = ({ text, view, back, on }: Shown & { text: string; back: Step; on: Step }) => (
  // Another week takes the place of the one whose choices may be on their way.
  <Row class="lunvikSteps">
    <IconButton icon={icons.left} may={planners} changes {...back} />
    <Container class="lunvikStep" onTap={() => OCH_LunvikDateVisible(view)} may={planners} changes>
      <Text class="textWeekRange" text={text} />
    </Container>
    <IconButton icon={icons.right} may={planners} changes {...on} />
  </Row>
);

/**
 * Takes the first and the last plan as the ends of the week, so Plans must be in order of date.
 * The month is written once if both ends share it: 3 to 7 March gives "3 – 7 March", while 30
 * March to 3 April gives "30 March – 3 April". With no plans both dates are undefined, which
 * counts as one month.
 */
function weekText({ Plans }: LunvikViewModel): string {
  const [first, last] = [dateOf(Plans[0]), dateOf(Plans.at(-1))];
  const isOneMonth = first?.getMonth() === last?.getMonth();
  return `${formatDate(first, isOneMonth ? "d" : "d MMMM")} – ${formatDate(last, "d MMMM")}`;
}

/**
 * Undefined both for a missing plan and for a plan without a linked date, so weekText can ask for
 * the ends of an empty list.
 */
const dateOf = (plan: LunvikWorkingPlan | undefined) => plan?.LunvikWorkingPlan_LunvikPlanDate?.PlanDate;

/** Where the plan stands; it leads to what the manager was asked. */
function State({ view }: Shown) {
  // A single closed day is enough to mark the whole week as closed, and this wins over Status. A
  // week with Status "Open" and one closed day shows the lock and not "Not planned yet".
  const isClosed = view.Plans.some(({ LunvikWorkingPlan_LunvikPlanDate: day }) => day?.Lock === "Closed");
  const { icon, text, look } = isClosed ? closed : states[view.Status];
  return (
    <Row
      class={["lunvikState", "justifyContentCenter", "gapSmall"]}
      onTap={view.HasTask ? () => NAV_LunvikProcessDetail(view) : undefined}
      may={planners}
    >
      <Icon class={look} of={icon} />
      <Text class={["textSmall", "textSemiBold", look]} text={text} />
      {view.HasTask && <Icon class={look} of={icons.right} />}
    </Row>
  );
}

/**
 * Kept apart from the states because it follows from the locks of the days and not from the Status
 * of the week. It has the same fields, so State can draw either one.
 */
const closed = {
  icon: icons.lock,
  text: ["Haftalık planlama perşembe günleri açılır", "Each week opens the Thursday before"],
  look: "textParagraph",
} as const;

/**
 * Looked up by view.Status, so a new status needs an entry here. Rejected and Unchanged look alike
 * but ask for different things: after the first the user has to send again, after the second an
 * earlier plan still holds. The constant assertion keeps each look a literal class name instead of
 * a plain string.
 */
const states = {
  Open: { icon: icons.edit, text: ["Henüz planlamadınız", "Not planned yet"], look: "textPrimary" },
  InProgress: {
    icon: icons.clock,
    text: ["Yöneticinizin onayında", "Waiting for your manager"],
    look: "textWarning",
  },
  Approved: { icon: icons.done, text: ["Planınız geçerli", "Your plan is in effect"], look: "textSuccess" },
  Rejected: {
    icon: icons.refused,
    text: ["Reddedildi: düzenleyip yeniden gönderin", "Rejected: change it and send it again"],
    look: "textDanger",
  },
  Unchanged: {
    icon: icons.refused,
    text: ["Değişiklik reddedildi, bu plan geçerli", "Change rejected: this plan is in effect"],
    look: "textDanger",
  },
  Automatic: { icon: icons.calendar, text: ["Otomatik planınız", "Your automatic plan"], look: "textParagraph" },
} as const;

/**
 * A plan without a linked date has nothing to show and is skipped. Day.Lock then decides the row:
 * any lock replaces the choice by its reason, and for holidays and past days the line about the
 * building is left out as well.
 */
function Day({ view, of: plan }: Shown & { of: LunvikWorkingPlan }) {
  const { LunvikWorkingPlan_LunvikPlanDate: day } = plan;
  if (!day) return null;
  // Days are compared as formatted text, since two Date objects for the same day are never equal
  // by ===. The remarks name their days in this format, too.
  const date = formatDay(day.PlanDate);
  // Only the first day of a remark counts, so a remark on several days appears once, in the row of
  // the earliest listed one. A remark without days matches no row.
  const remarks = view.Remarks.filter(({ Days }) => Days[0] === date);
  const today = formatDay(now());
  const isToday = date === today && "lunvikDayToday";
  // The days before today are over.
  const first = view.Remarks[0]?.Days[0] ?? (view.HasChanges ? undefined : today);
  // At most one date is brought into sight. The first remark's day comes first, and blocking
  // errors precede warnings and infos in that list. Without a remark it is today, but only while
  // nothing is unsent: after a choice, first is undefined and no row matches, so the page does not
  // move away from the day being edited.
  return (
    <Row class="lunvikDay">
      <Container class="lunvikDayName">
        <Text class={["lunvikDayWeekday", isToday]} text={formatDate(day.PlanDate, "EEE")} />
        <Text class={["lunvikDayNumber", isToday]} text={formatDate(day.PlanDate, "d")} />
      </Container>
      <Container class="flexMain">
        <InSight when={date === first}>
          {day.Lock ? <Locked of={plan} lock={day.Lock} /> : <Choice view={view} of={plan} day={day} />}
          {remarks.map(({ of, Value }) => (
            <Row key={Value} class={["lunvikRemark", `lunvikRemark${of}`]}>
              <Icon of={of === "Infos" ? icons.info : icons.warning} />
              <Text class={["textSmall", "flexMain"]} text={Value} />
            </Row>
          ))}
        </InSight>
        {day.Lock !== "Holiday" && day.Lock !== "Past" && <More view={view} of={plan} day={day} />}
      </Container>
    </Row>
  );
}

/**
 * The date is handed over next to its plan because Day has already ruled out that it is missing;
 * the parts below need no check of their own.
 */
interface OfDay extends Shown {
  of: LunvikWorkingPlan;
  day: LunvikPlanDate;
}

/** Directors have a list of types of their own. */
function Choice({ view, of: plan, day }: OfDay) {
  const name = formatDate(day.PlanDate, "d MMMM EEEE");
  // The two lists write to different fields and have a handler each. Locked, More and choicesOf
  // read PlanType alone, so a director's choice counts for them only once it has reached that
  // field.
  return isDirectorOrAbove(currentProfile()?.DirectorLevel) ? (
    <ToggleButtons
      of={plan}
      at="PlanTypeDirectorAndAbove"
      name={name}
      choices={workingPlanTypesDirectorAndAbove}
      onChange={() => OCH_LunvikPlanTypeDirectorAndAbove(view, plan)}
    />
  ) : (
    <ToggleButtons
      of={plan}
      at="PlanType"
      name={name}
      choices={workingPlanTypes}
      onChange={() => OCH_LunvikPlanType(view, plan)}
    />
  );
}

/**
 * The lock cannot be empty here, as Day tests it first. A past day with a type shows the type and
 * then "Past"; a holiday shows only the holiday, even if the plan has a type.
 */
const Locked = ({ of: { PlanType }, lock }: { of: LunvikWorkingPlan; lock: Exclude<PlanLock, ""> }) => (
  <Row class="lunvikDayLocked">
    <Icon class="textParagraph" of={icons.lock} />
    {PlanType && lock !== "Holiday" && <Text class="textSemiBold" text={workingPlanTypes[PlanType]} />}
    <Text class={["textSmall", "textParagraph"]} text={locks[lock]} />
  </Row>
);

/**
 * The type check demands a text for each lock but the empty one, so a lock added to PlanLock does
 * not compile until it has a wording here.
 */
const locks = {
  Past: ["Geçmiş gün", "Past"],
  Closed: ["Henüz açılmadı", "Not open yet"],
  Holiday: publicHoliday,
  OnLeave: ["Onaylı izniniz var", "Approved leave"],
  InProgress: ["Onayda", "Pending"],
} as const satisfies Record<Exclude<PlanLock, "">, Wording>;

/** How full the building is and who comes: in a line before one chooses, in full when it is opened. */
function More({ view, of: plan, day }: OfDay) {
  // Keeps those who plan to be at the office and whose site equals the user's own. Colleagues at
  // another site are left out, since the line speaks of this building.
  const people = plansOn(view, day.PlanDate)
    .filter(({ PlanType, profile }) => PlanType === "Office" && profile.Site === DS_LunvikProfile(view)?.Site)
    .map(({ profile }) => profile.FullName);
  const { Planned, Capacity } = day;
  // A capacity of 0 stays 0 and is not divided by, and the next line then leaves the share out. 45
  // desks of 60 give 75; there is no upper limit, so 66 of 60 give 110.
  const percent = Capacity && Math.round((100 * Planned) / Capacity);
  const full = Capacity ? say([`%${percent} dolu`, `${percent}% full`]) : "";
  const who =
    people.map((name) => name.split(" ")[0]).join(", ") || say(["ekibinizden kimse yok", "no one from your team"]);
  // Dropping empty parts avoids a leading dot when the capacity is unknown: "75% full · no one
  // from your team" becomes just the second half. The accordions below have different keys, so a
  // change to or from the office replaces one with the other and does not carry its open state
  // over.
  const title = [full, who].filter(Boolean).join(" · ");
  // Choosing the office opens the choices that go with it.
  return plan.PlanType === "Office" && !day.Lock ? (
    <Accordion key="office" class={["lunvikDayMore", "lunvikDayOffice"]} of={day} at="isOnClick" title={title}>
      <Row class={["gapMedium", "flexWrap"]}>
        <CheckBox of={plan} at="DiningHall" label={["Yemekhane", "Dining hall"]} onChange={() => changed(view)} />
        <CheckBox of={plan} at="Shuttle" label={["Servis", "Shuttle"]} onChange={() => changed(view)} />
      </Row>
    </Accordion>
  ) : (
    <Accordion key="other" class="lunvikDayMore" title={title}>
      {Capacity > 0 && (
        <Text
          class="lunvikCapacity"
          text={[`${Capacity} masadan ${Planned} dolu`, `${Planned} of ${Capacity} desks taken`]}
        />
      )}
      <Text class="lunvikCapacity" text={people.join(", ") || who} />
    </Accordion>
  );
}

/**
 * The check boxes write their own values to the plan; this only records that something is unsent.
 * Without it, leaving the page would not ask, and opening the approval task would have the week
 * loaded anew over the choices.
 */
function changed(view: LunvikViewModel) {
  view.HasChanges = true;
}

/**
 * Follows TeamPlanDate, a single day, and steps by days where the own week steps by weeks. In a
 * row, a holiday replaces the text about the plan, but the icon still goes by the plan's type.
 */
const Team = ({ view }: Shown) => (
  <Container class={["spacingInnerHorizontalMedium", "flexMain"]}>
    <Steps
      text={formatDate(view.TeamPlanDate, "d MMMM EEEE")}
      view={view}
      back={{ label: ["Önceki gün", "Previous day"], onTap: () => OCH_LunvikTeamPlanDateLeft(view) }}
      on={{ label: ["Sonraki gün", "Next day"], onTap: () => OCH_LunvikTeamPlanDateRight(view) }}
    />
    <ListView
      of={DS_LunvikSelectedProfile(view)}
      page={50}
      empty={
        <Empty
          icon={icons.group}
          text={["Bu gün için ekibinizin planı yok.", "Your team has no plans for this day."]}
        />
      }
    >
      {({ profile, PlanType, isHoliday }) => (
        <Row class="lunvikTeamRow">
          <Icon class={["lunvikIcon", PlanType ? "textParagraph" : "iconThemeColor"]} of={typeIcons[PlanType]} />
          <Text class="flexMain" text={profile.FullName} />
          <Text
            class={["textSmall", "textParagraph"]}
            text={isHoliday ? publicHoliday : statusOf(PlanType, profile.InProgress)}
          />
        </Row>
      )}
    </ListView>
  </Container>
);

type PlanType = LunvikWorkingPlan["PlanType"];

/**
 * The empty key stands for a colleague without a type, so the lookup needs no fallback. As a full
 * record, it fails to compile if a type is added without an icon.
 */
const typeIcons: Record<PlanType, string> = {
  Office: icons.building,
  Remote: icons.atHome,
  OnLeave: icons.sun,
  Attendant: icons.work,
  "": icons.question,
};

/** A plan that has no type and waits for approval says both, one after the other. */
function statusOf(PlanType: PlanType, InProgress: boolean): Wording {
  // Approval hides the type: a plan with a type that is in progress reads "InApprove", and one
  // that is not reads as its type. Without a type the second part is added, so a plan not in
  // progress reads "No Record".
  const first = InProgress ? (["Onayda", "InApprove"] as const) : PlanType ? workingPlanTypes[PlanType] : ["", ""];
  const second = PlanType ? ["", ""] : ["Kayıt Yok", "No Record"];
  return [`${first[0]}${second[0]}`, `${first[1]}${second[1]}`];
}
