import type { Row } from "../../model/entity";
import type { Db } from "../runtime/db";
import type { Company } from "./demoCompany";
import { addMessage, type Message, type News, Notice, ofNews, ofNotice } from "./messages";

/** What has reached everybody in the demo company so far. */
export function seedInbox(db: Db, company: Company): void {
  for (const { days, ...notice } of notices) seedMessage(db, company, ofNotice(db.insert(Notice, notice)), days);
}

/** Puts a news item into all inboxes of the demo company, as if it had come some days ago. */
export const seedNewsMessage = (db: Db, company: Company, item: News, days: number): void =>
  seedMessage(db, company, ofNews(item), days);

function seedMessage(db: Db, { users, past }: Company, message: Partial<Row<Message>>, days: number) {
  for (const { account } of Object.values(users))
    addMessage(db, account.id, message, past(-days, 8, days * 7), days > 3);
}

/** `days` is how many days ago each was sent. */
const notices: (Partial<Row<Notice>> & { days: number })[] = [
  {
    days: 1,
    TitleTr: "Bilgi güvenliği eğitimi",
    TitleEng: "Information security training",
    TextTr: "Bu yılın eğitimi açıldı. On dakikanızı ayırın, ay sonuna kadar tamamlayın.",
    TextEng: "This year's course is open. Take ten minutes and finish it by the end of the month.",
    Link: "https://www.example.com/",
  },
  {
    days: 2,
    TitleTr: "Deprem tatbikatı",
    TitleEng: "Earthquake drill",
    TextTr: "Bu bir tatbikattır. Güvende olup olmadığınızı aşağıdaki düğmelerle bildirin.",
    TextEng: "This is a drill. Use the buttons below to tell us whether you are safe.",
    IsDisaster: true,
  },
  {
    days: 9,
    TitleTr: "Otopark bakımı",
    TitleEng: "Parking lot maintenance",
    TextTr: "Genel Müdürlük otoparkı cumartesi günü bakım nedeniyle kapalı olacak.",
    TextEng: "The parking lot at headquarters will be closed for maintenance on Saturday.",
  },
];
