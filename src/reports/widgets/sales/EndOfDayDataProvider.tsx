import { useQuery } from "@tanstack/react-query";
import { type ReactNode, useMemo } from "react";
import { LIST_OPERATOR } from "../../../../contracts/lists.ts";
import { PAYMENT_STATUS } from "../../../../contracts/payments.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { extractReportData } from "../../../payments/records/extractReportData.ts";
import { callListAllPayments } from "../../../payments/records/paymentCalls.ts";
import { createDefaultRange, getReportWindow } from "../../records/reportPeriod.ts";
import { SalesDataContextProvider } from "./SalesDataContextProvider.tsx";

/** The sales figures of the current branch's paid payments of the day on which the page was opened. */
export function EndOfDayDataProvider({ children }: { children: ReactNode }) {
  const { timeZone } = useTimeZone();
  const businessId = useAppContext().business?.businessId;
  const branchId = useAppStore((state) => state.currBranch?.branchId);
  const window = useMemo(() => getReportWindow(createDefaultRange("today", timeZone)), [timeZone]);
  const query = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.COLLECTION],
    queryKey: QUERY_KEYS.analytics.payments(businessId, branchId, window.fromDateTime, window.toDateTime),
    queryFn: () =>
      callListAllPayments({
        ...window,
        businessId: businessId ?? "",
        branchId,
        filters: [{ key: "status", value: PAYMENT_STATUS.PAID, operator: LIST_OPERATOR.EQUALS }],
      }),
    enabled: Boolean(businessId && branchId),
    meta: { cache: false },
  });
  const { data: payments, isFetching: loading, error, refetch } = query;
  const sales = useMemo(
    () => ({
      ...extractReportData(payments, timeZone),
      ...window,
      ...{ payments, loading, refetch, error: error ?? undefined, hasAnswer: payments !== undefined },
    }),
    [payments, timeZone, window, loading, refetch, error],
  );
  return <SalesDataContextProvider sales={sales}>{children}</SalesDataContextProvider>;
}
