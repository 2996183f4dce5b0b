import { SurveyCheck } from "../../model/surveys";
import { create } from "../runtime/objects";
import { server } from "../runtime/server";

/** Counts the surveys for the tiles that lead to them, which show no number when it can't be fetched. */
export async function DS_CheckSurveysForIcon(): Promise<SurveyCheck> {
  const surveys = await server.surveys.check().catch(console.warn);
  return create(SurveyCheck, { Count: surveys?.length });
}
