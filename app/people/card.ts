import type { Profile } from "../../model/account";
import type { Employee } from "../../model/people";
import { CopyToClipboard } from "../device/clipboard";
import { AddToAddressBook } from "../device/contacts";
import { CallPhoneNumber, DraftEmail } from "../device/links";
import { openElsewhere } from "../home/features";
import { inform, withProgress } from "../runtime/messages";
import { server } from "../runtime/server";
import { open } from "../runtime/stack";
import { cardTitle } from "./search";

export async function ACT_Facebook_Call({ Telefon }: Employee): Promise<void> {
  if (!Telefon.trim() || (await CallPhoneNumber(Telefon))) return;
  await inform(["Telefon numarası aranırken bir sorun oluştu.", "Something went wrong calling the phone number."]);
}

export async function ACT_Facebook_Email({ Mail }: Employee): Promise<void> {
  if (!Mail.trim() || (await DraftEmail(Mail, "Contact", "Sent from Tarven Kalto+"))) return;
  await inform([
    "Taslak posta iletisi oluşturulurken bir sorun oluştu.",
    "Something went wrong creating a draft mail message.",
  ]);
}

export async function ACT_CopyCampusToClipboard({ Campst }: Employee): Promise<void> {
  if (Campst.trim()) await CopyToClipboard(Campst);
}

/** Hands the person to the phone's address book. */
export function ACT_Facebook_Save({ Ename, Telefon, Mail }: Employee): void {
  const [, given = "", family = ""] = /^(.*?)\s*(\S*)$/.exec(Ename.trim()) ?? [];
  AddToAddressBook(Ename, family, given, "", Telefon, Mail, "", "", "", "", "");
}

export const ACT_Facebook_ShowOrganisation = (Employee: Employee) =>
  openElsewhere("Kalto_Mobile.Facebook_Organization", { Employee });

/** The user's own card. */
export const ACT_ShowProfileFacebook = (profile: Profile) =>
  showSelf(profile, (Employee) =>
    open("Kalto_Mobile.Facebook_Details_CurrentUser", { Employee }, { title: cardTitle }),
  );

/** The user's own place in the organisation. */
export const ACT_ShowFacebookOrganization = (profile: Profile) => showSelf(profile, ACT_Facebook_ShowOrganisation);

async function showSelf({ EmployeeNumber: EmployeeId }: Profile, show: (self: Employee) => Promise<void>) {
  const self = await withProgress("", false, () => server.people.employee({ EmployeeId }));
  if (self) await show(self);
  else await inform(["Rehberde kaydınız bulunamadı.", "There is no entry for you in the directory."]);
}
