import type { PdfViewerContext } from "../../model/device";
import { closeViewerFile, openViewerFile } from "../device/viewerCopies";
import { DataView } from "../runtime/DataView";
import type { PageOptions } from "../runtime/pages";
import { Loading } from "../widgets/Loading";
import { PdfView } from "../widgets/PdfView";

/** A page that shows a PDF file. A copy that was made for it goes with the page. */
export const pdfPage = <P extends { PdfViewerContext: PdfViewerContext }>(
  options: Omit<PageOptions<P>, "content" | "unload">,
): PageOptions<P> => ({
  ...options,
  content: ({ PdfViewerContext }) => (
    <DataView source={openViewerFile} args={[PdfViewerContext.FilePath]} loading={<Loading />}>
      {(file) => <PdfView of={file} />}
    </DataView>
  ),
  unload: ({ PdfViewerContext }) => closeViewerFile(PdfViewerContext.FilePath),
});
