import { Entity } from "../../model/entity";
import { inform } from "../runtime/messages";
import { create } from "../runtime/objects";
import { server } from "../runtime/server";
import type { Month } from "./months";
import { showPdf } from "./showPdf";

/** The choice of an appraisal. */
export class BlueCollarPerformanceViewModel extends Entity {
  /** Its period: the first day, a "/" and the last. */
  DATE = "";
}

export const DS_PerformanceView = () => create(BlueCollarPerformanceViewModel);

/** The periods of which the user has an appraisal. */
export async function ACT_ShowPerformance(): Promise<Month[]> {
  const periods = await server.documents.performancePeriods();
  return periods.map(({ BEGDA, ENDDA }) => [`${BEGDA}/${ENDDA}`, `${BEGDA}/${ENDDA}`]);
}

export async function ACT_ShowPerformancePDF({ DATE }: BlueCollarPerformanceViewModel): Promise<void> {
  if (!DATE.trim()) return void (await inform(["Lütfen bir tarih seçin", "Please select a date"]));
  const [BEGDA = "", ENDDA = ""] = DATE.split("/");
  const { EX_RETURN } = await server.documents.performance({ PerformanceViewModel: { BEGDA, ENDDA } });
  await showPdf("FilePath.PDF", EX_RETURN, "Kalto_Performance.BlueCollarPerformance_View");
}
