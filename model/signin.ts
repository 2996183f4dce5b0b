import { Account } from "./account";
import { date, Entity, one, stored } from "./entity";

export class LoginDialogViewModel extends Entity {
  /** Whether the sign-in with name and password, which is for tests, is shown. */
  ShowLocalLogin = false;
}

export class Login extends Entity {
  Username = "";
  Password = "";
  ValidationMessage = "";
}

/** The identity provider's page on which the user signs in. */
export class WebViewHelper extends Entity {
  url = "";
}

/** Where the identity provider leads back to. */
export const returnPath = "/oauth/v2/callback";

/** What a link that opened the app says. */
export class MobileDeepLinkParameter extends Entity {
  Path0 = "";
  PathName = "";
  Code = "";
  State = "";
}

/** One sign-in by SMS. */
export class OTPLoginViewModel extends Entity {
  PhoneNumber = "";
  /** The code that came by SMS. */
  Password = "";
  ShowSendNewOTP = false;
}

/** A phone that the account is bound to. */
export class MobileDevice extends Entity {
  static stored = stored<MobileDevice>("Kalto_Web.MobileDevice", "down");
  DeviceId = "";
  DeviceName = "";
  MobileDevice_Account = one(() => Account);
}

/** A code that was sent to the user, and what they have typed of it. */
export class ResetCodeRequest extends Entity {
  /** Names the code to the server, which alone knows it. */
  Result = "";
  ResetCode = "";
  RequestedDateTime = date();
}

export class DeviceResetCodeViewModel extends ResetCodeRequest {}

export class DevicePinResetCode extends ResetCodeRequest {
  /** Where the code went. */
  Mail = "";
}

export class SavePINViewModel extends Entity {
  PIN1 = "";
  PIN2 = "";
  /** Whether it is the repeat that is being typed. */
  PIN1Complete = false;
}

export class ChangePINViewModel extends Entity {
  HasPIN = false;
}
