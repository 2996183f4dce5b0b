import { employees, type Role } from "../../model/roles";

/** Who may do what office planning offers. */
export const planners: readonly Role[] = [...employees, "LunvikUser"];
