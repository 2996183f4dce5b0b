import type { ComponentChildren } from "preact";
import { aside, isOnItsWay } from "../runtime/aside";
import { useFlow, userFlows } from "../runtime/flow";
import { barOf, type Layout, layouts } from "../runtime/layouts";
import { isSentText, isSlowText, Notices } from "../runtime/messages";
import { type OpenPage, stack } from "../runtime/openPages";
import { isOffline, isSlow } from "../runtime/reach";
import { runsUnderWay } from "../runtime/runs";
import { leavePages } from "../runtime/stack";
import * as system from "../runtime/systemTexts";
import { say } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { BottomBar } from "./BottomBar";
import { TopBar } from "./TopBar";

/** Draws one page of the stack after its layout. */
export function Frame({ page }: { page: OpenPage }) {
  const { options, params, covered } = page;
  const layout: Layout = layouts[options.layout];
  const bar = barOf(options);
  const isCovered = covered.value;
  const { container } = styleOf("Page", options.class);
  return (
    <div
      class={`page ${container}`}
      data-kind={layout.popup ? "popup" : "page"}
      data-layout={options.layout}
      data-covered={isCovered || undefined}
      hidden={aside.value.includes(page)}
      // Covered pages keep their place and their values, but nothing on them can be reached.
      inert={isCovered}
    >
      {layout.header && (
        <Header title={say(page.title)} back={options.back && (() => options.back?.(params))}>
          {options.header?.(params)}
        </Header>
      )}
      {layout.top === "landing" && <TopBar />}
      <main
        class="page-main"
        data-scroll={layout.scroll || undefined}
        // Takes the focus, so that a page without controls can be scrolled by keyboard, too.
        tabIndex={layout.scroll ? 0 : -1}
        // Read when the page opens, so it also tells how a flow ended, or what it asks.
        aria-label={[say(page.title), say((options.message ?? options.question)?.(params))].filter(Boolean).join(": ")}
      >
        {options.content(params)}
      </main>
      <Notices />
      <Connection page={page} />
      {options.foot && <footer class="page-foot">{options.foot(params)}</footer>}
      {bar && <BottomBar selected={bar} />}
    </div>
  );
}

/** Stands on every page while the server is out of reach, or keeps somebody waiting. */
function Connection({ page }: { page: OpenPage }) {
  const text = isOffline.value
    ? system.offline
    : isSlow.value && userFlows.value + runsUnderWay.value > 0 && (isOnItsWay(page) ? isSentText : isSlowText);
  return text ? (
    <p class="page-connection" role="status">
      {say(text)}
    </p>
  ) : null;
}

interface HeaderProps {
  title: string;
  back?: () => unknown;
  children: ComponentChildren;
}

function Header({ title, back, children }: HeaderProps) {
  const { run } = useFlow(back ?? (() => leavePages()));
  return (
    <header class="page-header">
      {(back || stack.value.length > 1) && (
        <button type="button" class="page-back" aria-label={say(system.back)} onClick={run} />
      )}
      {title && <h1>{title}</h1>}
      <div class="page-extra">{children}</div>
    </header>
  );
}
