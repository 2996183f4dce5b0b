import { expect, test } from "vitest";
import { Employee } from "../company/company";
import { startDemo } from "../testing";

const server = await startDemo({ settings: { Proxies: 1 } });
const phoneOf = (FullName: string) => server.db.first(Employee, { FullName })?.Phone ?? "";
const PhoneNumber = phoneOf("Mehmet Kaya").replace("+90", "0");

/** The codes of all messages that went out. */
const codes = () => server.log.filter((line) => line.includes("Message to")).map((line) => line.slice(-6));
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
    signIn: async (Password = codes().at(-1) ?? "") =>
      !!(await signin.signInWithCode({ PhoneNumber, Password, DeviceId })),
  };
}

test("a code signs in one phone, again only when the answer may have got lost, and for half an hour at most", async () => {
  const own = await phone("own", "10.0.0.1");
  const other = await phone("other", "10.0.0.1");
  await own.ask();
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
  const numbers = ["", "0500 104", "0500 000 00 00", phoneOf("Kemal Aksoy"), PhoneNumber];
  expect(await Promise.all(numbers.map(stranger.ask))).toEqual([false, false, true, true, true]);
  expect(codes().length).toBe(before + 1);
});

test("whatever strangers ask and try, the worker gets in, with a new phone too", async () => {
  later(60);
  const before = codes().length;
  for (let network = 0; network < 10; network++) {
    const stranger = await phone("stranger", `10.1.0.${network}`);
    const tries = [stranger.ask(), ...Array.from({ length: 11 }, () => stranger.signIn("000000"))];
    expect(await served(tries)).toBe(11);
  }
  expect(new Set(codes().slice(before)).size).toBe(1);
  expect(codes().length).toBe(before + 5);
  const next = await phone("new", "10.0.0.3");
  expect([await next.ask(), await next.signIn()]).toEqual([true, true]);
  expect([await next.ask(), await next.signIn()]).toEqual([true, true]);
});

test("wrong codes are limited for one network and for all, but not on a worker's own phone", async () => {
  later(61);
  const { Employee_Account } = server.db.first(Employee, { FullName: "Mehmet Kaya" }) ?? {};
  const numbers = Array.from({ length: 31 }, (_, index) => `0500 ${1_000_000 + index}`);
  const guess = async (from: string) => {
    const { signin } = await server.signIn(undefined, from);
    const guesses = Array.from({ length: 301 }, (_, index) =>
      signin.signInWithCode({ PhoneNumber: numbers[index % 31] ?? "", Password: "guess", DeviceId: "guessing" }),
    );
    return served(guesses);
  };
  const madeUp = await guess("10.2.0.0");
  for (const Phone of numbers) server.db.insert(Employee, { Phone, BlueCollar: true, Employee_Account });
  const asking = await phone("asking", "10.2.0.0");
  await Promise.all(numbers.map(asking.ask));
  const reached = [];
  for (const from of ["10.2.0.1", "10.2.0.2", "10.2.0.3", "10.2.0.4", "10.2.0.5"]) reached.push(await guess(from));
  expect([madeUp, reached]).toEqual([300, [300, 300, 300, 100, 0]]);
  const own = await phone("own", "10.2.0.1");
  expect([await own.ask(), await own.signIn()]).toEqual([true, true]);
});
