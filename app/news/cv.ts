/*
 * Takes a CV from the phone's picker to the server: type and size are checked before anything is
 * read or sent. Once a file is picked, each way out passes through `finally`, which drops it.
 */
import { cvTypes, largestCV } from "../../model/jobs";
import { openDocumentPicker } from "../device/documentPicker";
import { dropPicked, sizeOfPicked } from "../device/documentsFolder";
import { readFile } from "../device/files";
import { saying, Told } from "../runtime/flow";
import { toast, warn, withProgress } from "../runtime/messages";
import { server } from "../runtime/server";

/** Lets the user pick a CV and sends it. Nothing of it stays on the phone. */
export async function ACT_UploadCV(): Promise<void> {
  const { DocumentPicked, FileType, Name: FileName, Uri } = await openDocumentPicker("", true);
  if (!DocumentPicked) return;
  try {
    if (!cvTypes.includes(FileType)) {
      await warn([
        "Sadece pdf, doc veya docx formatındaki dosyaları yükleyebilirsiniz.",
        "You can only upload files with pdf, doc or docx format.",
      ]);
      return;
    }
    // A file of exactly the largest size still passes. The message counts in MB: a limit of 5 *
    // 1024 * 1024 bytes would read as 5.
    if (sizeOfPicked(Uri) > largestCV) {
      const most = largestCV / 1024 / 1024;
      await warn([
        `Lütfen boyutu en fazla ${most} MB olan bir dosya seçiniz.`,
        `Please choose a file of at most ${most} MB.`,
      ]);
      return;
    }
    // An error and an answer of false end with the same message, so the success toast follows only
    // a true answer.
    const isTaken = await withProgress("", "sends", () => send(FileName, Uri).catch(saying(failure)));
    if (!isTaken) throw new Told(failure);
    toast(["Özgeçmişiniz başarıyla güncellenmiştir.", "Your CV is successfully updated."]);
  } finally {
    dropPicked(Uri);
  }
}

const failure = ["CV yüklenirken bir hata oluştu.", "An error occurred while uploading your CV."] as const;

async function send(FileName: string, Uri: string): Promise<boolean> {
  const Base64 = await readFile(Uri, "FullPath", false);
  return server.jobs.uploadCV({ HasContents: !!Base64, FileName, Base64 });
}
