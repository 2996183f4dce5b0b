import { employees } from "../../../model/roles";
import type { TaskSource } from "../core/source";

export const SAPHR: TaskSource = {
  name: "SAPHR",
  system: "SapHR",
  title: "SAP HR",
  about: ["İnsan Kaynakları Süreçleri", "Human Resources Processes"],
  usageLabel: "SAPHR",
  badge: "SapHrBadgeCount",
  roles: employees,
  myRequests: {},
  inputTypes: { string: "string", dropdown: "dropdown", searchuserinquendor: "identity" },
};
