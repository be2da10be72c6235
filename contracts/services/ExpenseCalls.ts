import type { ARCHIVE_EXPENSE } from "../expenses.ts";
import type { ListAnswer, ListRequest } from "../lists.ts";
import type {
  Expense,
  ExpenseCategory,
  ExpenseMonthlySummary,
  ExpenseSettings,
  ReceiptExtraction,
  RecurringExpenseTemplate,
} from "../records/Expense.ts";

export interface BranchScope {
  businessId: string;
  businessBranchId: string;
}

export type ExpenseListRequest = ListRequest & Partial<BranchScope>;

export interface ExpenseWrite {
  data: Expense;
  /** The rule "none" makes no template. */
  options: { operation: "CREATE" | "EDIT"; recurringTemplate?: { rrule: string } };
}

export interface TemplateWrite {
  /** The whole template, but for a deletion. */
  data: Partial<RecurringExpenseTemplate> & { templateId: string };
  options: { operation: "EDIT" | "DELETE" };
}

export interface ExtractionRequest {
  receiptUrls: string[];
  categories: Required<ExpenseCategory>[];
  currency: string;
}

/** Months as "2026-05"; both belong to the range. */
export interface SummariesRequest extends BranchScope {
  fromMonth: string;
  toMonth: string;
  timezone: string;
}

export interface ExpenseWithTemplate {
  expense: Expense;
  recurringTemplate?: RecurringExpenseTemplate;
}

/** What a branch spends, on the finance service. A new expense is written under the id "create". */
export interface ExpenseCalls {
  "/b/{businessId}/expenses": { post: { body: ExpenseListRequest; answer: ListAnswer<Expense> } };
  "/b/{businessId}/expenses/{expenseId}": {
    get: { answer: ExpenseWithTemplate };
    put: { body: ExpenseWrite; answer: { expense: Expense } };
    post: {
      body: Pick<Expense, "businessId" | "branchId" | "businessBranchId"> & {
        actionId: typeof ARCHIVE_EXPENSE;
      };
    };
  };
  "/b/{businessId}/expenses/settings": {
    post: { body: BranchScope; answer: ExpenseSettings };
    /** Fields that are not sent stay as they are. */
    put: { body: BranchScope & ExpenseSettings; answer: ExpenseSettings };
  };
  "/b/{businessId}/expenses/recurring": {
    post: { body: ListRequest & BranchScope; answer: ListAnswer<RecurringExpenseTemplate> };
  };
  "/b/{businessId}/expenses/recurring/{templateId}": {
    put: { body: TemplateWrite; answer: { template: RecurringExpenseTemplate } };
  };
  "/b/{businessId}/expenses/extract-receipt": {
    post: { body: ExtractionRequest; answer: ReceiptExtraction };
  };
  "/b/{businessId}/expenses/summaries": {
    post: { body: SummariesRequest; answer: { summaries: ExpenseMonthlySummary[] } };
  };
}
