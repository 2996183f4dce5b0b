import { employees } from "../../../model/roles";
import { commonInputs } from "../core/inputs";
import type { TaskSource } from "../core/source";

export const SAPHR: TaskSource = {
  name: "SAPHR",
  system: "SapHR",
  title: "SAP HR",
  about: ["İnsan Kaynakları", "Human Resources"],
  usageLabel: "SAPHR",
  badge: "SapHrBadgeCount",
  roles: employees,
  myRequests: {},
  ...commonInputs,
  form: ["string"],
};
