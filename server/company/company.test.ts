/*
 * Adds a small directory to the demo's data and checks who decides on requests and who is found by
 * name or number. The tests share one database, and the people that one adds stay for the next.
 * Whether somebody still works here depends on the roles of their account, which the helpers set.
 */
import { beforeAll, expect, test } from "vitest";
import { Account } from "../../model/account";
import { Access } from "../runtime/accounts";
import { startDemo } from "../testing";
import { chiefsOf } from "./chiefs";
import { Employee, peopleNamed, personWith, teamOf } from "./company";

/** A directory as real ones are. */
const server = await startDemo();
const { db } = server;
/** Somebody new, who reports to somebody. */
const add = (FullName: string, Manager = "", EmployeeNumber = "") =>
  db.insert(Employee, { FullName, Manager, EmployeeNumber, Employee_Account: addAccount(FullName, true) }).id;
/** An account with or without roles. */
function addAccount(Name: string, isHere: boolean) {
  const { id } = db.insert(Account, { Name }, "");
  // An empty list of roles is what marks somebody as gone: `worksHere` counts them.
  db.insert(Access, { id, Roles: isHere ? ["WhiteCollar"] : [] });
  return id;
}
const leave = (FullName: string, Manager = "", EmployeeNumber = "") =>
  db.insert(Employee, { FullName, Manager, EmployeeNumber, Employee_Account: addAccount(FullName, false) }).id;

const head = add("Head");
const chief = add("Chief", head);
const alone = add("Alone");
const [one, two] = [add("One"), add("Two")];
const gone = leave("Gone", head);

// People can point at themselves or at each other only once their rows exist, so these managers
// are set afterwards.
beforeAll(() => {
  db.update(Employee, alone, { Manager: alone });
  db.update(Employee, one, { Manager: two });
  db.update(Employee, two, { Manager: one });
  db.update(Employee, head, { Manager: head });
});

// The people in these rows are added while the table is built, before `beforeAll` runs. "Unheard"
// reports to somebody without an account, who counts as working here but can't decide on anything.
test.each([
  ["a manager and the manager's own", chief, ["Head", undefined]],
  ["two of them", add("Worker", chief), ["Chief", "Head"]],
  ["nobody for their own manager", alone, [undefined, undefined]],
  ["no second in a circle of two", one, ["Two", undefined]],
  ["nobody who has left", add("Left behind", gone), [undefined, undefined]],
  ["nobody without an account", add("Unheard", db.insert(Employee, {}).id), [undefined, undefined]],
  ["nobody without a manager", add("Nobody's"), [undefined, undefined]],
])("requests are decided by %s", (_, id, names) => {
  // Read only now, so that the row has the manager set in `beforeAll`.
  const person = db.get(Employee, id);
  // For One, the first is Two, whose manager is One again; `chiefsOf` drops a second who is the
  // requester.
  const { first, second } = chiefsOf(db, person ?? expect.fail());
  expect([first?.FullName, second?.FullName]).toEqual(names);
});

test("who has left is found no more, however many they are, and reports to nobody", () => {
  // Nine leavers against a limit of two: the search must pass over them while it counts, or they
  // could take both places before Anna Z.
  for (let count = 0; count < 9; count++) leave(`Anna ${count}`, head);
  add("Anna Z", head);
  expect(peopleNamed(db, "anna", 2).map(({ FullName }) => FullName)).toEqual(["Anna Z"]);
  const manager = db.get(Employee, head) ?? expect.fail();
  // Head is their own manager, yet not part of their own team; Gone and the nine Annas are left
  // out for having no roles.
  expect(teamOf(db, manager).map(({ FullName }) => FullName)).toEqual(["Chief", "Anna Z"]);
});

test("employee numbers are found with and without their zeros, by whoever has them now; none is nobody's", () => {
  // Both numbers come to 00077001 once blanks are cut and zeros added, so only the roles tell the
  // two people apart.
  leave("Before", "", "00077001");
  add("Now", "", " 77001");
  add("Zero", "", "00000000");
  // Zeros alone become an empty number, which finds nobody, not even Zero or the people without a
  // number.
  const names = ["00077001", "77001", "", "0", "00000000"].map((number) => personWith(db, number)?.FullName);
  expect(names).toEqual(["Now", "Now", undefined, undefined, undefined]);
  expect(peopleNamed(db, "0", 9)).toEqual([]);
});
