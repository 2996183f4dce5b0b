import { closeViewerFile, openViewerFile } from "../../device/viewerCopies";
import { DataView } from "../../runtime/DataView";
import { page } from "../../runtime/pages";
import { Loading } from "../../widgets/Loading";
import { PdfView } from "../../widgets/PdfView";
import { WebFrame } from "../../widgets/WebFrame";

const frame = { layout: "FullPage_Header", bar: "Tasks" } as const;

/** A task's own page in its system. */
page("Kalto_Mobile.Tasks_Webview", {
  ...frame,
  title: ["Talep detayı", "Request details"],
  content: ({ TaskData }) => <WebFrame src={new URL(TaskData.DetailSourceLink, location.origin).href} />,
});

/** The PDF documents of all task sources, whatever the name says. */
page("Kalto_Mobile.Tasks_Tolvik_View_Document", {
  ...frame,
  title: ["Döküman detayı", "Request details"],
  content: ({ PdfViewerContext }) => (
    <DataView source={openViewerFile} args={[PdfViewerContext.FilePath]} loading={<Loading />}>
      {(file) => <PdfView of={file} />}
    </DataView>
  ),
  unload: ({ PdfViewerContext }) => closeViewerFile(PdfViewerContext.FilePath),
});
