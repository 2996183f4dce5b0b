/*
 * Shows the expenses saved so far in a request, with their budgets and totals, and leads on to
 * adding, editing, deleting and sending. One header view model ties the pages together: the
 * overview passes it to the list sources, the totals and the cards, and its buttons hand it as a
 * page parameter to the confirmation pages. Those call the sending or deleting action in their
 * `run`, so a tap on the overview itself neither sends nor deletes. A last page stands after the
 * sending and offers a new request.
 */
import { claimants } from "../../model/roles";
import { confirmation, received } from "../patterns/requestPopups";
import { formatDay, formatNumber } from "../runtime/format";
import { page } from "../runtime/pages";
import { open } from "../runtime/stack";
import type { Wording } from "../runtime/texts";
import { Button, IconButton } from "../widgets/Button";
import { Carousel } from "../widgets/Carousel";
import { Container, Row } from "../widgets/Container";
import { Empty } from "../widgets/Empty";
import * as icons from "../widgets/icons";
import { Text } from "../widgets/Text";
import { NAV_ExpenseFormMobile } from "./header";
import { frame } from "./headerPages";
import {
  ACT_ExpenseDeleteMobile,
  ACT_ExpenseEditExpenseMobile,
  ACT_ExpenseSendExpenseMobile,
  DS_ExpenseBudgetList,
  DS_ExpenseList,
  NAV_ExpenseFormPage3Mobile,
} from "./lines";
import { money, Totals } from "./Totals";
import type { Budget, Expense, ExpenseEntryViewModel } from "./views";

page("Kalto_ExpenseEntry.PersonnelExpenseForm4_Mobile", {
  ...frame,
  // `Request.Lines` decides what counts as saved, so the notice for an empty request depends on it
  // and not on what the two carousels receive.
  content: ({ ExpenseEntryViewModel: header }) => (
    <Container class={["spacingInnerMedium", "gapMedium"]}>
      <Carousel of={DS_ExpenseBudgetList(header)}>{(budget) => <BudgetCard of={budget} />}</Carousel>
      <Carousel of={DS_ExpenseList(header)}>{(expense) => <ExpenseCard of={expense} header={header} />}</Carousel>
      <Totals of={header} shows="parts" />
      {!header.Request.Lines.length && (
        <Empty icon={icons.money} text={["Kayıtlı harcama yok.", "There are no saved expenses."]} />
      )}
    </Container>
  ),
  // A request without lines can be added to but not sent: the send button is drawn once
  // `Request.Lines` holds at least one line. It opens the confirmation page with the same header,
  // and the sending waits for the answer there.
  foot: ({ ExpenseEntryViewModel: header }) => (
    <Container class={["expenseEntryFoot", "gapSmall"]}>
      <Totals of={header} shows="sum" />
      <Row class={["justifyContentCenter", "gapMedium"]}>
        <IconButton
          class={["textPrimary", "expenseEntryAdd"]}
          icon={icons.add}
          label={["Harcama Ekle", "Add Expense"]}
          for={claimants}
          may={claimants}
          changes
          onTap={() => NAV_ExpenseFormPage3Mobile(header)}
        />
        {header.Request.Lines.length > 0 && (
          <Button
            class="flexMain"
            caption={["Gönder", "Send"]}
            for={claimants}
            may={claimants}
            onTap={() => open("Kalto_ExpenseEntry.PersonnelExpenseForm5_Mobile", { ExpenseEntryViewModel: header })}
          />
        )}
      </Row>
    </Container>
  ),
});

/**
 * Has to stand above the two pages that spread it, because those calls run while the module loads.
 * The cards and helpers further down can follow later, as they are read when a page is drawn.
 */
const asked = { title: frame.title, icon: icons.warning, may: claimants };

// Takes the header alone, since sending concerns the whole request and not a single expense.
page(
  "Kalto_ExpenseEntry.PersonnelExpenseForm5_Mobile",
  confirmation({ ...asked, run: ({ ExpenseEntryViewModel: header }) => ACT_ExpenseSendExpenseMobile(header) }),
);

// Needs two parameters, the header and the tapped expense; `ExpenseCard` opens it with both.
page(
  "Kalto_ExpenseEntry.PersonnelExpenseForm5_DeleteMobile",
  confirmation({
    ...asked,
    text: ["Harcama silinecektir.", "Expense will be deleted."],
    run: ({ ExpenseEntryViewModel: header, Expense }) => ACT_ExpenseDeleteMobile(Expense, header),
  }),
);

page(
  "Kalto_ExpenseEntry.PersonnelExpenseForm6_Mobile",
  received(
    {
      caption: ["Masraf girişi talebi oluştur", "Create new expense entry request"],
      for: claimants,
      // Hands on no header, unlike the other steps, so the sent request is not carried into the
      // new one.
      onTap: () => NAV_ExpenseFormMobile(),
    },
    false,
  ),
);

/**
 * Calculates nothing: the available amount is shown as the budget brings it, not worked out from
 * the other three figures.
 */
const BudgetCard = ({ of: budget }: { of: Budget }) => (
  <Container class={["homeCampaignCarouselCard", "spacingInnerBottomSmall"]}>
    <Container class="camovervWhiteArea">
      <Row class={values}>
        <Value label={["Harcama Türü", "Expense Type"]} text={short(budget.ExpenseType)} />
        <Value label={["Bütçe", "Budget"]} text={figure(budget.Butce)} />
        <Value label={["Fiili Kullanım", "Actual Budget"]} text={figure(budget.FiiliButce)} />
        <Value label={["Onayda Bekleyen Tutar", "Amount Pending Approval"]} text={figure(budget.OnayBekleyen)} />
        <Value label={["Kullanılabilir Bütçe", "Available"]} text={figure(budget.Kullanilabilir)} />
      </Row>
    </Container>
  </Container>
);

/**
 * Editing passes just the expense, which holds its own line in `ExpenseEntryViewModel`. Deleting
 * goes through the confirmation page and takes the request's header along as well.
 */
const ExpenseCard = ({ of: expense, header }: { of: Expense; header: ExpenseEntryViewModel }) => {
  // The currency belongs to the header, not to the expense. `ParaBirimi` is optional, so without
  // one `money` gets an empty currency text.
  const amount = money(expense.TotalAmount, header.ParaBirimi?.Text ?? "");
  return (
    <Container class="homeCampaignCarouselCard">
      <Container class="camovervWhiteArea">
        <Row class={values}>
          <Value label={["Belge Tarihi", "Document Date"]} text={formatDay(expense.DocumentDate)} />
          <Value label={["Belge Türü", "Document Type"]} text={short(expense.DocumentType)} />
          <Value label={["Harcama Türü", "Expense Type"]} text={short(expense.ExpenseType)} />
        </Row>
        <Row class="justifyContentSpaceBetween">
          <Text class={["textBold", "textDanger", "flexMain"]} text={[`Tutar: ${amount}`, `Amount: ${amount}`]} />
          <IconButton
            icon={icons.edit}
            label={["Harcamayı düzenle", "Edit expense"]}
            may={claimants}
            changes
            onTap={() => ACT_ExpenseEditExpenseMobile(expense)}
          />
          <IconButton
            icon={icons.remove}
            label={["Harcamayı sil", "Delete expense"]}
            may={claimants}
            changes
            onTap={() =>
              open("Kalto_ExpenseEntry.PersonnelExpenseForm5_DeleteMobile", {
                ExpenseEntryViewModel: header,
                Expense: expense,
              })
            }
          />
        </Row>
      </Container>
    </Container>
  );
};

/** Two in a row: the card of the last receipt stays in sight. */
const values = ["flexWrap", "alignChildrenStart", "gapSmall"] as const;

/**
 * The label may come in two languages, but `text` is one finished string, so callers format it
 * first with `figure`, `short` or `formatDay`.
 */
const Value = ({ label, text }: { label: Wording; text: string }) => (
  <Container class="expenseEntryHalf">
    <Text class={["expenseentrytext", "textBold"]} text={label} />
    <Text class="expenseentrytextreg" text={text} />
  </Container>
);

const figure = (value: number) => formatNumber(value, undefined, false);
/**
 * Keeps long names from stretching a card. A text of 32 characters stays whole; one of 33 is cut
 * to 32 plus three dots and so becomes 35 long.
 */
const short = (text: string) => (text.length > 32 ? `${text.slice(0, 32)}...` : text);
