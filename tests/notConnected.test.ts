/*
 * Checks what the app shows where the systems behind a feature are missing, or are there but give
 * no number. The server runs in the same process as the tests, so they change its settings and
 * replace one of its functions directly. The second test sets "Demo" back to true, and both leave
 * their changes behind, so their order matters. Refusals that are expected are removed from the
 * logs at the end.
 */
import { expect, test, vi } from "vitest";
import { Profile } from "../model/account.ts";
import { demoQuota } from "../server/attendance/demoQuota.ts";
import { openPhone, server } from "./harness.ts";

// With "spy" the module keeps its real functions, but each can be given another result later. The
// first test therefore runs with the real demoQuota. Vitest moves this call above the imports, so
// the server gets the watched module, too.
vi.mock(import("../server/attendance/demoQuota.ts"), { spy: true });

test("where the company's own systems are not connected, each feature says so in its place", async () => {
  // The settings are changed in place, as the running server holds this very object.
  Object.assign(server.settings, { Demo: false, "Workplace.Android": "" });
  const { id = "" } = server.db.first(Profile, { FullName: "Kemal Aksoy" }) ?? {};
  server.db.update(Profile, id, { FaceID: true });
  const notYet = /not connected to your company's systems for this yet/;
  const kemal = await openPhone({ as: "kemal", language: "en_US" });
  await kemal.addBiometrics();
  await kemal.tap("Tasks");
  await expect.poll(() => kemal.page.getByText("Not connected").count()).toBe(4);
  await kemal.tap("MORPA");
  await kemal.sees(notYet);
  await kemal.tap("Ok");
  await kemal.tap("Home");
  await kemal.tap("Pay Letter");
  await kemal.sees(notYet);
  // Trying again can't help where nothing is connected, so this refusal must not offer it, unlike
  // a failed connection.
  await kemal.seesNo("Try again");
  await kemal.tap("Apps");
  await kemal.tap("Payslip");
  await kemal.tap("Select a value...");
  await kemal.tap("2026-01");
  await kemal.page.getByRole("checkbox").check();
  await kemal.tap("Display");
  await kemal.sees(notYet);

  const koray = await openPhone({ as: "koray", language: "en_US" });
  await koray.tap("Apps");
  await koray.tap("Sales Bonus Score");
  await koray.sees(notYet);

  const zeynep = await openPhone({ as: "zeynep", language: "en_US" });
  await zeynep.tap("Apps");
  await zeynep.tap("Grivo Instant Reward");
  await zeynep.sees(/prices of rewards are not known right now/);
  await zeynep.tap("Write a thank-you note");
  await zeynep.sees("Felicitation Owner");
  await zeynep.tap("Apps");
  await zeynep.tap("External Apps");
  await zeynep.sees("Power BI");
  await zeynep.seesNo("Workplace");

  const mehmet = await openPhone({ as: "mehmet" });
  await mehmet.tap("Uygulamalar");
  await mehmet.tap("Vardiya");
  await mehmet.sees(/henüz bağlı değil/);
  await mehmet.tap("Uygulamalar");
  await mehmet.tap("İzin Talebi");
  // A dash stands where the number of days would be, so that nobody takes a missing number for
  // zero.
  await mehmet.sees("–");
  await mehmet.sees(/henüz bağlı değil/);

  // The app has logged the refusals, as it should.
  for (const phone of [kemal, mehmet]) phone.faults.splice(0);
});

test("where the days of leave are connected but not known, there is a dash, and leave can be asked for", async () => {
  Object.assign(server.settings, { Demo: true });
  // NaN is what comes when the system answers without a usable number. It stays in force for the
  // rest of the file.
  vi.mocked(demoQuota).mockReturnValue(Number.NaN);
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.tap("Apps");
  await phone.tap("Vacation Request");
  // It passes by itself.
  await phone.sees("Couldn't retrieve your leave request quota details.");
  await phone.sees("–");
  // The missing number must not keep anybody from asking for leave: the types of leave are offered
  // as before.
  await phone.tap("Make a leave request");
  await phone.sees("Unpaid leave");
  // The server has logged that it got no number, as it should.
  server.log.splice(0);
});
