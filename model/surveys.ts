/** How a question is answered. */
export const surveyQuestionTypes = {
  Open: ["Açık", "Open"],
  Consideration: ["Değerlendirme", "Consideration"],
} as const;
export type SurveyQuestionType = keyof typeof surveyQuestionTypes;
