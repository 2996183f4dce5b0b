/** Hands a file to the phone: in a tab of its own where the browser can show it, else as a download. */
export function showFile(name: string, bytes: Uint8Array<ArrayBuffer>): void {
  const type = types[name.toLowerCase().split(".").at(-1) ?? ""] ?? "application/octet-stream";
  // The tab reads this address for as long as it is open, so it is never given back.
  const address = URL.createObjectURL(new Blob([bytes], { type }));
  const canShow = type === types.pdf ? navigator.pdfViewerEnabled : /^image|^text.plain/.test(type);
  if (canShow && window.open(address)) return;
  Object.assign(document.createElement("a"), { href: address, download: name }).click();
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
