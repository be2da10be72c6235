/*
 * Reads the monthly expense summaries of the branch in scope for a range of months. The zone of
 * the business goes along with the request, and nothing is asked for without the right to read.
 */
import { useQuery } from "@tanstack/react-query";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { callGetExpenseSummaries } from "./expenseCalls.ts";
import { useExpenseScope } from "./useExpenseScope.ts";

/** Months as "2026-05". `summaries` is undefined until they have been read. */
export function useExpenseMonthlySummaries({ fromMonth, toMonth }: { fromMonth: string; toMonth: string }) {
  const { businessId, branchId, scope, mayRead } = useExpenseScope();
  const { timeZone } = useTimeZone();
  // The key is built from the business and the months, so the branch is added to it. Without that,
  // two branches would share one cached answer.
  const { data, error, refetch } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.REALTIME],
    queryKey: [...QUERY_KEYS.expenses.monthlySummaries(businessId, fromMonth, toMonth), branchId],
    queryFn: () => callGetExpenseSummaries({ ...scope, fromMonth, toMonth, timezone: timeZone }),
    enabled: mayRead,
  });
  return { summaries: data?.summaries, error, refetch };
}
