import type { FileDocument } from "../../model/file";

/** A document's picture for an `Image`; nothing when it has none or, without a network, none is at hand. */
export async function pictureFile(document: FileDocument | undefined): Promise<Blob | undefined> {
  if (!document?.HasContents) return undefined;
  // The landing page shows one, too, and must not wait for the file actions.
  const { fileOf } = await import("../device/fileDocuments");
  return fileOf(document).catch((error) => void console.warn(error));
}
