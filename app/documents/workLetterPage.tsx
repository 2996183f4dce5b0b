/*
 * Shows the work permission letter as a PDF, with a button at its foot that looks for a valid
 * letter again when tapped.
 */
import { employees } from "../../model/roles";
import { pdfPage } from "../patterns/pdfPage";
import { page } from "../runtime/pages";
import { Button } from "../widgets/Button";
import { ACT_DownloadWorkPermissionLetter } from "./workLetter";

page(
  "Kalto_Mobile.WorkPermissionLetter",
  pdfPage({
    title: ["Çalışma belgesi", "Working document"],
    layout: "BottomBar_NoScroll",
    foot: () => <Button caption={["İndir", "Download"]} for={employees} onTap={ACT_DownloadWorkPermissionLetter} />,
  }),
);
