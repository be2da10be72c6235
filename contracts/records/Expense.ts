/** What an expense and the template that repeats it both say. */
export interface ExpenseFacts {
  businessId: string;
  branchId?: string;
  /** The business id with the branch id right behind it, and nothing between them. */
  businessBranchId?: string;
  categoryId: string;
  /** These two are copies from the time of writing. */
  categoryName?: string;
  categoryEmoji?: string;
  description: string;
  amount: number;
  currency?: string;
  notes?: string;
}

export interface Expense extends ExpenseFacts {
  /** "create" until it has been saved. */
  expenseId: string;
  /** Unix seconds of the day on which the money went out. */
  date: number;
  /** In the order in which their uploads finished. */
  receiptUrls?: string[];
  tags?: string[];
  templateId?: string;
  /** What a scan of the receipts answered. */
  aiExtracted?: boolean;
  aiConfidence?: number;
  aiRawResult?: object;
  createdAt?: number;
}

/** The services make an expense of it at each occurrence of its rule. */
export interface RecurringExpenseTemplate extends ExpenseFacts {
  templateId: string;
  /** RFC 5545, with its times as the business's clock shows them. */
  rrule: string;
}

export interface ExpenseCategory {
  categoryId?: string;
  name?: string;
  emoji?: string;
}

/** Each branch has its own. */
export interface ExpenseSettings {
  businessId: string;
  aiReceiptScanEnabled?: boolean;
  /** An empty list counts as none. */
  categories?: ExpenseCategory[];
}

export interface ExpenseDay {
  /** On a forecast day it includes what is forecast. */
  amount?: number;
  forecastAmount?: number;
  isForecast?: boolean;
}

export interface ExpenseMonthlySummary {
  /** "2026-05". */
  month: string;
  /** Of recorded expenses alone, like the categories. */
  totalAmount: number;
  /** By the day of the month, "1" to "31". */
  dailySeries: Record<string, ExpenseDay>;
  byCategory: Record<string, { amount: number; count: number }>;
}

/** What could be read from receipts. */
export interface ReceiptExtraction {
  description?: string;
  amount?: number;
  date?: number;
  categoryId?: string;
  categoryName?: string;
  categoryEmoji?: string;
  suggestedTags?: string[];
  confidence?: number;
  rawResult?: object;
}
