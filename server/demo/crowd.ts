/*
 * Fills the database for measurements, building new people out of the names, building, benefit and
 * news already there. One loop inserts each employee and then the rows that depend on it, since
 * these need its id or its account's id. A second loop copies a sample of each kind of news. The
 * known people count towards `size`, and at least one is needed for names and a first manager.
 */
import { Account, Profile } from "../../model/account";
import { EmployeeBenefit } from "../../model/benefits";
import { startOf } from "../../model/dates";
import type { EntityClass } from "../../model/entity";
import { newId } from "../../model/id";
import { latin } from "../../model/latin";
import { Announcement, Campaign } from "../../model/news";
import { grantCoupon } from "../benefits/coupons";
import { Employee, profileOf } from "../company/company";
import { LeaveRequest } from "../company/leaveRequests";
import { Message } from "../company/messages";
import { StoredTask } from "../company/task";
import { Building, OfficeWorker } from "../officeplan/workers";
import { Access } from "../runtime/accounts";
import type { Server } from "../runtime/action";

/**
 * Makes the demo company as large as the real one: by default 50,000 people in teams of ten, with a coupon
 * each, half of them in one office building, 200,000 requests for leave, 250,000 messages and 5,000 news items,
 * a hundredth of which are current. What a feature keeps for each person belongs here, too, if it is to
 * be measured.
 */
export function growCompany({ db, now }: Pick<Server, "db" | "now">, size = 50_000): void {
  const day = (later: number) => startOf("day", now(), later);
  const known = db.all(Employee);
  const names = known.map(({ FullName }) => FullName.split(" "));
  // Wraps around the known names. With 20 of them, person 45 gets the first word of name 5 and the
  // last word of name 2.
  const wordOf = (place: number, word: number) => names[place % names.length]?.at(word) ?? "";

  db.transaction(() => {
    let manager = known[0]?.id;
    const benefit = db.first(EmployeeBenefit);
    const building = db.first(Building);
    for (let count = known.length; count < size; count++) {
      const FullName = `${wordOf(count, 0)} ${wordOf(Math.floor(count / names.length), -1)}`;
      // Names repeat in a crowd this large, so the count at the end keeps each name and address
      // unique.
      const Name = `${latin(FullName).replace(" ", ".")}.${count}`;
      // The id of the account, shared by its access, profile and messages. Leave and tasks refer
      // to `employee.id` instead.
      const id = newId();
      const Email = `${Name}@kalto.example`;
      const employee = db.insert(Employee, {
        FullName,
        Email,
        Manager: manager,
        Employee_Account: id,
        BlueCollar: count % 2 > 0,
        EmployeeNumber: String(40_000_000 + count),
        Phone: `+90530${1_000_000 + count}`,
        Title: "Uzman",
        Site: building?.Site,
        Birthday: day(-count),
        EmploymentDate: day(-count),
      });
      if (!employee.BlueCollar)
        db.insert(OfficeWorker, { Person: employee.id, OfficeDayCount: 3, Building: building?.id });
      db.insert(Account, { id, Name, Email, FullName }, id);
      db.insert(Access, { id, Roles: employee.BlueCollar ? ["BlueCollar"] : ["WhiteCollar", "LunvikUser"] });
      db.insert(Profile, { ...profileOf(employee, ([turkish]) => turkish), Profile_Account: id }, id);
      if (benefit) grantCoupon(db, employee, benefit);
      for (let item = 0; item < 5; item++) {
        db.insert(Message, { _GUID: `${item}`, Message_Account: id, _createdDate: day(-item), isRead: item > 0 });
      }
      for (let item = 0; item < 4; item++) {
        // Four numbers per person, without overlap: person 50 has 10,000,200 to 10,000,203. The
        // task and its leave request share the number.
        const number = 10_000_000 + count * 4 + item;
        const StartDate = day(item * 30 - 60);
        const task = { AppItemId: String(number), Requester: employee.id, Approver: manager, Amount: 3, StartDate };
        const { id: Task } = db.insert(StoredTask, { ...task, SentOn: day(-item) });
        const leave = { Number: number, Requester: employee.id, Task, Type: "0100" };
        db.insert(LeaveRequest, { ...leave, StartDate, EndDate: startOf("day", StartDate, 2) });
      }
      // Must stay last, or this person would approve their own leave. Person 40 manages 41 to 50,
      // and 50 then manages 51 to 60.
      if (count % 10 === 0) manager = employee.id;
    }
    for (const type of [Announcement, Campaign] as EntityClass<Announcement>[]) {
      const sample = db.first(type);
      for (let count = 0; count < size / 20; count++) {
        // Item 100 began 109 days ago and still runs for 30 days; item 101 ended 103 days ago.
        const dates = { StartDate: day(-count - 9), EndDate: day(count % 100 ? -count - 2 : 30) };
        // The new ids come after the sample's fields to replace its own.
        db.insert(type, { ...sample, ...dates, id: newId(), _GUID: newId(), ImageBase64: picture });
      }
    }
  });
}

/** A small photograph, as the newsroom sends them. */
const picture = Buffer.from(crypto.getRandomValues(new Uint8Array(22_500))).toString("base64");
