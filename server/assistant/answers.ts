import { DiningHallLocation } from "../../model/cafeteria";
import { formatDate, startOf } from "../../model/dates";
import { type Application, applications } from "../../model/home";
import { latin } from "../../model/latin";
import {
  applicants,
  bookers,
  claimants,
  ideaWriters,
  officePlanners,
  overtimeWorkers,
  type Role,
  reporters,
  riders,
  shiftWorkers,
} from "../../model/roles";
import { daysLeft } from "../attendance/leaveQuota";
import { DailyMenu } from "../cafeteria/cafeteria";
import { employeeOf, siteOf } from "../company/company";
import { publicHolidayOn } from "../company/holidays";
import type { Pair, Session } from "../runtime/action";

/** Answers from the app itself, in the user's language: where a service is, and often what it would say. */
export async function answerTo(question: string, session: Session): Promise<string> {
  const words = latin(question).split(/[^a-z0-9]+/);
  const known = topics.filter(({ may }) => !may || session.hasRole(may));
  const found = known
    .map((topic) => ({ topic, hits: topic.about.filter((stem) => words.some((word) => word.startsWith(stem))).length }))
    .reduce((best, next) => (next.hits > best.hits ? next : best), { topic: nothing, hits: 0 });
  const { answer } = found.topic;
  return session.say(typeof answer === "function" ? await answer(session) : answer);
}

interface Topic {
  /** How the words of such questions begin, in both languages and as `latin` writes them. */
  about: readonly string[];
  /** Who has it in the app, where that is not everybody. */
  may?: readonly Role[];
  answer: Pair | ((session: Session) => Pair | Promise<Pair>);
}

/** Where to find a service, and what to do there. */
const onApps = (name: Application, turkish: string, english: string): Pair => [
  `Uygulamalar sayfasında "${applications[name][0]}" bölümünü açın. ${turkish}`,
  `Open "${applications[name][1]}" on the Apps page. ${english}`,
];

/** If a question fits two equally well, the first answers. So the shuttle comes first: people also ask when it leaves. */
const topics: readonly Topic[] = [
  {
    about: ["servis", "ulasim", "durak", "shuttle", "transport", "stop"],
    may: riders,
    answer: onApps(
      "Shuttle",
      "Size en yakın durağı arayıp yer isteyebilirsiniz.",
      "Find the stop nearest to you and ask for a seat.",
    ),
  },
  {
    about: ["fatura", "masraf", "fis", "invoice", "expense", "receipt"],
    may: claimants,
    answer: onApps(
      "ExpenseEntry",
      "Fişin veya faturanın bilgilerini girip gönderin.",
      "Enter what stands on the receipt or invoice, and send it.",
    ),
  },
  {
    about: ["toplanti", "oda", "meeting", "room"],
    may: bookers,
    answer: onApps(
      "MeetingRoom",
      "Günü ve saati seçip boş bir oda ayırın.",
      "Choose day and time and book a free room.",
    ),
  },
  {
    about: ["izin", "izn", "tatile", "leave", "vacation"],
    async answer(session) {
      const left = await daysLeft(session, employeeOf(session));
      const [turkish, english] = onApps(
        "TimeOffRequest",
        "Türünü ve günlerini seçip gönderin; talebiniz onaya gider.",
        "Choose the kind and the days and send it; your request then goes for approval.",
      );
      return left === undefined
        ? [turkish, english]
        : [`${turkish} Bu yıl ${left} gün izniniz var.`, `${english} You have ${left} days left this year.`];
    },
  },
  {
    about: ["yemek", "menu", "ogle", "food", "lunch", "meal", "cafeteria", "eat"],
    answer({ db, profile, now }) {
      const place = db.get(DiningHallLocation, profile.Profile_DinningHallLocation);
      if (!place)
        return onApps(
          "DiningHall",
          "Yemekhanenizi seçin; her günün menüsü oradadır.",
          "Choose your cafeteria; it has the menu of each day.",
        );
      const menu = db.first(DailyMenu, { DailyMenu_DiningHallLocation: place.id, Date: startOf("day", now()) });
      if (!menu) return [`${place.Name}: bugün için menü yok.`, `${place.Name} has no menu for today.`];
      const dishes = (side: 0 | 1) => menu.Dishes.map(({ Name }) => Name[side]).join("\n");
      return [`${place.Name}, bugün:\n${dishes(0)}`, `${place.Name}, today:\n${dishes(1)}`];
    },
  },
  {
    about: ["bordro", "maas", "pay", "paid"],
    answer: onApps(
      "Payslip",
      "Ayı seçin ve telefonunuza gelen kodu girin.",
      "Choose the month and type the code that comes to your phone.",
    ),
  },
  {
    about: ["ucret", "salar", "raise"],
    answer: onApps("PayLetter", "Son ücret mektubunuz oradadır.", "Your latest salary letter is there."),
  },
  {
    about: ["prim", "bonus"],
    answer: onApps("BonusLetter", "Prim mektuplarınız oradadır.", "Your bonus letters are there."),
  },
  {
    about: ["belge", "certificate", "permission"],
    answer: onApps(
      "WorkPermissionLetter",
      "Belge 30 gün geçerlidir; yenisi kendiliğinden hazırlanır.",
      "The letter is valid for 30 days; a new one is then written by itself.",
    ),
  },
  {
    about: ["vardiya", "shift"],
    may: shiftWorkers,
    answer: onApps(
      "ShiftPlanning",
      "Önünüzdeki günlerin vardiyaları oradadır.",
      "It has your shifts of the coming days.",
    ),
  },
  {
    about: ["mesai", "fazla", "overtime"],
    may: overtimeWorkers,
    answer: onApps(
      "Overtime",
      "Günü ve saatleri girip amirinize gönderin.",
      "Enter day and hours and send it to your chief.",
    ),
  },
  {
    about: ["fikir", "fikr", "oneri", "dravix", "idea", "suggest"],
    may: ideaWriters,
    answer: onApps(
      "Dravix",
      "Fikrinizi yazın; fotoğraf da ekleyebilirsiniz.",
      "Write down your idea; you can add photos.",
    ),
  },
  {
    about: ["etik", "ihlal", "ihbar", "ethic", "breach", "harass"],
    may: reporters,
    answer: onApps("EthicalFeedback", "Bildiriminiz gizli tutulur.", "Your report is kept in confidence."),
  },
  {
    about: ["ofis", "lunvik", "office", "home"],
    may: officePlanners,
    answer: onApps("Lunvik", "Haftanızı günlere dokunarak planlayın.", "Plan your week by a tap on each day."),
  },
  {
    about: ["saat", "mesai", "hour", "clock"],
    answer: onApps(
      "WorkingHours",
      "Giriş ve çıkışlarınız gün gün oradadır.",
      "It shows day by day when you came and left.",
    ),
  },
  {
    about: ["ilan", "pozisyon", "kariyer", "job", "position", "career"],
    may: applicants,
    answer: onApps(
      "InternalAds",
      "Grup içindeki açık pozisyonlar oradadır.",
      "It has the open positions in the group.",
    ),
  },
  {
    about: ["egitim", "kurs", "akademi", "training", "course", "academy"],
    answer: onApps("TarvenAcademy", "Eğitimler oradadır.", "The courses are there."),
  },
  {
    about: ["yerleske", "adres", "fabrika", "campus", "address", "site", "plant"],
    answer(session) {
      const site = siteOf(session.db, employeeOf(session));
      const [turkish, english] = onApps("Campuses", "Tüm yerleşkeler oradadır.", "It has all sites.");
      return site
        ? [`${site.DisplayValue}: ${site.Address}.\n${turkish}`, `${site.DisplayValue}: ${site.Address}.\n${english}`]
        : [turkish, english];
    },
  },
  {
    about: ["tatil", "bayram", "resmi", "holiday", "public"],
    answer({ now }) {
      let day = startOf("day", now());
      let name = publicHolidayOn(day);
      while (!name) name = publicHolidayOn((day = startOf("day", day, 1)));
      return [
        `Sıradaki resmî tatil: ${name[0]}, ${formatDate(day, "d MMMM EEEE")}.`,
        `The next public holiday is ${name[1]}, on ${formatDate(day, "EEEE, MMMM d", "en_US")}.`,
      ];
    },
  },
  {
    about: ["onay", "gorev", "talebim", "approv", "task", "request"],
    answer: [
      "Onayınızı bekleyenler ve kendi talepleriniz alttaki Görevler sayfasındadır.",
      "What waits for your decision, and your own requests, are on the Tasks page at the bottom.",
    ],
  },
  {
    about: ["telefon", "numara", "kim", "kisi", "mudur", "phone", "number", "who", "person", "colleague"],
    answer: [
      "Alttaki Kişiler sayfasında adını yazın: telefonu, e-postası ve ekibi oradadır.",
      "Type the name on the People page at the bottom: it has phone, e-mail and team.",
    ],
  },
  {
    about: ["pin", "sifre", "dil", "ayar", "password", "language", "setting"],
    answer: [
      "Ana sayfanın sağ üstünden profilinizi, oradan Ayarlar'ı açın.",
      "Open your profile at the top right of the home page, and there the settings.",
    ],
  },
  {
    about: ["merhaba", "selam", "gunaydin", "yardim", "hello", "help"],
    answer: [
      "Merhaba! Örneğin şunları sorabilirsiniz: Nasıl izin isterim? Bugün yemekte ne var? Sıradaki resmî tatil ne zaman?",
      "Hello! You can ask, for example: How do I ask for leave? What is for lunch today? When is the next public holiday?",
    ],
  },
  {
    about: ["tesekkur", "sagol", "thank"],
    answer: ["Rica ederim!", "You are welcome!"],
  },
];

const nothing: Topic = {
  about: [],
  answer: [
    "Bunu bilmiyorum. İzin, bordro, resmî tatiller veya uygulamadaki bir hizmet hakkında sorabilirsiniz.",
    "I don't know that. You can ask me about leave, payslips, public holidays or a service in the app.",
  ],
};
