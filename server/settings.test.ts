/*
 * Checks how `readSettings` turns environment variables into typed settings, and which values keep
 * the server from starting. Every case passes its own environment, so `process.env` plays no part.
 */
import { expect, test } from "vitest";
import { readSettings } from "./settings";

test("the environment overrides a setting, in its own type or not at all", () => {
  // An underscore stands for the dot in the setting's name, and the default's type decides the
  // conversion: "7" becomes the number 7.
  const settings = readSettings({ Kalto_Web_DeviceRegistrationCheck: "true", SessionDays: "7" });
  expect(settings).toMatchObject({ "Kalto_Web.DeviceRegistrationCheck": true, SessionDays: 7 });
});

// Each reason is only a part of the expected message. IdentityProvider fails by itself because
// Demo is true by default.
test.each([
  [{ SessionDays: "" }, 'SessionDays must be a number, not ""'],
  [{ Demo: "False" }, "Demo must be true or false"],
  [{ AppAddress: "kalto.example" }, "AppAddress must begin with https://"],
  [{ MapTiles: "http://maps.example/{z}/{x}/{y}.png" }, "MapTiles must begin with https://"],
  [{ MapTiles: "https://{s}.maps.example/{z}/{x}/{y}.png" }, "without {s}"],
  [{ AcademyPortal: "http://academy.example" }, "AcademyPortal must begin with https://"],
  [{ TransferSite: "//transfer.example" }, "TransferSite must begin with https://"],
  [{ Kalto_Web_ShowLocalLogn: "true" }, "Kalto_Web_ShowLocalLogn is no setting"],
  [{ IdentityProvider: "https://id.example" }, "set Demo=false"],
  [{ APPADDRESS: "https://kalto.example" }, "write AppAddress"],
])("the server does not start with %o", (environment, reason) => {
  expect(() => readSettings(environment)).toThrow(reason);
});

test.each(["/portal", "HTTPS://transfer.example", " https://transfer.example"])(
  "the app can show %j in a frame, so the server starts with it",
  (TransferSite) => {
    // The value comes back unchanged, capitals and leading space included.
    expect(readSettings({ TransferSite })).toMatchObject({ TransferSite });
  },
);
