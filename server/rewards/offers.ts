/*
 * Holds what can be given: the price of each reward level, and the categories of rewards and
 * thanks with their pictures. Each picture is built once, when the module loads, as an SVG text in
 * Base64. The chosen level's price becomes the Amount of the approver's task.
 */
import type { RewardLevel } from "../../model/rewards";
import { fromCompany } from "../company/fromCompany";
import type { Pair } from "../runtime/action";

/** What each level is worth, in liras. */
export const pricesOf = fromCompany("prices of rewards", {
  demo: (): Record<RewardLevel, number> => ({ Bronze: 500, Silver: 750, Gold: 1000 }),
});

/**
 * A form sends back one caption, in either language, and the first category having it is taken. So
 * within one kind, no caption may belong to two categories.
 */
export interface Category {
  Name: Pair;
  /** Its picture. */
  Base64: string;
}

/** A white drawing on a coloured ground, on a grid of 24 by 24. */
const category = (Name: Pair, colour: string, drawing: string): Category => ({
  Name,
  Base64: Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-6 -6 36 36"><path fill="${colour}" d="M-6-6h36v36H-6z"/><path fill="none" stroke="#fff" stroke-width="2" stroke-linecap="round" stroke-linejoin="round" d="${drawing}"/></svg>`,
  ).toString("base64"),
});

/**
 * Paths are drawn as lines without a fill. The view box runs from -6 to 30, which leaves a margin
 * of 6 around the grid of 24.
 */
const bulb = "M9 18h6M10 21h4M8.5 15a6.5 6.5 0 1 1 7 0v3h-7z";
const hands = "M3 12l5-5 4 2 4-2 5 5-6 6-3 1.5L6 15zM12 9l-3 3.5 2 1.5 3-2.5 4 3.5";
const peak = "M2 20 9 7l4 7 2.5-4L22 20zM9 7V2l5 2-5 2";
const person = "M12 11a4 4 0 1 0 0-8 4 4 0 0 0 0 8zM4 21a8 8 0 0 1 16 0";
const shield = "M12 2.5 4 6v6c0 5 3.5 8 8 9.5 4.5-1.5 8-4.5 8-9.5V6zM8.5 12l2.5 2.5 4.5-5";

/** What a colleague is rewarded or thanked for. */
export const categories = {
  Reward: [
    category(["Yenilikçi Fikir", "Innovative idea"], "#e08a00", bulb),
    category(["Ekip Çalışması", "Teamwork"], "#3f5fa4", hands),
    category(["Hedefin Ötesinde", "Beyond the goal"], "#2e8b57", peak),
    category(["Müşteri Odaklılık", "Customer focus"], "#8a4fbf", person),
    category(["İş Güvenliği", "Workplace safety"], "#c2185b", shield),
  ],
  Felicitation: [
    category(["Yardımın İçin", "For your help"], "#3f5fa4", hands),
    category(["Fikrin İçin", "For your idea"], "#e08a00", bulb),
    category(["Emeğin İçin", "For your hard work"], "#2e8b57", peak),
    category(["Örnek Davranışın İçin", "For setting an example"], "#8a4fbf", person),
  ],
};
