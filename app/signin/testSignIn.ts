/*
 * Holds the state and actions of the sign-in with name and password. One entity says whether the
 * form is shown; the other takes the input and the message that a failed attempt leaves.
 */
import { Entity } from "../../model/entity";
import { SignIn } from "../device/session";
import { create } from "../runtime/objects";
import { setting } from "../runtime/session";
import { invalid } from "../runtime/validation";

class LoginDialogViewModel extends Entity {
  /** Whether the sign-in with name and password, which is for tests, is shown. */
  ShowLocalLogin = false;
}

class Login extends Entity {
  Username = "";
  Password = "";
  ValidationMessage = "";
}

export const DS_LoginDialogViewModel = () => create(LoginDialogViewModel);

export const DSS_CreateLoginContext = () => create(Login);

export function ACT_ShowLocalLogin(view: LoginDialogViewModel): void {
  // Hiding works whatever the setting says, but showing needs it to be on.
  view.ShowLocalLogin = !view.ShowLocalLogin && setting("Kalto_Web.ShowLocalLogin");
}

export async function ACT_SignInUser(login: Login): Promise<void> {
  const status = await SignIn(login.Username, login.Password);
  if (status === 200) return;
  // Statuses 0 and 401 have their own text; a 500, for example, gets the general one.
  login.ValidationMessage = messages[status] ?? "Unknown error occurred.";
  invalid(login, "Username", login.ValidationMessage);
  invalid(login, "Password", "");
}

const messages: Record<number, string> = {
  0: "No connection, please try again later.",
  401: "The username or password you entered is incorrect.",
};
