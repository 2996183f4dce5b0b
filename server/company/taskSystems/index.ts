import { type TaskSystem, taskSystems } from "../../../model/tasks";
import { unconnected } from "../fromCompany";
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

/** Whether a system holds nothing outside the demo: there all its requests are made up, and people make none in the app. */
export const isMadeUp = (name: TaskSystem): boolean => Object.values(systems[name].kinds).every(({ demo }) => demo);

unconnected.push(...taskSystems.filter(isMadeUp).map((name) => `tasks of ${name}`));
