import { type Decimal, hundredths } from "../../model/money";
import { formatAmount } from "../runtime/format";
import { Container, Row } from "../widgets/Container";
import { Text } from "../widgets/Text";
import type { Budget, ExpenseEntryViewModel } from "./views";

const lines = [
  ["TotalAmount", ["Toplam Tutar", "Total Amount"]],
  ["TotalAmountWithoutKDV", ["KDV Hariç Tutar", "Amount without VAT"]],
  ["KDVAmount", ["KDV Tutarı", "VAT Amount"]],
] as const;

interface Props {
  of: ExpenseEntryViewModel;
  /** The sum stays in sight at the foot of a page; its parts would leave no room there when texts are large. */
  shows: "sum" | "parts";
  /** The budget that the expense counts against. */
  budget?: Budget;
}

/** What the saved lines come to; nothing while there is none. */
export const Totals = ({ of: header, shows, budget }: Props) =>
  header.TotalAmount === undefined ? null : (
    <Container>
      {(shows === "sum" ? lines.slice(0, 1) : lines.slice(1)).map(([at, label]) => (
        <Row key={at} class="justifyContentSpaceBetween">
          <Text class="expenseentrytext" text={label} />
          <Text class={at === "TotalAmount" && "textBold"} text={money(header[at])} />
        </Row>
      ))}
      {budget && (
        <Row class="justifyContentSpaceBetween">
          <Text class="expenseentrytext" text={["Kullanılabilir Bütçe", "Available Budget"]} />
          <Text text={formatAmount(budget.Kullanilabilir)} />
        </Row>
      )}
    </Container>
  );

export const money = (value: Decimal | undefined, currency?: string) =>
  formatAmount(value === undefined ? undefined : hundredths(value) / 100, currency);
