import type { PdfViewerContext } from "../../model/device";
import { employees } from "../../model/roles";
import { closeViewerFile, openViewerFile } from "../device/viewerCopies";
import { DataView } from "../runtime/DataView";
import type { PageOptions } from "../runtime/pages";
import { Button } from "../widgets/Button";
import { Container } from "../widgets/Container";
import { Loading } from "../widgets/Loading";
import { PdfView } from "../widgets/PdfView";

interface Params {
  PdfViewerContext: PdfViewerContext;
}

/** A page that shows a PDF file, with a button that hands it out of the app. A copy that was made for the page goes with it. */
export const pdfPage = (
  title: PageOptions<Params>["title"],
  download: (file: PdfViewerContext) => unknown,
): PageOptions<Params> => ({
  title,
  layout: "BottomBar_NoScroll",
  content: ({ PdfViewerContext }) => (
    <DataView source={openViewerFile} args={[PdfViewerContext.FilePath]} loading={<Loading />}>
      {(file) => <PdfView of={file} />}
    </DataView>
  ),
  foot: ({ PdfViewerContext }) => (
    <Container class="documentFoot">
      <Button caption={["İndir", "Download"]} for={employees} onTap={() => download(PdfViewerContext)} />
    </Container>
  ),
  unload: ({ PdfViewerContext }) => closeViewerFile(PdfViewerContext.FilePath),
});
