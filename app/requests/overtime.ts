/*
 * Takes an overtime request from fetching what can be chosen to sending what was. One
 * `OverTimeStartFlowViewModel` is created at the start and passed from page to page; picks, times
 * and the total are written into it. `ACT_OverTimeShowConfirmation_Mobile` has to let the form
 * through before `ACT_OverTimeStartFlow_Mobile` sends it, because `requestOf` fills gaps with
 * empty text or a zero total instead of refusing them.
 */
import { formatDate } from "../../model/dates";
import { hoursBetween, hoursText, lunchCodes } from "../../model/overtime";
import { launcher } from "../patterns/launcher";
import { sendOnce } from "../patterns/sendOnce";
import { saying, Told } from "../runtime/flow";
import { inform, warn } from "../runtime/messages";
import { create } from "../runtime/objects";
import { sending } from "../runtime/running";
import { server } from "../runtime/server";
import { closePages, open } from "../runtime/stack";
import { valid } from "../runtime/validation";
import { checkForm, needed } from "./checks";
import { type OverTimeGetFormDataResponse, OverTimeStartFlowViewModel, type OverTimeType, type Reason } from "./views";

export const ACT_OverTimeOverview_Mobile = launcher("Fazla Mesai", async () => {
  const answer = await DS_OverTimeFormData_Mobile();
  if (!answer) return;
  const { OverTimeTypes, Reasons, Chiefs } = answer;
  // The first chief of the answer is taken without asking the user. If the list is empty, `Chief`
  // stays undefined: the form still opens, but the check before sending stops it.
  await showForm(create(OverTimeStartFlowViewModel, { OverTimeTypes, Reasons, Chief: Chiefs[0] }));
});

/** Nothing when there is no form to fill in; the user is told so. */
async function DS_OverTimeFormData_Mobile(): Promise<OverTimeGetFormDataResponse | undefined> {
  // The catch is for a call that fails; an answer that reports a problem arrives normally and is
  // judged by its `Status` below.
  const answer: OverTimeGetFormDataResponse = await server.overtime
    .formData()
    .catch(
      saying(
        [
          "Verileriniz alınırken hata oluştu, lütfen tekrar deneyin.",
          "An error occurred while retrieving your data, please try again.",
        ],
        inform,
      ),
    );
  const { Status, Message } = answer.Info;
  // Any status but "S" ends in the warning and an undefined result, on which the caller opens no
  // form.
  if (Status === "S") return answer;
  console.error(Message);
  await warn([Message, `Zelta Error: ${Message}`]);
}

/** Asked once for all copies of the form. */
export async function DS_OverTimeCurrentEmployee_Mobile(view: OverTimeStartFlowViewModel) {
  // `??=` calls the server just while `Employee` is unset. A call that fails assigns nothing, so
  // the next one asks again.
  view.Employee ??= await server.overtime.currentEmployee();
  return view.Employee;
}

/**
 * Stores the pick before the form opens again with the same view, so what was entered earlier is
 * kept.
 */
export function OCH_OverTimeType(view: OverTimeStartFlowViewModel, type: OverTimeType): Promise<void> {
  view.OverTimeType = type;
  return showForm(view);
}

/**
 * Fills `ChosenReason`, the entry from the list; `Reason` is the text the user types, and the
 * request carries both.
 */
export function OCH_OverTimeReason(view: OverTimeStartFlowViewModel, reason: Reason): Promise<void> {
  view.ChosenReason = reason;
  return showForm(view);
}

/** Behind a new form, the way back would lead to the message that the last request has been received. */
export const showForm = (OverTimeStartFlowViewModel: OverTimeStartFlowViewModel): Promise<void> =>
  open(
    "Kalto_Overtime.OverTime_Overview_Mobile",
    { OverTimeStartFlowViewModel },
    { close: "Kalto_Overtime.OverTime_Navigation_Mobile" },
  );

/**
 * Must run after each change of either time, as nothing else updates the total. From 08:00 to
 * 17:30 it becomes 9.5, from 22:00 to 06:00 it becomes 8, since an earlier end counts as the next
 * day.
 */
export function ACT_OverTimeChangeTotalTime_Mobile(view: OverTimeStartFlowViewModel): void {
  const { StartTimeMobile: start, EndTimeMobile: end } = view;
  // Undefined means that a time is missing, while 0 means that both are equal.
  view.TotalTime = start && end ? hoursBetween(start, end) : undefined;
  // A complaint about the old total need not hold for the new one.
  valid(view, "TotalTime");
}

/**
 * A check fails on any falsy value, so a total of 0 and an undefined one get the same message.
 * With the end missing, both the end and the total are reported. A justification of nothing but
 * spaces counts as missing.
 */
export async function ACT_OverTimeShowConfirmation_Mobile(view: OverTimeStartFlowViewModel): Promise<void> {
  const mayBeSent = await checkForm(view, [
    [view.OverTimeType, ["Lütfen mesai türünü seçiniz!", "Please select overtime type!"], "OverTimeType", "dialog"],
    [view.Date, needed, "Date"],
    [view.StartTimeMobile, needed, "StartTimeMobile"],
    [view.EndTimeMobile, needed, "EndTimeMobile"],
    [view.LunchTime, needed, "LunchTime"],
    [
      view.ChosenReason,
      ["Lütfen gerekçe nedenini seçiniz!", "Please select justification reason!"],
      "ChosenReason",
      "dialog",
    ],
    [view.Reason.trim(), needed, "Reason"],
    [view.Chief, ["Lütfen amir seçiniz!", "Please select chief!"], "Chief", "dialog"],
    [view.TotalTime, ["Toplam saat 0 olamaz!", "Total time cannot be 0."], "TotalTime"],
  ]);
  if (mayBeSent) await open("Kalto_Overtime.OverTime_Confirmation_Mobile", { OverTimeStartFlowViewModel: view });
}

export async function ACT_OverTimeStartFlow_Mobile(view: OverTimeStartFlowViewModel): Promise<void> {
  // A failed call ends in the catch, whereas a refusal by the workflow system comes back as an
  // answer and is handled further down.
  const answer = await sending(sendOnce(view, (id) => server.overtime.start({ id, ...requestOf(view) }))).catch(
    saying(["Bir hata meydana geldi.", "An error occurred."]),
  );
  // The form is closed, so that nobody goes back and sends it twice.
  if (answer.Status === "S") return open("Kalto_Overtime.OverTime_Navigation_Mobile", {}, { close: view });
  console.error(answer.Message);
  // Closes the confirmation but not the form, so the entries can be corrected and sent again. It
  // has to come before the throw, which ends the function.
  closePages("Kalto_Overtime.OverTime_Confirmation_Mobile", view);
  throw new Told(`ZELTA Error: ${answer.Message}`, warn);
}

/** The request as the workflow system expects it. */
export const requestOf = (view: OverTimeStartFlowViewModel) => ({
  FirstChiefPernr: view.Chief?.FirstChiefPernr ?? "",
  SecondChiefPernr: view.Chief?.SecondChiefPernr ?? "",
  TotalTime: hoursText(view.TotalTime ?? 0),
  Reason: view.Reason,
  ReasonID: view.ChosenReason?.ReasonID ?? "",
  TimeRange: `${view.StartTimeMobile}/${view.EndTimeMobile}`,
  Date: formatDate(view.Date, "yyyy-MM-dd"),
  OverTimeTypeCode: view.OverTimeType?.OverTimeTypeCode ?? "",
  LunchTime: lunchCodes[view.LunchTime || "None"],
});
