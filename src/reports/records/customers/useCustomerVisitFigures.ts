import { useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import type { ReportDateRange } from "../reportPeriod.ts";
import { callGetCustomerRewardsAndBalance, callGetCustomerVisits } from "./customerAnalyticsCalls.ts";
import { getReportDates } from "./getReportDates.ts";
import { useJoinedReading } from "./useJoinedReading.ts";
import { countVisits } from "./visitFigures.ts";

/** Who came to the current branch in the period, and what the business's customers held. */
export function useCustomerVisitFigures(date: ReportDateRange) {
  const { businessId = "", timeZone } = useAppContext().business ?? {};
  const branchId = useAppStore((state) => state.currBranch?.branchId) ?? "";
  const { afterDate, beforeDate } = getReportDates(date);
  const visits = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.COLLECTION],
    queryKey: QUERY_KEYS.analytics.customersVisits(businessId, branchId, beforeDate, afterDate),
    queryFn: () => callGetCustomerVisits({ businessId, branchId, beforeDate, afterDate }),
    enabled: Boolean(businessId && branchId),
    meta: { cache: false },
  });
  const holdings = useQuery({
    queryKey: QUERY_KEYS.analytics.customersRewards(businessId, beforeDate, afterDate),
    queryFn: () => callGetCustomerRewardsAndBalance({ businessId, beforeDate, afterDate }),
    enabled: businessId !== "",
  });
  const figures = useMemo(
    () => countVisits(visits.data ?? [], holdings.data ?? [], timeZone),
    [visits.data, holdings.data, timeZone],
  );
  return { figures, reading: useJoinedReading(visits, holdings) };
}
