/*
 * Tests `Codes` at times that are passed in, so nothing waits for a clock. Each test makes its own
 * instance, since codes and the count of them live in it.
 */
import { expect, test } from "vitest";
import { Codes } from "./codes";

const nine = new Date("2026-03-02T09:00");
const after = (minutes: number) => new Date(nine.getTime() + minutes * 60_000);
/**
 * Turns the last digit into the next one, 9 into 0, so the guess has the right length but is never
 * the code: 12349 becomes 12340.
 */
const wrong = (code: string) => code.replace(/.$/, (digit) => String((Number(digit) + 1) % 10));

test("a code opens one purpose of one person, again and again for 15 minutes", () => {
  const codes = new Codes(5);
  const code = codes.make(nine, "ayse", "payslip") ?? "";
  expect(code).toMatch(/^\d{5}$/);
  const check = (minutes: number, person: string, purpose: string) =>
    codes.check(after(minutes), person, purpose, code);
  // The order matters: the check at minute 0 also starts the time of use. Here both limits are 15
  // minutes, and minute 15 itself is too late.
  expect([check(0, "ayse", "payslip"), check(14, "ayse", "payslip"), check(15, "ayse", "payslip")]).toEqual([
    "valid",
    "valid",
    "expired",
  ]);
  expect([check(0, "mehmet", "payslip"), check(0, "ayse", "letter")]).toEqual(["invalid", "invalid"]);
});

test("whoever guesses has five tries for a code and five codes an hour, until one was right", () => {
  const codes = new Codes(5);
  const make = (minutes = 0) => codes.make(after(minutes), "ayse", "payslip");
  const check = (code: string) => codes.check(nine, "ayse", "payslip", code);
  const guessed = make() ?? "";
  for (let tries = 0; tries < 5; tries++) expect(check(wrong(guessed))).toBe("invalid");
  // Even the right digits fail after five wrong tries.
  expect(check(guessed)).toBe("invalid");
  // With the guessed code these make four. The fifth is typed correctly, which clears the count,
  // so five more can follow.
  expect([make(), make(), make()]).not.toContain(undefined);
  expect(check(make() ?? "")).toBe("valid");
  for (let made = 0; made < 5; made++) expect(make()).toBeDefined();
  expect([make(), make(59), typeof make(60)]).toEqual([undefined, undefined, "string"]);
});

test("a code that could not be sent opens nothing, and counts only if somebody has guessed at it", () => {
  const codes = new Codes(5);
  const fail = (guess?: string) => {
    const code = codes.make(nine, "ayse", "payslip");
    if (guess) codes.check(nine, "ayse", "payslip", guess);
    codes.cancel("ayse", "payslip", code ?? "");
    return code && codes.check(nine, "ayse", "payslip", code);
  };
  for (let sent = 0; sent < 9; sent++) expect(fail()).toBe("invalid");
  // A wrong try before `cancel` keeps the code counted, so these five use up the hour's allowance
  // and the next `make` gives nothing.
  for (let sent = 0; sent < 5; sent++) expect(fail("none")).toBe("invalid");
  expect(fail()).toBeUndefined();
});
