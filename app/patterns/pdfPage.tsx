/*
 * Builds the options of a page around one file, whose path and kind come with the page's
 * parameters. The content opens the file by its path and, once it is there, shows it as a zoomable
 * picture or as a PDF. Unloading closes it by the same path, so both must be given the same
 * `FilePath`. Without `download` the page has no foot.
 */
import { employees } from "../../model/roles";
import { closeViewerFile, openViewerFile, type PdfViewerContext } from "../device/viewerCopies";
import { DataView } from "../runtime/DataView";
import type { PageOptions } from "../runtime/pages";
import { Button } from "../widgets/Button";
import { Container } from "../widgets/Container";
import { Image } from "../widgets/Image";
import { Loading } from "../widgets/Loading";
import { PdfView } from "../widgets/PdfView";
import { Zoom } from "../widgets/Zoom";

interface Params {
  PdfViewerContext: PdfViewerContext;
}

/** A page that shows a PDF file or a picture, and deletes it when it closes. `download` hands the file out of the app. */
export const pdfPage = (
  options: Pick<PageOptions<Params>, "title" | "layout" | "bar">,
  download?: (file: PdfViewerContext) => unknown,
): PageOptions<Params> => ({
  ...options,
  // `IsPicture` alone decides between the two views; the file itself isn't examined.
  content: ({ PdfViewerContext }) => (
    <DataView source={openViewerFile} args={[PdfViewerContext.FilePath]} loading={<Loading />}>
      {(file) =>
        PdfViewerContext.IsPicture ? (
          <Zoom>{() => <Image src={file} alt={["Ekli resim", "Attached picture"]} />}</Zoom>
        ) : (
          <PdfView of={file} />
        )
      }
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
