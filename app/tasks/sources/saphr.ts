/*
 * Settings of the SAP HR task source, which takes its inputs from the shared `commonInputs`.
 */
import { employees } from "../../../model/roles";
import type { TaskSource } from "../core/source";
import { commonInputs } from "./families";

export const SAPHR: TaskSource = {
  name: "SAPHR",
  system: "SapHR",
  title: "SAP HR",
  about: ["İnsan Kaynakları", "Human Resources"],
  usageLabel: "SAPHR",
  badge: "SapHrBadgeCount",
  roles: employees,
  // Turkish first, then English: the id 12 gives "SAP HR 12" and "SAP HR (12)".
  taskTitle: (AppItemId) => [`SAP HR ${AppItemId}`, `SAP HR (${AppItemId})`],
  myRequests: {},
  namesAllDocuments: true,
  ...commonInputs,
};
