/*
 * Offers the ways to sign in: through the identity provider, by SMS, or with a test account whose
 * form is hidden at first. The first two just open the page on which that way begins. The test
 * form depends on a flag in the page's view, which the footer's word mark hands to the action that
 * shows it. Loading the page also registers the handler for links, which completes a sign-in when
 * the provider sends the user back with a code.
 */
import { DataView } from "../runtime/DataView";
import { page } from "../runtime/pages";
import { open } from "../runtime/stack";
import { Button } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import { chat, info, work } from "../widgets/icons";
import { Text } from "../widgets/Text";
import { TextBox } from "../widgets/TextBox";
import { LoginFooter, LoginHeader } from "./LoginFrame";
import { OL_RegisterDeepLink } from "./provider";
import { ACT_ShowLocalLogin, ACT_SignInUser, DS_LoginDialogViewModel, DSS_CreateLoginContext } from "./testSignIn";

/**
 * Spread into the three buttons, so that they keep the same roles; signed-in roles are not among
 * them.
 */
const visitor = { for: ["Anonymous"], may: ["Anonymous"] } as const;

// The load action belongs to this page because the provider's pages replace the app: it starts
// afresh on return, and without a registered handler the code in the link would go unused.
page("Kalto_Mobile.Login", {
  title: ["Giriş sayfası", "Login"],
  layout: "Plain",
  class: ["Layout", "Page", "tab", "backgroundPrimary"],
  load: OL_RegisterDeepLink,
  // Uses two constants that are defined further down. That works as long as this function is first
  // called after the whole module has run; calling it while the page is being registered would
  // throw.
  content: () => (
    <>
      <LoginHeader />
      <DataView source={DS_LoginDialogViewModel} may={["Anonymous"]}>
        {(view) => (
          <>
            <Container class="loginTabContainer">
              {view.ShowLocalLogin && <TestSignIn />}
              <Button
                {...visitor}
                class={["btnSecondary", "loginWay"]}
                icon={work}
                caption={["SSO ile giriş yap", "Sign in with SSO"]}
                onTap={() => open("Kalto_Mobile.LoginKeycloakWebView")}
              />
              <Button
                {...visitor}
                class={["btnSecondary", "loginWay"]}
                icon={chat}
                caption={["SMS ile giriş yap", "Sign in with SMS"]}
                onTap={() => open("Kalto_Mobile.OTPLogin_Step_1")}
              />
            </Container>
            <LoginFooter onTap={() => ACT_ShowLocalLogin(view)}>
              <Row class="infoContainer">
                <Icon of={info} />
                <Text class="infoText" text={whoSignsInHow} />
              </Row>
            </LoginFooter>
          </>
        )}
      </DataView>
    </>
  ),
});

/**
 * Has its own data source, so a login object is asked for only once the form is rendered. Enter in
 * the password box and the button run the same action on that object.
 */
const TestSignIn = () => (
  <DataView source={DSS_CreateLoginContext} may={["Anonymous"]}>
    {(login) => (
      <Container class="loginTabContainerContent">
        <Text
          class="textWarning"
          text={["Lokal giriş yalnızca test amaçlıdır!", "Local login is only intended for testing purposes!"]}
        />
        <TextBox of={login} at="Username" kind="user" placeholder="Username" autofocus />
        <TextBox
          of={login}
          at="Password"
          placeholder="Password"
          kind="password"
          onEnter={() => ACT_SignInUser(login)}
        />
        <Button
          {...visitor}
          class="loginbutton"
          caption={["Giriş Yap", "Sign in"]}
          onTap={() => ACT_SignInUser(login)}
          repeat
        />
      </Container>
    )}
  </DataView>
);

const whoSignsInHow = [
  'Beyaz yaka kullanıcılarımızın "SSO ile giriş yap" seçeneği ile, Mavi yaka kullanıcılarımızın "SMS ile giriş yap" seçeneği ile giriş yapması gerekmektedir.',
  'White collar users can use the "Log in with SSO" option, Blue collar users can use the "Log in via SMS" option. Required to log in.',
] as const;
