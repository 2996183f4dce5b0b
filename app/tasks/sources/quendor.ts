/*
 * Settings of the Quendor task source, whose `isOn` depends on a setting of the session.
 */
import { setting } from "../../runtime/session";
import type { TaskSource } from "../core/source";

export const Quendor: TaskSource = {
  name: "Quendor",
  system: "Quendor",
  title: "Quendor",
  about: ["Bilgi Teknolojileri", "Information Technology"],
  usageLabel: "Quendor",
  badge: "QuendorBadgeCount",
  roles: ["VIP", "WhiteCollar"],
  // A function, so that the setting is read when it is asked for and not while the module loads.
  isOn: () => setting("Kalto_Web.ShowQuendorInTaskManagement"),
  taskTitle: () => "Quendor",
  myRequests: { search: true },
  inputs: { string: "string", dropdown: "dropdown", searchuserinquendor: "identity" },
  inputOrder: "__Index",
  personSearch: "Kalto_Mobile.TaskSearchUserModel_NewEdit",
};
