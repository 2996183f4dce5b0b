import { SurveyCheck } from "../../model/surveys";
import { create } from "../runtime/objects";
import { server } from "../runtime/server";

/** For the tiles that lead to the surveys, which do without it when it can't be had. */
export async function DS_CheckSurveysForIcon(): Promise<SurveyCheck> {
  const surveys = await server.surveys.check().catch(console.warn);
  return create(SurveyCheck, { Count: surveys?.length });
}
