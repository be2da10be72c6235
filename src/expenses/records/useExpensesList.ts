import { useQuery } from "@tanstack/react-query";
import type { ListFilter, ListKey } from "../../../contracts/lists.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { readAllPages } from "../../core/services/readAllPages.ts";
import { callListExpenses } from "./expenseCalls.ts";
import { useExpenseScope } from "./useExpenseScope.ts";

interface WantedExpenses {
  fromDateTime: number;
  toDateTime: number;
  filters?: ListFilter[];
  /** Names the filters, which are no part of the key. */
  queryKeySuffix: string[];
  /** For sums. Without it there is the first page alone. */
  readsToEnd?: boolean;
}

export function useExpensesList({ queryKeySuffix, readsToEnd, ...request }: WantedExpenses) {
  const { businessId, branchId, scope, mayRead } = useExpenseScope();
  const { fromDateTime, toDateTime } = request;
  const readPage = (lastEvaluatedKey?: ListKey) =>
    callListExpenses({
      ...scope,
      branchId,
      ...request,
      pagination: lastEvaluatedKey && { lastEvaluatedKey },
    });
  const { data, error, refetch } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.REALTIME],
    queryKey: [
      ...QUERY_KEYS.expenses.table(businessId, ""),
      ...queryKeySuffix,
      branchId,
      fromDateTime,
      toDateTime,
    ],
    queryFn: async () => (readsToEnd ? readAllPages(readPage) : (await readPage()).result),
    enabled: mayRead,
  });
  /** `expenses` is undefined until they have been read: an empty list says that there are none. */
  return { expenses: data, error, refetch };
}
