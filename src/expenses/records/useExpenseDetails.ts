/*
 * Reads one expense and its recurring template through the query cache, keeping "not read yet",
 * "none" and "failed" apart. findExpense makes null of a not-found answer, which is cached like
 * any result, while other failures come out as `error`.
 */
import { useQuery } from "@tanstack/react-query";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { isNotFound } from "../../core/services/takeAnswer.ts";
import { callGetExpense, type ExpenseAddress } from "./expenseCalls.ts";
import { useExpenseScope } from "./useExpenseScope.ts";

export function useExpenseDetails({
  expenseId = "",
  enabled = true,
}: {
  /**
   * Nothing is requested while this is empty.
   */
  expenseId?: string;
  enabled?: boolean;
}) {
  const { businessId, mayRead } = useExpenseScope();
  const { data, error, refetch } = useQuery({
    queryKey: QUERY_KEYS.expenses.details(businessId, expenseId),
    queryFn: () => findExpense({ businessId, expenseId }),
    enabled: enabled && mayRead && expenseId !== "",
  });
  return {
    /** Undefined until it has been read, null if there is none. */
    expense: data === null ? null : data?.expense,
    recurringTemplate: data?.recurringTemplate,
    error,
    refetch,
  };
}

/** Null if there is none, or none any more. */
export async function findExpense(address: ExpenseAddress) {
  try {
    // The await keeps a rejected call inside this try; returned bare, it would pass by the catch.
    return await callGetExpense(address);
  } catch (failure) {
    if (isNotFound(failure)) return null;
    throw failure;
  }
}
