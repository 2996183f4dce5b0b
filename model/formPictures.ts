import { date, stored } from "./entity";
import { Picture } from "./file";

/**
 * A picture of a form that is not sent yet. It lies on this phone only, so no synchronisation takes it: the
 * flow that sends the form hands it over, and then it is forgotten here.
 */
export abstract class FormPicture extends Picture {
  /** The id of the view model that all copies of the form's page share. */
  Form = "";
  /** When the server got it, though the form itself has yet to arrive. */
  SentOn = date();
}

export class DravixImage extends FormPicture {
  static stored = stored<DravixImage>("Kalto_Dravix.DravixImage", "device");
}

export class EthicalFeedbackImage extends FormPicture {
  static stored = stored<EthicalFeedbackImage>("Kalto_EthicalFeedback.EthicalFeedbackImage", "device");
}
