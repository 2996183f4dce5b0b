/*
 * Describes the Kalto+ task source as plain data, with titles of its own and the inputs common to
 * most systems.
 */
import { employees } from "../../../model/roles";
import type { TaskSource } from "../core/source";
import { commonInputs } from "./families";

export const KaltoPlus: TaskSource = {
  name: "KaltoPlus",
  system: "KaltoPlus",
  title: "Kalto+",
  about: ["Süreç Yönetimi", "Process Management"],
  usageLabel: "KaltoPlus",
  badge: "KaltoPlusBadgeCount",
  roles: employees,
  tasksTitle: ["Kalto+ Görevlerim", "Kalto+ My Tasks"],
  // Leaves out the count that it is given.
  requestsTitle: () => ["Kalto+ Taleplerim", "Kalto+ My Requests"],
  // The same for every task, whatever its id.
  taskTitle: () => "Kalto+",
  myRequests: { search: true, sort: true },
  ...commonInputs,
};
