/*
 * Runs the device actions in a browser page and checks what comes out of them: tabs, downloads,
 * file choosers, requests. `run` carries a piece of code into the page and brings its result back,
 * while the test drives the browser from outside. Waits for a browser event therefore start before
 * or together with the action that causes it, or the event could pass unnoticed.
 */
import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { newId } from "../../model/id.ts";
import { openGallery } from "../../tests/gallery.ts";

// Any page will do: the tests run the device actions themselves.
const gallery = openGallery("/app/theme/gallery.html");

/**
 * The store is opened first, since actions such as `BiometricAuthentication` keep notes in it. The
 * exports of the listed modules are merged into one `device`, so an action from a module that
 * isn't in `names` can't be called here.
 */
const run = (code: string) =>
  gallery.page.evaluate(`(async () => {
    const load = (name) => import("/app/" + name + ".ts");
    await (await load("runtime/store")).openStore();
    const names = ["biometrics", "documentPicker", "files", "links", "deviceInfo", "contacts"];
    const device = Object.assign({}, ...(await Promise.all(names.map((name) => load("device/" + name)))));
    return ${code};
  })()`);

test("recognises the user with one credential, and nobody else", async () => {
  const isRecognised = () => run('device.BiometricAuthentication("")');
  // The page has no authenticator yet: support is false, and the action ends before it asks for a
  // credential.
  expect([await run("device.IsBiometricAuthenticationSupported()"), await isRecognised()]).toEqual([false, false]);

  const phone = await gallery.page.context().newCDPSession(gallery.page);
  await phone.send("WebAuthn.enable");
  const { authenticatorId } = await phone.send("WebAuthn.addVirtualAuthenticator", {
    options: { protocol: "ctap2", transport: "internal", hasUserVerification: true, isUserVerified: true },
  });
  const verify = (isUserVerified: boolean) =>
    phone.send("WebAuthn.setUserVerified", { authenticatorId, isUserVerified });
  // The first call makes the credential and notes its id; the second finds the note and asks for
  // that credential.
  expect([await isRecognised(), await isRecognised()]).toEqual([true, true]);
  await verify(false);
  expect(await isRecognised()).toBe(false);
  await verify(true);
  expect(await isRecognised()).toBe(true);
  const { credentials } = await phone.send("WebAuthn.getCredentials", { authenticatorId });
  // Still one after four calls: the refusal in between left the note in place, so the next call
  // didn't register again.
  expect(credentials).toHaveLength(1);
});

test("a picked file can be read at once, and picking none is no failure", async () => {
  const pick = (types: string) =>
    run(`device.openDocumentPicker("${types}", false).then(async ({ DocumentPicked, Name, Uri, FileType }) =>
      [DocumentPicked, Name, FileType, Uri && (await device.readFile(Uri, "FullPath", false))])`);
  expect(await pick("")).toEqual([false, "", "", ""]);
  // Types are translated before the input is made, so an unknown one fails without a chooser.
  await expect(pick("pdf,exe")).rejects.toThrow("openDocumentPicker: unknown type: exe");

  const choosing = gallery.page.waitForEvent("filechooser");
  // Not awaited yet: it settles only once the chooser has its file.
  const picked = pick("pdf,images");
  const chooser = await choosing;
  expect(await chooser.element().getAttribute("accept")).toBe("application/pdf,image/*");
  await chooser.setFiles({ name: "CV.pdf", mimeType: "application/pdf", buffer: Buffer.from("%PDF") });
  expect(await picked).toEqual([true, "CV.pdf", "application/pdf", Buffer.from("%PDF").toString("base64")]);
});

test("shows a picture in a tab of its own, and only saves what could run as a part of the app", async () => {
  const view = (name: string, bytes: Buffer) =>
    run(`device.writeFile("${name}", "DocumentsDirectory", "${bytes.toString("base64")}", false)
      .then(() => device.viewFile("${name}", "DocumentsDirectory", false))`);
  // The ending in capitals must count as a picture, too.
  const [tab] = await Promise.all([
    gallery.page.waitForEvent("popup"),
    view("icon.PNG", readFileSync("public/icon-180.png")),
  ]);
  await tab.waitForFunction("document.images[0]?.naturalWidth === 180");
  const [download] = await Promise.all([
    gallery.page.waitForEvent("download"),
    view("page.html", Buffer.from("<script>alert(1)</script>")),
  ]);
  expect(download.suggestedFilename()).toBe("page.html");
  // `keyOf` turns down a step `..`.
  await expect(view("../page.html", Buffer.from("x"))).rejects.toThrow("Not in the documents folder");
});

test("hands a contact over as a card, whatever its texts hold", async () => {
  const contact = [
    "Ayşe Demir",
    "Demir",
    "Ayşe",
    "",
    "0532",
    "a@b.c",
    "Kat 3; No: 5,\nB",
    "İzmir",
    "35",
    "TR",
    "Kalto",
  ];
  const [download] = await Promise.all([
    gallery.page.waitForEvent("download"),
    run(`device.AddToAddressBook(...${JSON.stringify(contact)})`),
  ]);
  expect(download.suggestedFilename()).toBe("Ayşe Demir.vcf");
  // The semicolon, comma and line break within the street are escaped, so that it stays one of the
  // seven parts of `ADR`.
  expect(readFileSync(await download.path(), "utf8").split("\r\n")).toContain(
    "ADR;TYPE=WORK:;;Kat 3\\; No: 5\\,\\nB;İzmir;;35;TR",
  );
});

test("opens outside addresses, but no script that comes as one", async () => {
  const refused = ["javascript:alert(1)", " JavaScript:alert(1)", "data:text/html,x", "www.kalto.example", "/tasks"];
  for (const address of refused) expect(await run(`device.OpenURL(${JSON.stringify(address)})`)).toBe(false);
  const [tab] = await Promise.all([
    gallery.page.waitForEvent("popup"),
    run('device.OpenURL(location.origin + "/icon.svg")'),
  ]);
  await tab.waitForURL("**/icon.svg");
  // Without an opener, the outside page has no hold on the app's window.
  expect(await tab.evaluate("opener")).toBe(null);

  // From an iPhone's home screen, the page itself asks for what another app takes over, and stays.
  const store = "https://apps.apple.com/app/id1";
  // A 204 answer brings no page, so the browser stays where it is.
  await gallery.page.route(store, (route) => route.fulfill({ status: 204 }));
  await Promise.all([
    gallery.page.waitForRequest(store, { timeout: 5000 }),
    run(`device.OpenURL(Object.assign(navigator, { standalone: true }) && "${store}")`),
  ]);
});

test("an installation keeps its id, and doesn't need the server for it", async () => {
  const info = () => run("device.GetDeviceInfo()") as Promise<Record<string, string>>;
  // Answers a single request: after the reload, the id has to come from `localStorage`.
  await gallery.page.route("/api/phone", (route) => route.fulfill({ json: newId() }), { times: 1 });
  const first = await info();
  await gallery.page.reload();
  expect(await info()).toEqual(first);
  expect(first).toMatchObject({ SystemName: "Linux", UniqueId: expect.stringMatching(/^\w{24}$/) });
});
