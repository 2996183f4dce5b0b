import { expect, test } from "vitest";
import { Profile } from "../model/account.ts";
import { openPhone, server } from "./harness.ts";

test("where the company's own systems are not connected, each feature says so in its place", async () => {
  Object.assign(server.settings, { Demo: false });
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

  const mehmet = await openPhone({ as: "mehmet" });
  await mehmet.tap("Uygulamalar");
  await mehmet.tap("Vardiya");
  await mehmet.sees(/henüz bağlı değil/);
  await mehmet.tap("Uygulamalar");
  await mehmet.tap("İzin Talebi");
  await mehmet.sees("–");
  await mehmet.sees(/henüz bağlı değil/);

  // The app has logged the refusals, as it should.
  for (const phone of [kemal, mehmet]) phone.faults.splice(0);
});
