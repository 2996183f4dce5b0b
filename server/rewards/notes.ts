import type { Row } from "../../model/entity";
import type { Employee } from "../company/company";
import { sendNoticeTo } from "../company/messages";
import { sendSurely } from "../company/reports";
import type { Pair, Server } from "../runtime/action";

/** Whether a colleague can get a note: in the app's inbox or, without an account there, by e-mail or SMS. */
export const canGet = ({ Employee_Account, Email, Phone }: Row<Employee>): boolean =>
  !!(Employee_Account || Email || Phone);

export function sendNote(
  server: Server,
  { Employee_Account, Email, Phone }: Row<Employee>,
  [TitleTr, TitleEng]: Pair,
  Text: string,
): void {
  if (Employee_Account) sendNoticeTo(server, Employee_Account, { TitleTr, TitleEng, TextTr: Text, TextEng: Text });
  else sendSurely(server, Email || Phone, `${TitleTr}\n\n${Text}`);
}
