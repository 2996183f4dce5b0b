import { dayText } from "../../model/dates";
import { Entity, one, stored } from "../../model/entity";
import type { PlannedLocation, WorkingPlanSaveErrorType } from "../../model/workingPlan";
import { Employee } from "../company/company";
import type { Pair } from "../runtime/action";

/** Somebody who takes part in the unit's working plan. */
export class PlanMember extends Entity {
  static stored = stored<PlanMember>("Kalto_QDX.PlanMember", "server", { few: true });
  Person = one(() => Employee);
}

/** Where somebody works on a day. */
export class PlannedDay extends Entity {
  static stored = stored<PlannedDay>("Kalto_QDX.PlannedDay", "server", { lookups: ["Key"] });
  /** The person and the day, for which there is only one row. */
  Key = "";
  isAllDay = false;
  Description = "";
  /** Their names in Turkish; an empty one is still to be chosen. */
  Locations: readonly PlannedLocation[] = [];
}

export const keyOf = (person: string, day: Date) => `${person} ${dayText(day)}`;

const remote: Pair = ["Uzaktan Çalışma", "Remote Working"];
export const locationTypes: readonly Pair[] = [
  ["Eğitim", "Training"],
  ["İzmir Ofis", "Izmir Office"],
  ["İzin", "Leave"],
  ["Müşteri Ziyareti", "Customer Visit"],
  ["Saha", "Field Work"],
  remote,
];

export const isRemote = ({ Locations }: Pick<PlannedDay, "Locations">): boolean =>
  Locations.some(({ Name }) => Name === remote[0]);

/** What is wrong with a day, if anything, for somebody who works remotely on so many other days of the week. */
export function errorIn(
  day: Pick<PlannedDay, "isAllDay" | "Locations">,
  otherRemoteDays: number,
): WorkingPlanSaveErrorType | undefined {
  const { isAllDay, Locations } = day;
  if (!Locations.every(({ Name }) => Name)) return "AllDay";
  if (isRemote(day) && otherRemoteDays >= mostRemoteDays) return "RemoteWorking";
  // Whoever is at only one place needn't say when.
  if (isAllDay || (Locations.length === 1 && !Locations[0]?.StartTime && !Locations[0]?.EndTime)) return;
  if (Locations.some(({ StartTime, EndTime }) => StartTime && EndTime && EndTime <= StartTime))
    return "HourBetweenError";
  if (Locations.some(({ StartTime, EndTime }) => !StartTime || !EndTime)) return "OrderError";
  const overlap = (a: PlannedLocation, b: PlannedLocation) => a.StartTime < b.EndTime && b.StartTime < a.EndTime;
  if (Locations.some((one, place) => Locations.slice(place + 1).some((other) => overlap(one, other)))) return "Hour";
  if (Locations.some(({ StartTime }, place) => StartTime < (Locations[place - 1]?.EndTime ?? ""))) return "OrderError";
}

const mostRemoteDays = 3;
