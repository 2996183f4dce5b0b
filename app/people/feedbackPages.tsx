/*
 * Draws the feedback form and registers the page that confirms the sending. DS_Feedback supplies a
 * new image with its feedback, the form edits both, and its two buttons hand the pair to
 * ACT_SendFeedback or ACT_CancelFeedback.
 */
import type { FeedbackImage } from "../../model/feedback";
import { addPicture } from "../patterns/formPictures";
import { infoPage } from "../patterns/infoPage";
import { PictureForm } from "../patterns/PictureForm";
import { DataView } from "../runtime/DataView";
import { page } from "../runtime/pages";
import { TextArea } from "../widgets/TextArea";
import { TextBox } from "../widgets/TextBox";
import { ACT_CancelFeedback, ACT_SendFeedback, DS_Feedback } from "./feedback";

page("Kalto_Mobile.Profile_Feedback", {
  title: ["Geri bildirim gönder", "Send feedback"],
  layout: "BottomBar_HomeArea",
  class: ["Layout", "Page"],
  content: () => <DataView source={DS_Feedback}>{(image) => <FeedbackForm of={image} />}</DataView>,
});

/**
 * The text fields write to the feedback, the picture controls to the image around it. The limit of
 * 1000 stands in the text area and again in both placeholder texts, so change them together.
 */
const FeedbackForm = ({ of: image }: { of: FeedbackImage }) => {
  const { FeedbackImage_Feedback: feedback } = image;
  // The association can be empty, and without a feedback there is nothing to edit or send.
  return feedback ? (
    <PictureForm
      pictures={[image]}
      onAdd={() => addPicture(image)}
      mayAdd={["VIP", "WhiteCollar"]}
      onSend={() => ACT_SendFeedback(feedback, image)}
      onCancel={() => ACT_CancelFeedback(feedback, image)}
    >
      <TextBox class="profilefeedbackTitleBox" of={feedback} at="Title" label={["Başlık", "Title"]} />
      <TextArea
        class="profilefeedbackCommentBox"
        of={feedback}
        at="Content"
        label={["Geri bildirim", "Feedback"]}
        placeholder={[
          "Uygulamayla ilgili geri bildiriminiz (Üst limit 1000 karakterdir)",
          "Your feedback regarding the app (Max 1000 characters)",
        ]}
        max={1000}
      />
    </PictureForm>
  ) : null;
};

page(
  "Kalto_Mobile.Sendback_Info_Page",
  infoPage(["Geri bildiriminiz başarıyla gönderildi.", "Your feedback was succesfully sent."], {
    kind: "done",
  }),
);
