import { UserRoleViewModal } from "../../model/startup";
import { create } from "../runtime/objects";
import { ServerError, server } from "../runtime/server";
import { hasRole } from "../runtime/session";

/**
 * Whether the user belongs to the QDX unit, which has a colour and a logo of its own. Asked once a
 * start: the theme keeps one colour for as long.
 */
export async function DS_UserRoleIsQDXUser(): Promise<UserRoleViewModal> {
  answer ??= server.startup.isQDXUser();
  try {
    return create(UserRoleViewModal, { isQDXUser: await answer });
  } catch (error) {
    // A failure is not remembered, so the next drawing asks again.
    answer = undefined;
    if (!(error instanceof ServerError && error.code === "offline")) throw error;
    // Without a network the roles that this phone remembers say the same.
    return create(UserRoleViewModal, { isQDXUser: hasRole("QDXUser") });
  }
}

let answer: Promise<boolean> | undefined;
