/*
 * Sends one notice with a photo through a series of failures: no description, an image that is
 * refused, and no network. The description is stored at the first post that reaches the server,
 * and later posts only add the image to it. At the end there must be one notice in the database
 * and one mail with the photo.
 */
import { expect, test } from "vitest";
import { undelivered } from "../server/company/gateway.ts";
import { MIM } from "../server/notices/notices.ts";
import { openPhone, server } from "./harness.ts";

test("a notice arrives once, and its photo after a first one that was refused", async () => {
  const phone = await openPhone({ as: "mehmet", language: "en_US" });
  const choosePicture = async () => {
    // The waiting starts together with the tap, as the event would be lost if it came first.
    const [chooser] = await Promise.all([phone.page.waitForEvent("filechooser"), phone.tap("Add image...")]);
    await chooser.setFiles("public/icon-512.png");
    await phone.sees("icon-512.png");
    await phone.seesNo("Add image...");
  };
  await phone.tap("Apps");
  await phone.tap("Customer Contact Center");
  await phone.tap("Post");
  await phone.sees("Description is required.");
  await phone.tap("OK");
  await phone.page.locator("textarea:focus[aria-invalid=true]").waitFor();
  await phone.type("Description", "The lamp over gate 3 is broken.");
  await phone.tap("Cancel");
  await phone.tap("Keep writing");
  // The app's images now come out as a piece of HTML, which is not a picture and gets refused. The
  // original function is kept in a global of the page, from where it is put back below.
  await phone.page.evaluate(`
    toBlob = HTMLCanvasElement.prototype.toBlob;
    HTMLCanvasElement.prototype.toBlob = (done) => done(new Blob(["<html>"]));`);
  await choosePicture();
  await phone.tap("Post");
  await phone.sees(/Your description was sent, but the image wasn't/);
  await phone.tap("OK");
  await phone.page.evaluate("HTMLCanvasElement.prototype.toBlob = toBlob");
  // The refused image has to be chosen anew. The one that fails for want of a network is kept, and
  // a plain tap on "Post" sends it.
  await choosePicture();
  await phone.context.setOffline(true);
  await phone.tap("Post");
  await phone.sees(/You can post the image again in a moment/);
  await phone.tap("OK");
  await phone.context.setOffline(false);
  await phone.tap("Post");
  await phone.sees("Your request was succesfully sent.");
  await phone.tap("Ok");
  await phone.sees("OTHER APPS");

  expect(server.db.all(MIM)).toMatchObject([{ Description: "The lamp over gate 3 is broken.", HasPicture: true }]);
  // The mail may leave after the app's message, so it is waited for. It has to hold the text and
  // the sender's name, in this order and with line breaks allowed between them, and a JPEG,
  // although a PNG was chosen.
  await expect
    .poll(() => undelivered.filter(({ to }) => to === "notices@kalto.example"))
    .toMatchObject([{ text: expect.stringMatching(/lamp.*Mehmet Kaya/s), files: [{ type: "image/jpeg" }] }]);
});
