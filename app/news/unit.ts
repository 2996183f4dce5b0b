import { UserRoleViewModal } from "../../model/startup";
import { create } from "../runtime/objects";
import { server } from "../runtime/server";

/**
 * Whether the user belongs to the QDX unit, which has a colour and a logo of its own. Asked once a
 * start: the theme keeps one colour for as long.
 */
export async function DS_UserRoleIsQDXUser(): Promise<UserRoleViewModal> {
  answer ??= server.startup.isQDXUser();
  // A failure is not remembered, so the next drawing asks again.
  answer.catch(() => {
    answer = undefined;
  });
  return create(UserRoleViewModal, { isQDXUser: await answer });
}

let answer: Promise<boolean> | undefined;
