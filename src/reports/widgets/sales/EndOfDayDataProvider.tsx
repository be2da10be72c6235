/*
 * Reads the paid payments within today's window, works out the sales figures from them and hands
 * both to the children through SalesDataContextProvider. The window is set when the component
 * mounts and again only when the time zone changes, so it does not move on at midnight. A minute
 * clock notices that it has passed, which matters only to viewers who may see today alone: for
 * them the report is then marked as over.
 */
import { type ReactNode, useMemo } from "react";
import { LIST_OPERATOR } from "../../../../contracts/lists.ts";
import { PAYMENT_STATUS } from "../../../../contracts/payments.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { seesBranchFigures } from "../../../core/permissions/useAccess.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { useMinuteClock } from "../../../core/time/useMinuteClock.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { extractReportData } from "../../../payments/records/extractReportData.ts";
import { callListAllPayments } from "../../../payments/records/paymentCalls.ts";
import { findListRights } from "../../../payments/records/paymentRights.ts";
import { usePaymentViewer } from "../../../payments/records/usePaymentViewer.ts";
import { createDefaultRange, getReportWindow } from "../../records/reportPeriod.ts";
import { useBranchReading } from "../../records/useBranchReading.ts";
import { SalesDataContextProvider } from "./SalesDataContextProvider.tsx";

/** The sales figures of the current branch's paid payments of the day on which the page was opened. */
export function EndOfDayDataProvider({ children }: { children: ReactNode }) {
  const { timeZone } = useTimeZone();
  // The window is part of the query key and of the record below. Worked out anew on each render,
  // it could move on to the next day and would renew that record every time.
  const window = useMemo(() => getReportWindow(createDefaultRange("today", timeZone)), [timeZone]);
  const seesTodayAlone = !useSeesPastDays();
  // Those who may also see past days never get this mark, and keep an ordinary report after
  // midnight.
  const isOver = useMinuteClock() > window.toDateTime && seesTodayAlone;
  const { data: payments, ...reading } = useBranchReading({
    getQueryKey: ({ businessId, branchId }) =>
      QUERY_KEYS.analytics.payments(businessId, branchId, window.fromDateTime, window.toDateTime),
    read: (scope) =>
      callListAllPayments({
        ...scope,
        ...window,
        filters: [{ key: "status", value: PAYMENT_STATUS.PAID, operator: LIST_OPERATOR.EQUALS }],
      }),
    ...(seesTodayAlone && { lastSecond: window.toDateTime }),
  });
  const { hasAnswer, loading, refetch, readAt } = reading;
  // Once the day is over, isOver tells the state, and an error of the reading is no longer passed
  // on.
  const error = isOver ? undefined : reading.error;
  // The provider below expects the same record while nothing has changed; a new one on every
  // render would redraw all readers of the context. The window is spread after the extracted
  // figures, so its times win over fields of the same name.
  const sales = useMemo(
    () => ({
      ...extractReportData(payments, timeZone),
      ...window,
      payments,
      hasAnswer,
      loading,
      error,
      refetch,
      readAt,
      isOver,
    }),
    [payments, timeZone, window, hasAnswer, loading, error, refetch, readAt, isOver],
  );
  return <SalesDataContextProvider sales={sales}>{children}</SalesDataContextProvider>;
}

/** Whoever may see neither all payments nor all reports may have the right to today's takings alone. */
function useSeesPastDays(): boolean {
  // Read before the "||" below on purpose: a hook placed behind it would be skipped whenever
  // seesAll is true, and hooks must run in the same order on every render.
  const seesReports = useAppStore(seesBranchFigures);
  return findListRights(usePaymentViewer()).seesAll || seesReports;
}
