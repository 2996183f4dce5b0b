import * as v from "valibot";
import { date, Entity, one, type Row, stored } from "../../model/entity";
import { type Role, respondents } from "../../model/roles";
import type { SurveyQuestionType } from "../../model/surveys";
import { Employee, employeeOf } from "../company/company";
import { keepForm } from "../company/forms";
import { action, id, list, type Pair, Refusal, type Session, stars, text } from "../runtime/action";

export class Survey extends Entity {
  static stored = stored<Survey>("Kalto_Survey.Survey", "server", { few: true });
  Title: Pair = ["", ""];
  /** It can be answered between these moments, by people with one of these roles. */
  Begin = date();
  End = date();
  Roles: readonly Role[] = [];
  /** In the order in which they are shown. */
  Questions: readonly Question[] = [];
}

interface Question {
  QuestionNo: number;
  Text: Pair;
  Mandatory: boolean;
  QuestionType: SurveyQuestionType;
}

/** What somebody has answered, once for each survey. */
export class SurveyReply extends Entity {
  static stored = stored<SurveyReply>("Kalto_Survey.SurveyReply", "server");
  Answers: readonly v.InferOutput<typeof Answer>[] = [];
  SurveyReply_Survey = one(() => Survey);
  SurveyReply_Employee = one(() => Employee);
}

const Answer = v.strictObject({
  QuestionNo: v.number(),
  Answer: v.pipe(v.string(), v.maxLength(200)),
  Rating: stars,
});

export const surveys = {
  /** The surveys that wait for the user's answers. */
  check: action(
    {},
    (_, session) => openFor(session).map(({ id, Title }) => ({ id, Title: session.say(Title) })),
    respondents,
  ),

  questions: action(
    { Survey: text },
    ({ Survey }, session) =>
      surveyOf(session, Survey).Questions.map((question) => ({ ...question, Text: session.say(question.Text) })),
    respondents,
  ),

  /** Stores the user's answers. If a mandatory question has none, it stores nothing and answers false. */
  send: action(
    { id, Survey: text, Answers: list(Answer, 1000) },
    ({ id, Survey, Answers }, session) => {
      const { Questions } = surveyOf(session, Survey, id);
      const given = Questions.flatMap(({ QuestionNo, QuestionType }) => {
        const answer = Answers.find((other) => other.QuestionNo === QuestionNo);
        return answer && (QuestionType === "Open" ? answer.Answer.trim() : answer.Rating) ? [answer] : [];
      });
      const isAnswered = (question: Question) => given.some(({ QuestionNo }) => QuestionNo === question.QuestionNo);
      if (!Questions.every((question) => !question.Mandatory || isAnswered(question))) return false;
      const own = { SurveyReply_Survey: Survey, SurveyReply_Employee: employeeOf(session).id };
      keepForm(session, SurveyReply, id, own, { Answers: given });
      return true;
    },
    respondents,
  ),
};

/** The surveys that the user may answer, or has answered by this very `reply`. */
function openFor(session: Session, reply = ""): Row<Survey>[] {
  const { db, now, hasRole } = session;
  const replies = db.all(SurveyReply, { SurveyReply_Employee: employeeOf(session).id });
  const others = replies.filter(({ id }) => id !== reply);
  const answered = new Set(others.map(({ SurveyReply_Survey }) => SurveyReply_Survey));
  return db
    .all(Survey)
    .filter(
      ({ id, Begin, End, Roles }) =>
        !answered.has(id) && Begin && End && Begin <= now() && now() < End && hasRole(Roles),
    );
}

function surveyOf(session: Session, id: string, reply?: string): Row<Survey> {
  const survey = openFor(session, reply).find((other) => other.id === id);
  if (!survey) throw new Refusal("closed", "the survey is not open for the user");
  return survey;
}
