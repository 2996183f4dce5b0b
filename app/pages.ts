import { pages as home } from "./home/feature";
import { pages as news } from "./news/feature";
import { pages as people } from "./people/feature";
import { pages as startup } from "./shell/feature";
import { pages as signin } from "./signin/feature";
import { pages as tasks } from "./tasks/feature";

/** Every page of the app by its qualified name; a feature adds its own here. */
export const pages = { ...home, ...news, ...people, ...signin, ...startup, ...tasks };

export type Pages = typeof pages;
