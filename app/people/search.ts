import type { Employee } from "../../model/people";
import { FacebookViewModel, searchByThreeLetters } from "../patterns/threeLetters";
import { withProgress } from "../runtime/messages";
import { create } from "../runtime/objects";
import { server } from "../runtime/server";
import { open } from "../runtime/stack";

export const DS_Facebook_FacebookViewModel = () => create(FacebookViewModel);

export const OCH_Facebook_Search = searchByThreeLetters;

/** The people whom the server finds; a text from the landing page may be shorter. */
export async function DS_Facebook_Result(view: FacebookViewModel): Promise<readonly Employee[] | undefined> {
  const { Search: SearchValue } = view;
  if (!SearchValue.trim()) return undefined;
  const { People, HasMore } = await withProgress(["Aranıyor...", "Searching..."], false, () =>
    server.people.search({ SearchValue }),
  );
  view.HasMore = HasMore;
  return People;
}

export const ACT_Facebook_ShowDetails = (Employee: Employee) =>
  open("Kalto_Mobile.Facebook_Details", { Employee }, { title: cardTitle });

export const cardTitle = ["Kişi Detayları", "Personal Details"] as const;
