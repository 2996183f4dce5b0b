import { UserRoleViewModal } from "../../model/startup";
import { create } from "../runtime/objects";
import { hasRole } from "../runtime/session";

/** Whether the user belongs to the QDX unit, which has a colour and a logo of its own. */
export const DS_UserRoleIsQDXUser = (): UserRoleViewModal =>
  create(UserRoleViewModal, { isQDXUser: hasRole("QDXUser") });
