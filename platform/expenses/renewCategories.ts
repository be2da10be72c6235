import { DEFAULT_EXPENSE_CATEGORIES } from "../../contracts/expenses.ts";
import type { ExpenseCategory, ExpenseFacts } from "../../contracts/records/Expense.ts";
import type { RecordStore, Shelf } from "../RecordStore.ts";
import { expensesOf, templatesOf } from "./expenseShelves.ts";

interface BranchOfBusiness {
  businessId: string;
  /** Undefined for what belongs to the whole business. */
  branchId: string | undefined;
}

/** The branch's expenses and templates carry their category's name and emoji, by which they are found and summed. */
export function renewCategories(
  store: RecordStore,
  { businessId, branchId }: BranchOfBusiness,
  saved: ExpenseCategory[],
): void {
  const categories = saved.length > 0 ? saved : DEFAULT_EXPENSE_CATEGORIES;
  const byId = new Map(categories.map((category) => [category.categoryId, category]));
  function renewOn<Facts extends ExpenseFacts>(shelf: Shelf<Facts>): void {
    for (const { key, record } of shelf.listPlaced(businessId, { branchId })) {
      const { name, emoji } = byId.get(record.categoryId) ?? {};
      const isKept = record.categoryName === name && record.categoryEmoji === emoji;
      if (!name || isKept || (record.branchId || undefined) !== branchId) continue;
      shelf.put(businessId, key.id, { ...record, categoryName: name, categoryEmoji: emoji });
    }
  }
  renewOn(expensesOf(store));
  renewOn(templatesOf(store));
}
