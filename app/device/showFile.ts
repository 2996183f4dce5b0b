import { ask } from "../runtime/messages";
import { isOnHomeScreen } from "../runtime/window";

/** Hands a file to the phone: in a tab of its own where the browser can show it, else as a download. */
export function showFile(name: string, bytes: Uint8Array<ArrayBuffer>): Promise<void> | undefined {
  const type = types[name.toLowerCase().split(".").at(-1) ?? ""] ?? "application/octet-stream";
  const file = new File([bytes], name, { type });
  // There a tab stays blank, and nothing leads back.
  if (isOnHomeScreen() && navigator.canShare?.({ files: [file] })) return share(file);
  // The tab reads this address for as long as it is open, so it is never given back.
  const address = URL.createObjectURL(file);
  const canShow = type === types.pdf ? navigator.pdfViewerEnabled : /^image|^text.plain/.test(type);
  if (canShow && window.open(address)) return;
  Object.assign(document.createElement("a"), { href: address, download: name }).click();
}

/** Opens the phone's sheet for files, which comes in a tap only: one that had to wait for the file takes another. */
async function share(file: File): Promise<void> {
  const isTapped =
    navigator.userActivation.isActive ||
    (await ask(["Dosya hazır.", "The file is ready."], { title: file.name, yes: ["Aç", "Open"] }));
  if (!isTapped) return;
  await navigator.share({ files: [file] }).catch((error) => {
    // The user has closed the sheet.
    if (error.name !== "AbortError") throw error;
  });
}

/** No others: a page of HTML from another system would run as a part of the app. */
const types: Record<string, string | undefined> = {
  pdf: "application/pdf",
  png: "image/png",
  jpg: "image/jpeg",
  jpeg: "image/jpeg",
  gif: "image/gif",
  webp: "image/webp",
  txt: "text/plain;charset=utf-8",
  vcf: "text/vcard",
};
