import type { Pair } from "../runtime/action";

interface LeaveGroup {
  code: string;
  name: Pair;
  /** Whether people have a number of days of it each year. */
  hasQuota?: boolean;
  isUnpaid?: boolean;
  types: readonly LeaveType[];
  /** The reasons to choose from, where one must be given. */
  reasons?: readonly Reason[];
}

interface LeaveType {
  code: string;
  name: Pair;
  /** The kind of request, as `taskSystems/saphr.ts` names it, that the foreman decides. */
  task: string;
  /** Of its mark in the calendar. */
  colour: "Blue" | "Red" | "Orange";
  isHourly?: boolean;
}

interface Reason {
  code: string;
  name: Pair;
  /** Whether a document, such as a doctor's note, must be handed in. */
  needsPaper?: boolean;
}

/** The kinds of leave for which one can ask. */
export const leaveGroups: readonly LeaveGroup[] = [
  {
    code: "1",
    name: ["Yıllık izin", "Annual leave"],
    hasQuota: true,
    types: [
      { code: "0100", name: ["Yurt içi", "In Turkey"], task: "leave", colour: "Blue" },
      { code: "0110", name: ["Yurt dışı", "Abroad"], task: "leave", colour: "Blue" },
    ],
  },
  {
    // The app asks for a reason where the group has this code.
    code: "9",
    name: ["Ücretsiz izin", "Unpaid leave"],
    isUnpaid: true,
    types: [
      { code: "0900", name: ["Günlük", "By the day"], task: "unpaidLeave", colour: "Red" },
      { code: "0910", name: ["Saatlik", "By the hour"], task: "hoursOff", colour: "Orange", isHourly: true },
    ],
    reasons: [
      { code: "01", name: ["Sağlık (rapor gerekir)", "Health (needs a doctor's note)"], needsPaper: true },
      { code: "02", name: ["Aile", "Family"] },
      { code: "03", name: ["Resmî işlemler", "Paperwork with the authorities"] },
      { code: "04", name: ["Eğitim", "Education"] },
    ],
  },
];

/** A type by its code, with its group. */
export function leaveType(code: string): { group: LeaveGroup; type: LeaveType } | undefined {
  for (const group of leaveGroups) {
    const type = group.types.find((type) => type.code === code);
    if (type) return { group, type };
  }
}
