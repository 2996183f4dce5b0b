/*
 * Fills the demo's database with cafeterias and their daily menus, taking one dish from each
 * course. A running count of days, wrapped at each course's own length, picks the dishes. Nothing
 * is random, so the same place and day offset give the same menu on every start.
 */
import { DiningHallLocation } from "../../model/cafeteria";
import type { Company } from "../company/demoCompany";
import type { Pair } from "../runtime/action";
import { type Db, everyone } from "../runtime/db";
import { DailyMenu } from "./cafeteria";

/** The demo's cafeterias with menus for three months. One is closed and has none. */
export function seedMenus(db: Db, { day }: Company): void {
  // The place, from 0 to 3, shifts the rotation by two dishes for each cafeteria. Courses whose
  // length divides the shift don't change: the two salads are the same everywhere on a given day.
  for (const [place, Name] of ["İstanbul - Tilvan", "Gebze Fabrika", "Bursa Fabrika", "Ankara Ofis"].entries()) {
    const { id } = db.insert(DiningHallLocation, { Name }, everyone);
    // The cafeteria itself is stored by now, so it can be chosen; only its menus are left out.
    if (Name === "Ankara Ofis") continue;
    // Starts a day early because `menus` also brings yesterday's. That makes 91 days, while
    // courses of 4, 5, 3, 2 and 7 dishes repeat together only after 420.
    for (let later = -1; later < 90; later++) {
      const Dishes = courses.map((dishes, index) => {
        // Adding 1 keeps the index from being negative when `later` is -1. On that day Gebze, at
        // place 1, gets soup (0 + 2) % 4 = 2, the yogurt soup, and main course 2 % 5 = 2, the
        // chickpeas.
        const [turkish, english, what, whatEnglish, calories] = dishes[
          (later + 1 + place * 2) % dishes.length
        ] as Served;
        const Description: Pair = [`${what} · ${calories} kcal`, `${whatEnglish} · ${calories} kcal`];
        return { Name: [turkish, english] as const, Description, Line: index + 1 };
      });
      // `menuOf` compares `Date` for equality with the start of the day, so `day` has to give
      // exactly that moment.
      db.insert(DailyMenu, { Date: day(later), Dishes, DailyMenu_DiningHallLocation: id });
    }
  }
}

/**
 * Taken apart by position above, so a new dish must keep this order: each Turkish text comes
 * before its English one.
 */
type Served = [name: string, english: string, of: string, ofEnglish: string, calories: number];

/** Courses of different lengths, so that no two days of a month are alike. */
const courses: Served[][] = [
  [
    ["Mercimek çorbası", "Lentil soup", "Kırmızı mercimek, havuç, limon", "Red lentils, carrots, lemon", 165],
    ["Ezogelin çorbası", "Ezogelin soup", "Bulgur, mercimek, nane", "Bulgur, lentils, mint", 180],
    ["Yayla çorbası", "Yogurt soup", "Yoğurt, pirinç, nane", "Yogurt, rice, mint", 150],
    ["Domates çorbası", "Tomato soup", "Domates, kaşar", "Tomatoes, cheese", 140],
  ],
  [
    ["Izgara köfte", "Grilled meatballs", "Dana eti, közlenmiş biber", "Beef, roasted peppers", 420],
    ["Fırında tavuk", "Roast chicken", "Tavuk but, patates, kekik", "Chicken leg, potatoes, thyme", 390],
    ["Etli nohut", "Chickpeas with beef", "Nohut, dana kuşbaşı", "Chickpeas, diced beef", 445],
    ["Fırın levrek", "Baked sea bass", "Levrek, defne, limon", "Sea bass, bay leaf, lemon", 310],
    ["Mantı", "Manti", "Kıymalı hamur, sarımsaklı yoğurt", "Filled dough, garlic yogurt", 480],
  ],
  [
    ["Zeytinyağlı taze fasulye", "Green beans in olive oil", "Vegan, soğuk servis", "Vegan, served cold", 130],
    ["Tereyağlı pirinç pilavı", "Buttered rice", "Baldo pirinç, şehriye", "Rice, orzo", 260],
    ["İmam bayıldı", "Stuffed eggplant", "Vegan, patlıcan, soğan", "Vegan, eggplant, onions", 190],
  ],
  [
    ["Mevsim salatası", "Seasonal salad", "Marul, domates, salatalık", "Lettuce, tomatoes, cucumber", 60],
    ["Çoban salatası", "Shepherd's salad", "Domates, biber, maydanoz", "Tomatoes, peppers, parsley", 75],
  ],
  [
    ["Sütlaç", "Rice pudding", "Süt, pirinç, tarçın", "Milk, rice, cinnamon", 230],
    ["Mevsim meyvesi", "Seasonal fruit", "Bir porsiyon", "One portion", 80],
    ["Kemalpaşa tatlısı", "Kemalpaşa dessert", "Peynirli, şerbetli", "Cheese pastry in syrup", 290],
    ["Ayran", "Ayran", "Yoğurt, su, tuz", "Yogurt, water, salt", 70],
    ["Revani", "Revani", "İrmik, portakal", "Semolina, orange", 310],
    ["Cacık", "Cacık", "Yoğurt, salatalık, nane", "Yogurt, cucumber, mint", 85],
    ["Komposto", "Stewed fruit", "Elma, ayva, karanfil", "Apple, quince, cloves", 110],
  ],
];
