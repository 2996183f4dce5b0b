import { startOf } from "../../model/dates";
import { errorsBlock, type LunvikSendValidationResponse } from "../../model/officePlan";
import { storeCount } from "../patterns/badgeCounts";
import { start } from "../patterns/starts";
import { Told } from "../runtime/flow";
import { formatDay } from "../runtime/format";
import { inform, withProgress } from "../runtime/messages";
import { change } from "../runtime/objects";
import { server } from "../runtime/server";
import { leavePages, open } from "../runtime/stack";
import { say } from "../runtime/texts";
import type { LunvikViewModel } from "./views";
import { DS_LunvikProfile } from "./week";

/** Has the server check the plan, and shows its remarks before the plan is sent. */
export async function ACT_LunvikShowConfirmation(view: LunvikViewModel): Promise<void> {
  const answer = await server.officePlan.validate(choicesOf(view));
  if (!answer.RecordExists) {
    const empty = view.Plans.filter((plan) => !plan.PlanType && !plan.LunvikWorkingPlan_LunvikPlanDate?.Lock);
    view.Remarks = empty.map(({ LunvikWorkingPlan_LunvikPlanDate: day }) => ({
      of: "Errors",
      Value: say(["Bu gün için bir seçim yapın.", "Choose an option for this day."]),
      Days: [formatDay(day?.PlanDate)],
    }));
    return open("Kalto_Lunvik.Lunvik_Info_Page", {}, { over: view });
  }
  if (!answer.LunvikSendValidationResponse)
    return open("Kalto_Lunvik.Lunvik_Info_Page_2", { LunvikViewModel: view }, { over: view });
  await SUB_LunvikCheckValidation(answer.LunvikSendValidationResponse, view);
}

async function SUB_LunvikCheckValidation(answer: LunvikSendValidationResponse, view: LunvikViewModel): Promise<void> {
  const ErrorVisibility = errorsBlock(answer, DS_LunvikProfile(view)?.WorkingModelType);
  const shown = ErrorVisibility ? (["Errors", "Warnings", "Infos"] as const) : (["Warnings", "Infos"] as const);
  change(view, {
    ErrorVisibility,
    WarningVisibility: answer.Warnings.length > 0,
    InfoVisibility: answer.Infos.length > 0,
    Remarks: shown.flatMap((of) => answer[of].map((remark) => ({ ...remark, of }))),
  });
  const params = { LunvikSendValidationResponse: answer, LunvikViewModel: view };
  await open("Kalto_Lunvik.Lunvik_Confirmation", params, { over: view });
}

/** Back to the plan, where each day shows the remarks on it. */
export const ACT_LunvikEditPlan = () => leavePages();

export async function ACT_LunvikSendWorkingPlan(
  view: LunvikViewModel,
  LunvikSendValidationResponse: LunvikSendValidationResponse,
): Promise<void> {
  const Status = await withProgress("", "sends", () => server.officePlan.send(choicesOf(view)));
  if (!Status)
    throw new Told([
      "Çalışma planınız gönderilirken bir hata meydana geldi.\nHata kodu: E100",
      "An error occurred while sending your working plan.\nError code: E100",
    ]);
  change(view, { Status, Refresh: true, HasChanges: false });
  await closeTask(view);
  await open(
    "Kalto_Lunvik.Lunvik_Result",
    { LunvikSendValidationResponse, LunvikViewModel: view },
    { close: "Kalto_Lunvik.Lunvik_Confirmation", over: view },
  );
}

/** The task badge counts the next week's plan as a task until it is sent. */
async function closeTask({ FirstDayOfWeek }: LunvikViewModel): Promise<void> {
  if (startOf("week", FirstDayOfWeek ?? new Date()) > new Date()) await storeCount("LunvikBadgeCount", 0);
}

/** What the manager was asked about this week. The answer may come while its page is open. */
export async function NAV_LunvikProcessDetail(view: LunvikViewModel): Promise<void> {
  const task = await server.officePlan.processTask({ FirstDayOfWeek: formatDay(view.FirstDayOfWeek) });
  if (!task) {
    await inform(["Bu hafta için bir onay görevi yok.", "There is no approval task for this week."]);
    return;
  }
  // The answer changes the week, so it is loaded anew, unless that would lose choices that are not sent yet.
  if (!view.HasChanges) view.Refresh = true;
  await start("Tasks_KaltoPlus_Details", task);
}

const choicesOf = ({ FirstDayOfWeek, Plans }: LunvikViewModel) => ({
  FirstDayOfWeek: formatDay(FirstDayOfWeek),
  Days: Plans.map(({ PlanType, DiningHall, Shuttle }) => ({ PlanType, DiningHall, Shuttle })),
});
