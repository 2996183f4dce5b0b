/*
 * Turns a tap on a link into a call on the server: the link puts a work's name into "do", and the
 * same route looks it up, runs it and draws the page again. The works live in two lists, which
 * give both the links and the lookup, so a new entry needs no other change.
 */
import { Hono } from "hono";
import { html } from "hono/html";
import { startOf } from "../../model/dates";
import { newId } from "../../model/id";
import { Announcement } from "../../model/news";
import { sendNews, sendNotice } from "../company/messages";
import type { Server } from "../runtime/action";
import { approveShuttleRequests } from "../shuttles/demoShuttles";
import { show } from "./page";

/** A page that plays the office: it writes to everybody and decides on requests. */
export function office(server: Server): Hono {
  const app = new Hono();
  app.get("/office", (c) => {
    const asked = c.req.query("do");
    const list = (works: readonly Work[]) => works.map(({ name }) => html`<a href="?do=${name}">${name}</a>`);
    // The name is the key across both lists, and the first match wins, so names must be unique. An
    // unknown or absent name finds nothing: no work runs and the "Done" line stays out.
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
  return app;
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
      // Copies the first announcement without its id, since the copy goes in as a new row. With no
      // announcement at all, only the dates and the new ids are set.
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
        TitleEng: "Snow expected",
        TextTr: "Servisler yarın yarım saat geç kalkacak.",
        TextEng: "Shuttles will leave half an hour later tomorrow.",
      }),
  },
  {
    name: "Disaster alert",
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
