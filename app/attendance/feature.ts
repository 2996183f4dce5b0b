/*
 * Declares the pages for leave, holidays, working hours and shift plans with the parameters they
 * are opened with, and ties the names of starts to some of them. The code of the pages comes
 * through one dynamic import of `./pages`, which imports the modules that draw them.
 */
import { defineStarts } from "../patterns/starts";
import { chunk, noParams, params } from "../runtime/pages";
import type { LeaveRequestReturnMessage, NewLeaveRequestViewModel } from "./views";

/**
 * The steps that take this parameter must be handed the object that step 1 created, as the choices
 * made so far live in it.
 */
const request = params<{ NewLeaveRequestViewModel: NewLeaveRequestViewModel }>();

export const pages = chunk(() => import("./pages"), {
  "Kalto_Mobile.LeaveRequest_Overview": noParams,
  "Kalto_Mobile.LeaveRequest_NotYetHappened": noParams,
  "Kalto_Mobile.LeaveRequest_AwaitingApproval": noParams,
  "Kalto_Mobile.LeaveRequest_History": noParams,
  "Kalto_Mobile.LeaveRequest_NewRequest_Step1": noParams,
  "Kalto_Mobile.LeaveRequest_NewRequest_Step2": request,
  "Kalto_Mobile.LeaveRequest_NewRequest_Step2_2": request,
  "Kalto_Mobile.LeaveRequest_NewRequest_Step3": request,
  "Kalto_Mobile.LeaveRequest_NewRequest_Step4_BlueCollar": request,
  "Kalto_Mobile.LeaveRequest_Info_Page": noParams,
  "Kalto_Mobile.LeaveRequest_Error_Page": params<{ LeaveRequestReturnMessage: LeaveRequestReturnMessage }>(),
  "Kalto_Mobile.WorkHoliday_Overview": noParams,
  "Kalto_Mobile.PunchTimes_Overview": noParams,
  "Kalto_Mobile.ShiftPlan_Overview": noParams,
  "Kalto_Mobile.FendroShiftPlan_Overview": noParams,
  "Kalto_Mobile.ShiftPlan_ConfirmationPage": noParams,
  "Kalto_Mobile.ShiftPlan_RejectionPage": noParams,
});

defineStarts({
  NAV_LeaveRequest: "Kalto_Mobile.LeaveRequest_Overview",
  WorkHoliday_Overview: "Kalto_Mobile.WorkHoliday_Overview",
  NAV_WorkingHours: "Kalto_Mobile.PunchTimes_Overview",
  NAV_ShiftPlan: "Kalto_Mobile.ShiftPlan_Overview",
  NAV_FendroShiftPlan: "Kalto_Mobile.FendroShiftPlan_Overview",
});

declare module "../patterns/starts" {
  interface Starts {
    NAV_GotoTaskOverview: true;
  }
}

/**
 * An interface can't extend `typeof pages` directly, so the alias gives that type a name to
 * extend.
 */
type Own = typeof pages;
declare module "../runtime/pages" {
  interface Pages extends Own {}
}
