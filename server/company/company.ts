import { Account, addressOf, Language, type LanguageCode, type Profile, sideOf } from "../../model/account";
import { noonOf } from "../../model/dates";
import { digitsOf } from "../../model/digits";
import { date, Entity, one, type Row, stored } from "../../model/entity";
import { latin } from "../../model/latin";
import { FirmLocation } from "../../model/sites";
import { rolesOf } from "../runtime/accounts";
import type { Pair, Session } from "../runtime/action";
import type { Db } from "../runtime/db";

/** Everybody who works in the group. Only some have an account. */
export class Employee extends Entity {
  static stored = stored<Employee>("Kalto_Company.Employee", "server", {
    lookups: ["EmployeeNumber", "SearchName", "SubscriberNumber"],
    kept: {
      // Spreadsheets drop the zeros before a number, and leave blanks behind an address.
      EmployeeNumber: ({ EmployeeNumber }) => wholeNumber(EmployeeNumber),
      Email: ({ Email }) => Email.trim(),
      Phone: ({ Phone }) => Phone.trim(),
      SearchName: ({ FullName }) => latin(FullName),
      SubscriberNumber: ({ Phone }) => subscriberNumber(Phone),
    },
  });
  /** Eight digits, as texts with their zeros. */
  EmployeeNumber = "";
  FullName = "";
  /** The name as `peopleNamed` looks for it. */
  SearchName = "";
  FirmCode = "";
  Title = "";
  /** Empty where the company has no English name for the job. */
  TitleEng = "";
  Team = "";
  /** The name of a `FirmLocation`. */
  Site = "";
  DirectorLevel = "";
  BlueCollar = false;
  Phone = "";
  /** Keeps the number out of the directory; codes still go to it. */
  IsPhonePrivate = false;
  SubscriberNumber = "";
  Email = "";
  EmploymentDate = date();
  Birthday = date();
  Manager: Employee | undefined = one(() => Employee);
  Employee_Account = one(() => Account);
}

/** Whether somebody still works here. Whoever has left keeps an account, without roles. */
export const worksHere = (db: Db, { Employee_Account }: Row<Employee>): boolean =>
  !Employee_Account || rolesOf(db, Employee_Account).length > 0;

/** The colleague with this employee number. */
export const personWith = (db: Db, number: string): Row<Employee> | undefined => peopleWith(db, number)[0];

/** Some people have no number, and an empty one means none of them. */
function peopleWith(db: Db, number: string): Row<Employee>[] {
  const EmployeeNumber = wholeNumber(number);
  return EmployeeNumber ? db.all(Employee, { EmployeeNumber }).filter((person) => worksHere(db, person)) : [];
}

/** An employee number with its zeros, as it is stored; systems write nobody's as zeros alone. */
export const wholeNumber = (number: string) =>
  number
    .trim()
    .replace(/^0+$/, "")
    .replace(/^\d+$/, (digits) => digits.padStart(8, "0"));

/** The user's own entry. */
export function employeeOf({ db, account }: Pick<Session, "db" | "account">): Row<Employee> {
  const employee = db.first(Employee, { Employee_Account: account.id });
  if (!employee) throw new Error(`${account.Name} works nowhere`);
  return employee;
}

/**
 * For the start: earlier releases stored some addresses in a form by which an import would not find them, and add their
 * owners again. Where it has done so, the old ones stay: two people with the same address can't sign in.
 */
export function mendAddresses({ db }: Pick<Session, "db">): void {
  const wrong = db.sql<{ Email: string }>`SELECT Email FROM ${Account} WHERE instr(Email, ${"\u0307"})`;
  db.transaction(() => {
    for (const { Email } of wrong)
      for (const { id } of db.all(Account, { Email }))
        if (!db.first(Account, { Email: addressOf(Email) })) db.update(Account, id, { Email });
  });
}

/** Whom a text is for. */
export interface Reader {
  language: LanguageCode;
  say(text: Pair): string;
}

/** In which language the server writes to somebody unasked; whoever has no account gets Turkish. */
export function readerOf(db: Db, { Employee_Account }: Pick<Row<Employee>, "Employee_Account">): Reader {
  const language = db.get(Language, db.get(Account, Employee_Account)?.User_Language)?.Code ?? "tr_TR";
  return { language, say: (text) => sideOf(text, language) };
}

/** Somebody's job, in both languages. */
export const jobOf = ({ Title, TitleEng }: Row<Employee>): Pair => [Title, TitleEng || Title];

/** The part of a profile that comes from the company's data, in the language of `say`. */
export function profileOf(employee: Row<Employee>, say: (text: Pair) => string): Partial<Row<Profile>> {
  const { FullName, EmployeeNumber, FirmCode, DirectorLevel, Phone, Email } = employee;
  const Title = say(jobOf(employee));
  // At noon, so that phones abroad see the same day: the list of payslips begins with its month.
  const EmploymentDate = employee.EmploymentDate && noonOf(employee.EmploymentDate);
  return { FullName, EmployeeNumber, FirmCode, Title, DirectorLevel, EmploymentDate, GSM: Phone, Mail: Email };
}

/** The answer to a request that nobody could decide. */
export const noManager: Pair = [
  "Kayıtlı bir yöneticiniz yok. Lütfen İnsan Kaynaklarına başvurunuz.",
  "You have no manager on record. Please contact Human Resources.",
];

/** Where somebody works, if it is among the company's sites. */
export const siteOf = (db: Db, { Site }: Row<Employee>) => db.first(FirmLocation, { DisplayValue: Site });

/** The people who report to somebody. */
export const teamOf = (db: Db, manager: Row<Employee>) =>
  db.all(Employee, { Manager: manager.id }).filter((person) => person.id !== manager.id && worksHere(db, person));

/** The first people whose names contain all words of a text, typed with Turkish letters or without; or whose number it is. */
export function peopleNamed(db: Db, text: string, most: number): Row<Employee>[] {
  const words = latin(text).split(" ").filter(Boolean);
  if (!words.length) return [];
  if (/^\d+$/.test(text.trim())) return peopleWith(db, text);
  const found = db.search(Employee, "SearchName", words, most, (person) => worksHere(db, person));
  return found.sort((a, b) => a.FullName.localeCompare(b.FullName, "tr"));
}

/** The group's companies by their codes. */
export const firms: Record<string, string> = {
  1000: "Kalto Holding A.Ş.",
  2000: "Kalto Üretim A.Ş.",
  3000: "QDX Danışmanlık A.Ş.",
};

/** A phone number without the country's code or the zero in its place; people write it with either or neither. */
export const subscriberNumber = (number: string) => digitsOf(number).slice(-10);
