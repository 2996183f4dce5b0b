import { expect, test } from "vitest";
import { readSettings } from "./settings";

test("the environment overrides a setting, in its own type or not at all", () => {
  const settings = readSettings({ Kalto_Web_DeviceRegistrationCheck: "true", SessionDays: "7" });
  expect(settings).toMatchObject({ "Kalto_Web.DeviceRegistrationCheck": true, SessionDays: 7 });
  expect(() => readSettings({ SessionDays: "" })).toThrow('SessionDays must be a number, not ""');
  expect(() => readSettings({ Kalto_Web_ShowLocalLogin: "1" })).toThrow("must be true or false");
});
