import { useMemo } from "react";
import type { ExpenseCategory, ExpenseFacts } from "../../../contracts/records/Expense.ts";
import { listCategories, useExpenseSettings } from "./useExpenseSettings.ts";

type Filed = Pick<ExpenseFacts, "categoryId" | "categoryName" | "categoryEmoji">;

type FindCategory = (record: Filed) => ExpenseCategory | undefined;

/** Stands for a category that has no emoji, or is gone. */
export const NO_CATEGORY_EMOJI = "📝";

/** "🏠 Rent"; undefined for a category that is gone. */
export const labelCategory = (category: ExpenseCategory | undefined): string | undefined =>
  category && `${category.emoji ?? ""} ${category.name ?? ""}`.trim();

export function useExpenseCategoryMap(ownBranchId?: string) {
  const { settings } = useExpenseSettings(ownBranchId);
  return useMemo(() => {
    const categories = settings ? listCategories(settings) : [];
    const categoryMap = new Map(categories.map((category) => [category.categoryId ?? "", category]));
    // While the settings are not there, the record's own copy is all that is known.
    const findCategory: FindCategory = ({ categoryId, categoryName: name, categoryEmoji: emoji }) =>
      settings || !name ? categoryMap.get(categoryId) : { categoryId, name, emoji };
    return { categoryMap, findCategory };
  }, [settings]);
}
