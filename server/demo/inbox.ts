/*
 * Renders the list that the gateway keeps of what was not delivered, newly read on each request,
 * so the page needs no state of its own. A picture travels inside the page as a data: address,
 * which the demo's content policy allows.
 */
import { Hono } from "hono";
import { html } from "hono/html";
import { undelivered } from "../company/gateway";
import type { Server } from "../runtime/action";
import { show } from "./page";
import { peopleOf } from "./people";

/** The SMS and e-mails that nobody delivers. */
export function inbox(server: Server): Hono {
  const app = new Hono();
  app.get("/messages", (c) => {
    const time = new Intl.DateTimeFormat("tr", { timeStyle: "medium" });
    const workers = peopleOf(server).filter(({ BlueCollar }) => BlueCollar);
    // The page reloads itself every 3 seconds, so a sign-in code turns up without a tap. An empty
    // list still gives one article, stamped with the server's own clock.
    return show(
      c,
      "Messages",
      html`<meta http-equiv="refresh" content="3" />
        <p>SMS and e-mails that this demo would have sent. Sign in by SMS with the number of
          ${workers.map(({ FullName, Phone }) => html`${FullName}: <b>${Phone}</b> `)}</p>
        ${undelivered.map(
          ({ to, text, files, at }) =>
            html`<article><small>${time.format(at)} · ${to}</small>${text}${files.map(({ name, type, base64 }) => {
              const address = `data:${type};base64,${base64}`;
              return type.startsWith("image/")
                ? html`<img src="${address}" alt="${name}" title="${name}" />`
                : html`<a href="${address}" download="${name}">${name}</a>`;
            })}</article>`,
        )}
        ${undelivered.length ? "" : html`<article><small>${time.format(server.now())}</small>Nothing yet</article>`}`,
    );
  });
  return app;
}
