import * as v from "valibot";
import { appraised } from "../../model/roles";
import { employeeOf } from "../company/company";
import { action, Refusal, text } from "../runtime/action";
import { appraisalsOf } from "./appraisals";

/** The periods of which a worker has an appraisal, the latest first. */
export const performancePeriods = action(
  {},
  async (_, session) =>
    (await appraisalsOf(session, employeeOf(session))).map(({ BEGDA, ENDDA }) => ({ BEGDA, ENDDA })),
  appraised,
);

/** A worker's own appraisal for one of these periods, as a PDF in Base64. */
export const performance = action(
  { PerformanceViewModel: v.strictObject({ BEGDA: text, ENDDA: text }) },
  async ({ PerformanceViewModel: { BEGDA, ENDDA } }, session) => {
    session.isSecret = true;
    const appraisals = await appraisalsOf(session, employeeOf(session));
    const asked = appraisals.find((one) => one.BEGDA === BEGDA && one.ENDDA === ENDDA);
    if (!asked) throw new Refusal("missing", "no such period");
    return { EX_RETURN: (await asked.toPdf()).toString("base64") };
  },
  appraised,
);
