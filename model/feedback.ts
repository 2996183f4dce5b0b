import { Entity, one, stored } from "./entity";
import { Picture } from "./file";

/** What somebody says of the app. */
export class Feedback extends Entity {
  static stored = stored<Feedback>("Kalto_Web.Feedback", "up");
  Title = "";
  Content = "";
}

/** Every feedback has one, even if the user added no picture. */
export class FeedbackImage extends Picture {
  static stored = stored<FeedbackImage>("Kalto_Web.FeedbackImage", "up");
  FeedbackImage_Feedback = one(() => Feedback);
}
