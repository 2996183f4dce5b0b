import { signal } from "@preact/signals";
import { render } from "preact";
import "./theme/base.css";
import "./device/launchLink";
import { Failure } from "./runtime/DataView";
import { useFlow } from "./runtime/flow";
import { Messages } from "./runtime/messages";
import { PageStack } from "./runtime/PageStack";
import { checkReach, onBack } from "./runtime/reach";
import { isOutOfReach, ServerError } from "./runtime/server";
import { user } from "./runtime/session";
import { stack } from "./runtime/stack";
import { closeStore } from "./runtime/store";
import { say } from "./runtime/texts";
import { Frame } from "./shell/Frame";
import { installApp } from "./shell/install";
import { failure, start } from "./shell/start";
import { ACT_KaltoLogout } from "./signin/logout";

// Each feature tells here what pages it has and how it starts; its code comes when it is needed.
import.meta.glob("./*/feature.ts", { eager: true });

/** Only the newest window has the store: two would write over each other's blocks. An older one steps aside. */
const isAside = signal(false);
navigator.locks
  ?.request("store", { steal: true }, () => new Promise(() => {}))
  .catch(() => {
    closeStore();
    isAside.value = true;
  });

function App() {
  if (isAside.value) return <Aside />;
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

const Aside = () => (
  <div class="app">
    <div class="failure">
      <p>{say(["KALTO+ başka bir pencerede açık.", "KALTO+ is open in another window."])}</p>
      <button type="button" onClick={() => location.reload()}>
        {say(["Burada kullan", "Use it here"])}
      </button>
    </div>
  </div>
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
  render(<App />, document.body);
  void start().then(installApp);
}
