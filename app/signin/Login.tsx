/*
 * Draws a sign-in page whose user name and password form stays hidden until the view's flag is
 * set. Two data sources are nested: the outer one supplies the view with the flag, the inner one
 * the login object that both text boxes fill and the sign-in action receives. Tapping the word
 * mark in the footer passes the view to the action that deals with showing the form. Both sources
 * and both actions name the anonymous role, since nobody is signed in yet.
 */
import { DataView } from "../runtime/DataView";
import { page } from "../runtime/pages";
import { Button } from "../widgets/Button";
import { Container } from "../widgets/Container";
import { Text } from "../widgets/Text";
import { TextBox } from "../widgets/TextBox";
import { ACT_ShowLocalLogin, ACT_SignInUser, DS_LoginDialogViewModel, DSS_CreateLoginContext } from "./local";

page("Kalto_Mobile.Login", {
  title: ["Giriş sayfası", "Login"],
  layout: "Plain",
  class: "backgroundPrimary",
  // The inner data source sits behind the flag, so it isn't rendered, and no login object is asked
  // for, while the form is hidden. Keep the footer inside the outer source, because its tap needs
  // the same view whose flag the form reads.
  content: () => (
    <>
      <Container class="loginHeader">
        <Container class="loginWelcomeMessageContainer">
          <Text class="loginWelcomeMessage" text={["Hoş geldiniz", "Welcome"]} />
        </Container>
      </Container>
      <DataView source={DS_LoginDialogViewModel} may={["Anonymous"]}>
        {(view) => (
          <>
            <Container class="loginTabContainer">
              {view.ShowLocalLogin && (
                <DataView source={DSS_CreateLoginContext} may={["Anonymous"]}>
                  {(login) => (
                    <Container class="loginTabContainerContent">
                      <Text
                        class="textWarning"
                        text={[
                          "Lokal giriş yalnızca test amaçlıdır!",
                          "Local login is only intended for testing purposes!",
                        ]}
                      />
                      <TextBox of={login} at="Username" placeholder="Username" max={200} autofocus />
                      <TextBox of={login} at="Password" placeholder="Password" max={200} kind="password" />
                      <Button
                        class="loginbutton"
                        caption={["Giriş Yap", "Sign in"]}
                        onTap={() => ACT_SignInUser(login)}
                        may={["Anonymous"]}
                        repeat
                      />
                    </Container>
                  )}
                </DataView>
              )}
            </Container>
            <Container class="loginFooter">
              <Container label="KALTO" onTap={() => ACT_ShowLocalLogin(view)} may={["Anonymous"]}>
                <Text text="KALTO" />
              </Container>
            </Container>
          </>
        )}
      </DataView>
    </>
  ),
});
