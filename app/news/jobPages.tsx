/*
 * Registers the pages of the internal job postings: the entrance, the searchable list and the
 * single posting. From the entrance the user goes on to the list or uploads a CV without leaving
 * the page. Opening the list refreshes the stored postings through OL_JobPostings, while the
 * search itself reads only what is stored. A tapped row passes its posting to the last page, where
 * the user can apply.
 */
import { JobPosting } from "../../model/jobs";
import { applicants } from "../../model/roles";
import { PictureHead } from "../patterns/PictureHead";
import { SearchPage } from "../patterns/SearchPage";
import { DataView } from "../runtime/DataView";
import { page } from "../runtime/pages";
import { open } from "../runtime/stack";
import type { Wording } from "../runtime/texts";
import { Button } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { Text } from "../widgets/Text";
import { ACT_UploadCV } from "./cv";
import {
  ACT_ApplyToJobPosting,
  DS_JobPosting,
  DS_JobPostingSearchViewModel,
  NAV_InternalAds,
  OCH_JobPosting_Search,
  OL_JobPostings,
} from "./jobs";
import picture from "./pictures/jobs.svg";

page("Kalto_Mobile.JobPostings_Home", {
  title: ["İç ilanlar", "Internal job postings"],
  layout: "BottomBar_JobPostings",
  content: () => (
    <>
      <PictureHead picture={picture} />
      <Container class={["overviewCardContainer", "gapMedium"]}>
        <Button
          class={["camcomCommentButton", "atOnce"]}
          caption={["İç İlanları Görüntüle", "View Internal Ads"]}
          onTap={NAV_InternalAds}
          for={applicants}
        />
        <Button class="camcomCancelButton" caption={["CV Yükle", "Upload CV"]} onTap={ACT_UploadCV} for={applicants} />
      </Container>
    </>
  ),
});

// OL_JobPostings catches its own errors, so when the refresh fails the list still shows the
// postings the phone has, along with a toast.
page("Kalto_Mobile.JobPostings_Overview", {
  title: ["İç ilanlar", "Internal job postings"],
  layout: "BottomBar_AppsArea",
  class: "announcementViewPage",
  load: OL_JobPostings,
  // The DataView creates the object that holds the search text, since this page takes no
  // parameters. Typing runs OCH_JobPosting_Search, which commits the text only if it is empty or
  // longer than three letters once trimmed: "chef" is committed, " cook" too, but "IT " is not.
  // DS_JobPosting then picks the postings for that object.
  content: () => (
    <DataView source={DS_JobPostingSearchViewModel}>
      {(view) => (
        <SearchPage
          of={view}
          placeholder={["İş ilanı ara", "Search for a job"]}
          pause={200}
          typed={OCH_JobPosting_Search}
          find={DS_JobPosting}
          among={JobPosting}
          onTap={(JobPosting) => open("Kalto_Mobile.JobPosting_View", { JobPosting })}
          may={applicants}
        >
          {(posting) => (
            <Row class={["newsLine", "alignChildrenCenter"]}>
              <Icon class={["imageMedium", "iconThemeColor"]} of={icons.person} />
              <Container class="camsrchTextArea">
                <Text class="camsrchCampaignTitle" text={posting.PositionName} />
                <Text class="dateText" text={`${posting.Firm}, ${posting.City}`} />
                <Text class="dateText" text={periodOf(posting)} />
              </Container>
              <Icon class="searchListIcon" of={icons.right} />
            </Row>
          )}
        </SearchPage>
      )}
    </DataView>
  ),
});

page("Kalto_Mobile.JobPosting_View", {
  title: ["İlan detayı", "Details"],
  layout: "BottomBar_AppsArea",
  class: "announcementViewPage",
  // Applying needs only the posting's JobPostingId; the rest is for reading. Another tap after a
  // failed attempt sends the same application id again, because ACT_ApplyToJobPosting keeps it
  // until the server's message has arrived.
  content: ({ JobPosting: shown }) => (
    <Container class={["spacingInnerMedium", "gapLarge"]}>
      <Container class="gapSmall">
        <Text class={["newsTitle", "textBold"]} heading={2} text={shown.PositionName} />
        <Text class="textBold" text={shown.Firm} />
        <Text text={shown.City} />
        <Text class="dateText" text={periodOf(shown)} />
      </Container>
      <Part title={["İnsan Kaynakları Yetkilisi", "Human Resources Manager:"]} text={shown.ContactPersonName} />
      <Part title={["Görev tanımı", "Description"]} text={shown.Description} />
      <Part title={["Nitelik", "Qualifications"]} text={shown.Qalification} />
      <Button
        class="camcomCommentButton"
        caption={["Başvur", "Apply"]}
        onTap={() => ACT_ApplyToJobPosting(shown)}
        for={applicants}
      />
    </Container>
  ),
});

/**
 * Both dates are texts already and are joined as they come, for example "01.03.2025 - 31.03.2025".
 * They must not go through `formatDay` as the dates of the news do; DS_JobPosting parses the end
 * date from this same dd.MM.yyyy form.
 */
const periodOf = ({ ApplicationBeginDate, ApplicationEndDate }: JobPosting) =>
  `${ApplicationBeginDate} - ${ApplicationEndDate}`;

/**
 * The title is given in both languages, but the text is a plain string from the posting and reads
 * the same in either.
 */
const Part = ({ title, text }: { title: Wording; text: string }) => (
  <Container>
    <Text class="dateText" text={title} />
    <Text class="camviewDescriptionText" text={text} />
  </Container>
);
