import { Account, Profile, ProfilePicture } from "../../model/account";
import { Entity, one, type Row, stored } from "../../model/entity";
import type { Employee as Entry } from "../../model/people";
import { superiorOf } from "../company/chiefs";
import { Employee, jobOf, peopleNamed, personWith, profileOf, teamOf } from "../company/company";
import { action, type Session, text } from "../runtime/action";
import type { Db } from "../runtime/db";
import { refreshSites } from "./sites";

/** The longest list of people. */
const longest = 50;

export const people = {
  /** The people with such a name, and whether there are more than the list holds. */
  search: action({ SearchValue: text }, ({ SearchValue }, session) => {
    const found = peopleNamed(session.db, SearchValue, longest + 1);
    return {
      People: found.slice(0, longest).map((person) => entryOf(session, person)),
      HasMore: found.length > longest,
    };
  }),

  /** The person with this number. */
  employee: action({ EmployeeId: text }, ({ EmployeeId }, session) => {
    const person = personWith(session.db, EmployeeId);
    return person && entryOf(session, person);
  }),

  /** The people who report to the person with this number. */
  reports: action({ EmployeeId: text }, ({ EmployeeId }, session) => {
    const manager = personWith(session.db, EmployeeId);
    const team = manager ? teamOf(session.db, manager) : [];
    return team.map((person) => entryOf(session, person)).sort((a, b) => a.Ename.localeCompare(b.Ename, "tr"));
  }),

  refreshSites,

  /** Updates the user's profile from the company's data. */
  refreshProfile: action({}, (_, session) => {
    const { db, profile, bring } = session;
    const picture = db.get(ProfilePicture, profile.Profile_ProfilePicture) ?? addPicture(db, profile);
    bring(ProfilePicture, [picture]);
    followCompany(session);
    bring(Profile, [db.get(Profile, profile.id) ?? profile]);
  }),

  deletePicture: action({}, (_, { db, profile, bring, now }) => {
    const id = profile.Profile_ProfilePicture;
    if (!id) return;
    db.writeFile(ProfilePicture, id, new Uint8Array());
    const none = { Name: "", HasContents: false, Size: 0, DefaultProfilePicture: true, IsChanged: false };
    bring(ProfilePicture, [db.update(ProfilePicture, id, { ...none, changedDate: now() })]);
  }),

  /** What the user can spend in the group's shop; nothing for those who have no account there. */
  shopSummary: action({}, (_, { db, account }) => {
    const known = db.first(ShopAccount, { ShopAccount_Account: account.id });
    return known && { Balance: known.Balance };
  }),
};

/** What somebody may spend in the Fendro Shop, in Turkish lira. */
export class ShopAccount extends Entity {
  static stored = stored<ShopAccount>("Kalto_Company.ShopAccount", "server");
  Balance = 0;
  ShopAccount_Account = one(() => Account);
}

/** Has the user's profile say what the company's data do, if both are there. Their phone names the user by it. */
export function followCompany({ db, account, say }: Session): void {
  const profile = db.first(Profile, { Profile_Account: account.id });
  const person = db.first(Employee, { Employee_Account: account.id });
  if (profile && person) db.update(Profile, profile.id, profileOf(person, say));
}

const entryOf = ({ db, say }: Session, person: Row<Employee>): Entry => ({
  Ename: person.FullName,
  PlansText: say(jobOf(person)),
  Telefon: person.IsPhonePrivate ? "" : person.Phone,
  Mail: person.Email,
  Pernr: person.EmployeeNumber,
  MngrPernr: superiorOf(db, person)?.EmployeeNumber ?? "",
  Campst: person.Site,
});

export function addPicture(db: Db, { id, Profile_Account }: Row<Profile>): Row<ProfilePicture> {
  const picture = db.insert(ProfilePicture, {}, Profile_Account);
  db.update(Profile, id, { Profile_ProfilePicture: picture.id });
  return picture;
}
