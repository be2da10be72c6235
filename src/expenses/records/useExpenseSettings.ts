/*
 * Reads the expense settings of a branch, derives the category options for selects, and writes
 * changes to the settings. A write reads the stored settings first, resolves the changes against
 * them and sends only the resulting fields. The saved answer then goes into the same cache entry
 * that the query reads, so the screens show it without another request.
 */
import { useQuery, useQueryClient } from "@tanstack/react-query";
import { useMemo } from "react";
import { DEFAULT_EXPENSE_CATEGORIES } from "../../../contracts/expenses.ts";
import type { ExpenseCategory, ExpenseSettings } from "../../../contracts/records/Expense.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { logger } from "../../core/logging/logger.ts";
import { settleWrite } from "../../core/services/lostAnswers.ts";
import { type Changes, holdsChanges, resolveChanges } from "../../core/services/recordChanges.ts";
import { callGetExpenseSettings, callPutExpenseSettings } from "./expenseCalls.ts";
import { useExpenseScope } from "./useExpenseScope.ts";

/**
 * One shared array, so that `categories` keeps its identity between renders while there are no
 * settings.
 */
const NONE: ExpenseCategory[] = [];

/** The stored ones, or the built-in ones where there are none. */
export const listCategories = ({ categories }: Partial<ExpenseSettings>): ExpenseCategory[] =>
  categories?.length ? categories : DEFAULT_EXPENSE_CATEGORIES;

export function useExpenseSettings(ownBranchId?: string) {
  const queryClient = useQueryClient();
  const { businessId, branchId, scope, mayRead } = useExpenseScope(ownBranchId);
  // Used by the query and by `setQueryData` below; the two must match, or a save would not show.
  const queryKey = [...QUERY_KEYS.expenses.settings(businessId), branchId];
  const {
    data: settings,
    isPending,
    error,
    refetch,
  } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.SETTINGS],
    queryKey,
    queryFn: () => callGetExpenseSettings(scope),
    enabled: mayRead,
  });
  // Until the settings are there, nobody knows whether the built-in categories are this branch's.
  const categoryOptions = useMemo(
    () =>
      (settings ? listCategories(settings) : []).flatMap(({ categoryId, name, emoji }) =>
        categoryId && name ? { value: categoryId, label: name, emoji } : [],
      ),
    [settings],
  );

  /** Sends these fields alone. */
  async function updateExpenseSettings(changes: Changes<ExpenseSettings>): Promise<ExpenseSettings> {
    // `mayRead` only guards the query, so the write needs a check of its own.
    if (!businessId) throw new Error("Missing businessId for expense settings update");
    try {
      // Resolved against a fresh reading, as the cached settings may be out of date.
      const fields = resolveChanges<ExpenseSettings>(changes, await callGetExpenseSettings(scope));
      const saved = await settleWrite(
        () => callPutExpenseSettings({ ...scope, settings: fields }),
        async () => {
          // Reads the settings back: if they hold the sent fields they count as the saved answer,
          // otherwise `undefined` says that the write is not to be seen.
          const stored = await callGetExpenseSettings(scope);
          return holdsChanges(stored, fields) ? stored : undefined;
        },
      );
      queryClient.setQueryData(queryKey, saved);
      // The expenses bear the names of their categories.
      void queryClient.invalidateQueries({ queryKey: QUERY_KEYS.expenses.all });
      return saved;
    } catch (failure) {
      // Logged and thrown on, so the caller still has to handle the failure.
      logger.error("Failed to update expense settings", failure);
      throw failure;
    }
  }

  return {
    settings,
    /** As stored, without the built-in ones. */
    categories: settings?.categories ?? NONE,
    categoryOptions,
    isLoading: isPending,
    error,
    refetch,
    updateExpenseSettings,
  };
}
