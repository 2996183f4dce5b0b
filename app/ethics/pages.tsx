/*
 * Defines the form for an ethical report and the notice that thanks for it. A single
 * `EthicalFeedback` object, passed in by whoever opens the form, ties the parts together: the
 * fields write into it, the pictures are looked up by it, and sending and cancelling both receive
 * it.
 */
import { reporters } from "../../model/roles";
import { infoPage } from "../patterns/infoPage";
import { PictureForm } from "../patterns/PictureForm";
import { PictureSheet } from "../patterns/PictureSheet";
import { forget } from "../runtime/objects";
import { page } from "../runtime/pages";
import { Container } from "../widgets/Container";
import { Text } from "../widgets/Text";
import { TextArea } from "../widgets/TextArea";
import { TextBox } from "../widgets/TextBox";
import {
  ACT_CancelEthicalFeedback,
  ACT_Mobile_UploadEthicalFeedbackImage,
  ACT_SendEthicalFeedback,
  DS_EthicalFeedbackImage,
} from "./report";

page("Kalto_EthicalFeedback.EthicalFeedback_Mobile_NewEdit", {
  title: ["Etik Bildirim", "Ethical Feedback"],
  layout: "BottomBar_HomeArea",
  isSecret: true,
  // Only the description is marked as required; the title is limited to 500 characters and may
  // stay empty as far as this form is concerned. Removing a picture forgets that object alone and
  // leaves the feedback as it is.
  content: ({ EthicalFeedback: feedback }) => (
    <>
      <PictureForm
        pictures={DS_EthicalFeedbackImage(feedback)}
        named
        onAdd={() => {
          // Adding a picture only raises this flag. The sheet below is bound to the same attribute
          // through `at`, and it is there that the user picks the camera or the image library.
          // Form and sheet have no other link, so renaming the attribute means changing both.
          feedback.ButtonTriggerStatus = true;
        }}
        mayAdd={reporters}
        addCaption={["Bildirim Görseli (İsteğe Bağlı)", "Feedback Image (Optional)"]}
        onRemove={(picture) => forget(picture)}
        caption={["Gönder", "Post"]}
        onSend={() => ACT_SendEthicalFeedback(feedback)}
        may={reporters}
        onCancel={() => ACT_CancelEthicalFeedback(feedback)}
      >
        <Container class="ethicalFeedbackWarningContainer">
          <Text
            class="textCenter"
            text="Paylaştığınız bildirim gizlilik esasıyla değerlendirilmektedir ve yalnızca Tarven Holding Onur ve Etik Kurulu ile paylaşılmaktadır."
          />
        </Container>
        <TextBox class="requestField" of={feedback} at="Title" label={["Başlık", "Title"]} max={500} />
        <TextArea
          class="requestField"
          of={feedback}
          at="Description"
          label={["Etik bildirim", "Ethical Feedback"]}
          placeholder={["Etik bildirim mesajınız. ", "Your ethical feedback message. "]}
          required={["Bildirim kutucuğu boş kalamaz.", "Feedback box cannot be empty."]}
        />
      </PictureForm>
      <PictureSheet
        of={feedback}
        at="ButtonTriggerStatus"
        onTake={() => ACT_Mobile_UploadEthicalFeedbackImage(feedback, "camera")}
        onChoose={() => ACT_Mobile_UploadEthicalFeedbackImage(feedback, "imageLibrary")}
      />
    </>
  ),
});

// Takes no parameters, so nothing of the report is carried over to this page. Its kind is "done",
// whereas the payslip's notice, which shows a message from the server, is "failed".
page(
  "Kalto_EthicalFeedback.EthicalFeedback_Info_Page",
  infoPage(
    [
      "Bildiriminiz için teşekkür ederiz. Bildiriminiz ile ilgili inceleme süreci başlatılacak ve gerekli olması durumunda daha fazla bilgi için Tarven Holding Onur ve Etik Kurulu Sekreterliği tarafınızla iletişime geçecektir.",
      "Your ethical feedback was succesfully sent.",
    ],
    { kind: "done" },
  ),
);
