/*
 * Settings of the Tolvik task source, laid over what `inHouse` gives, so the fields here win.
 */
import type { TaskSource } from "../core/source";
import { inHouse } from "./families";

export const Tolvik: TaskSource = {
  ...inHouse("Tolvik"),
  about: ["Sözleşmeler ve İmzalar", "Contracts and Signatures"],
  inputs: { string: "string", searchuserintolvik: "identity" },
  inputOrder: "__Index",
  marksEmptyTexts: true,
};
