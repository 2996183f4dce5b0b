/*
 * Asks for the current PIN before a protected step, which the opener passes in as a function and
 * which runs from the callback given to the PIN check.
 */
import { AskPin } from "../patterns/AskPin";
import { ValidatePin } from "../patterns/pin";
import { page } from "../runtime/pages";
import { closePages } from "../runtime/stack";

page("Kalto_Mobile.Profile_AskPIN", {
  title: ["PIN doğrulama", "PIN validation"],
  layout: "Plain_PopOver",
  content: ({ goOn }) => (
    <AskPin
      text={[
        "Lütfen şu anki PIN'inizi giriniz. Unuttuysanız çıkış yapıp yeniden giriş yapın.",
        "Please enter your current PIN. If you have forgotten it, log out and sign in again.",
      ]}
      onDone={(view) =>
        ValidatePin(view, () => {
          // Closed first, so that a page opened by the next step doesn't end up above this one.
          closePages("Kalto_Mobile.Profile_AskPIN");
          return goOn();
        })
      }
    />
  ),
});
