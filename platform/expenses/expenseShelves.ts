import type { Expense, ExpenseSettings, RecurringExpenseTemplate } from "../../contracts/records/Expense.ts";
import type { RecordStore } from "../RecordStore.ts";

export interface StoredTemplate extends RecurringExpenseTemplate {
  /** Unix seconds: the occurrences up to here have become expenses. */
  bookedUntil: number;
}

/** Placed by their `date`. Whoever lists or sums them calls `bookDueExpenses` first. */
export const expensesOf = (store: RecordStore) => store.shelf<Expense>("expenses");
export const archivedExpensesOf = (store: RecordStore) => store.shelf<Expense>("archivedExpenses");
export const templatesOf = (store: RecordStore) => store.shelf<StoredTemplate>("expenseTemplates");
/** By the branch's scope key. */
export const expenseSettingsOf = (store: RecordStore) => store.shelf<ExpenseSettings>("expenseSettings");

export const putExpense = (store: RecordStore, expense: Expense): Expense =>
  expensesOf(store).put(expense.businessId, expense.expenseId, expense, expense.date);
