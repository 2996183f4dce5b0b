/*
 * Follows two riders: one asks for a seat and withdraws the request, the other changes shuttles
 * and then gives up the seat. What they do on the screen is compared with the rows in the server's
 * tables, where the request just sent is found by its creation time. Pages below the current one
 * stay in the document, so steps on a map look for it in the uncovered page. The approval by the
 * office is a plain call to the server, placed between two taps.
 */
import { expect, test } from "vitest";
import { Shuttle, ShuttleRequest, ShuttleStop, ShuttleUser } from "../model/shuttles.ts";
import { everyone } from "../server/runtime/db.ts";
import { holdAnswers, openPhone, type Phone, server } from "./harness.ts";

const pages = (phone: Phone) => phone.page.locator(".page:not([data-covered])");
/**
 * The spaces may stand as they are: fetch() encodes them when it parses the address.
 */
const approve = "api/demo/office?do=Approve shuttle requests";

/** Taps the upper half of the map, once it shows the route. */
async function pin(phone: Phone) {
  await pages(phone).locator(".leaflet-marker-icon").first().waitFor();
  await pages(phone)
    .locator(".leaflet-container")
    .tap({ position: { x: 190, y: 330 } });
}

test("somebody finds the nearest shuttle, asks for a seat, and takes the request back", async () => {
  // Its stops are not settled yet.
  server.db.insert(Shuttle, { RouteName: "Sancaktepe - Gebze Fabrika" }, everyone);
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.tap("Apps");
  await phone.tap("Shuttle");
  await phone.tap("Find a shuttle");
  // Typed without Turkish letters, "sogut" must still propose "Söğütlüçeşme".
  await phone.type("Type your destination", "sogut");
  await phone.tap("Söğütlüçeşme Caddesi 14, Kadıköy, İstanbul");
  // Too short for proposals, which would cover the button.
  await phone.type("Type your destination", "Sö");
  await phone.tap("Find nearest shuttle");
  // An address had been chosen just before. Typing over it must drop that choice, or the search
  // would run for a place that is no longer in the box.
  await phone.sees("Please enter an address.");
  await phone.tap("OK");
  await phone.type("Type your destination", "Söğütlüçeşme Caddesi 1");
  await phone.tap("Söğütlüçeşme Caddesi 14, Kadıköy, İstanbul");
  await phone.tap("Find nearest shuttle");
  await phone.sees("Kadıköy - Gebze Fabrika");
  await phone.back();
  await phone.type("Type your destination", "Ankara");
  await phone.tap("Söğüt Sokak 3, Çankaya, Ankara");
  await phone.tap("Find nearest shuttle");
  await phone.sees("No shuttles have been found for your location.");
  await phone.tap("OK");

  await phone.tap("My shuttle");
  await phone.tap("Make a shuttle request");
  await phone.tap("Sancaktepe - Gebze Fabrika");
  // Tapped directly and not with pin(), which first waits for a marker: this route has no stops to
  // mark. Any point on its map must do as a pickup place.
  await pages(phone).locator(".leaflet-container").tap();
  await pages(phone).getByLabel("Send request").waitFor();
  await phone.back();
  await phone.tap("Beylikdüzü - Genel Müdürlük");
  await pages(phone).getByTitle("Bakırköy").waitFor();
  // Whoever leaves the map while it comes closer leaves no error behind.
  await phone.page.evaluate(async () => {
    document.querySelector<HTMLElement>("[title=Bakırköy]")?.click();
    // Leaflet sets this class while it animates a zoom. The loop looks once per frame and goes
    // back in the middle of the animation; steps sent from the test one by one could come too late
    // for it.
    while (!document.querySelector(".leaflet-zoom-anim")) await new Promise(requestAnimationFrame);
    history.back();
  });
  await phone.tap("Beylikdüzü - Genel Müdürlük");
  await phone.sees("Tap where you want to be picked up.");
  await pin(phone);
  // On the map of the whole route, the finger covered kilometres.
  await phone.sees("10 km");
  await phone.sees("Tap the arrow to send your request.");
  await phone.context.setOffline(true);
  await phone.tap("Send request");
  await phone.sees(/connection error/);
  await phone.tap("OK");
  await phone.context.setOffline(false);
  // The sender goes back while this answer is held. Until arrive() lets it through, the other
  // shuttles must stay disabled, so that no second request starts beside the first.
  const arrive = await holdAnswers(phone, "shuttles.checkPickupPoint");
  await phone.tap("Send request");
  await phone.back();
  const other = phone.onTop(phone.page.getByRole("button", { name: "Kadıköy - Gebze Fabrika" }));
  await expect.poll(() => other.isEnabled()).toBe(false);
  arrive();
  await phone.sees("We have received your shuttle request.");
  // Looks for exactly the current time of the server, so its clock must not move between the
  // saving and this line.
  const sent = server.db.first(ShuttleRequest, { createdDate: server.now() });
  expect(sent?.ShuttleRequestReason).toBe("NewRegistration");
  // With 0 digits toBeCloseTo() accepts a difference below 0.5, here a latitude between 40.5 and
  // 41.5. A missing row gives NaN and fails.
  expect(Number(sent?.Latitude)).toBeCloseTo(41, 0);

  await phone.tap("Go to apps");
  await phone.tap("Shuttle");
  await phone.tap("Route change request");
  await phone.tap("New registration");
  await phone.tap("Cancel the request");
  await phone.context.setOffline(true);
  await phone.tap("Delete");
  await phone.sees(/connection error/);
  await phone.tap("OK");
  // The failed deletion must leave the row alone, and the question open: Delete is tapped again
  // without choosing the request anew.
  expect(server.db.all(ShuttleRequest, { id: sent?.id })).toHaveLength(1);
  await phone.context.setOffline(false);
  await phone.tap("Delete");
  await phone.sees("Shuttle request is canceled.");
  expect(server.db.all(ShuttleRequest, { id: sent?.id })).toEqual([]);
  await phone.tap("Make a new reservation");
  await phone.sees("Kadıköy - Gebze Fabrika");
  await phone.back();
  await phone.sees("You have no requests waiting for approval.");
});

test("a seat moves when the new address is approved, and can be given up", async () => {
  const phone = await openPhone({ as: "mehmet" });
  await phone.tap("Uygulamalar");
  await phone.tap("Servis");
  await phone.tap("Servis bilgilerim");
  await phone.sees("Cengiz Uysal");
  await phone.tap("Haritada gör");
  await pages(phone).getByTitle("Gebze Fabrika").waitFor();
  await phone.back();
  await phone.tap("Adres değişikliği yap");
  await phone.tap("Servisini seç");
  await phone.tap("Beylikdüzü - Genel Müdürlük");
  await pages(phone).getByTitle("Bakırköy").tap();
  await phone.tap("Talebi gönder");
  await phone.sees("Servis talebiniz alınmıştır.");
  // A tap on a stop's marker must send the coordinates stored for that stop, not those of the spot
  // under the finger.
  const { Latitude, Longitude } = server.db.first(ShuttleStop, { Title: "Bakırköy" }) ?? {};
  const sent = { ShuttleRequestReason: "AddressChange", Latitude, Longitude };
  expect(server.db.first(ShuttleRequest, { createdDate: server.now() })).toMatchObject(sent);
  await phone.tap("Uygulamalara git");
  await phone.tap("Servis");
  await phone.tap("Yeni Kayıt / Adres Değişikliği Talebi");
  await phone.tap("Adres değişikliği");
  await phone.tap("Talebi sil");
  // The approval falls between the wish to delete and its confirmation. The page still shows a
  // waiting request, so it is the server's answer that must tell what has happened meanwhile.
  await fetch(`${server.address}/${approve}`);
  await phone.tap("Sil");
  await phone.sees(/bu arada onaylandı/);
  await phone.tap("Servis bilgilerim");
  // Another name than before the approval shows that the seat has moved.
  await phone.sees("Nuri Sarı");
  await phone.tap("Servisi iptal et");
  await phone.tap("Sil");
  await phone.sees("Servisiniz iptal edildi.");
  const [, toOffice] = server.db.all(Shuttle);
  // What is left is the seat of somebody else, whose request was approved along with this one.
  expect(server.db.all(ShuttleUser)).toMatchObject([{ ShuttleUser_Shuttle: toOffice?.id }]);
  await phone.back();
  await phone.sees(/Mevcut bir servis kaydınız bulunmamaktadır/);
});
