import { Entity } from "../../model/entity";

/** One visit to a protected document, from the choice of its month to the document itself. */
export class DocumentView extends Entity {
  /** The month: yyyyMM of a payslip, yyyy-MM of a letter. */
  SelectedDate = "";
  /** Whether the user has promised to keep the document to themselves. */
  AgreementCheckbox = false;
  /** Where the code went, and what the user typed. */
  PhoneNumber = "";
  OTPCode = "";
}
