import type { Feature } from "../feature";
import { ethics } from "./ethics";

export const feature = { actions: { ethics } } satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
