import * as v from "valibot";
import { formatDate } from "../../model/dates";
import { Entity, number, stored } from "../../model/entity";
import { assistantUsers } from "../../model/roles";
import { post } from "../company/post";
import { report } from "../company/reports";
import { action, longText, Refusal, type Session } from "../runtime/action";
import { answerTo } from "./answers";

/** What the chat with the assistant asks. No question is kept or logged: people ask about their own affairs. */
export const assistant = {
  answer: action(
    { ChatBotViewModel: v.strictObject({ Message: longText }) },
    async ({ ChatBotViewModel: { Message } }, session) => {
      session.isSecret = true;
      return {
        Output: session.settings.AssistantService ? await ask(Message, session) : await answerTo(Message, session),
      };
    },
    assistantUsers,
  ),

  /** Counts an answer that has arrived. */
  followUp: action({}, (_, session) => void count(session, "Answers"), assistantUsers),

  /** Tells those who look after the app that somebody was not helped, and how often that happens. */
  feedback: action(
    {},
    (_, session) => {
      const { Answers, Dislikes } = count(session, "Dislikes");
      const text = `KALTO+ Chatbot: bir yanıt yararlı bulunmadı.\n\nBugün: ${Answers} yanıt, ${Dislikes} olumsuz geri bildirim`;
      report(session, "FeedbackMailbox", text);
    },
    assistantUsers,
  ),
};

/** How a day went for the assistant. */
export class AssistantDay extends Entity {
  static stored = stored<AssistantDay>("Kalto_Assistant.AssistantDay", "server", { lookups: ["Day"] });
  /** As yyyy-MM-dd. */
  Day = "";
  Answers = number();
  Dislikes = number();
}

function count({ db, now }: Session, what: "Answers" | "Dislikes") {
  const Day = formatDate(now(), "yyyy-MM-dd");
  const day = db.first(AssistantDay, { Day }) ?? db.insert(AssistantDay, { Day, Answers: 0, Dislikes: 0 });
  return db.update(AssistantDay, day.id, { [what]: (day[what] ?? 0) + 1 });
}

/** Has the company's own assistant answer, which may take its time. */
async function ask(question: string, { settings, language, log }: Session): Promise<string> {
  const asked = { question, language };
  const response = await post(settings.AssistantService, settings.AssistantServiceKey, asked, 45_000);
  const { success, output } = v.safeParse(v.object({ Output: v.string() }), await response.json().catch(() => {}));
  if (response.ok && success) return output.Output;
  log(`The assistant's service answered ${response.status}`);
  throw new Refusal("failed");
}
