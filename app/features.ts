import { pages as startup } from "./startup/feature";

/** Every page of the app by its qualified name; a feature adds its own here. */
export const pages = { ...startup };

export type Pages = typeof pages;
