import { writeFile } from "../device/files";
import { PdfViewerContext, viewerPath, viewOutside } from "../device/viewerCopies";
import { inform } from "../runtime/messages";
import { create } from "../runtime/objects";
import { open } from "../runtime/stack";

/** Shows a payslip in the app. */
export async function ACT_ShowPaylsipPDF({ PayslipPDF }: { PayslipPDF: string }): Promise<void> {
  try {
    await writeFile("Payslip.PDF", "DocumentsDirectory", PayslipPDF, false);
  } catch (error) {
    console.warn(error);
    return void (await inform(["PDF dosyası görüntülenemiyor", "Can't view PDF file"]));
  }
  const FilePath = viewerPath("Payslip.PDF");
  await open("Kalto_Mobile.Payslip_View", { PdfViewerContext: create(PdfViewerContext, { FilePath }) });
}

/** Hands it to the phone's own viewer, from where it can be kept or printed. */
export const ACT_DownloadPayslip = ({ FilePath }: PdfViewerContext) => viewOutside(FilePath);
