/*
 * Runs the cafeteria actions as signed-in phones against one demo server that all the tests share.
 * What a test stores stays for those after it: the first expects that ayse has no cafeteria yet,
 * so nothing may choose one for her before it. Only the camera cases set the server's clock.
 */
import { expect, test } from "vitest";
import { Profile } from "../../model/account";
import { DiningHallLocation, Menu } from "../../model/cafeteria";
import { startDemo } from "../testing";
import { MenuReview } from "./cafeteria";

const server = await startDemo();
const ayse = await server.signIn("ayse");
const Location = "İstanbul - Tilvan";
/**
 * Noon serves as well as any other hour: `menuOf` goes back to the start of the day before it
 * looks for the menu.
 */
const today = { Date: new Date("2026-03-02T12:00"), Location };

test("the cafeteria that somebody chose comes to all their phones", async () => {
  const other = await server.signIn("ayse");
  expect(await other.cafeteria.choice()).toBe(false);
  await ayse.cafeteria.choose({ DiningHallLocationViewModal: { Name: Location } });
  expect(await other.cafeteria.choice()).toBe(true);
  const [chosen] = other.brought(DiningHallLocation);
  expect(chosen).toMatchObject({ Name: Location });
  expect(other.brought(Profile)).toMatchObject([{ Profile_DinningHallLocation: chosen?.id }]);
});

test("a phone gets the menus around today, of the cafeteria that it asks for", async () => {
  const ids = await ayse.cafeteria.menus({ Location });
  const menus = ayse.brought(Menu);
  expect(menus.map(({ id }) => id)).toEqual(ids);
  // At noon, so that a phone abroad has the same days.
  expect(menus.map(({ Date }) => [Date?.getDate(), Date?.getHours()])).toEqual([1, 2, 3].map((day) => [day, 12]));
  // This cafeteria exists but has no menus, so the answer is an empty list; an unknown name would
  // be refused as missing.
  expect(await ayse.cafeteria.menus({ Location: "Ankara Ofis" })).toEqual([]);
});

test("everybody rates a menu once", async () => {
  const mehmet = await server.signIn("mehmet");
  const rate = (phone: typeof ayse, Rating: number, Comment = "") =>
    phone.cafeteria.rate({ MenuRating: { Rating, Comment }, ...today });
  // The refused 6 stores nothing, so the 4 below is still ayse's first rating.
  await expect(rate(ayse, 6)).rejects.toMatchObject({ code: "invalid" });
  expect([await rate(ayse, 4, "Tuzlu"), await rate(ayse, 1), await rate(mehmet, 5)]).toEqual([true, false, true]);
  const reviews = server.db.all(MenuReview).sort((a, b) => Number(a.Rating) - Number(b.Rating));
  expect(reviews).toMatchObject([{ Rating: 4, Comment: "Tuzlu" }, { Rating: 5 }]);
  expect(await ayse.cafeteria.isRated(today)).toBe(true);
  // Gebze has a menu of its own on this day. Without one, `menuOf` would refuse the call instead
  // of letting it answer false.
  expect(await ayse.cafeteria.isRated({ ...today, Location: "Gebze Fabrika" })).toBe(false);
});

// Both ends are outside: 11:01 is the first open minute and 13:59 the last.
test.each([
  ["11:00", false],
  ["11:01", true],
  ["13:59", true],
  ["14:00", false],
])("at %s the camera's address is given: %s", async (time, isOpen) => {
  server.setTime(`2026-03-02T${time}`);
  expect(!!(await ayse.cafeteria.camera())).toBe(isOpen);
});
