import { employees } from "../../../model/roles";
import { warn } from "../../runtime/messages";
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
  taskTitle: (AppItemId) => [`SAP HR ${AppItemId}`, `SAP HR (${AppItemId})`],
  ...commonInputs,
  form: ["string"],
  refused: ({ Message }) => warn(Message),
};
