/*
 * Declares the sign-in pages and what each must be opened with, in two groups that are imported on
 * demand. The names must match those the page modules register under. The view classes are
 * imported as types only, which vanish on compiling, so listing them here doesn't load their
 * modules.
 */
import { chunk, noParams, params } from "../runtime/pages";
import type { DeviceResetCodeViewModel } from "./device";
import type { DevicePinResetCode } from "./pin";
import type { OTPLoginViewModel } from "./sms";

export const pages = {
  ...chunk(
    () => import("./signInPages"),
    {
      "Kalto_Mobile.Login": noParams,
      "Kalto_Mobile.LoginKeycloakWebView": noParams,
      "Kalto_Mobile.OTPLogin_Step_1": noParams,
      "Kalto_Mobile.OTPLogin_Step_2": params<{ OTPLoginViewModel: OTPLoginViewModel }>(),
    },
    "shell",
  ),
  ...chunk(() => import("./securityPages"), {
    "Kalto_Mobile.AutoLogout": noParams,
    "Kalto_Mobile.DeviceResetCode": params<{ DeviceResetCodeViewModel: DeviceResetCodeViewModel }>(),
    "Kalto_Mobile.DevicePinResetCode": params<{ DevicePinResetCodeViewModel: DevicePinResetCode }>(),
    "Kalto_Mobile.Profile_AskPIN": params<{ goOn: () => unknown }>(),
    "Kalto_Mobile.Profile_SetPIN": noParams,
  }),
};

/**
 * An interface can't extend a typeof expression directly, hence the alias.
 */
type Own = typeof pages;
/**
 * Merges these names into the runtime's own list of pages, so the type checker knows them and
 * their parameters there too.
 */
declare module "../runtime/pages" {
  interface Pages extends Own {}
}
