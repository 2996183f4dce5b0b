/** A page on which `npm run bench` times the phone's store. Each function answers milliseconds. */
import { render } from "preact";
import { change, commit, create, find, sortBy } from "../../app/runtime/objects";
import { openStore } from "../../app/runtime/store";
import { date, Entity, stored } from "../../model/entity";

class Article extends Entity {
  static stored = stored<Article>("Bench.Article", "down");
  Title = "";
  Text = "";
  Likes = 0;
  IsRead = false;
  PublishedOn = date();
}

const size = 10_000;

const store = {
  async fill() {
    await openStore("bench");
    const article = (index: number) =>
      create(Article, {
        Title: `Article ${index}`,
        Text: "What is new. ".repeat(20),
        PublishedOn: new Date(index * 1e8),
      });
    await commit(Array.from({ length: size }, (_, index) => article(index)));
  },

  /** After a reload: until every object can be read. */
  open: () =>
    timed(async () => {
      await openStore("bench");
      if (find(Article).length !== size) throw new Error("The store has lost objects");
    }),

  /** One after the other, each safe on the phone before the next. */
  commits: () =>
    timed(async () => {
      for (const article of find(Article).slice(0, 1000)) {
        article.Likes++;
        await commit(article);
      }
    }),

  /** Until a list that looks at every object shows a change in one of them. */
  async list() {
    const newest = () =>
      sortBy(find(Article, { IsRead: false }), (article) => article.PublishedOn, "down").slice(0, 20);
    const List = () => newest().map((article) => <p key={article.id}>{article.Title}</p>);
    render(<List />, document.body);
    const [article] = newest();
    if (!article) throw new Error("The store has lost objects");
    return timed(async () => {
      const drawn = new Promise((done) => new MutationObserver(done).observe(document.body, { childList: true }));
      change(article, { IsRead: true });
      await Promise.all([commit(article), drawn]);
    });
  },
};

async function timed(run: () => Promise<unknown>) {
  const start = performance.now();
  await run();
  return performance.now() - start;
}

Object.assign(window, { store });
