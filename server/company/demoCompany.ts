/*
 * Holds the people of a demo company and writes them to a database. `seedCompany` first stores
 * everybody in `teams` as an employee, then gives those in `logins` an account, access and a
 * profile, and at last gives an account to the remaining white-collar people. The later passes
 * read the `people` list that the first one fills, so their order can't change. Names link the
 * tables: a login and a team's `under` both find their employee by full name. The answer carries
 * the stored rows and two date helpers, from which features add data around the same moment.
 */
import { Account, Language, type LanguageCode, Profile, sideOf } from "../../model/account";
import { startOf } from "../../model/dates";
import type { Row } from "../../model/entity";
import { newId } from "../../model/id";
import { latin } from "../../model/latin";
import type { Role } from "../../model/roles";
import { Access } from "../runtime/accounts";
import type { Db } from "../runtime/db";
import { Employee, profileOf } from "./company";

/** Those who can sign in to the demo. */
const logins = {
  ayse: {
    person: "Ayşe Demir",
    roles: [
      "WhiteCollar",
      "AssistantUser",
      "DaviziUser",
      "DravixUser",
      "EthicalFeedbackUser",
      "ExpenseEntryUser",
      "GrivoAcademyUser",
      "LunvikUser",
      "ShuttleUser",
    ],
    language: "tr_TR",
    isNew: false,
  },
  mehmet: {
    person: "Mehmet Kaya",
    roles: [
      "BlueCollar",
      "DravixUser",
      "EthicalFeedbackUser",
      "FendroBlueCollar",
      "OvertimeUser",
      "PerformanceUser",
      "ShuttleUser",
    ],
    language: "tr_TR",
    isNew: false,
  },
  hasan: {
    person: "Hasan Çetin",
    roles: ["WhiteCollar", "GrivoInstantRewardManager", "ShuttleUser"],
    language: "tr_TR",
    isNew: false,
  },
  zeynep: {
    person: "Zeynep Arslan",
    roles: ["WhiteCollar", "GrivoInstantRewardManager", "LunvikUser"],
    language: "tr_TR",
    isNew: false,
  },
  kemal: { person: "Kemal Aksoy", roles: ["VIP", "LunvikUser"], language: "tr_TR", isNew: false },
  esra: { person: "Esra Korkmaz", roles: ["WhiteCollar", "MeetingUser"], language: "tr_TR", isNew: false },
  koray: {
    person: "Koray Aslan",
    roles: ["WhiteCollar", "BrenvoTransferUser", "SalesBonusUser"],
    language: "tr_TR",
    isNew: false,
  },
  gizem: { person: "Gizem Polat", roles: ["WhiteCollar", "LunvikUser", "SampleUser"], language: "tr_TR", isNew: false },
  onur: { person: "Onur Bayram", roles: ["WhiteCollar", "BenefitAdmin"], language: "tr_TR", isNew: false },
  ebru: { person: "Ebru Sezer", roles: ["WhiteCollar", "BenefitTilvanAdmin"], language: "tr_TR", isNew: false },
  // New in the company: the user agreement and the tutorial are still due.
  deniz: { person: "Deniz Yıldız", roles: ["WhiteCollar", "QDXUser"], language: "en_US", isNew: true },
} satisfies Record<string, { person: string; roles: Role[]; language: LanguageCode; isNew: boolean }>;

export const demoPassword = "kalto";
/**
 * `Object.keys` is typed as plain strings, hence the cast. The order is that of the logins above.
 */
export const userNames = Object.keys(logins) as UserName[];
/**
 * Taken from the keys of `logins`, so a login added there also becomes a key of `Company.users`.
 */
export type UserName = keyof typeof logins;

/**
 * `account` and `profile` have the same id. `employee` has its own, and points to the account by
 * `Employee_Account`.
 */
interface User {
  account: Row<Account>;
  profile: Row<Profile>;
  employee: Row<Employee>;
}

/** What features add their own demo data to. */
export interface Company {
  /**
   * In the order of `teams`, each leader before the members. The rows are those of the last
   * update, so whoever has an account has `Employee_Account` set; blue-collar workers without a
   * login have none.
   */
  people: readonly Row<Employee>[];
  users: Record<UserName, User>;
  /** A moment counted from the day of seeding: `day(-1, 9, 30)` is yesterday at half past nine. */
  day(offset: number, hour?: number, minute?: number): Date;
  /** The same for what has happened already: it is never later than the moment of seeding. */
  past(offset: number, hour?: number, minute?: number): Date;
}

/**
 * Call it only once this module has loaded, since it reads `teams`, `jobs` and `sites`, constants
 * declared further down. The languages must be stored before.
 */
export function seedCompany(db: Db, now: Date, password: string): Company {
  // `setHours` answers a number, so a date is made of it again. Minutes above 59 roll over: for a
  // notice nine days old, `seedMessage` asks for hour 8 and minute 9 * 7 = 63, which gives 9:03.
  const day = (offset: number, hour = 0, minute = 0) => new Date(startOf("day", now, offset).setHours(hour, minute));
  // When seeding happens at 8:15, `past(0, 9)` gives 8:15 today, but `past(-1, 9)` yesterday at
  // nine.
  const past: Company["past"] = (...when) => new Date(Math.min(Number(day(...when)), Number(now)));
  const people: Row<Employee>[] = [];
  // Finds only those pushed so far, and the first of that name. An empty name finds nobody, which
  // leaves the head of the company without a manager.
  const person = (name: string) => people.find(({ FullName }) => FullName === name);

  // A team must come after the one its `under` belongs to. Otherwise its leader is stored without
  // a manager, and no error tells.
  for (const { team, site, firm, under, blueCollar, members } of teams) {
    for (const [index, [FullName, Title, days, DirectorLevel = ""]] of members.entries()) {
      // Counts from 1 through all teams. Employee number, phone and birthday are computed from it,
      // so the same list gives the same values each time, and somebody inserted in the middle
      // shifts them for everybody after.
      const number = people.length + 1;
      // The first person gets 10,000 + 37 = 10,037, padded to 00010037, and the second 00010074.
      // The factor must stay odd: `demoShifts` splits the plant by whether this number is even,
      // and an even factor would put everybody on the same shift. A title missing from `jobs` gets
      // an empty English one. Index 0 is the leader, who is never blue-collar and reports to
      // `under`; the others report to the leader.
      const values = {
        EmployeeNumber: String(10_000 + number * 37).padStart(8, "0"),
        FullName,
        FirmCode: firm,
        Title,
        TitleEng: jobs[Title] ?? "",
        Team: team,
        Site: sites.find(({ code }) => code === site)?.name,
        DirectorLevel,
        BlueCollar: !!blueCollar && index > 0,
        Phone: `+90500${1_000_000 + number * 4_519}`,
        Email: demoAddress(FullName),
        EmploymentDate: day(-days),
        Birthday: new Date(1966 + ((number * 7) % 33), number * 5, (number * 11) % 28),
        // The first of a team leads it.
        Manager: person(index ? (members[0]?.[0] ?? "") : under)?.id,
      };
      // Pushed at once, not after the loop: the next members look up their leader here, and later
      // teams whoever they are under.
      people.push(db.insert(Employee, values));
    }
  }

  const users = Object.entries(logins).map(([Name, { person: name, roles, language, isNew }]) => {
    // The cast relies on each login's name being spelled exactly as in `teams`. With any other
    // name the next line throws, and seeding ends there.
    const employee = person(name) as Row<Employee>;
    const { FullName, Email } = employee;
    // Account, access and profile share this id, so each can be found from the account without a
    // lookup.
    const id = newId();
    // If no language with this code is stored, the account is left without one.
    const account = db.insert(
      Account,
      { id, Name, Email, FullName, User_Language: db.first(Language, { Code: language })?.id },
      id,
    );
    db.insert(Access, { id, Roles: roles, Password: password });
    // The two flags stand after the spread, so they would win over values of the same names from
    // `profileOf`. With `isNew` true, the agreement becomes false and the tutorial true.
    const profile = db.insert(
      Profile,
      {
        ...profileOf(employee, (text) => sideOf(text, language)),
        AgreedToUserAgreement: !isNew,
        ShowTutorial: isNew,
        Profile_Account: id,
      },
      id,
    );
    // The employee was stored before the account existed, so the link is added only now.
    const user = db.update(Employee, employee.id, { Employee_Account: id });
    // `employee` came from this very list, so `indexOf` finds it. The loop below tells by
    // `Employee_Account` who still needs an account, and therefore has to meet the updated row.
    people[people.indexOf(employee)] = user;
    return [Name, { account, profile, employee: user }];
  });
  // Nobody plays the others, but without an account they could neither decide on requests nor plan their weeks.
  for (const [place, { id: employee, FullName, Email, BlueCollar, Employee_Account }] of people.entries()) {
    // Of the 38 people, 10 are blue-collar and 10 others have a login, so 18 get an account here.
    // The one blue-collar worker with a login was given an account above.
    if (BlueCollar || Employee_Account) continue;
    const id = newId();
    // The user name is the mail address up to the @. Unlike the logins, these accounts get no
    // language and no profile.
    db.insert(Account, { id, Name: Email.split("@")[0], Email, FullName }, id);
    db.insert(Access, { id, Roles: ["WhiteCollar", "LunvikUser"] });
    // Replaces the entry being visited, so the list keeps its order and length while the loop
    // walks through it.
    people[place] = db.update(Employee, employee, { Employee_Account: id });
  }
  return { people, users: Object.fromEntries(users), day, past };
}

/** No real mail ends like these. */
export const demoAddress = (name: string) => `${latin(name).replace(" ", ".")}@kalto.example`;

/** Where the demo company works. */
export const sites = [
  {
    code: "IST",
    name: "İstanbul Genel Müdürlük",
    address: "Çınar Caddesi 12, Ataşehir, İstanbul",
    phone: "+902160000001",
    latitude: 40.9923,
    longitude: 29.1244,
  },
  {
    code: "GBZ",
    name: "Gebze Fabrika",
    address: "Sanayi Yolu 45, Gebze, Kocaeli",
    phone: "+902620000002",
    latitude: 40.8027,
    longitude: 29.4307,
  },
  {
    code: "BRS",
    name: "Bursa Fabrika",
    address: "Meşe Bulvarı 8, Nilüfer, Bursa",
    phone: "+902240000003",
    latitude: 40.2154,
    longitude: 28.9363,
  },
  {
    code: "ANK",
    name: "Ankara Ofis",
    address: "Söğüt Sokak 3, Çankaya, Ankara",
    phone: "+903120000004",
    latitude: 39.9032,
    longitude: 32.8598,
  },
  {
    code: "IZM",
    name: "İzmir Ar-Ge Merkezi",
    address: "Deniz Caddesi 27, Bornova, İzmir",
    phone: "+902320000005",
    latitude: 38.4622,
    longitude: 27.2177,
  },
] as const;

/** The jobs of the demo company in English. */
const jobs: Record<string, string | undefined> = {
  "Genel Müdür": "General Manager",
  "Operasyon Direktörü": "Operations Director",
  "Yönetici Asistanı": "Executive Assistant",
  "Ürün Geliştirme Müdürü": "Product Development Manager",
  "Ürün Uzmanı": "Product Specialist",
  "Kıdemli Ürün Uzmanı": "Senior Product Specialist",
  "Tasarım Uzmanı": "Designer",
  "Yazılım Mühendisi": "Software Engineer",
  "Test Mühendisi": "Test Engineer",
  "Montaj Şefi": "Assembly Supervisor",
  "Montaj Operatörü": "Assembly Operator",
  "Forklift Operatörü": "Forklift Operator",
  "Kalite Kontrol Operatörü": "Quality Inspector",
  "Bakım Teknisyeni": "Maintenance Technician",
  "Boyahane Şefi": "Paint Shop Supervisor",
  "Boya Operatörü": "Paint Operator",
  Laborant: "Laboratory Technician",
  "Lojistik Müdürü": "Logistics Manager",
  "Planlama Uzmanı": "Planning Specialist",
  "Sevkiyat Uzmanı": "Shipping Specialist",
  "İnsan Kaynakları Direktörü": "Human Resources Director",
  "İnsan Kaynakları İş Ortağı": "HR Business Partner",
  "Bordro Uzmanı": "Payroll Specialist",
  "İşe Alım Uzmanı": "Recruiter",
  "Mali İşler Direktörü": "Finance Director",
  "Muhasebe Uzmanı": "Accountant",
  "Bütçe Uzmanı": "Budget Analyst",
  "Satın Alma Uzmanı": "Buyer",
  "QDX Birim Yöneticisi": "Head of QDX",
  "QDX Danışmanı": "QDX Consultant",
  "Veri Analisti": "Data Analyst",
  "Proje Yöneticisi": "Project Manager",
  "Saha Satış Temsilcisi": "Field Sales Representative",
};

/**
 * One entry of `teams`. Its name, site and firm are copied to every member when `seedCompany`
 * stores them.
 */
interface Team {
  team: string;
  /**
   * Only the codes in `sites` compile, so the search for the site's name finds one.
   */
  site: (typeof sites)[number]["code"];
  firm: string;
  /** Whom the leader reports to. */
  under: string;
  /** Whether all but the leader are blue-collar. */
  blueCollar?: boolean;
  /** Name, title, days in the company and director level; the leader first. */
  members: [name: string, title: string, days: number, directorLevel?: string][];
}

/**
 * The order counts: field sales is led by somebody under the head of logistics, so it follows
 * logistics. Full names must be unique, since the first match is taken, and hold a single space,
 * since `demoAddress` turns only the first into a dot. Days count back from seeding, so somebody
 * with 24 days is as new whenever the demo is seeded.
 */
const teams: Team[] = [
  {
    team: "Yönetim",
    site: "IST",
    firm: "1000",
    under: "",
    members: [["Nermin Aydın", "Genel Müdür", 7120, "DirektorUst"]],
  },
  {
    team: "Operasyon",
    site: "IST",
    firm: "1000",
    under: "Nermin Aydın",
    members: [
      ["Kemal Aksoy", "Operasyon Direktörü", 5480, "Direktor"],
      ["Sibel Tunç", "Yönetici Asistanı", 1935],
    ],
  },
  {
    team: "Ürün Geliştirme",
    site: "IST",
    firm: "1000",
    under: "Kemal Aksoy",
    members: [
      ["Zeynep Arslan", "Ürün Geliştirme Müdürü", 3310],
      ["Ayşe Demir", "Ürün Uzmanı", 1462],
      ["Can Erdoğan", "Kıdemli Ürün Uzmanı", 2544],
      ["Gizem Polat", "Tasarım Uzmanı", 803],
      ["Emre Güneş", "Yazılım Mühendisi", 1190],
      ["Pelin Acar", "Test Mühendisi", 421],
    ],
  },
  {
    team: "Montaj",
    site: "GBZ",
    firm: "2000",
    under: "Kemal Aksoy",
    blueCollar: true,
    members: [
      ["Hasan Çetin", "Montaj Şefi", 4405],
      ["Mehmet Kaya", "Montaj Operatörü", 2210],
      ["İsmail Doğan", "Montaj Operatörü", 3017],
      ["Fatma Keskin", "Montaj Operatörü", 958],
      ["Yusuf Bulut", "Forklift Operatörü", 1711],
      ["Hatice Özer", "Kalite Kontrol Operatörü", 2685],
      ["Ramazan Işık", "Bakım Teknisyeni", 3870],
    ],
  },
  {
    team: "Boyahane",
    site: "BRS",
    firm: "2000",
    under: "Kemal Aksoy",
    blueCollar: true,
    members: [
      ["Serkan Yavuz", "Boyahane Şefi", 3642],
      ["Ali Turan", "Boya Operatörü", 1288],
      ["Songül Ateş", "Boya Operatörü", 702],
      ["Veli Kılıç", "Bakım Teknisyeni", 2966],
      ["Derya Şimşek", "Laborant", 1573],
    ],
  },
  {
    team: "Lojistik",
    site: "GBZ",
    firm: "2000",
    under: "Kemal Aksoy",
    members: [
      ["Tolga Karaca", "Lojistik Müdürü", 2851],
      ["Ebru Sezer", "Planlama Uzmanı", 1044],
      ["Onur Bayram", "Sevkiyat Uzmanı", 589],
    ],
  },
  {
    team: "İnsan Kaynakları",
    site: "IST",
    firm: "1000",
    under: "Nermin Aydın",
    members: [
      ["Burcu Şahin", "İnsan Kaynakları Direktörü", 4120, "Direktor"],
      ["Esra Korkmaz", "İnsan Kaynakları İş Ortağı", 1866],
      ["Barış Uçar", "Bordro Uzmanı", 2395],
      ["Merve Taş", "İşe Alım Uzmanı", 367],
    ],
  },
  {
    team: "Mali İşler",
    site: "ANK",
    firm: "1000",
    under: "Nermin Aydın",
    members: [
      ["Murat Özkan", "Mali İşler Direktörü", 4933, "Direktor"],
      ["Gül Avcı", "Muhasebe Uzmanı", 2078],
      ["Cem Duran", "Bütçe Uzmanı", 1305],
      ["Nazlı Kara", "Satın Alma Uzmanı", 876],
    ],
  },
  {
    team: "QDX",
    site: "IZM",
    firm: "3000",
    under: "Nermin Aydın",
    members: [
      ["Elif Koç", "QDX Birim Yöneticisi", 2730, "DirektorAlt"],
      ["Deniz Yıldız", "QDX Danışmanı", 24],
      ["Kaan Özdemir", "Veri Analisti", 1127],
      ["Selin Toprak", "Proje Yöneticisi", 1649],
      ["Ozan Balcı", "QDX Danışmanı", 512],
    ],
  },
  {
    team: "Saha Satış",
    site: "ANK",
    firm: "1000",
    under: "Tolga Karaca",
    members: [["Koray Aslan", "Saha Satış Temsilcisi", 1240]],
  },
];
