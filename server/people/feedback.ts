import type { Row } from "../../model/entity";
import { Feedback, FeedbackImage } from "../../model/feedback";
import { report } from "../company/reports";
import type { Session } from "../runtime/action";
import { onUpload } from "../runtime/sync";

// Text and picture arrive together, in either order: the report about the second replaces that about the first.
onUpload(Feedback, tell);
onUpload(FeedbackImage, ({ FeedbackImage_Feedback: of }, session) => tell(session.db.get(Feedback, of), session));

function tell(feedback: Row<Feedback> | undefined, session: Session): void {
  if (!feedback) return;
  const { id, Title, Content } = feedback;
  const { db } = session;
  const image = db.first(FeedbackImage, { FeedbackImage_Feedback: id });
  const files = image ? [{ of: FeedbackImage, id: image.id, name: image.Name }] : [];
  report(session, "FeedbackMailbox", `Uygulama geri bildirimi: ${Title}\n\n${Content}`, { files, about: id });
}
