import { employees } from "../../model/roles";
import { closeViewerFile, openViewerFile, type PdfViewerContext } from "../device/viewerCopies";
import { DataView } from "../runtime/DataView";
import type { PageOptions } from "../runtime/pages";
import { Button } from "../widgets/Button";
import { Container } from "../widgets/Container";
import { Loading } from "../widgets/Loading";
import { PdfView } from "../widgets/PdfView";

interface Params {
  PdfViewerContext: PdfViewerContext;
}

/** A page that shows a PDF file, and deletes it when it closes. `download` hands the file out of the app. */
export const pdfPage = (
  options: Pick<PageOptions<Params>, "title" | "layout" | "bar">,
  download?: (file: PdfViewerContext) => unknown,
): PageOptions<Params> => ({
  ...options,
  content: ({ PdfViewerContext }) => (
    <DataView source={openViewerFile} args={[PdfViewerContext.FilePath]} loading={<Loading />}>
      {(file) => <PdfView of={file} />}
    </DataView>
  ),
  foot:
    download &&
    (({ PdfViewerContext }) => (
      <Container class="documentFoot">
        <Button caption={["İndir", "Download"]} for={employees} onTap={() => download(PdfViewerContext)} />
      </Container>
    )),
  unload: ({ PdfViewerContext }) => closeViewerFile(PdfViewerContext.FilePath),
});
