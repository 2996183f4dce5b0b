/*
 * Checks how sentenceOf words a period in Turkish, with one row for each form that periodOf can
 * give.
 */
import { expect, test } from "vitest";
import { language } from "../runtime/texts";
import { sentenceOf } from "./deputations";

language.value = "tr_TR";

test.each([
  ["2026-03-05", "2026-03-05", "5 Mart"],
  ["2026-03-05", "2026-03-07", "5 - 7 Mart"],
  ["2026-03-05", "2026-04-07", "5 Mart - 7 Nisan"],
  ["2026-03-05", "2027-03-05", "5 Mart 2026 - 5 Mart 2027"],
])("a delegation from %s to %s is one of %s", (first, last, period) => {
  const people = { SenderFullName: "", SenderPerNo: "", SenderTitle: "", ReceiverPerNo: "", ReceiverTitle: "" };
  // Without a zone, a text with a time is read as local time; a bare date would be read as UTC and
  // could fall on the day before.
  const days = { StartDate: new Date(`${first}T12:00`), EndDate: new Date(`${last}T12:00`) };
  const [turkish] = sentenceOf({ ...people, ...days, RecieverFullName: "Kemal Aydın" });
  expect(turkish).toBe(`Sizin yerinize Kemal Aydın karar verir, ${period}`);
});
