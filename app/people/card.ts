/*
 * Carries out what a user can do with a directory entry: call, write a mail, copy the campus, save
 * the contact, or look at their own. The handlers for one person take the whole Employee and pick
 * out the fields they need. The user's own entry is looked up on the server by the employee number
 * of the profile, and is shown only when there is one.
 */
import type { Profile } from "../../model/account";
import type { Employee } from "../../model/people";
import { CopyToClipboard } from "../device/clipboard";
import { AddToAddressBook } from "../device/contacts";
import { DraftEmail } from "../device/links";
import { callNumber } from "../patterns/callNumber";
import { inform, toast, withProgress } from "../runtime/messages";
import { server } from "../runtime/server";
import { open } from "../runtime/stack";
import { cardTitle } from "./search";

export const ACT_Facebook_Call = ({ Telefon }: Employee) => callNumber(Telefon);

export async function ACT_Facebook_Email({ Mail }: Employee): Promise<void> {
  // A blank address ends this silently, before a draft is tried. Otherwise the message below
  // appears only when DraftEmail resolves to a falsy value.
  if (!Mail.trim() || (await DraftEmail(Mail, "Contact", "Sent from Tarven Kalto+"))) return;
  await inform([
    "Taslak posta iletisi oluşturulurken bir sorun oluştu.",
    "Something went wrong creating a draft mail message.",
  ]);
}

export async function ACT_CopyCampusToClipboard({ Campst }: Employee): Promise<void> {
  // The toast waits for the copy, so a rejected one isn't reported as done.
  await CopyToClipboard(Campst);
  toast(["Yerleşke kopyalandı.", "Campus copied."]);
}

/** Hands the person to the phone's address book. */
export function ACT_Facebook_Save({ Ename, Telefon, Mail }: Employee): void {
  // The last word becomes the family name and all before it the given name: "Ada Nur Demir" gives
  // "Ada Nur" and "Demir". A single word counts as the family name, with an empty given name.
  const [, given = "", family = ""] = /^(.*?)\s*(\S*)$/.exec(Ename.trim()) ?? [];
  AddToAddressBook(Ename, family, given, "", Telefon, Mail, "", "", "", "", "");
}

/** The user's own card. */
export const ACT_ShowProfileFacebook = (profile: Profile) =>
  withOwnEntry(profile, (Employee) =>
    open("Kalto_Mobile.Facebook_Details_CurrentUser", { Employee }, { title: cardTitle }),
  );

/** Shows the user's own entry in the directory, or says that there is none. */
export async function withOwnEntry(
  { EmployeeNumber: EmployeeId }: Profile,
  show: (own: Employee) => Promise<void>,
): Promise<void> {
  const own = await withProgress("", "beside", () => server.people.employee({ EmployeeId }));
  if (own) await show(own);
  else await inform(["Rehberde kaydınız bulunamadı.", "You are not listed in the directory."]);
}
