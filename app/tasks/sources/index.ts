import type { TaskSource } from "../core/source";
import { SAPHR } from "./saphr";

/** All task sources, in the order of the overview. */
export const taskSources: readonly TaskSource[] = [SAPHR];
