import { halfHours } from "./halfHours";

/** The times from which people choose, in steps of half an hour. */
export const workingPlanHours = halfHours.slice(halfHours.indexOf("07:00"), halfHours.indexOf("20:00") + 1);

/** How many places a day can have. */
export const mostLocations = 3;

/** Stands in place of a location, in both languages, until there is one. */
export const noRecord = "Kayıt Yok";

/** A place where somebody works; the hours are empty where they don't matter. */
export interface PlannedLocation {
  Name: string;
  StartTime: string;
  EndTime: string;
}

/** Why a day can't be saved. */
export type WorkingPlanSaveErrorType = "RemoteWorking" | "Hour" | "AllDay" | "HourBetweenError" | "OrderError";
