import { writeFile } from "../device/files";
import { PdfViewerContext, viewerPath } from "../device/viewerCopies";
import { inform } from "../runtime/messages";
import { create } from "../runtime/objects";
import { open } from "../runtime/stack";

type Viewer = "Kalto_Mobile.Payslip_View" | "Kalto_Performance.BlueCollarPerformance_View";

/** Shows a PDF that came in Base64. All of a kind share one file, which is deleted when the page closes. */
export async function showPdf(file: string, contents: string, page: Viewer): Promise<void> {
  try {
    await writeFile(file, "DocumentsDirectory", contents, false);
  } catch (error) {
    console.warn(error);
    return void (await inform(["PDF dosyası görüntülenemiyor", "Can't view PDF file"]));
  }
  await open(page, { PdfViewerContext: create(PdfViewerContext, { FilePath: viewerPath(file) }) });
}
