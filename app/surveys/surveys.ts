import { Entity, number } from "../../model/entity";
import { SurveyCheck, type SurveyQuestionType } from "../../model/surveys";
import { sendOnce } from "../patterns/sendOnce";
import { inform } from "../runtime/messages";
import { create, refresh } from "../runtime/objects";
import { sending } from "../runtime/running";
import { type Answer, ServerError, server } from "../runtime/server";
import { showProblem } from "../runtime/showProblem";
import { type Closing, open } from "../runtime/stack";
import { required } from "../runtime/systemTexts";
import { markInvalid } from "../runtime/validation";

/** A survey that waits, and its open questions. */
export type Survey = Answer<"surveys", "check">[number] & { Questions: readonly Question[] };

/** A question with the user's answer to it. */
export class Question extends Entity {
  QuestionNo = 0;
  Text = "";
  Mandatory = false;
  QuestionType: SurveyQuestionType = "Open";
  Answer = "";
  Rating = number();
}

/** Opens the surveys that wait for the user now, in place of an older list and of what has been answered. */
export const DS_CheckSurveys = async () => showSurveys(await server.surveys.check(), ownPages);

async function showSurveys(surveys: Answer<"surveys", "check">, close: Closing): Promise<void> {
  const waiting = surveys.map((survey) => ({ ...survey, Questions: [] }));
  await open(list, { SurveyCheck: waiting }, { close });
}

/** Answers that were left unsent are gone, whether or not the server is there. */
export function openSurvey(Survey: Survey): Promise<void> {
  Survey.Questions = [];
  return open("Kalto_Mobile.Surveys_Content", { Survey });
}

export async function DS_Questions(survey: Survey): Promise<readonly Question[]> {
  const questions = await server.surveys.questions({ Survey: survey.id });
  // On a new day they come again, and somebody may have begun to answer.
  if (!isBegun(survey)) survey.Questions = questions.map((question) => create(Question, question));
  return survey.Questions;
}

export const isBegun = ({ Questions }: Survey) => Questions.some(({ Answer, Rating }) => Answer.trim() || Rating);

export async function ACT_SurveySendBtn(survey: Survey, questions: readonly Question[]): Promise<void> {
  const Answers = questions.map(({ QuestionNo, Answer, Rating }) => ({ QuestionNo, Answer, Rating }));
  const send = (id: string) => server.surveys.send({ id, Survey: survey.id, Answers });
  try {
    if (!(await sending(sendOnce(survey, send)))) {
      for (const question of questions)
        if (question.Mandatory && !question.Answer.trim() && !question.Rating)
          markInvalid(question, question.QuestionType === "Open" ? "Answer" : "Rating", required);
      showProblem();
      return open("Kalto_Mobile.Survey_Error_Page", {}, { over: survey });
    }
  } catch (error) {
    if (!(error instanceof ServerError && error.code === "closed")) throw error;
    await inform([
      "Bu anket artık açık değil ya da daha önce yanıtladınız.",
      "This survey has closed, or you have already answered it.",
    ]);
    return showSurveys(await server.surveys.check(), [survey, list]);
  }
  refresh(SurveyCheck);
  await open("Kalto_Mobile.Survey_Success_Page", {}, { close: [survey, list] });
}

const list = "Kalto_Mobile.Surveys_Overview";
const ownPages = [list, "Kalto_Mobile.Surveys_Content", "Kalto_Mobile.Survey_Success_Page"] as const;
