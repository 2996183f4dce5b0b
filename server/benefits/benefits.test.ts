import { expect, test } from "vitest";
import { AccountEmployeeBenefit, EmployeeBenefit } from "../../model/benefits";
import type { Row } from "../../model/entity";
import { Employee } from "../company/company";
import { startDemo } from "../testing";
import { grantCoupon } from "./coupons";

const server = await startDemo();
const { db } = server;
const [mehmet, main, both, gizem] = [
  await server.signIn("mehmet"),
  await server.signIn("onur"),
  await server.signIn("ebru"),
  await server.signIn("gizem"),
];

/** A coupon of Mehmet's for a new benefit, valid from yesterday until next week unless the values say otherwise. */
function coupon(values: Partial<Row<EmployeeBenefit>> = {}): Row<AccountEmployeeBenefit> {
  const dates = { StartDate: new Date("2026-03-01"), ExpiryDate: new Date("2026-03-09") };
  const benefit = db.insert(EmployeeBenefit, { ...dates, ...values }, "");
  return grantCoupon(db, db.first(Employee, { FullName: "Mehmet Kaya" }) as Row<Employee>, benefit);
}

const past = ({ id }: Row<AccountEmployeeBenefit>) => db.get(AccountEmployeeBenefit, id)?.Past;

test("a coupon is handed over once, whoever holds a copy, and its owner learns it", async () => {
  const given = coupon({ CouponType: "WorkClothes" });
  const { QRCode } = given;
  expect(QRCode).toMatch(/^[0-9A-Z]{20}$/);
  expect(await mehmet.benefits.isDelivered({ QrCode: QRCode })).toBe(false);
  const typed = QRCode.toLowerCase().replace(/0/g, "o").replace(/1/g, "l");
  expect(await main.benefits.find({ QRCode: ` ${typed}\n` })).toEqual({
    CouponType: "WorkClothes",
    StartDate: new Date("2026-03-01"),
    IsHere: true,
  });
  expect(await main.benefits.deliverByCode({ QRCode, Attempt: "1" })).toBe(true);
  // The answer got lost on its way, and the staff tried again.
  expect(await main.benefits.deliverByCode({ QRCode, Attempt: "1" })).toBe(true);
  expect(await main.benefits.deliverByCode({ QRCode, Attempt: "2" })).toBe(false);
  expect(await both.benefits.deliver({ Coupon: given.id, Attempt: "1" })).toBe(false);
  expect(await main.benefits.find({ QRCode })).toBeUndefined();
  expect(past(given)).toBe(true);
  expect(await mehmet.benefits.isDelivered({ QrCode: QRCode })).toBe(true);
  expect(await gizem.benefits.isDelivered({ QrCode: QRCode })).toBe(false);
});

test.each([
  ["of the other site", { Site: "tilvan" }, false, true, { IsHere: false }],
  ["on its last day", { ExpiryDate: new Date("2026-03-02T18:00") }, false, false, undefined],
  ["before its first day", { StartDate: new Date("2026-03-03") }, false, false, undefined],
] as const)("who hands over a coupon %s", async (_, values, ofMain, ofBoth, found) => {
  const { QRCode, id } = coupon(values);
  expect(await main.benefits.find({ QRCode })).toEqual(found && expect.objectContaining(found));
  expect(await main.benefits.deliver({ Coupon: id, Attempt: "1" })).toBe(ofMain);
  expect(await main.benefits.deliverByCode({ QRCode, Attempt: "1" })).toBe(ofMain);
  expect(await both.benefits.deliverByCode({ QRCode, Attempt: "1" })).toBe(ofBoth);
});

test("the staff of a site find those who have coupons there, and what is open", async () => {
  const open = coupon({ CouponType: "HolidayGift", Site: "tilvan" });
  const at = async (Search: string, Site: "main" | "tilvan" = "tilvan") =>
    (await both.benefits.employees({ Site, Search })).Employees.map(({ FullName }) => FullName);
  expect([await at(""), await at("   "), await at("KAYA meh"), await at("00010407"), await at("kemal")]).toEqual([
    ["Ayşe Demir", "Mehmet Kaya"],
    ["Ayşe Demir", "Mehmet Kaya"],
    ["Mehmet Kaya"],
    ["Mehmet Kaya"],
    [],
  ]);
  const coupons = await both.benefits.coupons({ Site: "tilvan", PNR: "00010407" });
  expect(coupons.map(({ CouponType }) => CouponType)).toEqual(["FoodParcel", "HolidayGift"]);
  expect(coupons[1]?.Coupon).toBe(open.id);
  expect(await main.benefits.coupons({ Site: "tilvan", PNR: "00010407" })).toEqual([]);
  for (const { Coupon } of coupons) {
    expect(await at("kaya")).toEqual(["Mehmet Kaya"]);
    await both.benefits.deliver({ Coupon, Attempt: "last" });
  }
  expect(await at("kaya")).toEqual([]);
  await expect(main.benefits.employees({ Site: "tilvan", Search: "" })).rejects.toMatchObject({ code: "forbidden" });
  await expect(mehmet.benefits.employees({ Site: "main", Search: "" })).rejects.toMatchObject({ code: "forbidden" });
});
