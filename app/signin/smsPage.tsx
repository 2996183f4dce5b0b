/*
 * Registers the two pages of the sign-in by SMS. The first creates the view, has the phone number
 * typed into it and calls ACT_RequestOTP, which opens the second with that same view. The second
 * collects the code and signs in as soon as the input reports that it is done, so it has no login
 * button.
 */
import { DataView } from "../runtime/DataView";
import { inOneLine } from "../runtime/format";
import { page } from "../runtime/pages";
import { Button } from "../widgets/Button";
import { CodeInput } from "../widgets/CodeInput";
import { Container } from "../widgets/Container";
import { Text } from "../widgets/Text";
import { TextBox } from "../widgets/TextBox";
import { Timer } from "../widgets/Timer";
import { LoginFooter, LoginHeader } from "./LoginFrame";
import { ACT_RequestOTP, ACT_SendNewOTP, ACT_ShowSendNewOTPCode, ACT_SignInWithOTP, DS_OTPLoginViewModel } from "./sms";

page("Kalto_Mobile.OTPLogin_Step_1", {
  title: ["Cep telefonu ile giriş yap", "Login with mobile"],
  layout: "Plain",
  class: ["Layout", "Page", "tab", "backgroundPrimary"],
  content: () => (
    <>
      <LoginHeader />
      <Container class="loginTabContainer">
        <DataView source={DS_OTPLoginViewModel} may={["Anonymous"]}>
          {(view) => (
            <Container class="loginTabContainerContent">
              <Text heading={5} class="textCenter" text={["Cep telefonu ile giriş yap", "Login with mobile"]} />
              <TextBox
                class="phoneInput"
                of={view}
                at="PhoneNumber"
                kind="phone"
                label={["Cep telefonu", "Mobile phone"]}
                placeholder="05XX XXX XX XX"
              />
              <Button
                for={["Anonymous"]}
                class="loginbutton"
                caption={["Giriş yap", "Login"]}
                onTap={() => ACT_RequestOTP(view)}
              />
            </Container>
          )}
        </DataView>
      </Container>
      <LoginFooter />
    </>
  ),
});

// The view comes in as a parameter instead of from a DataView: ACT_SignInWithOTP sends the number
// together with the code, so a newly created view would lack the number from the first page.
page("Kalto_Mobile.OTPLogin_Step_2", {
  title: ["Doğrulama kodunu girin", "Enter the verification code"],
  layout: "Plain",
  class: ["Layout", "Page", "tab", "backgroundPrimary"],
  // ShowSendNewOTP chooses the lower part. While it is false, the Timer is mounted and after 150
  // seconds runs ACT_ShowSendNewOTPCode, which replaces timer and notice with the resend button. A
  // successful resend sets the flag back to false, so a new Timer is mounted and the 150 seconds
  // run from the start; after a failed one the button stays for another try. The notice names the
  // same 150 in both languages, so it must change along with the Timer.
  content: ({ OTPLoginViewModel: view }) => (
    <>
      <LoginHeader />
      <Container class="loginTabContainer">
        <Container class={["loginTabContainerContent", "alignChildrenCenter"]}>
          <Text heading={5} class="textCenter" text={["Lütfen telefonunuzu kontrol edin.", "Check your phone"]} />
          <Text
            class="textCenter"
            text={[
              `${inOneLine(view.PhoneNumber)} nolu numaraya gönderdiğimiz 6 haneli doğrulama kodunu girin.`,
              `6 digit verification code is sent to ${inOneLine(view.PhoneNumber)}\r\nPlease enter the code.`,
            ]}
          />
          <CodeInput of={view} at="Password" autofocus onDone={() => ACT_SignInWithOTP(view)} />
          {view.ShowSendNewOTP ? (
            <Button
              class="loginLink"
              caption={["Doğrulama kodunu tekrar gönder", "Resend verification code"]}
              onTap={() => ACT_SendNewOTP(view)}
            />
          ) : (
            <>
              <Timer after={150} run={() => ACT_ShowSendNewOTPCode(view)} />
              <Text
                class={["textCenter", "textSmall", "textParagraph"]}
                text={[
                  "Doğrulama kodu gelmezse 150 saniye\r\niçerisinde yeni bir kod talep edebilirsiniz.",
                  "If you do not receive the verification code in 150 seconds you may request for another one.\r\n",
                ]}
              />
            </>
          )}
        </Container>
      </Container>
      <LoginFooter />
    </>
  ),
});
