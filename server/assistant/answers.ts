/*
 * Picks the topic whose stems fit a question best and returns its text. `answerTo` turns the
 * question into plain words, scores them against the list of topics with `hits` and takes the
 * winner's answer, either a fixed pair or a function of the session and those words. Such
 * functions look up leave, menus, addresses or holidays and use `dayIn` and `placesIn` to find the
 * day or place that is meant. Texts travel as pairs, Turkish first and English second, until
 * `session.say` makes one string of them. Nothing is remembered from one question to the next.
 */
import { DiningHallLocation } from "../../model/cafeteria";
import { dayText, formatDate, startOf } from "../../model/dates";
import { type Application, applications } from "../../model/home";
import { latin } from "../../model/latin";
import {
  applicants,
  bookers,
  claimants,
  delegators,
  ideaWriters,
  officePlanners,
  overtimeWorkers,
  type Role,
  reporters,
  riders,
  shiftWorkers,
} from "../../model/roles";
import { FirmLocation } from "../../model/sites";
import { daysLeft } from "../attendance/leaveQuota";
import { DailyMenu } from "../cafeteria/cafeteria";
import { employeeOf, siteOf } from "../company/company";
import { publicHolidayOn } from "../company/holidays";
import { days } from "../company/words";
import type { Pair, Session } from "../runtime/action";
import { dayIn, placesIn } from "./named";
import { hits } from "./stems";

/** Answers from the app itself, in the user's language: where a service is, and often what it would say. */
export async function answerTo(question: string, session: Session): Promise<string> {
  // The cut comes first, so only the start of a long text is converted and scored. An empty
  // question has no match, hence the empty list: it scores 0 everywhere and the first topic
  // answers.
  const words = latin(question.slice(0, longest)).match(/[a-z0-9]+/g) ?? [];
  // The strict comparison keeps the earlier topic on a tie. "Maaş avansı alabilir miyim?" scores 1
  // for "avans" in the first topic and 1 for "maas" under payslips, so the first answers. "Yemek
  // kartıma para yüklenmedi" needs no tie: "yemek kart" counts 2, while "yemek" alone gives the
  // cafeteria 1.
  const { may, answer } = topics
    .map((topic) => ({ topic, hits: hits(words, topic.about) }))
    .reduce((best, next) => (next.hits > best.hits ? next : best)).topic;
  // What the app does not offer this user is no reason to answer something else.
  const given = !may || session.hasRole(may) ? answer : unknown;
  // Only the winner's function runs, and only after the role check, so no other topic touches the
  // database. The `await` takes functions that return a pair at once as well as those that return
  // a promise.
  return session.say(typeof given === "function" ? await given(session, words) : given);
}

/** Whoever pastes a whole letter has said by then what it is about. */
const longest = 500;

/**
 * What a question is recognised by, who may get the answer and what it says. A new stem shifts the
 * balance between topics: "in the office" gives office planning 3 hits where "office" gives the
 * campuses 1. Overlapping stems add up, so "meeting room" scores 3, as "meeting" counts too.
 */
interface Topic {
  /** Words of such questions without their endings, in both languages and as `latin` writes them. */
  about: readonly string[];
  /** Who has it in the app, where that is not everybody. */
  may?: readonly Role[];
  /**
   * A function is for texts that depend on the user, the date or a place in the question. It gets
   * the words as `latin` left them, so it has to compare them with plain stems, not with Turkish
   * spelling.
   */
  answer: Pair | ((session: Session, words: readonly string[]) => Pair | Promise<Pair>);
}

/** Where to find a service, and what to do there. */
const onApps = (name: Application, turkish: string, english: string): Pair => [
  `Uygulamalar sayfasında "${applications[name][0]}" bölümünü açın. ${turkish}`,
  `Open "${applications[name][1]}" on the Apps page. ${english}`,
];

/**
 * Serves both the first topic and a winner that the user has no role for, so the two cases read
 * the same. It must stand above `topics`, which reads it while the module loads; `longest` is read
 * only when a question comes.
 */
const unknown: Pair = [
  "Bunu bilmiyorum. İzin, bordro, resmî tatiller veya uygulamadaki bir hizmet hakkında sorabilirsiniz.",
  "I don't know that. You can ask me about leave, payslips, public holidays or a service in the app.",
];

/**
 * If a question fits two equally well, the first answers, and also if it fits none. So what the app can't tell comes
 * first, then what somebody suffers, wherever that happens, and the shuttle: people also ask when it leaves.
 */
const topics: readonly Topic[] = [
  {
    // Beside them stands a word that some service would answer: "maternity leave", "salary advance", "meal card".
    about: [
      ...["dogum izn", "dogum izin", "babalik", "evlilik", "evlenince", "cenaze", "vefat", "hastalik", "rapor"],
      ...["maternity", "paternity", "parental", "wedding", "marriage", "bereavement", "funeral", "sick", "sickness"],
      ...["avans", "tazminat", "ikramiye", "vergi", "stopaj", "sigorta", "emekli", "emeklilik", "istifa", "kredi"],
      ...["advance", "severance", "tax", "insurance", "pension", "retirement", "resign", "leave the company", "loan"],
      ...["zam", "zamm", "asgari", "yatar", "yatacak", "yatiyor", "yatti", "raise", "payday", "paid"],
      ...["kimlik", "kayip", "kaybettim", "calindi", "lost", "stolen", "badge", "yemek kart", "meal card"],
      ...["bilgisayar", "laptop", "yazici", "vpn", "windows", "teknik servis", "computer", "printer", "yeni telefon"],
    ],
    answer: unknown,
  },
  {
    about: [
      ...["etik", "ihlal", "ihbar", "taciz", "mobbing", "rusvet", "hakaret", "tehdit", "siddet", "ayrimcilik"],
      ...["ethic", "breach", "harass", "harassment", "bribe", "bribing", "bully", "bullied", "bullying", "threaten"],
      ...["insult", "violence", "discriminate", "discriminating", "discrimination"],
    ],
    may: reporters,
    answer: onApps("EthicalFeedback", "Bildiriminiz gizli tutulur.", "Your report stays confidential."),
  },
  {
    about: ["servis", "ulasim", "durak", "durag", "shuttle", "bus", "transport", "transportation"],
    may: riders,
    answer: onApps(
      "Shuttle",
      "Size en yakın durağı arayıp yer isteyebilirsiniz.",
      "Find the stop nearest to you and ask for a seat.",
    ),
  },
  {
    about: ["fatura", "masraf", "harcama", "fis", "invoice", "expense", "receipt"],
    may: claimants,
    answer: onApps(
      "ExpenseEntry",
      "Fişin veya faturanın bilgilerini girip gönderin.",
      "Enter the details of the receipt or invoice and send it.",
    ),
  },
  {
    about: ["toplanti", "meeting", "meeting room", "free room"],
    may: bookers,
    answer: onApps(
      "MeetingRoom",
      "Günü ve saati seçip boş bir oda ayırın.",
      "Choose the day and time and book a free room.",
    ),
  },
  {
    about: ["izin", "izn", "tatile cikmak", "tatile cikacagim", "leave", "vacation", "day off", "days off"],
    // The way to the request form is told in any case; the balance is only added behind it.
    async answer(session) {
      const left = await daysLeft(session, employeeOf(session));
      const [turkish, english] = onApps(
        "TimeOffRequest",
        "Türünü ve günlerini seçip gönderin; talebiniz onaya gider.",
        "Choose the type and the days and send your request for approval.",
      );
      // Compared with `undefined` and not tested for truth, so that somebody with 0 days left is
      // still told so.
      if (left === undefined) return [turkish, english];
      const [gun, day] = days(left);
      return [
        `${turkish} Bu yıl ${gun} yıllık izniniz kaldı.`,
        `${english} You have ${day} of annual leave left this year.`,
      ];
    },
  },
  {
    about: ["yemek", "yemeg", "yemekhane", "menu", "food", "lunch", "meal", "cafeteria", "dining hall", "eat"],
    // The words give both the hall and the day. With Ankara chosen in the profile, "Lunch in Bursa
    // on Friday" still means Bursa, because its name scores a hit and Ankara's does not.
    answer({ db, profile, now, say }, words) {
      const own = profile.Profile_DinningHallLocation;
      const places = placesIn(words, db.all(DiningHallLocation), ({ Name }) => Name, own);
      // Empty when the question names no hall and the profile points to none in the list.
      if (!places.length)
        return onApps(
          "DiningHall",
          "Yemekhanenizi seçerseniz her günün menüsünü orada görebilirsiniz.",
          "Choose your cafeteria to see each day's menu.",
        );
      const day = dayIn(words, now());
      // Two `Date` objects are never equal by `===`, so the days are compared as text.
      const isToday = dayText(day) === dayText(now());
      // Worded once for all halls: for a Friday, "6 Mart Cuma" and "Friday, March 6".
      const [turkish, english] = isToday
        ? ["bugün", "today"]
        : [formatDate(day, "d MMMM EEEE"), formatDate(day, "EEEE, MMMM d", "en_US")];
      // One pair for each hall, at most three as `placesIn` returns no more. A hall without a menu
      // that day keeps its place in the answer and says so.
      const menus = places.map(({ id, Name: place }): Pair => {
        const menu = db.first(DailyMenu, { DailyMenu_DiningHallLocation: id, Date: day });
        if (!menu) return [`${place}: ${turkish} için menü yok.`, `${place} has no menu for ${english}.`];
        // Dish names are put into the user's language here, so both halves of the pair carry the
        // same list.
        const dishes = menu.Dishes.map(({ Name }) => say(Name)).join("\n");
        return [`${place}, ${turkish}:\n${dishes}`, `${place}, ${english}:\n${dishes}`];
      });
      // Turns the list of pairs into a single pair, with an empty line between halls.
      return [menus.map(([menu]) => menu).join("\n\n"), menus.map(([, menu]) => menu).join("\n\n")];
    },
  },
  {
    about: ["bordro", "maas", "payslip", "pay slip", "payroll"],
    answer: onApps(
      "Payslip",
      "Ayı seçin ve telefonunuza gelen kodu girin.",
      "Choose the month and enter the code sent to your phone.",
    ),
  },
  {
    about: ["ucret", "salary", "pay letter"],
    answer: onApps(
      "PayLetter",
      "Son ücret mektubunuzu orada bulabilirsiniz.",
      "You'll find your latest pay letter there.",
    ),
  },
  {
    about: ["prim", "bonus"],
    answer: onApps("BonusLetter", "Prim mektuplarınızı orada bulabilirsiniz.", "You'll find your bonus letters there."),
  },
  {
    about: [
      "calisma belge",
      "calisma yazi",
      "calistigima dair",
      "work letter",
      "employment letter",
      "employment certificate",
    ],
    answer: onApps(
      "WorkPermissionLetter",
      "Belge 30 gün geçerlidir; süresi dolunca yenisi otomatik hazırlanır.",
      "The letter is valid for 30 days; after that, a new one is created automatically.",
    ),
  },
  {
    about: ["vardiya", "shift"],
    may: shiftWorkers,
    answer: onApps(
      "ShiftPlanning",
      "Önünüzdeki günlerin vardiyalarını orada görebilirsiniz.",
      "It shows your upcoming shifts.",
    ),
  },
  {
    about: ["fazla mesai", "overtime"],
    may: overtimeWorkers,
    answer: onApps(
      "Overtime",
      "Günü ve saatleri girip amirinize gönderin.",
      "Enter the day and hours and send them to your manager.",
    ),
  },
  {
    about: ["fikir", "fikr", "oneri", "dravix", "idea", "suggestion"],
    may: ideaWriters,
    answer: onApps(
      "Dravix",
      "Fikrinizi yazın; fotoğraf da ekleyebilirsiniz.",
      "Write down your idea; you can add photos.",
    ),
  },
  {
    about: ["calisma saat", "mesai", "saat calistim", "working hour", "hours did i work", "clock"],
    answer: onApps(
      "WorkingHours",
      "Giriş ve çıkışlarınızı orada gün gün görebilirsiniz.",
      "It shows when you came and left each day.",
    ),
  },
  {
    about: ["ilan", "pozisyon", "kariyer", "job", "position", "career", "vacancy", "vacancies"],
    may: applicants,
    answer: onApps(
      "InternalAds",
      "Grup içindeki açık pozisyonları orada bulabilirsiniz.",
      "It lists the open positions in the group.",
    ),
  },
  {
    about: ["egitim", "kurs", "akademi", "training", "course", "academy"],
    answer: onApps("TarvenAcademy", "Eğitimleri orada bulabilirsiniz.", "You'll find the courses there."),
  },
  {
    about: ["yerleske", "adres", "fabrika", "ofis nerede", "campus", "address", "plant", "office"],
    // Gives the addresses of the sites named, or of the user's own site if none is. "Ankara
    // ofisinin adresi ne?" scores 1 here for "adres" and 1 under office planning for "ofis", so
    // this topic has to stay ahead of that one. Among the sites, "Ankara Ofis" then scores 2 and
    // beats those that share just one of its words.
    answer(session, words) {
      const sites = session.db.all(FirmLocation, { Active: true });
      const own = siteOf(session.db, employeeOf(session))?.id;
      const named = placesIn(words, sites, ({ DisplayValue }) => DisplayValue, own);
      // Each address brings its own line break, so the pointer to the Apps page starts a new line,
      // and stands alone if there is no address.
      const addresses = named.map(({ DisplayValue, Address }) => `${DisplayValue}: ${Address}.\n`).join("");
      const [turkish, english] = onApps("Campuses", "Tüm yerleşkeleri orada bulabilirsiniz.", "It lists all campuses.");
      return [addresses + turkish, addresses + english];
    },
  },
  {
    about: [
      "ofis",
      "evden",
      "uzaktan",
      "lunvik",
      "in the office",
      "to the office",
      "office day",
      "from home",
      "home office",
      "remotely",
    ],
    may: officePlanners,
    answer: onApps("Lunvik", "Haftanızı günlere dokunarak planlayın.", "Tap each day to plan your week."),
  },
  {
    about: ["tatil", "resmi tatil", "bayram", "holiday", "public holiday"],
    // The search starts with today, so a holiday that is on now counts as the next one.
    answer({ now }) {
      let day = startOf("day", now());
      let name = publicHolidayOn(day);
      // Moving `day` inside the call keeps the two variables in step: when the loop ends, `day` is
      // the date that `name` belongs to.
      while (!name) name = publicHolidayOn((day = startOf("day", day, 1)));
      return [
        `Sıradaki resmî tatil: ${name[0]}, ${formatDate(day, "d MMMM EEEE")}.`,
        `The next public holiday is ${name[1]}, on ${formatDate(day, "EEEE, MMMM d", "en_US")}.`,
      ];
    },
  },
  {
    about: ["vekalet", "vekil", "delegasyon", "delegate", "delegation"],
    may: delegators,
    answer: [
      'Ana sayfanın sağ üstünden profilinizi, oradan "Delegasyonlarım" bölümünü açın.',
      'Open your profile at the top right of the home page, then "My deputations".',
    ],
  },
  {
    about: ["onay", "onaylandi", "gorev", "talebim", "taleplerim", "approve", "approval", "task", "my request"],
    answer: [
      "Onayınızı bekleyenler ve kendi talepleriniz alttaki Görevler sayfasındadır.",
      "Tap Tasks at the bottom to see what is waiting for your decision, and your own requests.",
    ],
  },
  {
    about: [
      "telefon",
      "numara",
      "dahili",
      "mudur",
      "yonetici",
      "posta adres",
      "phone",
      "number",
      "manager",
      "colleague",
      "mail address",
    ],
    answer: [
      "Alttaki Kişiler sayfasında adını yazın: telefonunu, e-postasını ve ekibini orada görebilirsiniz.",
      "Tap People at the bottom and type the name to see the phone number, e-mail and team.",
    ],
  },
  {
    about: ["pin", "dil", "ayar", "language", "setting"],
    answer: [
      "Ana sayfanın sağ üstünden profilinizi, oradan Ayarlar'ı açın.",
      "Open your profile at the top right of the home page, then Settings.",
    ],
  },
  {
    about: ["merhaba", "selam", "gunaydin", "yardim et", "yardim eder", "hi", "hello", "help"],
    answer: [
      "Merhaba! Örneğin şunları sorabilirsiniz: Nasıl izin isterim? Bugün yemekte ne var? Sıradaki resmî tatil ne zaman?",
      "Hello! You can ask, for example: How do I ask for leave? What's for lunch today? When is the next public holiday?",
    ],
  },
  {
    about: ["tesekkur", "sagol", "thank"],
    answer: ["Rica ederim!", "You're welcome!"],
  },
];
