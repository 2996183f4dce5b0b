/*
 * Settings of the Marven task source, laid over what `inHouse` gives, so the fields here win.
 */
import type { TaskSource } from "../core/source";
import { inHouse } from "./families";

export const Marven: TaskSource = {
  ...inHouse("Marven"),
  about: ["Projeler ve Yatırımlar", "Projects and Investments"],
  inputs: { string: "string", dropdown: "dropdown", searchuserintolvik: "identity", checkbox: "checkbox" },
  inputOrder: "Order",
};
