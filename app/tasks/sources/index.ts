import type { TaskSource } from "../core/source";
import { KaltoPlus } from "./kaltoPlus";
import { Marven } from "./marven";
import { Morpa } from "./morpa";
import { Quendor } from "./quendor";
import { SAPHR } from "./saphr";
import { Tolvik } from "./tolvik";
import { Zelta } from "./zelta";

/** All task sources, in the order of the overview. */
export const taskSources: readonly TaskSource[] = [SAPHR, Morpa, Zelta, Quendor, Tolvik, Marven, KaltoPlus];
