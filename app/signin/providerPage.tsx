/*
 * Shows a spinner while the address of the identity provider's page is fetched, after which the
 * browser leaves the app for it.
 */
import { DataView } from "../runtime/DataView";
import { page } from "../runtime/pages";
import { closePages } from "../runtime/stack";
import { Loading } from "../widgets/Loading";
import { LoginHeader } from "./LoginFrame";
import { DS_OpenLoginInWebView } from "./provider";

page("Kalto_Mobile.LoginKeycloakWebView", {
  title: ["SSO ile giriş yap", "Sign in with SSO"],
  layout: "FullPage",
  class: ["Layout", "Page"],
  // For users who come back from the provider's pages without signing in.
  resume: () => closePages("Kalto_Mobile.LoginKeycloakWebView"),
  // The loaded content is a spinner too, since the result isn't displayed: the source itself moves
  // the browser on, provided this page is still on top.
  content: () => (
    <>
      <LoginHeader />
      <DataView source={DS_OpenLoginInWebView} may={["Anonymous"]} loading={<Loading />}>
        {() => <Loading />}
      </DataView>
    </>
  ),
});
