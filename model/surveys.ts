import { Entity } from "./entity";

/** How many surveys wait for the user. Whoever shows it asks again when one was answered. */
export class SurveyCheck extends Entity {
  Count = 0;
}

/** How a question is answered. */
const surveyQuestionTypes = {
  Open: ["Açık", "Open"],
  Consideration: ["Değerlendirme", "Consideration"],
} as const;
export type SurveyQuestionType = keyof typeof surveyQuestionTypes;
