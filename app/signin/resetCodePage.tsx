/*
 * Holds the two pages on which a user types a code that was sent to them: one confirms a new
 * phone, the other a change of PIN. Both receive a view made by whoever requested the code and
 * share one form, which differs in its text and in the action run when the pad is full. That
 * action has the server check the code and empties the entry afterwards, so a refused code leaves
 * the same page ready for another try.
 */
import type { ComponentChildren } from "preact";
import { PinForm } from "../patterns/PinForm";
import { page } from "../runtime/pages";
import { PinPad } from "../widgets/PinPad";
import { Text } from "../widgets/Text";
import { ACT_ValidateDeviceResetCode } from "./device";
import { ACT_KaltoLogout } from "./logout";
import { ACT_ValidatePinResetCode } from "./pin";
import type { ResetCodeRequest } from "./resetCode";

page("Kalto_Mobile.DeviceResetCode", {
  title: ["Cihaz doğrulama", "Device validation"],
  layout: "FullPage_Header",
  // No page lies below: this one is left by signing out.
  back: ACT_KaltoLogout,
  class: "backgroundPrimary",
  // The role decides which text is seen, by mail or by SMS. The 15 minutes are wording only: no
  // timer runs here, and the server's answer tells whether a code has expired.
  content: ({ DeviceResetCodeViewModel: view }) => (
    <ResetCode of={view} onDone={() => ACT_ValidateDeviceResetCode(view)}>
      <Text
        for={["VIP", "WhiteCollar"]}
        class="textCenter"
        text={[
          "Cihaz doğrulama kodunuz e-posta olarak gönderilmiştir. Lütfen cihaz doğrulama kodunu 15 dakika içinde giriniz.",
          "Your device reset code has been e-mailed to you. Please enter your device reset code in 15 minutes.",
        ]}
      />
      <Text
        for={["BlueCollar"]}
        class="textCenter"
        text={[
          "Cihaz doğrulama kodunuz SMS olarak gönderilmiştir. Lütfen cihaz doğrulama kodunu 15 dakika içinde giriniz.",
          "Your device reset code has been sent to your phone. Please enter your device reset code in 15 minutes.",
        ]}
      />
    </ResetCode>
  ),
});

page("Kalto_Mobile.DevicePinResetCode", {
  title: ["PIN Doğrulama", "PIN Validation"],
  layout: "FullPage_Header",
  class: "backgroundPrimary",
  // There is no text for blue-collar users because they skip this page: choosing a PIN takes them
  // straight to the page that sets it.
  content: ({ DevicePinResetCodeViewModel: view }) => (
    <ResetCode of={view} onDone={() => ACT_ValidatePinResetCode(view)}>
      <Text
        for={["VIP", "WhiteCollar"]}
        class="textCenter"
        text={[
          `Pin kodu değişikliği doğrulama kodunuz ${view.Mail} e-posta adresinize gönderilmiştir. Lütfen doğrulama kodunu 15 dakika içinde giriniz.`,
          `Your pin reset code has been e-mailed to ${view.Mail} e-mail address. Please enter your pin reset code in 15 minutes.`,
        ]}
      />
    </ResetCode>
  ),
});

interface Props {
  /**
   * Must be the object that onDone checks, since the pad writes the digits into its ResetCode
   * field.
   */
  of: ResetCodeRequest;
  onDone: () => unknown;
  children: ComponentChildren;
}

/**
 * Six digits here, unlike the four of the PIN pages.
 */
const ResetCode = ({ of, onDone, children }: Props) => (
  <PinForm>
    {children}
    <PinPad of={of} at="ResetCode" digits={6} onDone={onDone} />
  </PinForm>
);
