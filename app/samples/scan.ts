import { ProjectUser, Sample, SampleNumber } from "../../model/samples";
import { currentAccount } from "../patterns/current";
import { saying } from "../runtime/flow";
import { inform, withProgress } from "../runtime/messages";
import { find, first, sortBy } from "../runtime/objects";
import { server } from "../runtime/server";
import { open } from "../runtime/stack";

/** Opens the sample with this code, to comment on it or to read. */
export async function ACT_LinkQRCodeWithSample(scanned: string): Promise<void> {
  const FormattedNumber = await withProgress("", "loads", () => numberOf(scanned)).catch(saying(failed, inform));
  const number = FormattedNumber && first(SampleNumber, { FormattedNumber });
  const found = number && first(Sample, { Sample_SampleNumber: number });
  const member = found && DS_NewSampleComment(found);
  if (!member) return open("Kalto_Sample.Sample_Error_Page");
  const { CanComment } = member;
  // There is nothing to open until somebody has settled what the user may do.
  if (CanComment) await open(pageFor[CanComment], { Sample: found }, { close: "Kalto_Sample.SampleQR_View" });
}

const numberOf = (scanned: string) =>
  server.samples.find({ QRCode: scanned.trim() }).catch((error) => {
    console.error(
      `An error occurred when searching for the Sample ${scanned}, please try again.\nError: ${error.message}`,
    );
    throw error;
  });

const failed = [
  "Numune aranırken bir hata oluştu, lütfen tekrar deneyin.",
  "An error occurred when searching for the Sample, please try again.",
] as const;

/** The user as a member of a sample. */
export const DS_NewSampleComment = (sample: Sample): ProjectUser | undefined =>
  first(ProjectUser, { ProjectUser_Sample: sample, ProjectUser_Account: currentAccount() });

/** What all members have said, the latest first. */
export const DS_SampleCommentList = (sample: Sample): ProjectUser[] =>
  sortBy(find(ProjectUser, { ProjectUser_Sample: sample, Commented: true }), ({ UpdateDate }) => UpdateDate, "down");

const pageFor = {
  Allow: "Kalto_Sample.SampleQR_SampleDetail",
  Disallow: "Kalto_Sample.SampleQR_SampleDetail_Readonly",
} as const;
