/*
 * Settings of the Zelta task source, with inputs from the shared `commonInputs`. That is spread
 * last, so its fields win over those of the same name above.
 */
import { employees } from "../../../model/roles";
import type { TaskSource } from "../core/source";
import { commonInputs } from "./families";

export const Zelta: TaskSource = {
  name: "Zelta",
  system: "Zelta",
  title: "ZELTA",
  about: ["Satın Alma, Mesai, Masraf, Öneri", "Purchasing, Overtime, Expenses, Ideas"],
  usageLabel: "ZELTA",
  badge: "ZeltaBadgeCount",
  roles: employees,
  myRequests: { search: true, sort: true },
  refusesOnPage: true,
  ...commonInputs,
};
