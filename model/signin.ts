import { Entity } from "./entity";

export class LoginDialogViewModel extends Entity {
  /** Whether the sign-in with name and password, which is for tests, is shown. */
  ShowLocalLogin = false;
}

export class Login extends Entity {
  Username = "";
  Password = "";
  ValidationMessage = "";
}
