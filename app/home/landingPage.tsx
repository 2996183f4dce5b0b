/*
 * Registers the home page and builds it from sections: announcements, quick access tiles, office
 * planning, campaigns, surveys and two rows of dates. Most of them hand their items to Section,
 * which draws the heading and drops the whole part when there is nothing in it. Announcements and
 * campaigns share a carousel that shows placeholder cards until the phone has asked for news once.
 * Loading and refreshing happen in the landing module; the components here read what the data
 * sources give at the time of rendering.
 */
import type { ComponentChildren } from "preact";
import type { WorkHoliday } from "../../model/holiday";
import type { QuickAccessApp } from "../../model/home";
import type { AnnouncementCacheMobile } from "../../model/news";
import { employees, officePlanners, weeklyShiftWorkers } from "../../model/roles";
import { SurveyCheck } from "../../model/surveys";
import { CampaignCard } from "../news/CampaignCard";
import { ACT_ShowCampaignCategories } from "../news/campaigns";
import { DS_AnnouncementsCache_All as DS_AnnouncementsCache_7, DS_CampaignCache } from "../news/current";
import { DateCard } from "../patterns/DateCard";
import { DS_WorkHolidays } from "../patterns/dates";
import { canStart, start } from "../patterns/starts";
import { DataView } from "../runtime/DataView";
import { page } from "../runtime/pages";
import { hasRole } from "../runtime/session";
import { open } from "../runtime/stack";
import type { Wording } from "../runtime/texts";
import type { Classes } from "../theme/style";
import { Button } from "../widgets/Button";
import { Carousel } from "../widgets/Carousel";
import { Container, Row } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import { Image } from "../widgets/Image";
import * as icons from "../widgets/icons";
import { Gallery } from "../widgets/ListView";
import { Loading } from "../widgets/Loading";
import { Text } from "../widgets/Text";
import { Video } from "../widgets/Video";
import { captionOf, featureOf, features, launch } from "./features";
import { newsAreDue, OL_LandingPage, showDueTutorial, TIM_HomeNative } from "./landing";
import { ACT_CreateAppOptions, DS_QuickAccessApp_Config, DS_QuickAccessApps } from "./quickAccess";
import { DS_CheckSurveysForIcon } from "./surveys";

// Loading also runs TIM_HomeNative, after the one-time setup. The same function can hang on focus,
// resume and online because it returns early when the page was brought up to date less than five
// minutes ago; after a failed attempt that time is reset, so the next of these events tries again.
page("Kalto_Mobile.Home_Native", {
  title: ["Ana Sayfa", "Home"],
  layout: "LandingPage",
  class: ["Layout", "homeLayout", "Page"],
  load: OL_LandingPage,
  focus: TIM_HomeNative,
  resume: TIM_HomeNative,
  online: TIM_HomeNative,
  // The first source has no children: it is there only to start the tutorial when one is due. The
  // shift popup is looked up for weekly shift workers alone, and if its code can't be loaded, the
  // failure is logged and nothing is drawn.
  content: () => (
    <>
      <DataView source={showDueTutorial} />
      <DataView source={findShiftPopup} may={weeklyShiftWorkers}>
        {(found) => found && <found.ShiftPopup />}
      </DataView>
      <Announcements />
      <QuickAccess />
      <OfficePlanning />
      <Campaigns />
      {/* It comes an answer later than the rest: further up, it would push what is in sight from under the finger. */}
      <Surveys />
      <Dates
        title={["Resmî tatiller", "Public holidays"]}
        of="OfficialHoliday"
        showAll={canStart("WorkHoliday_Overview") && (() => start("WorkHoliday_Overview"))}
      />
      <Dates
        title={["Etkinlikler", "Events"]}
        of="GlobalEvent"
        showAll={() => open("Kalto_Mobile.GlobalEvent_Overview")}
      />
    </>
  ),
});

/**
 * This part has no Section around it, so it carries no heading and its container stays even when
 * there are no announcements.
 */
const Announcements = () => (
  <Container class="carouselSectionAnn">
    <News of={DS_AnnouncementsCache_7()}>{(announcement) => <AnnouncementCard of={announcement} />}</News>
  </Container>
);

interface NewsProps<T> {
  of: readonly T[];
  /**
   * Called for real items only; the placeholder cards are drawn without it.
   */
  children: (item: T) => ComponentChildren;
}

/** On a new phone, empty cards keep the place of its first news: these must not push a tile from under the finger. */
const News = <T,>({ of: items, children }: NewsProps<T>) =>
  items.length || !newsAreDue.value ? (
    <Carousel class="homeCarousel" of={items}>
      {children}
    </Carousel>
  ) : (
    <Carousel class="homeCarousel" of={[1, 2]}>
      {() => (
        <Container class="carouselCardAnn">
          <Container class="homeAnnouncementCardImage">
            <Loading />
          </Container>
          <Container class="homeAnnouncementCardText" />
        </Container>
      )}
    </Carousel>
  );

/**
 * The picture serves both cases: as the poster of the video, or by itself when there is none. The
 * tap hands over the cached announcement as it is, so the page that opens needs no lookup by
 * identifier.
 */
const AnnouncementCard = ({ of: announcement }: { of: AnnouncementCacheMobile }) => (
  <Container
    class="carouselCardAnn"
    onTap={() => open("Kalto_Mobile.Announcement_View", { Announcement: announcement })}
    may={employees}
  >
    <Container class="homeAnnouncementCardImage">
      {announcement.HasVideo ? (
        <Video class="carouselImg" src={announcement.VideoLink} poster={announcement.ImageBase64} loop />
      ) : (
        <Image class="carouselImg" base64={announcement.ImageBase64} />
      )}
    </Container>
    <Container class="homeAnnouncementCardText">
      <Text class="carouselText" heading={4} text={[announcement.TitleTr, announcement.TitleEng]} />
    </Container>
  </Container>
);

/**
 * The edit link depends on the configuration and not on the tiles, so tiles may be shown without
 * it. Without tiles the section goes, and the link with it.
 */
const QuickAccess = () => (
  <Section
    class="homeAppContainer"
    title={["Sık kullanılanlar", "Most used"]}
    link={["Düzenle", "Edit"]}
    onTap={DS_QuickAccessApp_Config().length > 0 && ACT_CreateAppOptions}
    of={DS_QuickAccessApps()}
  >
    {(tiles) => (
      <Gallery class="homeAppGallery" of={tiles}>
        {(tile) => <SNIP_LandingPageApps of={tile.Application} />}
      </Gallery>
    )}
  </Section>
);

/**
 * An application for which featureOf finds nothing gets no card, so a stored choice without a
 * matching feature doesn't break the page. The feature also decides who may tap the card.
 */
function SNIP_LandingPageApps({ of: application }: { of: QuickAccessApp["Application"] }) {
  const feature = featureOf(application);
  return feature ? (
    <Container class="homeAppCard" onTap={() => launch(feature)} may={feature.may}>
      <Container class="homeAppIconContainer">
        <Icon class="homeAppIcon" of={feature.icon} />
      </Container>
      <Text class="homeAppText" text={captionOf(feature, "home")} />
    </Container>
  ) : null;
}

/** Leads to the surveys, while there is one to answer. */
const Surveys = () => (
  <DataView source={DS_CheckSurveysForIcon} of={SurveyCheck} may={features.DS_CheckSurveys.may}>
    {({ Count }) =>
      Count > 0 && (
        <Container class={["homeSurveys", "readFirst"]} onTap={() => start("DS_CheckSurveys")}>
          <Row class="gapMedium">
            <Icon class="homeAppIcon" of={features.DS_CheckSurveys.icon} />
            <Text
              class={["flexMain", "textSemiBold"]}
              text={Count > 1 ? [`${Count} anket sizi bekliyor`, `${Count} surveys are waiting for you`] : oneSurvey}
            />
            <Icon class="textPrimary" of={icons.right} />
          </Row>
        </Container>
      )
    }
  </DataView>
);

/**
 * Used for a count of exactly 1: zero shows no card at all, and from 2 on the text is built with
 * the number.
 */
const oneSurvey = ["Bir anket sizi bekliyor", "A survey is waiting for you"] as const;

/** What is due of office planning: the next week, and days for which nothing is on record. */
const OfficePlanning = () => (
  <Section
    class="homeAppContainer"
    title={["Ofis planım", "My office plan"]}
    onTap={false}
    of={hasRole(...officePlanners) ? officePlanning.filter(({ name }) => canStart(name)) : []}
  >
    {(tiles) => (
      <Gallery class="homeAppGallery" of={tiles}>
        {({ name, caption, icon }) => (
          <Container class="homeAppCard" onTap={() => start(name)}>
            <Container class="homeAppIconContainer">
              <Icon class="homeAppIcon" of={icon} />
            </Container>
            <Text class="homeAppText" text={caption} />
          </Container>
        )}
      </Gallery>
    )}
  </Section>
);

/**
 * The names are what canStart and start are called with; as const keeps them as literal types.
 * Each tile is filtered by itself, so one can be shown without the other, and the section
 * disappears when both drop out.
 */
const officePlanning = [
  { name: "NAV_LunvikOverviewNextWeek", caption: ["Gelecek haftam", "Next week"], icon: icons.calendar },
  { name: "NAV_TallyPlanOverview", caption: ["Eksik günlerim", "My missing days"], icon: icons.warning },
] as const;

/**
 * While the first news is still due, isDue keeps the section although its list is empty, and News
 * fills it with two placeholder cards. Once newsAreDue is false, an empty list removes the heading
 * too.
 */
const Campaigns = () => (
  <Section
    class="carouselSectionCampaign"
    title={["Kampanyalar", "Campaigns"]}
    onTap={ACT_ShowCampaignCategories}
    of={DS_CampaignCache()}
    isDue={newsAreDue.value}
  >
    {(campaigns) => (
      <News of={campaigns}>{(campaign) => <CampaignCard class="homeCampaignCarouselCard" of={campaign} />}</News>
    )}
  </Section>
);

interface DatesProps {
  title: Wording;
  of: WorkHoliday["HolidayType"];
  /**
   * False leaves out the link in the heading, as happens when the overview of holidays can't be
   * started.
   */
  showAll: false | (() => unknown);
}

/**
 * At most five dates are shown, the first ones in the order of the source: of seven, the last two
 * are reached only through the link. With none, the section is left out.
 */
const Dates = ({ title, of: type, showAll }: DatesProps) => (
  <Section class="homeCalendarCarousel" title={title} onTap={showAll} of={DS_WorkHolidays(type).slice(0, 5)}>
    {(days) => (
      <Carousel class="homeCarousel" of={days}>
        {(day) => <DateCard of={day} waiting />}
      </Carousel>
    )}
  </Section>
);

/**
 * The class is not picked out by name in Section: it travels in the rest of the props to the
 * container.
 */
interface SectionProps<T> {
  class: Classes;
  title: Wording;
  /** The caption of the button that leads to more. */
  link?: Wording;
  onTap: false | (() => unknown);
  of: readonly T[];
  /** Whether there will be something soon. */
  isDue?: boolean;
  /**
   * Gets the whole list, not one item. It is also called with an empty list when isDue is set, so
   * it must cope with that.
   */
  children: (items: readonly T[]) => ComponentChildren;
}

/** A part of the page under a title; it is left out when there is nothing to show. */
const Section = <T,>({
  title,
  link = ["Tümünü gör", "See all"],
  onTap,
  of: items,
  isDue,
  children,
  ...look
}: SectionProps<T>) =>
  items.length || isDue ? (
    <Container {...look}>
      <Row class="homeHeading">
        <Text class="homeCarouselTitle" heading={2} text={title} />
        {onTap && <Button class="homeSeeAllButton" caption={link} onTap={onTap} may={employees} />}
      </Row>
      {children(items)}
    </Container>
  ) : null;

/** Few have such shifts, so what asks about them comes with code of its own. */
const findShiftPopup = () => import("./ShiftPopup").catch(console.warn);
