/*
 * Shows the form for one expense line, whether new or a copy of a saved one. The fields write
 * straight to the line's own view, and earlier choices decide which fields appear: the document
 * type opens the rest of the form, and the expense type brings in the vehicle fields. Saving goes
 * to NAV_ExpenseFormPage4Mobile, which does the checks. The foot reads the request's header
 * instead of the line, because the totals of the saved lines are kept there.
 */
import { claimants } from "../../model/roles";
import { page } from "../runtime/pages";
import { Button } from "../widgets/Button";
import { CheckBox } from "../widgets/CheckBox";
import { Container } from "../widgets/Container";
import { DatePicker } from "../widgets/DatePicker";
import { Text } from "../widgets/Text";
import { TextArea } from "../widgets/TextArea";
import { TextBox } from "../widgets/TextBox";
import { Choice, frame } from "./headerPages";
import { DS_ExpenseBudgetList, NAV_ExpenseFormPage4Mobile, OCH_ExpenseIsRent } from "./lines";
import { Totals } from "./Totals";

const look = "expenseEntryField";

page("Kalto_ExpenseEntry.PersonnelExpenseForm3_Mobile", {
  ...frame,
  // A saved line stays as it was.
  loses: ({ ExpenseEntryViewModel: view }) => (view.Expense ? false : undefined),
  // Appears once a line is saved. The budget is matched by the name of the expense type now
  // chosen, so it shows when a saved line has that same type; for a type not used before there is
  // just the sum.
  foot: ({ ExpenseEntryViewModel: { Request, HarcamaTuruObject: type } }) =>
    Request.Header &&
    Request.Lines.length > 0 && (
      <Container class="expenseEntryFoot">
        <Totals
          of={Request.Header}
          shows="sum"
          budget={DS_ExpenseBudgetList(Request.Header).find(({ ExpenseType }) => ExpenseType === type?.Text)}
        />
      </Container>
    ),
  content: ({ ExpenseEntryViewModel: view }) => {
    // Until a document type is chosen, the expense type, the firm and the save button are left
    // out. Validation requires the first two, so the button comes together with them.
    const isBegun = !!view.BelgeTuruObject;
    // pick sets ExpenseTypeVisibility along with the expense type, so the vehicle fields follow
    // that choice. With a vehicle, isRent then swaps the plate row for the number of rental days,
    // and validation asks for the same one of the two.
    const { ExpenseTypeVisibility: hasVehicle, isRent } = view;
    return (
      <Container class={["spacingInnerMedium", "gapMedium"]}>
        <Choice of={view} at="BelgeTuruObject" />
        <DatePicker
          class={look}
          of={view}
          at="DocumentDate"
          latest={new Date()}
          label={["Belge Tarihi", "Document Date"]}
          placeholder={["Tarih seçiniz.", "Select date."]}
        />
        <TextBox class={look} of={view} at="SerialNumber" max={50} label={["Seri No", "Serial Number"]} />
        <TextBox class={look} of={view} at="OrderNumber" max={50} label={["Sıra No", "Order Number"]} />
        {view.PypVisibility && <Choice of={view} at="PypObject" />}
        {isBegun && <Choice of={view} at="HarcamaTuruObject" />}
        {isBegun && (
          <TextBox
            class={look}
            of={view}
            at="Firm"
            max={50}
            label={["Alındığı Firma", "Firm"]}
            placeholder={["Firma giriniz.", "Enter firm."]}
          />
        )}
        {hasVehicle && (
          <CheckBox
            of={view}
            at="isRent"
            label={["Araç kiralık mı ?", "Is vehicle rental ?"]}
            onChange={() => OCH_ExpenseIsRent(view)}
          />
        )}
        {isBegun && hasVehicle && !isRent && <Choice of={view} at="PlakaObject" />}
        {isBegun && hasVehicle && isRent && (
          <TextBox
            class={look}
            of={view}
            at="RentTime"
            label={["Kaç günlüğüne kiralandı ?", "For how many days was it rented ?"]}
            placeholder={["Gün", "Day"]}
          />
        )}
        <TextBox class={look} of={view} at="Amount" decimals={2} max={15} label={["Tutar", "Amount"]} />
        <Choice of={view} at="TutarTipObject" />
        <Choice of={view} at="KDVOran" />
        <TextArea class={look} of={view} at="Description" max={500} lines={3} label={["Açıklama", "Description"]} />
        {isBegun ? (
          <Button
            caption={["Harcamayı Kaydet", "Save Expense"]}
            for={claimants}
            may={claimants}
            checks={true}
            onTap={() => NAV_ExpenseFormPage4Mobile(view)}
          />
        ) : (
          <Text
            class="textCenter"
            text={["Harcamayı kaydetmek için belge türünü seçin.", "To save the expense, select its document type."]}
          />
        )}
      </Container>
    );
  },
});
