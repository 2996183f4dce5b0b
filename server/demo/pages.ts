/*
 * Plays both sides of a sign-in, along with the messages, the office and the framed sites. The
 * browser's side is /authorize, which stores a grant under a new code; the server's side is
 * askDemo, which takes that grant out again and answers with a signed token. The two share the
 * grants and the signing key in this module's memory, so both must run in the same process, and a
 * restart forgets them. The other routes read the database or fixed lists and draw through one
 * common page.
 */
import { createHash, generateKeyPairSync, randomUUID, sign } from "node:crypto";
import { type Context, Hono } from "hono";
import { deleteCookie, getCookie, setCookie } from "hono/cookie";
import { html } from "hono/html";
import { Account } from "../../model/account";
import { startOf } from "../../model/dates";
import { newId } from "../../model/id";
import { Announcement } from "../../model/news";
import { employeeOf } from "../company/company";
import { userNames } from "../company/demoCompany";
import { undelivered } from "../company/gateway";
import { sendNews, sendNotice } from "../company/messages";
import { nameOfLearner } from "../home/demoAcademy";
import type { Pair, Server } from "../runtime/action";
import { inParts } from "../runtime/files";
import { approveShuttleRequests } from "../shuttles/demoShuttles";
import film from "./cafeteria.mp4?inline";

/**
 * What the demo needs of the world outside: an identity provider where a tap on a name signs in, and
 * the messages that nobody delivers. Anybody can become anybody here, so it exists in the demo only.
 */
export function demo(server: Server): Hono {
  const { db, now } = server;
  // A function, not a list, so each page reads the accounts as they are at that moment.
  const people = () => db.all(Account, { Name: userNames }).map((account) => employeeOf({ db, account }));
  const app = new Hono();
  app.use(async (c, next) => {
    // Set before the route runs, so that a page meant for a frame can still replace it with its
    // own policy. Set afterwards, it would overwrite theirs and the frames would stay empty.
    c.header(
      "content-security-policy",
      "default-src 'none'; img-src data:; style-src 'unsafe-inline'; frame-ancestors 'none'",
    );
    await next();
  });

  app.get("/messages", (c) => {
    const time = new Intl.DateTimeFormat("tr", { timeStyle: "medium" });
    const workers = people().filter(({ BlueCollar }) => BlueCollar);
    // The reload every 3 seconds brings in new messages without a script, which the content policy
    // would block. A message without a picture adds nothing after its text.
    return show(
      c,
      "Messages",
      html`<meta http-equiv="refresh" content="3" />
        <p>SMS and e-mails that this demo would have sent. Sign in by SMS with the number of
          ${workers.map(({ FullName, Phone }) => html`${FullName}: <b>${Phone}</b> `)}</p>
        ${undelivered.map(
          ({ to, text, picture, at }) =>
            html`<article><small>${time.format(at)} · ${to}</small>${text}${
              picture && html`<img src="data:${picture.type};base64,${picture.base64}" />`
            }</article>`,
        )}
        ${undelivered.length ? "" : html`<article><small>${time.format(now())}</small>Nothing yet</article>`}`,
    );
  });

  // The office, which writes to everybody and settles what is asked for.
  app.get("/office", (c) => {
    const asked = c.req.query("do");
    const list = (works: readonly Work[]) => works.map(({ name }) => html`<a href="?do=${name}">${name}</a>`);
    // Looks through both lists by name, so a name may occur only once. Without a match nothing
    // runs and the page shows just the links.
    const work = [...letters, ...decisions].find(({ name }) => name === asked);
    work?.run(server);
    return show(
      c,
      "Office",
      html`${work && html`<p>Done: ${work.name}</p>`}
        <p>Send to everybody's phone:</p>
        ${list(letters)}
        <p>Decide on what people have asked for:</p>
        ${list(decisions)}`,
    );
  });

  // Places to learn and to book a car, which the app shows in a frame.
  for (const [path, name, text, offers] of sites) {
    // A learner's name changes the title and the greeting on whichever of these paths is asked
    // for, while the offers stay those of the path.
    app.get(path, (c) => {
      c.header("content-security-policy", framed);
      const learner = nameOfLearner(c.req.query("learner"));
      return show(
        c,
        inLanguage(c, learner ? ["Grivo Akademi", "Grivo Academy"] : name),
        html`<p>${inLanguage(c, learner ? [`Hoş geldiniz, ${learner}`, `Welcome, ${learner}`] : text)}</p>
          ${offers.map(
            ([title, about]) =>
              html`<article><b>${inLanguage(c, title)}</b><small>${inLanguage(c, about)}</small></article>`,
          )}`,
      );
    });
  }

  // A request as the system that it comes from shows it.
  app.get("/request/:system/:number", (c) => {
    c.header("content-security-policy", framed);
    // Both values come straight from the address; the html template escapes them, so they show up
    // as plain text.
    const { system, number } = c.req.param();
    return show(
      c,
      `${system} ${number}`,
      html`<p>${inLanguage(c, ["Talebin kendi sistemindeki sayfası", "The request in its own system"])}</p>`,
    );
  });

  // What the cafeteria's camera would show.
  app.get("/cafeteria", inParts, (c) =>
    c.body(Buffer.from(film.split(",")[1] ?? "", "base64"), 200, { "content-type": "video/mp4" }),
  );

  app.get("/authorize", (c) => {
    // Takes prompt out of the request, so the links on the list of names don't carry it along.
    const { prompt, ...request } = c.req.query();
    // A person in the address wins, even with prompt=login. Otherwise the cookie decides, unless
    // prompt=login asks for the list again.
    const { person = prompt === "login" ? undefined : getCookie(c, cookie) } = request;
    const { redirect_uri = "", state = "", nonce = "", code_challenge = "" } = request;
    // Codes go back to this same host only, port included. The parse check comes first because new
    // URL throws on a malformed address; an absent redirect_uri counts as malformed too.
    if (!URL.canParse(redirect_uri) || new URL(redirect_uri).host !== new URL(c.req.url).host) return c.notFound();
    if (!person) {
      const stranger = { FullName: "Guest", Email: "guest@elsewhere.example" };
      // Each link repeats the whole request and adds a person, so a tap returns to this route with
      // state, nonce and challenge intact and goes on below.
      return show(
        c,
        "Kalto Identity",
        html`<p>Who are you?</p>
          ${[...people().filter(({ BlueCollar }) => !BlueCollar), stranger].map(({ FullName, Email }) => {
            const address = `?${new URLSearchParams({ ...request, person: Email })}`;
            return html`<a href="${address}"><b>${FullName}</b><small>${Email}</small></a>`;
          })}`,
      );
    }
    setCookie(c, cookie, person, { httpOnly: true, sameSite: "Lax" });
    const code = randomUUID();
    // Keeps what the token must later prove: nonce goes into it unchanged, and code_challenge ties
    // the code to whoever holds the matching verifier.
    grants.set(code, { email: person, nonce, code_challenge });
    return c.redirect(`${redirect_uri}?${new URLSearchParams({ code, state })}`);
  });

  // Without the cookie, the next /authorize shows the list of names again instead of going
  // straight through.
  app.get("/logout", (c) => {
    deleteCookie(c, cookie);
    return c.redirect("/");
  });
  return app;
}

/** For pages that the app shows in a frame. */
const framed = "default-src 'none'; style-src 'unsafe-inline'; frame-ancestors 'self'";

/** Answers what a server asks of its provider: the provider's description, and a token for a code. */
export async function askDemo(address: string, { body }: { body?: unknown }): Promise<Response> {
  // Cuts off the last part to find the provider's base: "/demo/token" and
  // "/demo/.well-known/openid-configuration" both give "/demo". The token's iss and the
  // description's issuer thus agree.
  const issuer = address.replace(/\/(\.well-known\/.*|token)$/, "");
  if (!address.endsWith("/token")) {
    return Response.json({
      issuer,
      authorization_endpoint: `${issuer}/authorize`,
      token_endpoint: `${issuer}/token`,
      end_session_endpoint: `${issuer}/logout`,
      id_token_signing_alg_values_supported: ["ES256"],
    });
  }
  // The body is read as a form. A missing code or verifier becomes an empty string and fails the
  // check below.
  const { code = "", code_verifier = "", client_id } = Object.fromEntries(new URLSearchParams(String(body)));
  const grant = grants.get(code);
  // Removed before the check, so a code works once at most, even when its verifier turns out
  // wrong.
  grants.delete(code);
  // The S256 method of PKCE: the verifier's SHA-256 in base64url has to equal the challenge that
  // came with /authorize.
  const challenge = createHash("sha256").update(code_verifier).digest("base64url");
  // Covers unknown and used codes as well: without a grant the left side is undefined, which no
  // digest equals. A grant with an empty challenge is refused for the same reason.
  if (grant?.code_challenge !== challenge) return Response.json({ error: "invalid_grant" }, { status: 400 });
  const { email, nonce } = grant;
  // Token times are whole seconds, while Date.now() counts milliseconds. The token lasts 300
  // seconds, or five minutes.
  const iat = Math.floor(Date.now() / 1000);
  const id_token = signed({ iss: issuer, aud: client_id, sub: email, email, nonce, iat, exp: iat + 300 });
  return Response.json({ access_token: randomUUID(), token_type: "bearer", id_token });
}

/** Something that the office can do. */
interface Work {
  name: string;
  run(server: Server): void;
}

const decisions: Work[] = [{ name: "Approve shuttle requests", run: approveShuttleRequests }];

const letters: Work[] = [
  {
    name: "Announcement",
    run(server) {
      // The id stays behind, as the copy becomes a row of its own. The dates are spread after the
      // story and so replace the old ones.
      const { id: _, ...story } = server.db.first(Announcement) ?? { id: "" };
      const now = server.now();
      const dates = { StartDate: now, EndDate: startOf("day", now, 7), _changedDate: now };
      sendNews(server, server.db.insert(Announcement, { ...story, ...dates, _GUID: newId(), MessageGUID: newId() }));
    },
  },
  {
    name: "Notification",
    run: (server) =>
      sendNotice(server, {
        TitleTr: "Kar yağışı bekleniyor",
        TitleEng: "Snow is coming",
        TextTr: "Servisler yarın yarım saat geç kalkacak.",
        TextEng: "Tomorrow the shuttles leave half an hour later.",
      }),
  },
  {
    name: "Disaster alert",
    // IsDisaster sets this notice apart; the plain notification leaves the field out.
    run: (server) =>
      sendNotice(server, {
        TitleTr: "Deprem: güvende misiniz?",
        TitleEng: "Earthquake: are you safe?",
        TextTr: "Durumunuzu ve konumunuzu aşağıdaki düğmelerle bildirin.",
        TextEng: "Use the buttons below to tell us how and where you are.",
        IsDisaster: true,
      }),
  },
];

/** These sites don't know the app's user, only what the browser asks for. */
const inLanguage = (c: Context, [turkish, english]: Pair) =>
  c.req.header("accept-language")?.startsWith("en") ? english : turkish;

const courses: [title: Pair, about: Pair][] = [
  [
    ["Etkili iletişim", "Good communication"],
    ["Çevrim içi · 45 dakika", "Online · 45 minutes"],
  ],
  [
    ["Yalın üretime giriş", "Lean production for beginners"],
    ["Video · 6 bölüm", "Video · 6 parts"],
  ],
  [
    ["Excel'de veri analizi", "Data analysis in Excel"],
    ["Sınıf içi · 2 gün", "In a classroom · 2 days"],
  ],
  [
    ["İş sağlığı ve güvenliği", "Health and safety at work"],
    ["Zorunlu · 30 dakika", "For everybody · 30 minutes"],
  ],
];
const journeys: typeof courses = [
  [
    ["Havalimanı transferi", "To and from the airport"],
    ["İstanbul ve Sabiha Gökçen · 7/24", "Istanbul and Sabiha Gökçen · day and night"],
  ],
  [
    ["Yerleşkeler arası", "Between campuses"],
    ["Gebze, Bursa ve Ankara · hafta içi", "Gebze, Bursa and Ankara · on weekdays"],
  ],
  [
    ["Misafir karşılama", "Meeting a guest"],
    ["İsim tabelasıyla · bir gün önceden", "With a name sign · ask a day ahead"],
  ],
];
/**
 * Each entry becomes a route of its own, with its title, its greeting for people without a
 * learner's name, and its offers. Two of them share the same courses.
 */
const sites: [path: string, name: Pair, text: Pair, offers: typeof courses][] = [
  [
    "/academy",
    ["Tarven Akademi", "Tarven Academy"],
    ["Kalto topluluğunun öğrenme portalı", "The learning portal of the Kalto group"],
    courses,
  ],
  ["/learning", ["Davizi", "Davizi"], ["Devam etmek için oturum açın", "Sign in to go on"], courses],
  [
    "/transfer",
    ["Brenvo Transfer", "Brenvo Transfer"],
    ["Kalto çalışanları için özel transferler", "Journeys for the people of Kalto"],
    journeys,
  ],
];

/** Who is signed in at the demo's provider. */
const cookie = "demo-identity";
const grants = new Map<string, { email: string; nonce: string; code_challenge: string }>();
/**
 * Made anew whenever the module loads, so a signature from before a restart doesn't match the new
 * key.
 */
const { privateKey } = generateKeyPairSync("ec", { namedCurve: "P-256" });

/**
 * Builds a JWT: header and claims, each as base64url JSON, joined by a dot, then the signature
 * over exactly that text.
 */
function signed(claims: object): string {
  const text = [{ alg: "ES256" }, claims]
    .map((part) => Buffer.from(JSON.stringify(part)).toString("base64url"))
    .join(".");
  // JWTs want the two halves of an ES256 signature as 64 plain bytes. Node's default is DER, which
  // a verifier would reject.
  const signature = sign("sha256", Buffer.from(text), { key: privateKey, dsaEncoding: "ieee-p1363" });
  return `${text}.${signature.toString("base64url")}`;
}

/**
 * Title and content are escaped unless they are html templates themselves. The style keeps line
 * breaks, so messages of several lines stay readable.
 */
const show = (c: Context, title: string, content: unknown) =>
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
