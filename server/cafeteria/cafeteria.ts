import * as v from "valibot";
import { Profile } from "../../model/account";
import { DiningHallLocation, Menu } from "../../model/cafeteria";
import { isCameraOpen } from "../../model/camera";
import { noonOf, startOf } from "../../model/dates";
import { date, Entity, number, one, type Row, stored } from "../../model/entity";
import { Employee, employeeOf } from "../company/company";
import { formId, keyOfForm, makeWayFor } from "../company/forms";
import { action, type Pair, Refusal, stars, text } from "../runtime/action";
import type { Db } from "../runtime/db";

/** What a cafeteria serves on a day. */
export class DailyMenu extends Entity {
  static stored = stored<DailyMenu>("Kalto_Meal.DailyMenu", "server");
  Date = date();
  Dishes: readonly Dish[] = [];
  DailyMenu_DiningHallLocation = one(() => DiningHallLocation);
}

interface Dish {
  Name: Pair;
  /** What it is made of. */
  Description: Pair;
  /** Its place in the menu. */
  Line: number;
}

/** What somebody thinks of a menu. */
export class MenuReview extends Entity {
  static stored = stored<MenuReview>("Kalto_Meal.MenuReview", "server");
  Rating = number();
  Comment = "";
  MenuReview_DailyMenu = one(() => DailyMenu);
  MenuReview_Employee = one(() => Employee);
}

const ofMenu = { Date: v.date(), Location: text };
const MenuRating = v.strictObject({
  Rating: stars,
  Comment: v.pipe(v.string(), v.maxLength(250)),
});

export const cafeteria = {
  /** Whether the user has chosen a cafeteria, which the profile then names. */
  choice: action({}, (_, { db, profile, bring }) => {
    const chosen = db.get(DiningHallLocation, profile.Profile_DinningHallLocation);
    if (!chosen) return false;
    bring(DiningHallLocation, [chosen]);
    bring(Profile, [profile]);
    return true;
  }),

  locations: action({}, (_, { db }) => db.all(DiningHallLocation).map(({ Name }) => ({ Name }))),

  choose: action(
    { DiningHallLocationViewModal: v.strictObject({ Name: text }) },
    ({ DiningHallLocationViewModal: { Name } }, { db, profile, bring }) => {
      const chosen = locationOf(db, Name);
      bring(DiningHallLocation, [chosen]);
      bring(Profile, [db.update(Profile, profile.id, { Profile_DinningHallLocation: chosen.id })]);
    },
  ),

  /**
   * Brings the menus of yesterday, today and tomorrow, since a phone abroad may have another date, and returns their
   * ids: all others that the phone holds are past or withdrawn.
   */
  menus: action({ Location: text }, ({ Location }, { db, now, bring }) => {
    const { id } = locationOf(db, Location);
    const [from, to] = [startOf("day", now(), -1), startOf("day", now(), 2)];
    const found = db.sql<{ id: string; Date: number }>`
      SELECT id, Date FROM ${DailyMenu}
      WHERE DailyMenu_DiningHallLocation = ${id} AND Date >= ${from} AND Date < ${to}`;
    bring(
      Menu,
      found.map((menu) => ({ id: menu.id, Date: noonOf(new Date(menu.Date)), Menu_DiningHallLocation: id })),
    );
    return found.map((menu) => menu.id);
  }),

  meals: action(ofMenu, (asked, { db, say }) =>
    menuOf(db, asked).Dishes.map(({ Name, Description, Line }) => ({
      Name: say(Name),
      Description: say(Description),
      Line,
    })),
  ),

  isRated: action(ofMenu, (asked, session) => {
    const own = { MenuReview_DailyMenu: menuOf(session.db, asked).id, MenuReview_Employee: employeeOf(session).id };
    return !!session.db.first(MenuReview, own);
  }),

  /** Stores the user's rating of a menu; false when they have rated it before: the first rating stands. */
  rate: action({ id: formId, MenuRating, ...ofMenu }, ({ id, MenuRating: rating, ...asked }, session) => {
    const { db } = session;
    const own = { MenuReview_DailyMenu: menuOf(db, asked).id, MenuReview_Employee: employeeOf(session).id };
    const key = keyOfForm(id, { ...own, ...rating });
    if (!makeWayFor(session, MenuReview, key, own, rating)) return true;
    if (db.first(MenuReview, own)) return false;
    db.insert(MenuReview, { id: key, ...own, ...rating });
    return true;
  }),

  /** The live picture, while it may be watched. */
  camera: action({}, (_, { settings, now }) => {
    const VideoUrl = settings.CameraStream;
    return VideoUrl && isCameraOpen((name) => settings[name], now()) ? { VideoUrl } : undefined;
  }),
};

function locationOf(db: Db, Name: string): Row<DiningHallLocation> {
  const location = db.first(DiningHallLocation, { Name });
  if (!location) throw new Refusal("missing", "no such cafeteria");
  return location;
}

function menuOf(db: Db, { Date, Location }: { Date: Date; Location: string }): Row<DailyMenu> {
  const own = { DailyMenu_DiningHallLocation: locationOf(db, Location).id, Date: startOf("day", Date) };
  const menu = db.first(DailyMenu, own);
  if (!menu) throw new Refusal("missing", "no such menu");
  return menu;
}
