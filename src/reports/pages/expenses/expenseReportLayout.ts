/*
 * Builds the default arrangement of the expense widgets for small, medium and large boards. Four
 * statistics come first, the charts follow in pairs on the large board, and the list of expenses
 * closes it over the full width of eight columns.
 */
import { createDefaultLayout } from "../../widgets/board/createDefaultLayout.ts";

export const getExpenseReportDefaultLayout = createDefaultLayout({
  StatTotalExpenses: { small: [1, 2], medium: [1, 2], large: [2, 2, 0] },
  StatTotalCount: { small: [1, 2], medium: [1, 2], large: [2, 2, 2] },
  StatAvgPerExpense: { small: [1, 2], medium: [1, 2], large: [2, 2, 4] },
  StatAvgDailySpend: { small: [1, 2], medium: [1, 2], large: [2, 2, 6] },
  ExpenseTrend: { small: [2, 5], medium: [4, 5], large: [5, 5, 0] },
  CumulativeSpend: { small: [2, 5], medium: [4, 5], large: [3, 5, 5] },
  ExpenseByCategoryPie: { small: [2, 5], medium: [2, 5], large: [4, 5, 0] },
  TopCategories: { small: [2, 5], medium: [2, 5], large: [4, 5, 4] },
  RecurringVsOnetime: { small: [2, 5], medium: [2, 5], large: [3, 5, 0] },
  DailySpendPattern: { small: [2, 5], medium: [2, 5], large: [5, 5, 3] },
  ExpensesList: { small: [2, 6], medium: [4, 6], large: [8, 6, 0] },
});
