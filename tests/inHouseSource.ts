/** Runs in the unbuilt app: its one task source then is an in-house system whose form shows every kind of input. */
import type { TaskSource } from "../app/tasks/core/source";
import { SAPHR } from "../app/tasks/sources/saphr";

const source: TaskSource = {
  ...SAPHR,
  system: "Marven",
  inputs: { string: "string", dropdown: "dropdown", searchuserintolvik: "identity", checkbox: "checkbox" },
  inputOrder: "Order",
  personSearch: "Kalto_Mobile.Tasks_Marven_SearchUserModel_NewEdit",
};
Object.assign(SAPHR, source);
