/*
 * Defines the form in which a notice is written and the page that confirms it. The form edits the
 * two objects it was opened with, and sending hands both to `ACT_SendMIM_Mobile`, which sets
 * `Response` once the server has the text.
 */
import { noticeWriters } from "../../model/roles";
import { addPicture } from "../patterns/formPictures";
import { infoPage } from "../patterns/infoPage";
import { PictureForm } from "../patterns/PictureForm";
import { page } from "../runtime/pages";
import { TextArea } from "../widgets/TextArea";
import { ACT_SendMIM_Mobile } from "./notice";

page("Kalto_Mobile.MIM_Mobile_NewEdit", {
  title: ["MİM'e bildir", "Notify Mim"],
  layout: "BottomBar_HomeArea",
  // Once the text has arrived, nothing that matters is lost.
  loses: ({ MIM: notice }) => (notice.Response ? false : undefined),
  // A notice has one picture: `onAdd` is missing while `image` has contents and returns when a
  // refused picture is emptied. The text is locked once `Response` is there, because a further try
  // sends only the picture and an edit would never reach the server.
  content: ({ MIM: notice, MIMImage: image }) => (
    <PictureForm
      pictures={[image]}
      named
      onAdd={image.HasContents ? undefined : () => addPicture(image)}
      mayAdd={noticeWriters}
      caption={["Gönder", "Post"]}
      may={noticeWriters}
      onSend={() => ACT_SendMIM_Mobile(notice, image)}
    >
      <TextArea
        of={notice}
        at="Description"
        label={["Açıklama", "Description"]}
        class="notifyadaffCommentBox"
        max={500}
        readOnly={!!notice.Response}
      />
    </PictureForm>
  ),
});

page(
  "Kalto_Mobile.MIM_Info_Page",
  infoPage(["Talebiniz başarıyla gönderildi", "Your request was succesfully sent."], { kind: "done" }),
);
