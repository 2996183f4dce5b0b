import type { Row } from "../../model/entity";
import type { Employee } from "../company/company";
import { sendNoticeTo, takeBack } from "../company/messages";
import { dropReports, sendSurely } from "../company/reports";
import type { Pair, Server } from "../runtime/action";

/** Whether a colleague can get a note: in the app's inbox or, without an account there, by e-mail or SMS. */
export const canGet = ({ Employee_Account, Email, Phone }: Row<Employee>): boolean =>
  !!(Employee_Account || Email || Phone);

/** Sends a note. It takes the place of an earlier one `about` the same. */
export function sendNote(
  server: Server,
  { Employee_Account, Email, Phone }: Row<Employee>,
  [TitleTr, TitleEng]: Pair,
  Text: string,
  about = "",
): void {
  // It may have been for somebody else.
  if (about) {
    takeBack(server.db, about);
    dropReports(server.db, about);
  }
  const notice = { TitleTr, TitleEng, TextTr: Text, TextEng: Text, About: about };
  if (Employee_Account) sendNoticeTo(server, Employee_Account, notice);
  else sendSurely(server, Email || Phone, `${TitleTr}\n\n${Text}`, { about });
}
