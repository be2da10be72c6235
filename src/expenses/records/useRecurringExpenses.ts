/*
 * Reads the recurring expense templates of a branch, as a list or as a single template picked out
 * of that list. Both ways go through one query, whose key holds the branch and the parsed filters.
 * The single lookup first searches the lists already in the cache to learn the template's own
 * branch, then reads that branch's list. `readTemplates` also serves callers outside React.
 */
import { useQuery, useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import { FREE_TEXT_SEARCH, type ListFilter, type ListKey } from "../../../contracts/lists.ts";
import type { RecurringExpenseTemplate } from "../../../contracts/records/Expense.ts";
import type { BranchScope } from "../../../contracts/services/ExpenseCalls.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { readAllPages } from "../../core/services/readAllPages.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import { parseFreeTextSearchIntoFilter } from "../../design-system/collection/logic/listFilters.ts";
import { callListRecurringExpenseTemplates } from "./expenseCalls.ts";
import { useExpenseScope } from "./useExpenseScope.ts";

/**
 * A shared default, so that `templates` stays the same array on each render before data arrives.
 */
const NONE: RecurringExpenseTemplate[] = [];

interface RecurringExpensesOptions {
  filterText?: string;
  ownBranchId?: string | undefined;
}

export function useRecurringExpenses({ filterText, ownBranchId }: RecurringExpensesOptions = {}) {
  const { businessId, branchId, scope, mayRead } = useExpenseScope(ownBranchId);
  const filters = parseFreeTextSearchIntoFilter({ filterText, propertyName: FREE_TEXT_SEARCH });
  const {
    data = NONE,
    isPending,
    isFetching,
    error,
    refetch,
  } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.REALTIME],
    queryKey: [...QUERY_KEYS.expenses.recurring(businessId), branchId, filters],
    // Reads to the last page, so a search in the result is not limited to the first one.
    queryFn: () => readTemplates(scope, filters),
    enabled: mayRead,
  });
  return { templates: data, isLoading: isPending, isFetching, error, refetch };
}

/** There is no call for one template. `template` is undefined until the list says so, and null if it has none. */
export function useRecurringTemplate(templateId: string) {
  const { businessId } = useExpenseScope();
  const queryClient = useQueryClient();
  // Another branch in the header takes nothing away, neither while it is open nor once it is saved.
  const [found, setFound] = useState(() =>
    queryClient
      .getQueriesData<RecurringExpenseTemplate[]>({ queryKey: QUERY_KEYS.expenses.recurring(businessId) })
      .flatMap(([, list]) => list ?? [])
      .find((template) => template.templateId === templateId),
  );
  // `found` may stem from an earlier `templateId`. Its branch counts only if the ids match;
  // otherwise the current branch is read.
  const ownBranchId = found?.templateId === templateId ? found.branchId : undefined;
  const { templates, isLoading, isFetching, error, refetch } = useRecurringExpenses({ ownBranchId });
  const listed = templates.find((template) => template.templateId === templateId);
  // Sets state while rendering, which React allows under a condition. Once `found` has the same id
  // the condition is false, so it does not loop.
  if (listed && listed.templateId !== found?.templateId) setFound(listed);
  // Null needs a finished reading without error. While a refetch runs, a template missing from the
  // list is still undefined.
  return { template: listed ?? (isLoading || isFetching || error ? undefined : null), error, refetch };
}

export const readTemplates = (scope: BranchScope, filters?: ListFilter[]) =>
  readAllPages((lastEvaluatedKey: ListKey | undefined) =>
    callListRecurringExpenseTemplates({
      ...scope,
      fromDateTime: nowInSeconds(),
      filters,
      pagination: lastEvaluatedKey && { lastEvaluatedKey },
    }),
  );
