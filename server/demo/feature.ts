import { Hono } from "hono";
import type { Feature } from "../feature";
import type { Server } from "../runtime/action";
import { film } from "./film";
import { identityProvider } from "./identityProvider";
import { inbox } from "./inbox";
import { office } from "./office";
import { sites } from "./sites";

export const feature = {
  routes: { demo: (server) => (server.settings.Demo ? outsideWorld(server) : undefined) },
} satisfies Feature;

/** What the demo needs of the outside world. Anybody can become anybody here, so it exists in the demo only. */
function outsideWorld(server: Server): Hono {
  const app = new Hono();
  app.use(async (c, next) => {
    c.header(
      "content-security-policy",
      "default-src 'none'; img-src data:; style-src 'unsafe-inline'; frame-ancestors 'none'",
    );
    await next();
  });
  for (const part of [identityProvider(server), inbox(server), office(server), sites(), film()]) app.route("/", part);
  return app;
}
