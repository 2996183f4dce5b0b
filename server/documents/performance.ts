import * as v from "valibot";
import { appraised } from "../../model/roles";
import { employeeOf } from "../company/company";
import { action, Refusal, text } from "../runtime/action";
import { appraisalPdf, periodsOf } from "./demoAppraisals";

/** The periods of which a worker has an appraisal, the latest first. */
export const performancePeriods = action(
  {},
  (_, session) => periodsOf(employeeOf(session), session.now()).map(({ BEGDA, ENDDA }) => ({ BEGDA, ENDDA })),
  appraised,
);

/** A worker's own appraisal for one of these periods, as a PDF in Base64. */
export const performance = action(
  { PerformanceViewModel: v.strictObject({ BEGDA: text, ENDDA: text }) },
  ({ PerformanceViewModel: { BEGDA, ENDDA } }, session) => {
    const person = employeeOf(session);
    const period = periodsOf(person, session.now()).find((one) => one.BEGDA === BEGDA && one.ENDDA === ENDDA);
    if (!period) throw new Refusal("missing", "no such period");
    session.isSecret = true;
    return { EX_RETURN: appraisalPdf(person, period, session).toString("base64") };
  },
  appraised,
);
