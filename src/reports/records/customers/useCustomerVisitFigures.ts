/*
 * Loads the visits to the current branch and the points and balances of the whole business for the
 * same days, and counts both in one pass. The two differ in scope, so a change of branch asks anew
 * for visits but not for holdings. `reading` joins the state of both requests.
 */
import { useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { toReading } from "../ReportReading.ts";
import type { ReportDateRange } from "../reportPeriod.ts";
import { useBranchReading } from "../useBranchReading.ts";
import { useJoinedReading } from "../useJoinedReading.ts";
import { callGetCustomerRewardsAndBalance, callGetCustomerVisits } from "./customerAnalyticsCalls.ts";
import { getReportDates } from "./getReportDates.ts";
import { countVisits } from "./visitFigures.ts";

/** Who came to the current branch in the period, and what the business's customers held. */
export function useCustomerVisitFigures(date: ReportDateRange) {
  // The zone may be undefined here; `countVisits` then leaves out the hours instead of guessing
  // them.
  const { businessId = "", timeZone } = useAppContext().business ?? {};
  const { afterDate, beforeDate } = getReportDates(date);
  const visits = useBranchReading({
    getQueryKey: (scope) =>
      QUERY_KEYS.analytics.customersVisits(scope.businessId, scope.branchId, beforeDate, afterDate),
    read: (scope) => callGetCustomerVisits({ ...scope, beforeDate, afterDate }),
  });
  const holdings = useQuery({
    queryKey: QUERY_KEYS.analytics.customersRewards(businessId, beforeDate, afterDate),
    queryFn: () => callGetCustomerRewardsAndBalance({ businessId, beforeDate, afterDate }),
    enabled: businessId !== "",
  });
  // The empty lists are made inside the memo, as a new list on each render would defeat it if it
  // were a dependency.
  const figures = useMemo(
    () => countVisits(visits.data ?? [], holdings.data ?? [], timeZone),
    [visits.data, holdings.data, timeZone],
  );
  return { figures, reading: useJoinedReading(visits, toReading(holdings)) };
}
