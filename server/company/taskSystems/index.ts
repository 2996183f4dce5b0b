import { KaltoPlus } from "./kaltoPlus";
import { Marven } from "./marven";
import { Morpa } from "./morpa";
import { Quendor } from "./quendor";
import { SapHR } from "./saphr";
import type { Systems } from "./system";
import { Tolvik } from "./tolvik";
import { Zelta } from "./zelta";

export const systems: Systems = {
  SapHR,
  Tolvik,
  Marven,
  Zelta,
  KaltoPlus,
  Quendor,
  Morpa,
};
