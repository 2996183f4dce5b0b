/** Runs in the unbuilt app: its one task source then is an in-house system whose form shows every kind of input. */
import { inHouseInputs } from "../app/tasks/core/inputs";
import type { TaskSource } from "../app/tasks/core/source";
import { SAPHR } from "../app/tasks/sources/saphr";

const source: TaskSource = {
  ...SAPHR,
  ...inHouseInputs,
  system: "Marven",
  form: ["string", "dropdown", "identity", "checkbox"],
  personSearch: "Kalto_Mobile.Tasks_Marven_SearchUserModel_NewEdit",
};
Object.assign(SAPHR, source);
