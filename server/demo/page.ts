import type { Context } from "hono";
import { html } from "hono/html";

/** A page of the demo's, with the look that all of them share. */
export const show = (c: Context, title: string, content: unknown) =>
  c.html(html`<!doctype html>
    <html lang="en">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width" />
      <title>${title}</title>
      <style>
        body { max-width: 26rem; margin: 0 auto; padding: 2.5rem 1.25rem; font: 1rem/1.5 system-ui; color: #0a1326; background: #f4f4f4 }
        h1 { font-size: 1.5rem }
        a, article { display: block; margin: .75rem 0; padding: .75rem 1rem; border-radius: .75rem; color: inherit; background: #fff; text-decoration: none; white-space: pre-line; overflow-wrap: anywhere; box-shadow: 0 1px 4px #0a13261a }
        small { display: block; color: #6c717e }
        img { display: block; max-width: 100%; margin-top: .75rem }
      </style>
      <h1>${title}</h1>
      ${content}
    </html>`);
