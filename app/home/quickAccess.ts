import { QuickAccessApp } from "../../model/home";
import { commit, find, first, sortBy } from "../runtime/objects";
import { server } from "../runtime/server";
import { closePages, open } from "../runtime/stack";
import { synchronise } from "../runtime/sync";
import { featureOf } from "./features";

/** The tiles of the landing page: the first six of the user's that lead somewhere. */
export function DS_QuickAccessApps(): QuickAccessApp[] {
  const seen = new Set<string>();
  return ownTiles()
    .filter(({ Application }) => featureOf(Application) && !seen.has(Application) && seen.add(Application))
    .slice(0, 6);
}

/** What can replace a tile: every feature that has no tile yet. */
export function DS_QuickAccessApp_Config(): QuickAccessApp[] {
  const taken = DS_QuickAccessApps().map(({ Application }) => Application);
  return find(QuickAccessApp, { Platform: "Config" }).filter(
    ({ Application }) => featureOf(Application) && !taken.includes(Application),
  );
}

/**
 * Replaces a tile by another in the same place. All shown tiles are then numbered before the others: a feature that
 * an update or a new role brings later must not push out what the user has chosen.
 */
export async function ACT_ChangeQuickAccessApp(tile: QuickAccessApp, choice: QuickAccessApp): Promise<void> {
  const shown = DS_QuickAccessApps();
  const others = ownTiles().filter((other) => !shown.includes(other));
  const moved = [...shown, ...others].filter((one, place) => {
    const isMoved = one.Index !== place + 1;
    if (isMoved) one.Index = place + 1;
    return isMoved || one === tile;
  });
  tile.Application = choice.Application;
  await commit(...moved);
  await synchronise(moved);
  closePages("Kalto_Mobile.QuickAccessApp_Options");
}

const ownTiles = () => sortBy(find(QuickAccessApp, { Platform: "Mobile" }), ({ Index }) => Index);

/** Opens the pages on which the user replaces tiles. */
export async function ACT_CreateAppOptions(): Promise<void> {
  if (!first(QuickAccessApp, { Platform: "Mobile" })) await server.startup.seedQuickAccess();
  await open("Kalto_Mobile.QuickAccessApp_User");
}
