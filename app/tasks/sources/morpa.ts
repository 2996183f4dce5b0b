/*
 * Settings of the Morpa task source: its names, texts, roles and kinds of input. An input typed
 * `searchuserinmorpa` is treated as an identity.
 */
import type { TaskSource } from "../core/source";

export const Morpa: TaskSource = {
  name: "Morpa",
  system: "Morpa",
  title: "MORPA",
  about: ["Finans", "Finance"],
  usageLabel: "MORPA",
  badge: "MorpaBadgeCount",
  roles: ["VIP", "WhiteCollar"],
  searchedName: ["Firma adı", "Firm name"],
  showsEmptyTables: true,
  viewDocument: ["Görüntüle", "View"],
  inputs: { string: "string", dropdown: "dropdown", searchuserinmorpa: "identity" },
  personSearch: "Kalto_Mobile.Tasks_Morpa_SearchUserModel_NewEdit",
};
