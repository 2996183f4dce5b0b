import type { ComponentType } from "preact";
import { employees } from "../../model/roles";
import { DS_NumberOfNotifications } from "../home/unread";
import { DataView } from "../runtime/DataView";
import type { BarItem } from "../runtime/layouts";
import { stack, usePage } from "../runtime/openPages";
import type { PageName } from "../runtime/pages";
import { hasRole } from "../runtime/session";
import { leavePages, open } from "../runtime/stack";
import type { Wording } from "../runtime/texts";
import { DS_TaskHelper, DS_TaskHelper_TasksOverviewPage, TaskHelper, tasksCount } from "../tasks/core/badge";
import type { TasksForPersonHelper } from "../tasks/core/views";
import { Badge } from "../widgets/Badge";
import { Container } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { Text } from "../widgets/Text";

/**
 * The app's main navigation. At most one item is marked as the place where the user is: a tap on it leads back to
 * the area's first page, and there to its head.
 */
export function BottomBar({ selected }: { selected: BarItem }) {
  const here = usePage()?.name;
  return (
    <nav class="bottom-bar">
      <Container class="customBottomBar">
        {items.map(({ name, page, caption, icon, isWide, onTap, badge: ItemBadge }) => {
          const isSelected = name === selected;
          const place = isSelected ? "customBottomBarSelected" : "menuItem";
          return (
            <Container
              key={name}
              class={isWide ? `${place}Larger` : place}
              onTap={page === here ? toHead : () => (isSelected && backTo(page)) || onTap()}
              isCurrent={page === here}
              may={name === "Home" ? undefined : employees}
            >
              <Icon of={icon} class={isSelected ? "customBottomBarIconThemed" : "customBottomBarIcon"} />
              <Text class={["textSmallest", isSelected ? "textPrimary" : "textBlack"]} text={caption} />
              {ItemBadge && (
                <Container class="customBottomBarBadgeContainer">
                  <ItemBadge />
                </Container>
              )}
            </Container>
          );
        })}
      </Container>
    </nav>
  );
}

const toHead = () => document.querySelector(".page:not([data-covered]) main")?.scrollTo({ top: 0, behavior: "smooth" });

/** Closes the pages above one that is open; nothing when it isn't. */
function backTo(page: PageName): Promise<void> | undefined {
  const place = stack.value.findLastIndex(({ name }) => name === page);
  return place < 0 ? undefined : leavePages(stack.value.length - 1 - place);
}

interface Item {
  name: BarItem;
  /** Where it leads. */
  page: PageName;
  caption: Wording;
  icon: string;
  isWide?: boolean;
  onTap: () => unknown;
  badge?: ComponentType;
}

const items: readonly Item[] = [
  {
    name: "Home",
    page: "Kalto_Mobile.Home_Native",
    caption: ["Ana Sayfa", "Home"],
    icon: icons.home,
    onTap: () => leavePages("all"),
  },
  {
    name: "Tasks",
    page: "Kalto_Mobile.Tasks_Overview",
    caption: ["Görevler", "Tasks"],
    icon: icons.tasks,
    onTap: async () => (await import("../tasks/core/person")).NAV_GotoTaskOverview(),
    badge: TasksBadge,
  },
  {
    name: "Apps",
    page: "Kalto_Mobile.Apps",
    caption: ["Uygulamalar", "Apps"],
    icon: icons.apps,
    isWide: true,
    onTap: () => open("Kalto_Mobile.Apps"),
  },
  {
    name: "People",
    page: "Kalto_Mobile.Facebook_Search",
    caption: ["Kişiler", "People"],
    icon: icons.people,
    onTap: () => open("Kalto_Mobile.Facebook_Search"),
  },
  {
    name: "Notifications",
    page: "Kalto_Mobile.Notifications_Inbox",
    caption: ["Bildirimler", "Notifications"],
    icon: icons.bell,
    isWide: true,
    onTap: () => open("Kalto_Mobile.Notifications_Inbox"),
    badge: NotificationsBadge,
  },
];

const badgeOf = (person?: TasksForPersonHelper) => (person ? DS_TaskHelper_TasksOverviewPage(person) : DS_TaskHelper());

function TasksBadge() {
  // Only the overview's page has it.
  const { TasksForPersonHelper: person } = (usePage()?.params ?? {}) as { TasksForPersonHelper?: TasksForPersonHelper };
  return (
    <>
      <DataView source={badgeOf} args={[person]} of={TaskHelper}>
        {(helper) => helper.Refresh && <DataView key={helper.id} source={countTasks} />}
      </DataView>
      <CountBadge count={tasksCount()} />
    </>
  );
}

/**
 * The badge follows the cache while the sources answer. Their code is loaded after the page, which must not wait for
 * it. When that fails the last count stays, since a badge has no room for a message.
 */
const countTasks = () => import("../tasks/core/counters").then((counters) => counters.countTasks()).catch(console.warn);

function NotificationsBadge() {
  return hasRole(...employees) && <CountBadge count={DS_NumberOfNotifications().Counter} />;
}

/** In no `DataView`, which is empty at first: from page to page the bar stands still, and its badges would blink. */
const CountBadge = ({ count }: { count: number }) => <Badge class="badgeOver" caption={count} />;
