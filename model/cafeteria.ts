import { date, Entity, one, stored } from "./entity";

/** A cafeteria. People and systems tell them apart by the name. */
export class DiningHallLocation extends Entity {
  static stored = stored<DiningHallLocation>("Kalto_Meal.DiningHallLocation", "down", { few: true });
  Name = "";
}

/** That a cafeteria serves something on a day. A phone has only the menus that it has asked for. */
export class Menu extends Entity {
  static stored = stored<Menu>("Kalto_Meal.Menu", "down");
  Date = date();
  Menu_DiningHallLocation = one(() => DiningHallLocation);
}
