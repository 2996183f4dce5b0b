import { Marven } from "./marven";
import { SapHR } from "./saphr";
import type { System, Systems } from "./system";
import { Tolvik } from "./tolvik";

/** Nobody has asked for anything there yet. */
const empty: System = { from: 1, kinds: {} };

/** The demo company's task systems. */
export const systems: Systems = {
  SapHR,
  Tolvik,
  Marven,
  Zelta: empty,
  KaltoPlus: empty,
  Quendor: empty,
  Morpa: empty,
};
