import { render } from "preact";
import "./theme/base.css";
import "./device/launchLink";
import { Reload } from "./device/session";
import { Failure } from "./runtime/DataView";
import { runFlow, useFlow } from "./runtime/flow";
import { Modal } from "./runtime/Modal";
import { Messages } from "./runtime/messages";
import { stack } from "./runtime/openPages";
import { PageStack } from "./runtime/PageStack";
import { checkReach, onBack } from "./runtime/reach";
import { isOutOfReach, ServerError } from "./runtime/server";
import { user } from "./runtime/session";
import { mayRestart } from "./runtime/stack";
import { locale, say } from "./runtime/texts";
import { isAside, takeStore } from "./runtime/window";
import { Frame } from "./shell/Frame";
import { installApp } from "./shell/install";
import { failure, start } from "./shell/start";
import { ACT_KaltoLogout } from "./signin/logout";
import { storage } from "./theme/variables";

// Each feature tells here what pages it has and how it starts; its code comes when it is needed.
import.meta.glob("./*/feature.ts", { eager: true });

function App() {
  const isStarting = !stack.value.length;
  return (
    <div class="app">
      {isStarting && (
        <div class="splash">
          {failure.value ? <Failure error={failure.value} again={start} /> : <span class="splash-logo">KALTO+</span>}
          {isRefused(failure.value) && <Leave />}
        </div>
      )}
      <PageStack Frame={Frame} />
      <Messages />
      {isAside.value && <Aside />}
    </div>
  );
}

/** What the server refuses this user it may allow another, so they can sign out. */
const isRefused = (error: unknown) => user.value && error instanceof ServerError && !isOutOfReach(error);

const Leave = () => (
  <button type="button" onClick={useFlow(ACT_KaltoLogout).run}>
    {say(["Çıkış yap", "Log out"])}
  </button>
);

/** Lies over the pages: what is half written there can still be read, and is lost only if its user says so. */
const Aside = () => (
  <Modal onCancel={() => {}}>
    <div class="message">
      <p>{say(["KALTO+ başka bir pencerede açık.", "KALTO+ is open in another window."])}</p>
      <div class="message-buttons">
        <button type="button" class="message-yes" onClick={() => runFlow(async () => (await mayRestart()) && Reload())}>
          {say(["Burada kullan", "Use it here"])}
        </button>
      </div>
    </div>
  </Modal>
);

const NeedsCookies = () => (
  <p class="failure" lang={locale()}>
    {say([
      "KALTO+ çerezler olmadan çalışmaz. Lütfen tarayıcınızın ayarlarında çerezlere izin verin.",
      "KALTO+ doesn't work without cookies. Please allow them in your browser's settings.",
    ])}
  </p>
);

/** A browser tries only once to fetch the style sheet, without which the app is bare text. */
function fetchStyles(): void {
  const link = document.querySelector<HTMLLinkElement>("link[rel=stylesheet]");
  if (!link || getComputedStyle(link).getPropertyValue("--size")) return;
  checkReach();
  const stop = onBack(() => {
    stop();
    const next = link.cloneNode() as HTMLLinkElement;
    next.onerror = fetchStyles;
    link.replaceWith(next);
  });
}
fetchStyles();

// An older browser shows what `index.html` says instead.
if (CSS.supports("selector(&)")) {
  if (storage()) {
    takeStore();
    render(<App />, document.body);
    void start().then(installApp);
  } else render(<NeedsCookies />, document.body);
}
