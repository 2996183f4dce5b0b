/*
 * Looks one level up and one level down from an employee, and opens the page that shows both.
 */
import type { Profile } from "../../model/account";
import type { Employee } from "../../model/people";
import { withProgress } from "../runtime/messages";
import { server } from "../runtime/server";
import { open } from "../runtime/stack";
import { withOwnEntry } from "./card";

/**
 * A number that stands for nobody gives undefined before any server call.
 */
export async function DS_EmployeeManager({ MngrPernr: EmployeeId }: Employee): Promise<Employee | undefined> {
  // Systems write the number of nobody in several ways.
  if (!EmployeeId.trim() || EmployeeId === "00000000") return undefined;
  return withProgress("", "beside", () => server.people.employee({ EmployeeId }));
}

/**
 * Searches by the employee's own Pernr, where the manager lookup uses MngrPernr.
 */
export const DS_EmployeesReportingToManager = ({ Pernr: EmployeeId }: Employee): Promise<readonly Employee[]> =>
  withProgress("", "beside", () => server.people.reports({ EmployeeId }));

export const ACT_Facebook_ShowOrganisation = (Employee: Employee) =>
  open("Kalto_Mobile.Facebook_Organization", { Employee });

export const ACT_ShowFacebookOrganization = (profile: Profile) => withOwnEntry(profile, ACT_Facebook_ShowOrganisation);
