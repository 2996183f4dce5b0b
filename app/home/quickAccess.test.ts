/*
 * Tries the choice of landing page tiles against a demo server that is started once and serves
 * both tests. Before each test the device's store is emptied, the demo user signs in and the tiles
 * are seeded, so the tests start from tiles and choices that the two DS functions can find. The
 * first test follows an exchange through later features and a second seeding; the second looks
 * only at which pages stay open.
 */
import { beforeEach, expect, test } from "vitest";
import { QuickAccessApp } from "../../model/home";
import { demoPassword } from "../../server/company/demoCompany";
import { startDemo } from "../../server/testing";
import { defineStarts } from "../patterns/starts";
import { type OpenPage, stack } from "../runtime/openPages";
import { server as actions } from "../runtime/server";
import { signIn } from "../runtime/session";
import { clearStore, openStore } from "../runtime/store";
import { openBrowser, startSession } from "../runtime/testing";
import { ACT_ChangeQuickAccessApp, DS_QuickAccessApp_Config, DS_QuickAccessApps } from "./quickAccess";

const server = await startDemo();
openBrowser(server);

beforeEach(async () => {
  await openStore();
  await clearStore();
  await signIn("ayse", demoPassword);
  await startSession();
  await actions.startup.seedQuickAccess();
});

const names = (tiles: QuickAccessApp[]) => tiles.map(({ Application }) => Application);
const choices = () => names(DS_QuickAccessApp_Config());
/**
 * Both objects are looked up by name in the lists that the pages offer. A name that is in neither
 * list gives undefined, which the casts hide from the compiler; the exchange then fails when it
 * reads the choice.
 */
const exchange = async (from: string, to: string) => {
  const [tile] = DS_QuickAccessApps().filter(({ Application }) => Application === from);
  const [choice] = DS_QuickAccessApp_Config().filter(({ Application }) => Application === to);
  await ACT_ChangeQuickAccessApp(tile as QuickAccessApp, choice as QuickAccessApp);
};

const page = "Kalto_Mobile.Apps";
// Seven features can be opened at first: six fill the tiles and the seventh, ExpenseEntry, is left
// over for the exchange.
defineStarts({ NAV_WorkingHours: page, NAV_Payslip: page, NAV_Salary: page, NAV_BonusLetter: page });
defineStarts({ NAV_Campuses: page, TarvenAcademy_Overview: page, NAV_ExpenseFormMobile: page });

test("the user's own choice stays where it is; what comes new waits among the choices", async () => {
  const usual = ["WorkingHours", "Payslip", "PayLetter", "BonusLetter", "Campuses", "TarvenAcademy"];
  expect(names(DS_QuickAccessApps())).toEqual(usual);

  await exchange("Payslip", "ExpenseEntry");
  const own = ["WorkingHours", "ExpenseEntry", "PayLetter", "BonusLetter", "Campuses", "TarvenAcademy"];
  expect(names(DS_QuickAccessApps())).toEqual(own);

  // Two more features can now be opened. The exchange has numbered the shown tiles 1 to 6 and the
  // others from 7, so newcomers don't get in among the first six.
  defineStarts({ NAV_Restaurant: page, NAV_LeaveRequest: page });
  expect(names(DS_QuickAccessApps())).toEqual(own);
  // Payslip is a choice again because its tile now shows ExpenseEntry. Other choices may be there
  // too.
  expect(choices()).toEqual(expect.arrayContaining(["DiningHall", "TimeOffRequest", "Payslip"]));
  await actions.startup.seedQuickAccess();
  // Read from the server's own rows, not from the device: the exchange must have arrived there and
  // survived the second seeding.
  const kept = server.db.all(QuickAccessApp, { Platform: "Mobile" }).sort((a, b) => Number(a.Index) - Number(b.Index));
  expect(kept.slice(0, 6).map(({ Application }) => Application)).toEqual(own);
});

test("who goes back before the answer has come stays on that page", async () => {
  // The page with the choices is already gone from the stack, as after going back, so closing it
  // by name must leave these two alone.
  stack.value = [{ name: "Kalto_Mobile.Home_Native" }, { name: "Kalto_Mobile.QuickAccessApp_User" }] as OpenPage[];
  await ACT_ChangeQuickAccessApp(
    DS_QuickAccessApps()[0] as QuickAccessApp,
    DS_QuickAccessApp_Config()[0] as QuickAccessApp,
  );
  expect(stack.value.map(({ name }) => name)).toEqual(["Kalto_Mobile.Home_Native", "Kalto_Mobile.QuickAccessApp_User"]);
});
