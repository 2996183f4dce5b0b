/*
 * Plays workers and strangers who ask for sign-in codes by text message and try them, from phones
 * and networks that each test names itself. The codes are read from the server's log, where the
 * messages end up. All tests share one server whose clock only moves forward, so used-up tries
 * carry over until `later` lets enough time pass, and the order of the tests matters.
 */
import { expect, test } from "vitest";
import { Account } from "../../model/account";
import type { Role } from "../../model/roles";
import { Employee } from "../company/company";
import { Access } from "../runtime/accounts";
import { startDemo } from "../testing";

const server = await startDemo({ settings: { Proxies: 1 } });
const phoneOf = (FullName: string) => server.db.first(Employee, { FullName })?.Phone ?? "";
/**
 * The number is stored with +90 but typed with a leading 0, so the calls must recognise both
 * forms.
 */
const PhoneNumber = phoneOf("Mehmet Kaya").replace("+90", "0");

/** The codes of all messages that went out. */
const codes = () => server.log.filter((line) => line.includes("Message to")).map((line) => line.slice(-6));
/**
 * Only the last digit changes, and 9 wraps to 0: 123459 becomes 123450.
 */
const wrong = (code: string) => code.replace(/.$/, (digit) => String((Number(digit) + 1) % 10));
const later = (minutes: number) => server.setTime(new Date(server.now().getTime() + minutes * 60_000));

/** How many calls were not refused for coming too often. */
const served = async (calls: Promise<unknown>[]) =>
  (await Promise.allSettled(calls)).filter(({ status }) => status === "fulfilled").length;

/** A phone that asks for codes and signs in with them, from this address. */
async function phone(DeviceId: string, from: string) {
  const { signin } = await server.signIn(undefined, from);
  return {
    ask: (number = PhoneNumber) => signin.sendCode({ PhoneNumber: number, DeviceId }),
    // The default is worked out at each call, so it is the end of the newest message at that
    // moment, whoever that went to.
    signIn: async (Password = codes().at(-1) ?? "", number = PhoneNumber) =>
      !!(await signin.signInWithCode({ PhoneNumber: number, Password, DeviceId })),
  };
}

test("a code signs in one phone, again only when the answer may have got lost, and for half an hour at most", async () => {
  const own = await phone("own", "10.0.0.1");
  const other = await phone("other", "10.0.0.1");
  await own.ask();
  // A wrong try does not void the code. The entries are awaited one after the other, so the miss
  // comes first.
  expect([await own.signIn(wrong(codes()[0] ?? "")), await own.signIn()]).toEqual([false, true]);
  expect([await other.signIn(), await own.signIn()]).toEqual([false, true]);
  later(1);
  expect(await own.signIn()).toBe(false);
  await own.ask();
  later(30);
  expect(await own.signIn()).toBe(false);
});

test("nobody learns whose number it is", async () => {
  const stranger = await phone("curious", "10.0.0.2");
  const before = codes().length;
  // The first two are no complete numbers and are turned down. The other three get the same
  // answer, though only one message goes out: an unknown number and one that gets no code look
  // just like the worker's.
  const numbers = ["", "0500 104", "0500 000 00 00", phoneOf("Kemal Aksoy"), PhoneNumber];
  expect(await Promise.all(numbers.map(stranger.ask))).toEqual([false, false, true, true, true]);
  expect(codes().length).toBe(before + 1);
});

test("a number passes on from whoever has left; where two work here it signs in neither, and tells whom to ask", async () => {
  const own = await phone("heir", "10.0.0.9");
  const { id, ...mehmet } = server.db.first(Employee, { FullName: "Mehmet Kaya" }) ?? expect.fail();
  const addWorker = (Roles: Role[]) => {
    const { id: Employee_Account } = server.db.insert(Account, { Name: "x" }, "");
    // The roles decide whether this account counts as somebody who works here; an empty list
    // stands for one who has left.
    server.db.insert(Access, { id: Employee_Account, Roles });
    // The first by its id, as those who came earlier are.
    server.db.insert(Employee, { ...mehmet, id: `0${Employee_Account}`, EmployeeNumber: "7", Employee_Account });
    return Employee_Account;
  };
  const other = addWorker([]);
  await own.ask();
  expect(await own.signIn()).toBe(true);

  server.db.update(Access, other, { Roles: ["BlueCollar"] });
  expect(await own.ask()).toBe(true);
  // The newest message is now a notice without a code, so its last six characters sign nobody in.
  expect(await own.signIn()).toBe(false);
  const sent = server.log.findLast((line) => line.includes("Message to"));
  expect(sent).toMatch(/Please contact Human Resources\.$/);
  // The number given as "7" appears padded to eight digits.
  expect(server.log.join()).toContain(`several people have it: 00000007, ${mehmet.EmployeeNumber}`);

  server.db.update(Access, other, { Roles: [] });
  server.db.update(Access, mehmet.Employee_Account ?? "", { Roles: [] });
  const before = codes().length;
  expect(await own.ask()).toBe(true);
  expect(codes().length).toBe(before);
  expect(server.log.at(-1)).toContain("whoever has it has no roles");
  // Later tests sign in with this worker again, so the role has to come back.
  server.db.update(Access, mehmet.Employee_Account ?? "", { Roles: ["BlueCollar"] });
});

test("whatever strangers ask and try, the worker gets in, with a new phone too", async () => {
  later(60);
  const before = codes().length;
  for (let network = 0; network < 12; network++) {
    const stranger = await phone("stranger", `10.1.0.${network}`);
    expect(await stranger.ask()).toBe(true);
    // Nine tries are made from each network. The first gets eight through, the eleven that follow
    // two each, though phone and number stay the same.
    expect(await served(Array.from({ length: 9 }, () => stranger.signIn("guess")))).toBe(network ? 2 : 8);
  }
  expect(new Set(codes().slice(before)).size).toBe(1);
  // Twelve requests led to five messages, all with one code, so a stranger's asking does not
  // replace the code that the worker may already hold.
  expect(codes().length).toBe(before + 5);
  const next = await phone("new", "10.0.0.3");
  expect([await next.ask(), await next.signIn("guess"), await next.signIn()]).toEqual([true, false, true]);
  expect([await next.ask(), await next.signIn()]).toEqual([true, true]);
});

test("who guesses from many networks gets few tries from each, and keeps nobody out who has the code", async () => {
  later(61);
  const { Employee_Account } = server.db.first(Employee, { FullName: "Mehmet Kaya" }) ?? {};
  const numbers = Array.from({ length: 31 }, (_, index) => `0500 ${1_000_000 + index}`);
  // All these numbers belong to one account, so each still has a single owner.
  for (const Phone of numbers) server.db.insert(Employee, { Phone, BlueCollar: true, Employee_Account });
  const asking = await phone("asking", "10.2.0.0");
  await Promise.all(numbers.map(asking.ask));
  const guess = async (from: string) => {
    const { signin } = await server.signIn(undefined, from);
    // With 26 guesses over 31 numbers no number is tried twice from one network, so a limit for a
    // single number is not what stops them.
    const guesses = Array.from({ length: 26 }, (_, index) =>
      signin.signInWithCode({ PhoneNumber: numbers[index % 31] ?? "", Password: "guess", DeviceId: "guessing" }),
    );
    return served(guesses);
  };
  const reached = [];
  for (let network = 1; network <= 38; network++) reached.push(await guess(`10.2.0.${network}`));
  // Sixteen networks get 25 tries each, 400 together, and the next twenty get 10 each, 200 more.
  // After those 600, a new network gets 3.
  expect(reached).toEqual([...Array(16).fill(25), ...Array(20).fill(10), 3, 3]);

  // `own` shares a network with the guesser but signed in during the first test, and gets in at
  // once. `colleague`, on that same network, has not signed in before and must wait.
  const [own, strange] = [await phone("own", "10.2.0.1"), await phone("strange", "10.2.1.0")];
  await own.ask();
  expect(await own.signIn()).toBe(true);
  await strange.ask();
  expect([await strange.signIn("guess"), await strange.signIn()]).toEqual([false, true]);

  // Whoever shares a network with the one who guesses waits a few minutes.
  const colleague = await phone("colleague", "10.2.0.1");
  await expect(colleague.signIn()).rejects.toMatchObject({ code: "wait" });
  later(5);
  await colleague.ask();
  expect(await colleague.signIn()).toBe(true);
});

test("a plant whose messages take minutes on its first morning turns nobody away", async () => {
  later(61);
  const plant = await phone("new", "10.4.0.1");
  const numbers = Array.from({ length: 800 }, (_, worker) => `0500 ${2_000_000 + worker}`);
  // The requests come all at once from one phone and one network, and none may be refused for its
  // number.
  expect(await served(numbers.map(plant.ask))).toBe(800);
});

test("a plant where many mistype their codes signs in, though a colleague tries codes", async () => {
  later(61);
  const colleague = await phone("colleague", "10.3.0.1");
  // These guesses use up the colleague's tries from the network that the workers below share.
  expect(await served(Array.from({ length: 50 }, () => colleague.signIn("guess", "0500 999 99 99")))).toBe(8);
  for (let worker = 0; worker < 34; worker++) {
    const own = await phone(`worker ${worker}`, "10.3.0.1");
    await own.ask();
    // Seven misses leave room for the right code as the eighth try, the same eight that the
    // colleague got.
    await Promise.all(Array.from({ length: 7 }, () => own.signIn("guess")));
    expect(await own.signIn()).toBe(true);
    later(1);
  }
});
