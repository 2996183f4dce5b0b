import { type PdfViewerContext, viewOutside } from "../device/viewerCopies";
import { showPdf } from "./showPdf";

/** Shows a payslip in the app. */
export const ACT_ShowPaylsipPDF = ({ PayslipPDF }: { PayslipPDF: string }) =>
  showPdf("Payslip.PDF", PayslipPDF, "Kalto_Mobile.Payslip_View");

/** Hands it to the phone's own viewer, from where it can be kept or printed. */
export const ACT_DownloadPayslip = ({ FilePath }: PdfViewerContext) => viewOutside(FilePath);
