import type { SeriesPoint } from "./SalesReportData.ts";

/** The expense figures of a period, as the reports service sends them. Amounts are in the main unit of the currency. */
export interface ExpenseReport {
  data: ExpenseReportData;
  meta: ExpenseReportMeta;
}

export interface ExpenseTotals {
  totalAmount: number;
  expenseCount: number;
  avgPerExpense: number;
  avgDailySpend: number;
}

export interface ExpenseReportData extends ExpenseTotals {
  /** As long as the period, and right before it. */
  previousPeriod: ExpenseTotals;
  expenseTimeSeries: SeriesPoint[];
  cumulativeTimeSeries: SeriesPoint[];
  byCategory: Record<string, ExpenseCategoryTotal>;
  /** Those that a template has made, and the others. */
  recurringAmount: number;
  recurringCount: number;
  oneTimeAmount: number;
  oneTimeCount: number;
  dayOfWeekPattern: { day: string; avgAmount: number }[];
  /** The latest ones first. */
  recentExpenses: RecentExpense[];
}

interface ExpenseCategoryTotal {
  categoryName?: string;
  categoryEmoji?: string;
  amount: number;
}

export interface RecentExpense {
  expenseId: string;
  /** These two are in seconds, or from 100000000000 on in milliseconds. */
  date?: number;
  createdAt?: number;
  description?: string;
  notes?: string;
  templateId?: string;
  categoryName?: string;
  categoryEmoji?: string;
  amount: number;
}

interface ExpenseReportMeta {
  /** What one point of the two series stands for. */
  granularity: "daily" | "monthly";
  recordCount: number;
  recentExpensesLimit: number;
  /** In Unix seconds. */
  generatedAt: number;
  message?: string;
}
