/*
 * Draws a sample's details, the form for commenting on it and the list of earlier comments. Both
 * detail pages use the same block of label and value rows, whose last row opens the comments. The
 * form works on two shared objects from DS_SampleComment: the member, which holds the typed text,
 * and the view, which holds the pictures and the flag that shows the picture sheet. Handlers from
 * the comment module change these objects, and sending closes the detail page.
 */
import { atCompany } from "../../model/dates";
import { researchers } from "../../model/roles";
import { ProjectUser, type Sample, sampleCategories, sampleFactories, samplePlaces } from "../../model/samples";
import { PictureForm } from "../patterns/PictureForm";
import { PictureSheet } from "../patterns/PictureSheet";
import { DataView } from "../runtime/DataView";
import { formatDay } from "../runtime/format";
import { page } from "../runtime/pages";
import { open } from "../runtime/stack";
import type { Wording } from "../runtime/texts";
import { Container, Row } from "../widgets/Container";
import { Empty } from "../widgets/Empty";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { ListView } from "../widgets/ListView";
import { Text } from "../widgets/Text";
import { TextArea } from "../widgets/TextArea";
import {
  ACT_SampleImageCamera,
  ACT_SampleImageGallery,
  ACT_SamplePictureSheet,
  ACT_SaveAddedComment,
  DS_SampleComment,
  removePicture,
} from "./comment";
import { DS_SampleCommentList } from "./scan";

/**
 * Shared by both detail pages, so the heading stays the same when a failed try to send ends on the
 * page for reading.
 */
const title = ["Mirt Form", "R&D Mirt Form"] as const;

// Reached when scanning finds CanComment to be "Disallow", and from the form when a send fails
// because the comment turns out to be saved already.
page("Kalto_Sample.SampleQR_SampleDetail_Readonly", {
  title,
  layout: "BottomBar_AppsArea",
  class: "backgroundSecondary",
  content: ({ Sample }) => <Details of={Sample} />,
});

// Reached from the scan when CanComment is "Allow". The comment module closes this page by its
// name after a send, so the name must be the same in both places.
page("Kalto_Sample.SampleQR_SampleDetail", {
  title,
  layout: "BottomBar_AppsArea",
  class: "backgroundSecondary",
  // The details stand outside the DataView, so they don't depend on the user being a member of the
  // sample. Adding a picture takes two steps: onAdd sets ButtonTriggerStatus, which the sheet is
  // bound to, and taking or choosing one clears it again, even if no picture came of it. A text of
  // blanks only is refused on sending.
  content: ({ Sample }) => (
    <>
      <Details of={Sample} />
      <DataView source={DS_SampleComment} args={[Sample]} may={researchers}>
        {({ member, view }) => (
          <>
            <PictureForm
              pictures={view.Pictures}
              named
              onRemove={(picture) => removePicture(member, view, picture)}
              onAdd={() => ACT_SamplePictureSheet(view)}
              mayAdd={researchers}
              onSend={() => ACT_SaveAddedComment(member, view)}
              may={researchers}
            >
              <TextArea
                class="notifyadaffCommentBox"
                of={member}
                at="Text"
                label={["Yorumunuz", "Your comment"]}
                max={1000}
              />
            </PictureForm>
            <PictureSheet
              of={view}
              at="ButtonTriggerStatus"
              onTake={() => ACT_SampleImageCamera(member, view)}
              onChoose={() => ACT_SampleImageGallery(member, view)}
            />
          </>
        )}
      </DataView>
    </>
  ),
});

page("Kalto_Sample.SampleOlderComment_View", {
  title: ["Yorumlar", "Comment"],
  layout: "Plain_PopOver",
  class: "backgroundPrimary",
  // The source gives only members whose Commented is true, the latest first, and the list takes
  // them ten to a page. The member's Text is renamed to said, since the plain name would hide the
  // Text widget here.
  content: ({ Sample }) => (
    <DataView source={DS_SampleCommentList} args={[Sample]} of={ProjectUser} may={researchers}>
      {(comments) => (
        <ListView
          class="sampleComments"
          of={comments}
          page={10}
          empty={<Empty icon={icons.chat} text={["Henüz yorum yok.", "There are no comments yet."]} />}
        >
          {({ UserFullName, UpdateDate, Text: said }) => (
            <Container class="sampleCommentContainer">
              <Line label={["Kullanıcı Adı:", "Username:"]} text={UserFullName} />
              <Line label={["Tarih:", "Date:"]} text={formatDay(UpdateDate)} />
              <Line label={["Yorum:", "Comment:"]} text={said} />
            </Container>
          )}
        </ListView>
      )}
    </DataView>
  ),
});

/** All there is about a sample, to read, and the way to what others have said of it. */
const Details = ({ of: sample }: { of: Sample }) => (
  <Container class="sampleDetails" for={researchers}>
    {valuesOf(sample).map(([label, text]) => (
      <Container key={label[0]}>
        <Text class="sampleLabel" text={label} />
        <Text class="sampleValue" text={text || "–"} />
      </Container>
    ))}
    <Row
      class="mirtPastComments"
      onTap={() => open("Kalto_Sample.SampleOlderComment_View", { Sample: sample })}
      may={researchers}
    >
      <Icon class={["imageSmall", "iconThemeColor"]} of={icons.history} />
      <Text class="mirtRedText" text={["Geçmiş yorumlar", "Past comments"]} />
    </Row>
  </Container>
);

/**
 * Gives the rows in the order they appear on screen. The Turkish label also serves as the key of
 * its row in Details, so no two rows may share one.
 */
function valuesOf(sample: Sample): (readonly [label: readonly [string, string], value: Wording | undefined])[] {
  // A sample without a project still gets all eleven rows: the five project values come out
  // undefined, and Details puts a dash for them, as it does for an empty text.
  const { Sample_Project: project } = sample;
  return [
    [["Proje sorumlusu", "Project responsible"], project?.Responsible],
    [["Proje Adı", "Project name"], project?.Name],
    [["Projenin amacı", "Purpose"], project?.Description],
    [["Quorel proje no", "Quorel project no"], project?.QuorelProjectNo],
    [["Vesmar no", "Vesmar no"], project?.VesmarNo],
    [["Numune adı", "Sample name"], sample.Name],
    [["Numunenin hazırlandığı fabrika", "The factory that sample is prepared at"], sampleFactories[sample.Factory]],
    [["Numunenin hazırlandığı yer", "The place that sample is prepared in"], samplePlaces[sample.Place]],
    [["Kategori", "Category"], sampleCategories[sample.Category]],
    [["Numunenin hazırlandığı tarih", "The date that sample is prepared at"], formatDay(atCompany(sample.SampleDate))],
    [["Numune açıklaması", "Description"], sample.Description],
  ];
}

/**
 * Brings no container of its own, so the caller's container holds the heading and the text
 * together.
 */
const Line = ({ label, text }: { label: Wording; text: string }) => (
  <>
    <Text class="sampleHeading" text={label} />
    <Text class="sampleText" text={text} />
  </>
);
