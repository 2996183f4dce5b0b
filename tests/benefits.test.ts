/*
 * Checks how coupons are handed over and how samples are commented on, with several phones on one
 * server. In the first test the staff's camera is replaced by a picture of the owner's screen, so
 * a real code travels from one phone to the other. The other tests type codes instead, and change
 * rows in the database while a page is open, to play somebody who was faster. Where a call fails,
 * the same button is tapped again, which shows that the page has kept its state.
 */
import { expect, test } from "vitest";
import { AccountEmployeeBenefit } from "../model/benefits.ts";
import { ProjectUser, SampleCommentImage } from "../model/samples.ts";
import { openPhone, type Phone, server } from "./harness.ts";

/** From now on the phone's camera sees what the other phone shows now. */
async function pointAt(camera: Phone, shown: Phone) {
  // Only serialisable values can be handed to a page, so the screenshot travels as base64 text.
  const picture = (await shown.page.screenshot()).toString("base64");
  await camera.page.evaluate(async (base64) => {
    const image = Object.assign(new Image(), { src: `data:image/png;base64,${base64}` });
    // An image that isn't decoded yet would leave the first frames empty.
    await image.decode();
    // The picture hangs on the window, not in the closure, so that a later call changes what a
    // running stream shows: its timer reads the property anew each time.
    const view = Object.assign(window as { seen?: HTMLImageElement }, { seen: image });
    // The replacement has to be in place before the app asks for the camera, and lasts until the
    // page is loaded again.
    navigator.mediaDevices.getUserMedia = async () => {
      // The picture is drawn from x = 60 with a width of 590, so 60 pixels stay empty on its left
      // and 70 on its right.
      const canvas = Object.assign(document.createElement("canvas"), { width: 720, height: 1280 });
      // A camera goes on sending, and so must this one.
      setInterval(() => canvas.getContext("2d")?.drawImage(view.seen, 60, 0, 590, 1280), 50);
      return canvas.captureStream();
    };
  }, picture);
}

test("a coupon is shown in a basement, taken from the screen, and past on its owner's phone", async () => {
  const owner = await openPhone({ as: "mehmet", language: "en_US" });
  const staff = await openPhone({ as: "onur", language: "en_US" });
  await owner.sees("Most used");
  // The offline start below depends on the service worker, so it must be ready before the
  // connection goes.
  await owner.page.evaluate(() => navigator.serviceWorker.ready);
  await owner.context.setOffline(true);
  await owner.start();
  await owner.tap("Apps");
  await owner.tap("Benefit Coupon Management");
  await owner.tap("Coupon Type: Work clothes");
  await owner.sees("You are offline. Your code can still be scanned.");

  await staff.tap("Apps");
  await staff.tap("Deliver Coupons");
  await pointAt(staff, owner);
  // Only the staff's page is cut off here, and only from the API. The first failure hits the
  // look-up of the code, the second one, further down, the delivery itself.
  await staff.page.route("**/api/call", (route) => route.abort());
  await staff.tap("Deliver with QR code");
  await staff.sees(/connection error/);
  await staff.page.unroute("**/api/call");
  // Asked about again without a move of the hand.
  await staff.tap("OK");
  await staff.sees("Should it be delivered?");
  await staff.sees(/^Work clothes , /);
  await staff.context.setOffline(true);
  await staff.tap("Yes");
  await staff.sees(/connection error/);
  await staff.tap("OK");
  await staff.context.setOffline(false);
  // The question is still open after the failure, so the coupon needn't be scanned again.
  await staff.tap("Yes");
  await staff.sees("Delivered!");
  await staff.tap("Ok");

  await owner.context.setOffline(false);
  // The owner was offline during the delivery and learns of it without a tap once connected.
  await owner.sees("It was delivered successfully.");
  await owner.tap("Cancel");
  await owner.tap("Past");
  await owner.sees("Coupon type: Work clothes");
  await owner.tap("Active");
  await owner.tap("Coupon Type: Meal coupon");
  await owner.sees("The coupon's QR code");
  // Until now the camera has seen the first coupon, which must not be read again.
  await pointAt(staff, owner);
  // The staff's phone hasn't been touched since the first delivery: it goes on scanning and finds
  // the new code by itself.
  await staff.sees(/^Meal coupon , /);
});

test("the staff of both sites find somebody by name, and take a typed code", async () => {
  const phone = await openPhone({ as: "ebru" });
  await phone.tap("Uygulamalar");
  await phone.tap("Ayniyat Teslim Et - Tilvan");
  await phone.tap("Manuel teslim et");
  // Plain letters have to find "Ayşe" too.
  await phone.type("Ara", "ayse");
  await phone.seesNo("Mehmet Kaya");
  await phone.tap("Ayşe Demir");
  await phone.sees("Kupon tipi: Erzak kolisi");
  // Taken once, so that the undoing below touches just the coupons that were open at this moment.
  const coupons = server.db.all(AccountEmployeeBenefit, { Past: false });
  const setPast = (Past: boolean) => coupons.map(({ id }) => server.db.update(AccountEmployeeBenefit, id, { Past }));
  // Somebody else has handed it over meanwhile.
  setPast(true);
  await phone.tap("Teslim et");
  // The list on the screen is out of date by now, and the server's state decides.
  await phone.sees("Kupon bulunamadı.");
  await phone.tap("Ok");
  setPast(false);
  await phone.tap("Teslim et");
  await phone.sees("Delivered!");
  await phone.tap("Ok");
  await phone.sees("Burada teslim edilecek kupon yok.");
  await phone.back();
  await phone.back();
  await phone.tap("QR kod ile teslim et");
  // This phone's camera was not replaced, so the app falls back to typing.
  await phone.sees("Kamera kullanılamıyor. Kodu aşağıya yazabilirsiniz.");
  // Read after the delivery, so it is a coupon that is still open.
  const [coupon] = server.db.all(AccountEmployeeBenefit, { Past: false });
  // Codes are accepted in lower case as well.
  await phone.type("Kodu yazın", coupon?.QRCode.toLowerCase() ?? "");
  await phone.tap("Kodu kullan");
  await phone.sees("Teslim edilsin mi?");
  await phone.tap("Hayır");
  await phone.tap("İptal");
  await phone.sees("Ayniyat teslim et");
  // Finding a coupon must not use it up; only the confirmed question does.
  expect(server.db.get(AccountEmployeeBenefit, coupon?.id)?.Past).toBe(false);
});

test("a member finds a sample by its code and comments on it with a photo", async () => {
  const phone = await openPhone({ as: "gizem", language: "en_US" });
  await phone.tap("Apps");
  await phone.tap("MIRT");
  const find = async (code: string) => {
    await phone.type("Type the code", code);
    await phone.tap("Use the code");
  };
  await find("260122");
  await phone.sees("Sample not found, please try again.");
  await phone.tap("Ok");
  await find("260147");
  await phone.sees("Petek panel, 12 mm");
  await phone.tap("Add image...");
  // The wait has to begin before the tap, or the event could pass unnoticed.
  const [chooser] = await Promise.all([phone.page.waitForEvent("filechooser"), phone.tap("Choose from gallery")]);
  await chooser.setFiles("public/icon-512.png");
  await phone.sees("icon-512.png");
  await phone.type("Your comment", "Light and stiff.");
  await phone.tap("Cancel");
  await phone.sees("You haven't sent this yet. It will be lost if you leave.");
  await phone.tap("Keep writing");
  await phone.context.setOffline(true);
  await phone.tap("Send");
  await phone.sees("We couldn't save your comment, please try again.");
  await phone.tap("OK");
  await phone.context.setOffline(false);
  // Text and photo have survived the failed attempt, as neither is entered again.
  await phone.tap("Send");
  await phone.sees("Comment is added successfully!");
  await phone.tap("Ok");

  await phone.tap("MIRT");
  // The code works with its prefix too, in small letters.
  await find("mirt-260147");
  await phone.sees("Petek panel, 12 mm");
  await phone.seesNo("Your comment");
  await phone.tap("Past comments");
  await phone.sees("Light and stiff.");
  await phone.sees("Can Erdoğan");
  const { id } = server.db.first(ProjectUser, { Text: "Light and stiff." }) ?? {};
  // One image, although the comment was sent twice.
  expect(server.db.all(SampleCommentImage, { SampleCommentImage_ProjectUser: id })).toHaveLength(1);
});

test("who has commented from another phone is told so, and reads the sample", async () => {
  const place = server.db.first(ProjectUser, { UserFullName: "Gizem Polat" })?.id ?? "";
  // Puts the member back to where a comment is allowed, whatever an earlier test has saved.
  server.db.update(ProjectUser, place, { CanComment: "Allow", Commented: false });
  const phone = await openPhone({ as: "gizem", language: "en_US" });
  await phone.tap("Apps");
  await phone.tap("MIRT");
  await phone.type("Type the code", "260147");
  await phone.tap("Use the code");
  await phone.type("Your comment", "Too heavy.");
  // Changed while the form is open, as if the comment had come from another phone. The text
  // "Fine." must then win over "Too heavy."
  server.db.update(ProjectUser, place, { CanComment: "Disallow", Commented: true, Text: "Fine." });
  await phone.tap("Send");
  await phone.sees(/^Your comment on this sample is already saved/);
  await phone.tap("OK");
  await phone.seesNo("Your comment");
  await phone.tap("Past comments");
  await phone.sees("Fine.");
});
