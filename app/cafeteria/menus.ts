import { DiningHallLocation, Menu } from "../../model/cafeteria";
import { Entity, number } from "../../model/entity";
import { currentProfile } from "../patterns/current";
import { sendOnce } from "../patterns/sendOnce";
import { formatDay } from "../runtime/format";
import { inform, withProgress } from "../runtime/messages";
import { create, find, first, forget, refresh, sortBy } from "../runtime/objects";
import { sending } from "../runtime/running";
import { type Answer, server } from "../runtime/server";
import { closePages, open } from "../runtime/stack";

/** The rating of a menu while it is being written. */
class MenuRating extends Entity {
  Rating = number();
  Comment = "";
}

/** Opens the menu of the cafeteria that the user chose last, on this phone or another. */
export async function NAV_Restaurant(): Promise<void> {
  const isChosen = await server.cafeteria.choice();
  const location = currentProfile()?.Profile_DinningHallLocation;
  if (isChosen && location) await ACT_MealListView(location);
  else await open("Kalto_Mobile.Restaurant_View");
}

export async function OL_DiningHallLocation(): Promise<Answer<"cafeteria", "locations">> {
  try {
    return await server.cafeteria.locations();
  } catch (error) {
    console.error("An error occured refreshing restaurant view.");
    // An empty list would say that there are no cafeterias.
    throw error;
  }
}

export async function NAV_RestaurantMenu(DiningHallLocationViewModal: { Name: string }): Promise<void> {
  await server.cafeteria.choose({ DiningHallLocationViewModal });
  const { Name } = DiningHallLocationViewModal;
  const location = first(DiningHallLocation, { Name });
  if (location) await ACT_MealListView(location);
}

/** Opens today's menu or, where there is none, the cafeterias to choose another. */
async function ACT_MealListView(Location: DiningHallLocation): Promise<void> {
  const menu = await withProgress("", "beside", () => findMenu(Location));
  if (menu) return open("Kalto_Mobile.Menu_View", { Menu: menu, Location });
  await open("Kalto_Mobile.Restaurant_View", {}, { close: "Kalto_Mobile.Restaurant_View" });
}

/** The menu that was opened; on a page that is open for days, that of the new day. */
export const DS_CurrentMenu = (menu: Menu, Location: DiningHallLocation) => (isToday(menu) ? menu : findMenu(Location));

async function findMenu(Location: DiningHallLocation): Promise<Menu | undefined> {
  const current = await server.cafeteria.menus({ Location: Location.Name });
  await forget(find(Menu, ({ id }) => !current.includes(id)));
  return first(Menu, (menu) => menu.Menu_DiningHallLocation === Location && isToday(menu));
}

const isToday = ({ Date: day }: Menu) => !!day && formatDay(day) === formatDay(new Date());

export const DS_MealCurrentMenu = async (menu: Menu) =>
  sortBy(await server.cafeteria.meals(named(menu)), ({ Line }) => Line);

/** A rating to fill in; nothing when the user has already rated this menu. */
export const DS_ReviewMenu = async (menu: Menu): Promise<MenuRating | undefined> =>
  (await server.cafeteria.isRated(named(menu))) ? undefined : DS_CreateMealRating();

export const DS_CreateMealRating = () => create(MenuRating);

export async function ACT_SaveRating(rating: MenuRating, menu: Menu): Promise<void> {
  const { Rating, Comment } = rating;
  const rated = { MenuRating: { Rating, Comment }, ...named(menu) };
  const isFirst = await sending(sendOnce(rating, (id) => server.cafeteria.rate({ id, ...rated })));
  // The menu's page then no longer asks for a rating.
  refresh(menu);
  closePages("Kalto_Mobile.MenuRating_View", menu);
  await inform(
    isFirst
      ? ["Bizi değerlendirdiğiniz için teşekkür ederiz!", "Thanks for your review!"]
      : ["Bu menüyü daha önce değerlendirdiniz.", "You have already reviewed this menu."],
  );
}

/** A menu as the server knows it: by its day and its cafeteria. */
const named = ({ Date: day = new Date(0), Menu_DiningHallLocation: of }: Menu) => ({
  Date: day,
  Location: of?.Name ?? "",
});
