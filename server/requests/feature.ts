import type { Feature } from "../feature";
import { ideas } from "./ideas";
import { overtime } from "./overtime";

export const feature = { actions: { ideas, overtime } } satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
