/**
 * Journeys: the built app on a phone, against a real server with the demo company, one for each test file.
 *
 *     test("approves a task", async () => {
 *       const phone = await openPhone({ as: "ayse", language: "en_US" });
 *       await phone.tap("Tasks");
 *       await phone.sees("Annual leave");
 *     });
 *
 * Every helper waits for what it names. A test also fails when the app throws or logs an error, when
 * an action of the server fails, or when a page keeps people from using it (`barriers.ts`). Every page that the app shows leaves its picture in `tests/pictures/`.
 */
import { type BrowserContext, type ConsoleMessage, chromium, errors, type Locator, type Page } from "playwright-core";
import { afterAll, afterEach, expect, inject } from "vitest";
import { Account, Language, type LanguageCode } from "../model/account.ts";
import { demoPassword, type UserName } from "../server/company/demoCompany.ts";
import { startDemo } from "../server/testing.ts";
import { barriersOn } from "./barriers.ts";
import { pictureOf, pictureOnce } from "./pictures.ts";

export const server = await startDemo({ app: inject("app") });

/** Sets the clock of the server and of every phone. It stands still, while timers run. */
export async function setTime(moment: string | Date) {
  server.setTime(moment);
  await Promise.all(phones.map(({ context }) => context.clock.setFixedTime(server.now())));
}

interface PhoneOptions {
  /** Who is signed in; nobody without it. */
  as?: UserName;
  language?: LanguageCode;
}

/** A phone that has just opened the app for the first time. It is put away after the test. */
export async function openPhone({ as, language = "tr_TR" }: PhoneOptions = {}) {
  const context = await browser.newContext({
    baseURL: server.address,
    viewport: { width: 360, height: 780 },
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
    // Pages come at once: a journey would wait for each to slide in.
    reducedMotion: "reduce",
    locale: language.replace("_", "-"),
    timezoneId: "Europe/Istanbul",
  });
  context.setDefaultTimeout(20_000);
  await context.clock.setFixedTime(server.now());
  if (as) {
    const { id = "" } = server.db.first(Account, { Name: as }) ?? {};
    server.db.update(Account, id, { User_Language: server.db.first(Language, { Code: language })?.id });
  }
  const phone = new Phone(context);
  if (as) await signIn(phone, as);
  phones.push(phone);
  await phone.start();
  return phone;
}

/** Gives a phone the session of a user: its next start is theirs. */
export async function signIn({ context }: Phone, name: UserName) {
  const data = { name, password: demoPassword };
  const answer = await context.request.post("/api/session", { data, headers: { "x-kalto": "1" } });
  expect(answer.status()).toBe(200);
}

/** Keeps back the answers to what holds this text, such as the name of an action, until the result is called. */
export async function holdAnswers({ context }: Phone, asked: string) {
  let arrive = () => {};
  const late = new Promise<void>((resolve) => (arrive = resolve));
  await context.route("**/api/call", async (route) => {
    if (!route.request().postData()?.includes(asked)) return route.fallback();
    const response = await route.fetch();
    await late;
    await route.fulfill({ response });
  });
  return arrive;
}

/** The server hears what the phone sends, and the phone gets no answer, until the result is called; nor does it when it asks for a lost one. */
export async function loseAnswers({ context }: Phone, asked: string | RegExp = /api\/call/) {
  let isLost = true;
  await context.route(asked, async (route) => {
    if (!isLost) return route.fallback();
    await route.fetch();
    await route.abort();
  });
  return () => {
    isLost = false;
  };
}

export class Phone {
  /** The browser's page, for what no helper does. */
  page!: Page;
  /** What went wrong in the app without the user being told. */
  readonly faults: Promise<string | undefined>[] = [];

  constructor(readonly context: BrowserContext) {}

  /** Starts the app; where it runs, it is ended first. */
  async start() {
    await this.page?.close();
    this.page = await this.context.newPage();
    this.page.on("pageerror", (error) => this.faults.push(Promise.resolve(error.stack ?? error.message)));
    this.page.on("console", (message) => this.faults.push(faultIn(message)));
    await this.page.goto("/");
  }

  /** Taps what has this name or text, on the page or message on top. */
  async tap(name: string) {
    const controls = (["button", "link", "tab", "checkbox", "radio", "switch", "option"] as const)
      .map((role) => this.page.getByRole(role, { name, exact: true }))
      .reduce((any, one) => any.or(one));
    const target = this.onTop(controls.or(this.page.getByText(name, { exact: true })));
    await this.picture();
    await this.need(name, tapSoon(target));
  }

  /** Waits until the page or message on top shows this text or name; a part of a text takes a pattern. */
  async sees(text: string | RegExp) {
    await this.need(String(text), this.onTop(this.named(text)).waitFor());
    await this.picture();
  }

  /** Waits until there is this text for screen readers alone. */
  async hears(text: string | RegExp) {
    const aloud = this.page.locator(":is(.aloud, .aloud *):not([inert] *)");
    await this.need(String(text), this.page.getByText(text, { exact: true }).and(aloud).first().waitFor());
  }

  /** Waits until nothing shows this text any more. */
  async seesNo(text: string | RegExp) {
    await this.need(`the end of ${text}`, this.onTop(this.named(text)).waitFor({ state: "hidden" }));
  }

  /** Fills the field with this label, in place of what it held. */
  async type(label: string, text: string) {
    const field = this.page.getByLabel(label, { exact: true }).or(this.page.getByPlaceholder(label, { exact: true }));
    await this.need(label, this.onTop(field).fill(text));
  }

  /** The phone's own back gesture. */
  async back() {
    await this.picture();
    await this.page.evaluate(() => history.back());
  }

  /** From now on the phone can recognise its user, and does. */
  async addBiometrics() {
    const device = await this.context.newCDPSession(this.page);
    await device.send("WebAuthn.enable");
    const always = { hasUserVerification: true, isUserVerified: true };
    const options = { protocol: "ctap2", transport: "internal", ...always } as const;
    await device.send("WebAuthn.addVirtualAuthenticator", { options });
  }

  /** Saves a picture under this name; without one, of a page that has none yet. */
  async picture(name?: string) {
    if (name) return pictureOf(this.page, name);
    const first = await pictureOnce(this.page);
    if (first) this.faults.push(...(await barriersOn(this.page, first)).map((barrier) => Promise.resolve(barrier)));
  }

  private named(text: string | RegExp) {
    const { page } = this;
    // A part would be found in many a longer text.
    const whole = { exact: true };
    return page.getByText(text, whole).or(page.getByLabel(text, whole)).or(page.getByAltText(text, whole));
  }

  /** The first of these on the page or message on top: covered pages stay in the document. */
  onTop(found: ReturnType<Page["locator"]>) {
    return found.and(this.reachable()).filter({ visible: true }).first();
  }

  /** Loads a list anew. The control for it has no height until it has the focus. */
  async refresh() {
    const control = this.page.getByRole("button", { name: /^(Refresh|Yenile)$/ });
    await control.and(this.reachable()).first().press("Enter");
  }

  private reachable() {
    // What is only heard has a size, too, and would pass for visible.
    const isSeen = ":not(.aloud, .aloud *)";
    return this.page.locator(`dialog[open] ${isSeen}, html:not(:has(dialog[open])) ${isSeen}:not([inert], [inert] *)`);
  }

  /** In place of a selector's time-out: what was looked for, and what the phone shows. */
  private async need(what: string, work: Promise<unknown>) {
    try {
      await work;
    } catch (error) {
      if (!(error instanceof errors.TimeoutError)) throw error;
      const shown = await this.page.locator("body").innerText();
      throw new Error(`Waited in vain for "${what}". The phone shows:\n${shown}`, { cause: error });
    }
  }
}

/** Looks for the control anew now and then: the page that held the first one found may just have been covered. */
async function tapSoon(target: Locator) {
  const tap = async (): Promise<void> => {
    try {
      // A click, since the trial of a tap ends in a real one.
      await target.click({ trial: true, timeout: 3000 });
      await target.tap({ timeout: 5000 });
    } catch (error) {
      if (Date.now() > end || !(error instanceof errors.TimeoutError)) throw error;
      await tap();
    }
  };
  const end = Date.now() + 20_000;
  await target.evaluate(endPause);
  await tap();
}

/** Buttons take no taps until users have had the time to read them. A journey knows what they say. */
function endPause() {
  for (const animation of document.getAnimations())
    if (animation instanceof CSSAnimation && animation.animationName.startsWith("untouched")) animation.finish();
}

const browser = await chromium.connect(inject("browser"));
const phones: Phone[] = [];

afterEach(async ({ task }) => {
  const used = phones.splice(0);
  const faults: (string | undefined)[] = server.log.splice(0).filter((line) => line.includes(" failed: "));
  for (const phone of used) {
    const { page, context } = phone;
    try {
      if (task.result?.state === "fail") await pictureOf(page, `failed ${task.name}`);
      else await phone.picture();
      faults.push(...(await Promise.all(phone.faults)));
    } finally {
      // Also one that gives no answer: it would keep the machine busy.
      await context.close();
    }
  }
  expect(faults.filter(Boolean)).toEqual([]);
});

afterAll(() => browser.close());

/** The app warns of each refusal by the server and tells the user; anything else that it logs is a fault. */
async function faultIn(message: ConsoleMessage): Promise<string | undefined> {
  const isRefusal = () =>
    message.location().url.includes("/api/") ||
    message
      .args()[0]
      ?.evaluate((value) => value instanceof Error && "code" in value)
      // A page that has been left meanwhile can't be asked.
      .catch(() => true);
  if (message.type() === "error" || message.type() === "warning") {
    if (!(await isRefusal())) return message.text();
  }
}
