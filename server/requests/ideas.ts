import * as v from "valibot";
import { Entity, one, stored } from "../../model/entity";
import { ideaWriters } from "../../model/roles";
import { managerOf } from "../company/chiefs";
import { Employee, employeeOf, noManager } from "../company/company";
import { takesPicture } from "../company/formPictures";
import { keepForm } from "../company/forms";
import { same } from "../company/words";
import { action, id, list, longText, type Pair, Refusal, text } from "../runtime/action";
import { startWorkflow } from "./workflow";

/** An idea as it was last sent, whether its workflow has started or not. */
export class Idea extends Entity {
  static stored = stored<Idea>("Kalto_Requests.Idea", "server");
  Author = one(() => Employee);
  CategoryID = "";
  Description = "";
  Earning = "";
  Pictures: readonly string[] = [];
}

const written = v.pipe(longText, v.trim(), v.minLength(1));

/** The Dravix programme. */
export const ideas = {
  categories: action(
    {},
    (_, session) => {
      const { db, say } = session;
      const hasManager = !!managerOf(db, employeeOf(session));
      return {
        Result: hasManager,
        ResultText: hasManager ? "" : say(noManager),
        ListLocs: categories.map(([CategoryID, name]) => ({ CategoryID, Text: say(name) })),
      };
    },
    ideaWriters,
  ),

  picture: takesPicture(ideaWriters),

  /** Stores an idea and answers its id, with which `start` then begins the workflow. */
  build: action(
    { id, CategoryID: text, Description: written, Earning: written, Pictures: list(id, 5) },
    ({ id, ...idea }, session) => {
      if (!categories.some(([code]) => code === idea.CategoryID)) throw new Refusal("invalid", "no such category");
      keepForm(session, Idea, id, { Author: employeeOf(session).id }, idea);
      return id;
    },
    ideaWriters,
  ),

  start: action(
    { DravixRequest: id },
    ({ DravixRequest }, session) => {
      const idea = session.db.get(Idea, DravixRequest);
      if (!idea || idea.Author !== employeeOf(session).id) throw new Refusal("forbidden", "no idea of the user's");
      const { CategoryID, Description, Earning, Pictures } = idea;
      const asked = { CategoryID, Description, Earning, Pictures };
      const problem = () => (Description.length < shortest ? tooShort : undefined);
      const refusal = startWorkflow(session, idea.id, asked, problem, {
        Kind: "idea",
        Amount: Pictures.length,
        StartDate: session.now(),
        Pictures,
        Details: [
          [["Kategori", "Category"], categories.find(([code]) => code === CategoryID)?.[1] ?? same("")],
          [["Öneri", "Idea"], same(Description)],
          [["Kazançlar", "Benefits"], same(Earning)],
        ],
      });
      return { Result: !refusal, ResultText: refusal ? session.say(refusal) : "" };
    },
    ideaWriters,
  ),
};

const categories: readonly [id: string, name: Pair][] = [
  ["ISG", ["İş güvenliği", "Safety at work"]],
  ["KAL", ["Kalite", "Quality"]],
  ["MLY", ["Maliyet", "Costs"]],
  ["CVR", ["Çevre", "Environment"]],
  ["SRC", ["Süreçler", "Processes"]],
];

/** An idea with fewer letters says too little to be judged. */
const shortest = 20;
const tooShort: Pair = [
  "Öneriniz çok kısa. Lütfen birkaç cümleyle anlatın.",
  "Your idea is too short. Please describe it in a few sentences.",
];
