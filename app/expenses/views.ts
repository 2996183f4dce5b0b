import { date, Entity, number } from "../../model/entity";
import type { VehicleNeed } from "../../model/expenses";
import type { Decimal } from "../../model/money";
import type { Answer } from "../runtime/server";

/** Something that the server offers. What has no `Value` goes by its text. */
export interface Item {
  Text: string;
  Value?: string;
  /** Only an expense type has it. */
  HarcamaTuruTypeValue?: VehicleNeed;
}

export type Budget = Answer<"expenses", "budget"> & { ExpenseType: string };

/** What all view models of one request share. */
export class ExpenseRequest extends Entity {
  ExpenseEntryFormLoadResponse?: Answer<"expenses", "formLoad"> = undefined;
  Header?: ExpenseEntryViewModel = undefined;
  /** A line is saved when it stands here. */
  Lines: readonly ExpenseEntryViewModel[] = [];
}

/** The header of a request for expenses, or one of its lines. */
export class ExpenseEntryViewModel extends Entity {
  Request = undefined as unknown as ExpenseRequest;
  // What a line takes over from the header.
  ExpenseEntryExpenseCenterResponse?: Answer<"expenses", "expenseCenter"> = undefined;
  ExpenseEntryFormLoadDetailResponse?: Answer<"expenses", "formLoadDetail"> = undefined;
  PypVisibility = false;
  // The header's own.
  FaturaSirketi?: Item = undefined;
  MasrafMerkeziObject?: Item = undefined;
  ParaBirimi?: Item = undefined;
  LokasyonObject?: Item = undefined;
  TotalAmount?: Decimal = undefined;
  TotalAmountWithoutKDV?: Decimal = undefined;
  KDVAmount?: Decimal = undefined;
  // A line's own.
  BelgeTuruObject?: Item = undefined;
  DocumentDate = date();
  SerialNumber = "";
  OrderNumber = "";
  HarcamaTuruObject?: Item = undefined;
  ExpenseTypeVisibility = false;
  Firm = "";
  isRent = false;
  PlakaObject?: Item = undefined;
  RentTime = number();
  Amount = number();
  TutarTipObject?: Item = undefined;
  KDVOran?: Item = undefined;
  PypObject?: Item = undefined;
  Description = "";
  // What saving makes of it.
  ExpenseEntryExpenseModel?: ExpenseEntryExpenseModel = undefined;
  Expense?: Expense = undefined;
  Budget?: Budget = undefined;
}

/** The saved values of a line, which are what is sent. */
export interface ExpenseEntryExpenseModel {
  DocumentDate?: Date;
  SerialNumber: string;
  OrderNumber: string;
  DocumentType: string;
  DocumentTypeName: string;
  ExpenseType: string;
  ExpenseTypeName: string;
  PlakaBilgisi: string;
  PlakaBilgisiName: string;
  KiralikAracGunSuresi: string;
  Firm: string;
  Amount: string;
  AmountType: string;
  AmountTypeName: string;
  KDV: string;
  KDVName: string;
  Description: string;
  PYPOgesi: string;
}

/** The card of a saved line. */
export interface Expense {
  DocumentDate?: Date;
  DocumentType: string;
  ExpenseType: string;
  /** With VAT, in the request's currency. */
  TotalAmount: Decimal;
  ExpenseEntryViewModel: ExpenseEntryViewModel;
}
