import type { ComponentType } from "preact";
import { employees } from "../../model/roles";
import { DS_NumberOfNotifications } from "../home/unread";
import { DataView } from "../runtime/DataView";
import type { BarItem } from "../runtime/layouts";
import { closePages, open, usePage } from "../runtime/stack";
import type { Text as Pair } from "../runtime/texts";
import { DS_TaskHelper, DS_TaskHelper_TasksOverviewPage, tasksCount } from "../tasks/core/badge";
import type { TaskHelper, TasksForPersonHelper } from "../tasks/core/views";
import { Badge } from "../widgets/Badge";
import { Container } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { Text } from "../widgets/Text";

/** The app's main navigation. At most one item is marked as the place where the user is. */
export function BottomBar({ selected }: { selected: BarItem }) {
  return (
    <nav class="bottom-bar">
      <Container class="customBottomBar">
        {items.map(({ name, caption, icon, isWide, onTap, badge: ItemBadge }) => {
          const isSelected = name === selected;
          const place = isSelected ? "customBottomBarSelected" : "menuItem";
          // The task pages mark their item as the place where one is already; Home leads out of every page.
          const goes = !isSelected || name === "Home";
          return (
            <Container
              key={name}
              class={isWide ? `${place}Larger` : place}
              onTap={goes ? onTap : undefined}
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

interface Item {
  name: BarItem;
  caption: Pair;
  icon: string;
  isWide?: boolean;
  onTap: () => unknown;
  badge?: ComponentType;
}

const items: readonly Item[] = [
  { name: "Home", caption: ["Ana Sayfa", "Home"], icon: icons.home, onTap: () => closePages("all") },
  {
    name: "Tasks",
    caption: ["Görevler", "Tasks"],
    icon: icons.tasks,
    onTap: async () => (await import("../tasks/core/person")).NAV_GotoTaskOverview(),
    badge: TasksBadge,
  },
  {
    name: "Apps",
    caption: ["Uygulamalar", "Apps"],
    icon: icons.apps,
    isWide: true,
    onTap: () => open("Kalto_Mobile.Apps"),
  },
  {
    name: "People",
    caption: ["Kişiler", "People"],
    icon: icons.people,
    onTap: () => open("Kalto_Mobile.Facebook_Search"),
  },
  {
    name: "Notifications",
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
    <DataView source={badgeOf} args={[person]}>
      {(helper) => (helper.Refresh ? <CountingBadge helper={helper} /> : <CountBadge count={tasksCount()} />)}
    </DataView>
  );
}

/** Grows while the sources answer; from then on it follows the cache, as when a task is completed. */
function CountingBadge({ helper }: { helper: TaskHelper }) {
  return (
    <DataView source={countTasks} args={[helper]} loading={<CountBadge count={helper.TasksCount} />}>
      {() => <CountBadge count={tasksCount()} />}
    </DataView>
  );
}

/** The sources come after the page: nobody waits for them to see it. Without them the last count stands: a badge has no room for a message. */
async function countTasks(helper: TaskHelper): Promise<true> {
  await import("../tasks/core/counters").then((counters) => counters.countTasks(helper)).catch(console.warn);
  return true;
}

function NotificationsBadge() {
  return <DataView source={DS_NumberOfNotifications}>{(unread) => <CountBadge count={unread.Counter} />}</DataView>;
}

const CountBadge = ({ count }: { count: number }) => <Badge class="badgeOver" caption={count} />;
