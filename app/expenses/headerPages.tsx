/*
 * Builds the first two steps of the expense form, and one list page for each entry of the choices
 * table. Step 1 lets the user pick what all lines share and leads on through
 * NAV_ExpenseFormPage2Mobile; step 2 shows those values again and begins a line. A Choice row
 * opens the list page for its attribute, and the item tapped there goes to pick, which writes it
 * to the same view. The line form uses Choice and frame as well.
 */
import { claimants } from "../../model/roles";
import { pickPage } from "../patterns/pickPage";
import { page } from "../runtime/pages";
import { open } from "../runtime/stack";
import { Button } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import { PickRow } from "../widgets/PickRow";
import { Text } from "../widgets/Text";
import { type Chosen, choices, pick } from "./choices";
import { DS_ExpenseLokasyonObject, savedLines } from "./header";
import { NAV_ExpenseFormPage2Mobile, NAV_ExpenseFormPage3Mobile } from "./lines";
import type { ExpenseEntryViewModel } from "./views";

export const frame = {
  title: ["Personel Masraf Talebi", "Personnel Expense Request"],
  layout: "BottomBar_AppsArea",
} as const;

page("Kalto_ExpenseEntry.PersonnelExpenseForm1_Mobile", {
  ...frame,
  loses: ({ ExpenseEntryViewModel: view }) => savedLines(view),
  content: ({ ExpenseEntryViewModel: view }) => {
    // Saved lines are sent under one company and expense center, and picking a company would clear
    // the data they were chosen from. The currency stays open to change, because the totals are
    // worked out again on the way on.
    const isFixed = view.Request.Lines.length > 0;
    return (
      <Container class={["spacingInnerMedium", "gapMedium"]}>
        <Choice of={view} at="FaturaSirketi" readOnly={isFixed} />
        <Choice of={view} at="MasrafMerkeziObject" readOnly={isFixed} />
        {isFixed && (
          <Text
            text={[
              "Kayıtlı harcamalar bu şirkete ve masraf merkezine ait.",
              "Your saved expenses belong to this company and expense center.",
            ]}
          />
        )}
        <Choice of={view} at="ParaBirimi" />
        {DS_ExpenseLokasyonObject(view) && <Choice of={view} at="LokasyonObject" />}
        <Button
          class="atOnce"
          caption={["İleri", "Continue"]}
          for={claimants}
          may={claimants}
          onTap={() => NAV_ExpenseFormPage2Mobile(view)}
        />
      </Container>
    );
  },
});

page("Kalto_ExpenseEntry.PersonnelExpenseForm2_Mobile", {
  ...frame,
  content: ({ ExpenseEntryViewModel: view }) => (
    <Container class={["spacingInnerMedium", "gapMedium"]}>
      {(["FaturaSirketi", "MasrafMerkeziObject", "ParaBirimi"] as const).map((at) => {
        // The label is a pair, Turkish first. Each half gets its own colon, so the currency reads
        // "Para Birimi :" or "Currency :".
        const [turkish, english] = choices[at].label;
        return (
          <Row key={at} class={["flexWrap", "gapMedium", "alignChildrenStart"]}>
            <Text
              class={["expenseentrytext", "textBold", "textLarge", "expenseEntryHalf"]}
              text={[`${turkish} :`, `${english} :`]}
            />
            <Text class="expenseEntryHalf" text={view[at]?.Text} />
          </Row>
        );
      })}
      <Button
        class={["spacingOuterTopLargest", "atOnce"]}
        caption={["Harcama Ekle", "Add Expense"]}
        for={claimants}
        may={claimants}
        onTap={() => NAV_ExpenseFormPage3Mobile(view)}
      />
    </Container>
  ),
});

// Runs once, when this module is loaded. `at` is new in each round, so the functions of a page
// keep their own attribute. A new entry in choices gets its page here, but its name must also be
// registered in feature.ts.
for (const at of Object.keys(choices) as Chosen[]) {
  page(
    pageOf(at),
    pickPage({
      title: frame.title,
      may: claimants,
      // Read from the view when called, since the lists can arrive or be replaced after the page
      // was registered.
      among: ({ ExpenseEntryViewModel: view }: { ExpenseEntryViewModel: ExpenseEntryViewModel }) =>
        choices[at].among(view),
      // Only the lists that come with the company can be missing.
      missing: ["Seçenekleri görmek için şirketi seçin.", "Select the company to see the choices."],
      onPick: (item, { ExpenseEntryViewModel: view }) => pick(at, item, view),
    }),
  );
}

/** The row of a form that leads to one of these pages. */
export const Choice = ({ of: view, at, readOnly }: { of: ExpenseEntryViewModel; at: Chosen; readOnly?: boolean }) => (
  <PickRow
    class="expenseEntryField"
    of={view}
    at={at}
    label={choices[at].label}
    prompt={choices[at].prompt}
    readOnly={readOnly}
    may={claimants}
    onTap={() => open(pageOf(at), { ExpenseEntryViewModel: view })}
  />
);

/**
 * A function declaration, so the loop above can call it before this line is reached.
 */
function pageOf(at: Chosen) {
  // `as const` keeps the exact names in the type, so they can be checked against the registered
  // pages. PypObject gives Kalto_ExpenseEntry.PersonnelExpenseForm1_SelectPYP.
  return `Kalto_ExpenseEntry.PersonnelExpense${choices[at].page}` as const;
}
