import { Entity } from "../../model/entity";
import { create } from "../runtime/objects";
import { hasRole } from "../runtime/session";

/** What the landing page's frame and the news pages know of the user's unit. */
class UserRoleViewModal extends Entity {
  isQDXUser = false;
}

/** Whether the user belongs to the QDX unit, which has a colour and a logo of its own. */
export const DS_UserRoleIsQDXUser = (): UserRoleViewModal =>
  create(UserRoleViewModal, { isQDXUser: hasRole("QDXUser") });
