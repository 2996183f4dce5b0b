import { KaltoPlus } from "./kaltoPlus";
import { Marven } from "./marven";
import { SapHR } from "./saphr";
import type { System, Systems } from "./system";
import { Tolvik } from "./tolvik";
import { Zelta } from "./zelta";

/** Nobody has asked for anything there yet. */
const empty: System = { from: 1, kinds: {} };

/** The demo company's task systems. */
export const systems: Systems = {
  SapHR,
  Tolvik,
  Marven,
  Zelta,
  KaltoPlus,
  Quendor: empty,
  Morpa: empty,
};
