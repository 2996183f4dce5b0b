import type { Day } from "./holidays";

/** What the demo company celebrates each year. */
export const demoEvents: Day[] = [
  [1, 22, "Yıla Başlangıç Buluşması", "New Year Kick-off"],
  [3, 12, "Kalto Fikir Maratonu", "Kalto Ideathon", 2],
  [4, 18, "Kalto Koşusu", "Kalto Run"],
  [6, 5, "Çevre Günü Fidan Dikimi", "Tree Planting Day"],
  [6, 20, "Aile Pikniği", "Family Picnic"],
  [9, 14, "Güvenlik Haftası", "Safety Week", 5],
  [11, 13, "Kalto Teknoloji Günleri", "Kalto Technology Days", 2],
  [12, 18, "Yıl Sonu Kutlaması", "Year-end Party"],
];
