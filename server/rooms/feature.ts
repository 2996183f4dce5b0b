/*
 * Offers the meeting room actions and fills the demo with buildings, rooms and some reservations.
 */
import type { Feature } from "../feature";
import { seedRooms } from "./demoRooms";
import { meetings } from "./meetings";

export const feature = {
  actions: { meetings },
  demoData: [seedRooms],
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
