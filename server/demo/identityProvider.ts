import { Hono } from "hono";
import { deleteCookie, getCookie, setCookie } from "hono/cookie";
import { html } from "hono/html";
import type { Server } from "../runtime/action";
import { grantCode } from "../signin/demoProvider";
import { show } from "./page";
import { peopleOf } from "./people";

/** An identity provider where a tap on a name signs in: anybody can become anybody here. */
export function identityProvider(server: Server): Hono {
  const app = new Hono();
  app.get("/authorize", (c) => {
    const { prompt, ...request } = c.req.query();
    const { person = prompt === "login" ? undefined : getCookie(c, cookie) } = request;
    const { redirect_uri = "", state = "", nonce = "", code_challenge = "" } = request;
    // Some proxies drop the port from the address that was asked for.
    const { host } = new URL(server.settings.AppAddress || c.req.url);
    if (!URL.canParse(redirect_uri) || new URL(redirect_uri).host !== host) return c.notFound();
    if (!person) {
      const stranger = { FullName: "Guest", Email: "guest@elsewhere.example" };
      return show(
        c,
        "Kalto Identity",
        html`<p>Who are you?</p>
          ${[...peopleOf(server).filter(({ BlueCollar }) => !BlueCollar), stranger].map(({ FullName, Email }) => {
            const address = `?${new URLSearchParams({ ...request, person: Email })}`;
            return html`<a href="${address}"><b>${FullName}</b><small>${Email}</small></a>`;
          })}`,
      );
    }
    setCookie(c, cookie, person, { httpOnly: true, sameSite: "Lax" });
    const code = grantCode({ email: person, nonce, code_challenge });
    return c.redirect(`${redirect_uri}?${new URLSearchParams({ code, state })}`);
  });

  app.get("/logout", (c) => {
    deleteCookie(c, cookie);
    return c.redirect("/");
  });
  return app;
}

/** Holds the e-mail address of whoever is signed in at the provider. */
const cookie = "demo-identity";
