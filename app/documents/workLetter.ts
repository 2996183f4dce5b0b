import { WorkLetter } from "../../model/documents";
import { DownloadFile } from "../device/fileDocuments";
import { PdfViewerContext, SUB_CopyPdfForViewing } from "../device/viewerCopies";
import { currentAccount, currentProfile } from "../patterns/current";
import { launcher } from "../patterns/launcher";
import { inform, toast } from "../runtime/messages";
import { create, first } from "../runtime/objects";
import { server } from "../runtime/server";
import { open } from "../runtime/stack";

/** Counts each showing of a letter, in addition to the tap that starts the feature. */
const counted = <Args extends unknown[]>(show: (...args: Args) => unknown) => launcher("Çalışma Belgesi", show);

/** Shows the letter on this phone while it is valid, even without a connection; else a new one. */
export const NAV_ViewWorkPermissionLetter_2 = counted(async () => {
  const valid = validLetter();
  const { FullName, EmployeeNumber } = currentProfile() ?? {};
  const account = `${FullName} ${currentAccount()?.Name} with employee number ${EmployeeNumber}`;
  console.info(`${valid ? "Retrieving cached" : "Caching"} work letter of account ${account}.`);
  const letter = valid ?? (await newLetter());
  if (!letter) return;
  const FilePath = await SUB_CopyPdfForViewing(letter);
  await open("Kalto_Mobile.WorkPermissionLetter", { PdfViewerContext: create(PdfViewerContext, { FilePath }) });
});

/** Hands the letter to the phone's own viewer, or a new one if it has expired since its page was opened. */
export async function ACT_DownloadWorkPermissionLetter(): Promise<void> {
  const valid = validLetter();
  if (valid) return ACT_ViewCachedWorkPermissionLetter(valid);
  const letter = await newLetter().catch(tellFailure);
  if (letter) await DownloadFile(letter);
}

const ACT_ViewCachedWorkPermissionLetter = counted(DownloadFile);

const validLetter = () => {
  const now = new Date();
  return first(WorkLetter, ({ ExpiryDate }) => !!ExpiryDate && ExpiryDate >= now);
};

/** Has the server bring one; tells the user why when there is none. */
async function newLetter(): Promise<WorkLetter | undefined> {
  const reason = await server.documents.workLetter();
  const letter = validLetter();
  if (!letter)
    await inform(reason || ["Geçerli bir çalışma belgeniz yok.", "You have no valid work permission letter."]);
  return letter;
}

function tellFailure(error: unknown): undefined {
  console.warn(error);
  toast([
    "Çalışma İzniniz alınamadı, lütfen tekrar deneyin veya daha sonra tekrar deneyin.",
    "Couldn't retrieve your Work Permission, please retry or try again at a later moment.",
  ]);
}
