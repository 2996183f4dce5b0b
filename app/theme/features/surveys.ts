import type { StyleBlocks } from "../blocks";
import { black, bold, brand, grey, semibold } from "../faces";
import { fill, gap, line, round, sheet } from "../shapes";

/** Surveys and their questions. */
export const surveys = {
  emptySurveyMessage: { text: `${bold(18, grey)}text-align:center` },
  questionTextbox: { label: semibold(16, black), input: `${line(brand)}${round(8)}` },
  surverSendBtn: { container: "width:100%", caption: semibold(16) },
  surveyOverview: { container: sheet },
  surveyQuestion: { container: `${gap(6)}align-items:baseline` },
  surveyTitle: { text: semibold(20, black) },

  overviewContentQuestion: { container: sheet },
  overviewContentSurvey: { container: sheet },
  overviewHeaderQuestion: { container: `height:20dvh;${fill(brand)}` },
} satisfies Record<string, StyleBlocks>;
