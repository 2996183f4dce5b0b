/*
 * Drives one booking through the screens and checks the result both there and in the server's
 * tables. A rival reservation is written straight into the database to provoke a refusal; then the
 * network is cut and an answer held back, for a save that fails and one that is slow. The steps
 * build on each other: the hours typed at the start are those that the check of the table expects,
 * and the deletion at the end removes the reservation booked before it.
 */
import { expect, test } from "vitest";
import { Account } from "../model/account.ts";
import { MeetingRoom, Reservation } from "../server/rooms/reservations.ts";
import { holdAnswers, openPhone, server } from "./harness.ts";

test("a room that was taken meanwhile is refused, another one is booked, and the booking is taken back", async () => {
  const phone = await openPhone({ as: "esra" });
  await phone.tap("Toplantı Odaları");
  await phone.type("Başlangıç", "15:00");
  await phone.tap("Uygun toplantı odası ara");
  await phone.sees("Lütfen geçerli bir saat girin.");
  await phone.type("Bitiş", "16:00");
  await phone.tap("Uygun toplantı odası ara");
  await phone.tap("Oda İsmi: Çınar");
  await phone.sees("02 Mart Pazartesi");

  const [Room, Booker] = [
    server.db.first(MeetingRoom, { Name: "Çınar" })?.id,
    server.db.first(Account, { Name: "ayse" })?.id,
  ];
  // The rival's 15:30 to 17:00 overlaps the wanted 15:00 to 16:00 by half an hour, and that is
  // enough for a refusal. It is inserted after the search, so the room was still on offer.
  const hours = { StartTime: "15:30", EndTime: "17:00" };
  server.db.insert(Reservation, { Room, Booker, Day: new Date(2026, 2, 2), ...hours });
  await phone.tap("Rezerve et");
  await phone.sees(/daha önceden rezerve edilmiştir/);
  await phone.tap("Ok");
  await phone.tap("Vazgeç");
  const first = phone.page.getByRole("listitem").filter({ hasText: "A Blok" });
  await expect.poll(() => first.getByText("Oda İsmi: Çınar").count()).toBe(0);

  await phone.tap("Oda İsmi: Ihlamur");
  await phone.context.setOffline(true);
  await phone.tap("Rezerve et");
  await phone.sees(/^Bağlantı hatası/);
  await phone.tap("Ok");
  await phone.context.setOffline(false);
  const arrive = await holdAnswers(phone, "meetings.save");
  await phone.tap("Rezerve et");
  await phone.back();
  // Another room would take the place of the one that is on its way.
  const other = phone.onTop(phone.page.getByRole("button", { name: "Oda İsmi: Ihlamur" }));
  await expect.poll(() => other.isEnabled()).toBe(false);
  arrive();
  await phone.sees("Toplantı yeri ve saati rezerve edildi.");
  await phone.tap("Yeni toplantı rezervasyonu yap");
  await phone.sees("Uygun toplantı odası ara");
  // Not through the confirmation of what is booked.
  await phone.back();
  await phone.tap("Toplantı Odaları");
  await phone.tap("Rezervasyonlarım");
  await phone.sees("Gün: 02/03/26");
  await phone.sees("Oda: Ihlamur");
  const { id } = server.db.first(Account, { Name: "esra" }) ?? {};
  // An array of one also fixes the number of rows: neither the refused attempt nor the one without
  // a network has left a reservation.
  expect(server.db.all(Reservation, { Booker: id })).toMatchObject([{ StartTime: "15:00", EndTime: "16:00" }]);
  await phone.tap("Toplantıyı sil");
  await phone.tap("Sil");
  await phone.sees("Uygun toplantı odası ara");
  expect(server.db.all(Reservation, { Booker: id })).toEqual([]);
});
