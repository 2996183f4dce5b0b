import type { Row } from "../../model/entity";
import type { Employee } from "../company/company";
import { fromCompany } from "../company/fromCompany";
import { demoAppraisals } from "./demoAppraisals";

export interface Appraisal {
  /** The first and the last day of its period, as dd.MM.yyyy. */
  BEGDA: string;
  ENDDA: string;
  toPdf(): Buffer | Promise<Buffer>;
}

/** All that somebody has got, the latest first. */
export const appraisalsOf = fromCompany("appraisals", {
  demo: ({ db, now }, person: Row<Employee>): Appraisal[] => demoAppraisals(db, person, now()),
});
