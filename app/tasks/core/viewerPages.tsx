import { pdfPage } from "../../patterns/pdfPage";
import { page } from "../../runtime/pages";
import { WebFrame } from "../../widgets/WebFrame";

const frame = { layout: "FullPage_Header", bar: "Tasks" } as const;

/** A task's own page in its system. */
page("Kalto_Mobile.Tasks_Webview", {
  ...frame,
  title: ["Talep detayı", "Request details"],
  content: ({ TaskData }) => <WebFrame src={new URL(TaskData.DetailSourceLink, location.origin).href} />,
});

/** The documents of all task sources, whatever the name says. */
page("Kalto_Mobile.Tasks_Tolvik_View_Document", pdfPage({ ...frame, title: ["Döküman detayı", "Request details"] }));
