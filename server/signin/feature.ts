/*
 * Adds the sign-in actions to the server, and their types to `Api`.
 */
import type { Feature } from "../feature";
import { signin } from "./signin";

export const feature = {
  actions: { signin },
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
