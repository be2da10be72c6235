/*
 * Creates, edits and deletes expenses for the screens. A created or edited expense is first put
 * into the cache of its details page, and the whole promise goes through `thenRefresh`; deletions
 * go through `removeEach` one expense at a time.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import type { Expense } from "../../../contracts/records/Expense.ts";
import type { ExpenseWithTemplate } from "../../../contracts/services/ExpenseCalls.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { type Changes, saveChanges } from "../../core/services/recordChanges.ts";
import { createExpenseWriter, type NewExpense } from "./createExpenseWriter.ts";
import { callArchiveExpense, callGetExpense, callPutExpense, type ExpenseAddress } from "./expenseCalls.ts";
import { findExpense } from "./useExpenseDetails.ts";
import { useExpenseWrites } from "./useExpenseWrites.ts";

export function useExpenseMutations() {
  const queryClient = useQueryClient();
  const { thenRefresh, removeEach } = useExpenseWrites();
  // The writer lives in state because it must remember earlier tries across renders, or a lost
  // answer could lead to a second expense. It is itself a function, which React would call if it
  // were passed bare, hence the arrow here and in `setCreate`.
  const [create, setCreate] = useState(() => createExpenseWriter());

  /** Its page shows it as it was saved, without waiting for another reading. */
  function keep(expense: Expense): Expense {
    // Spreading what was cached keeps the recurring template; null or undefined adds nothing.
    queryClient.setQueryData<ExpenseWithTemplate | null>(
      QUERY_KEYS.expenses.details(expense.businessId, expense.expenseId),
      (before) => ({ ...before, expense }),
    );
    return expense;
  }

  return {
    createExpense: (input: NewExpense) => thenRefresh(create(input).then(keep)),
    /** The next one is no further try of one whose answer was lost. */
    beginAnotherExpense: () => setCreate(() => createExpenseWriter()),
    editExpense: (address: ExpenseAddress, changes: Changes<Expense>) =>
      thenRefresh(
        saveChanges<Expense>({
          // Read from the service, not the cache. If the expense is gone this throws, where
          // findExpense would give null.
          read: async () => (await callGetExpense(address)).expense,
          write: async (expense) => (await callPutExpense({ expense, operation: "EDIT" })).expense,
          changes,
        }).then(keep),
      ),
    deleteExpenses: (expenses: ExpenseAddress[]) =>
      removeEach(expenses, {
        send: callArchiveExpense,
        // Only null means gone. A check that fails for another reason throws.
        isGone: async (expense) => (await findExpense(expense)) === null,
      }),
  };
}
