/*
 * Serves fixed pages from a table: each entry becomes a route, and one more route answers for
 * requests of whatever system and number the address names. No page touches the database; what
 * varies comes from the address and from the browser's language. Each page swaps the demo's
 * general content policy for one that lets the app frame it.
 */
import { type Context, Hono } from "hono";
import { html } from "hono/html";
import { nameOfLearner } from "../home/demoAcademy";
import type { Pair } from "../runtime/action";
import { show } from "./page";

/** Outside sites that the app shows in a frame: places to learn and to book a car, and the task systems' own pages. */
export function sites(): Hono {
  const app = new Hono();
  for (const [path, name, text, offers] of places) {
    app.get(path, (c) => {
      // Replaces the policy that the demo's middleware has set before, whose frame-ancestors
      // 'none' would keep the page out of the app's frame.
      c.header("content-security-policy", framed);
      // With a learner's name the page takes another title and a personal greeting, but keeps the
      // offers of its path. Without one, the entry's own name and text are used.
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

  // The page that a request has in its own task system.
  app.get("/request/:system/:number", (c) => {
    c.header("content-security-policy", framed);
    // The system isn't checked against a list, so a new task system needs no change here. The
    // template escapes both values.
    const { system, number } = c.req.param();
    return show(
      c,
      `${system} ${number}`,
      html`<p>${inLanguage(c, ["Talebin kendi sistemindeki sayfası", "The request in its own system"])}</p>`,
    );
  });
  return app;
}

/** For pages that the app shows in a frame. */
const framed = "default-src 'none'; style-src 'unsafe-inline'; frame-ancestors 'self'";

/** These sites don't know the app's user, so they take the browser's language. */
const inLanguage = (c: Context, [turkish, english]: Pair) =>
  c.req.header("accept-language")?.startsWith("en") ? english : turkish;

const courses: [title: Pair, about: Pair][] = [
  [
    ["Etkili iletişim", "Effective communication"],
    ["Çevrim içi · 45 dakika", "Online · 45 minutes"],
  ],
  [
    ["Yalın üretime giriş", "Introduction to lean production"],
    ["Video · 6 bölüm", "Video · 6 parts"],
  ],
  [
    ["Excel'de veri analizi", "Data analysis in Excel"],
    ["Sınıf içi · 2 gün", "In a classroom · 2 days"],
  ],
  [
    ["İş sağlığı ve güvenliği", "Health and safety at work"],
    ["Zorunlu · 30 dakika", "Mandatory · 30 minutes"],
  ],
];
const journeys: typeof courses = [
  [
    ["Havalimanı transferi", "Airport transfer"],
    ["İstanbul ve Sabiha Gökçen · 7/24", "Istanbul and Sabiha Gökçen · 24/7"],
  ],
  [
    ["Yerleşkeler arası", "Between campuses"],
    ["Gebze, Bursa ve Ankara · hafta içi", "Gebze, Bursa and Ankara · on weekdays"],
  ],
  [
    ["Misafir karşılama", "Guest pick-up"],
    ["İsim tabelasıyla · bir gün önceden", "With a name sign · book a day ahead"],
  ],
];
/**
 * The order in each entry is path, name, text, offers. /academy and /learning share one list of
 * courses, so a change to it shows on both.
 */
const places: [path: string, name: Pair, text: Pair, offers: typeof courses][] = [
  [
    "/academy",
    ["Tarven Akademi", "Tarven Academy"],
    ["Kalto topluluğunun öğrenme portalı", "The learning portal of the Kalto group"],
    courses,
  ],
  ["/learning", ["Davizi", "Davizi"], ["Devam etmek için oturum açın", "Sign in to continue"], courses],
  [
    "/transfer",
    ["Brenvo Transfer", "Brenvo Transfer"],
    ["Kalto çalışanları için özel transferler", "Private transfers for Kalto employees"],
    journeys,
  ],
];
