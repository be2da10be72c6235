/*
 * Reads the visit figures for the period that useAnalytics gives and shares them, with the state
 * of the reading, through a context. It has to be rendered below an AnalyticsProvider, as the
 * period is undefined elsewhere.
 */
import { createContext, type ReactNode, useContext, useMemo } from "react";
import { useCustomerVisitFigures } from "../../records/customers/useCustomerVisitFigures.ts";
import type { CustomerVisitFigures } from "../../records/customers/visitFigures.ts";
import type { ReportReading } from "../../records/ReportReading.ts";
import { useAnalytics } from "../frame/AnalyticsContext.ts";

const CustomerVisitReportContext = createContext({} as CustomerVisitFigures & { reading: ReportReading });

/** Outside of the report it is an empty record. */
export const useCustomerVisitReportContext = () => useContext(CustomerVisitReportContext);

export function CustomerVisitReportProvider({ children }: { children: ReactNode }) {
  const { figures, reading } = useCustomerVisitFigures(useAnalytics().date);
  // One flat record, so widgets take figures and reading from the same place; it is rebuilt when
  // either of them changes.
  const report = useMemo(() => ({ ...figures, reading }), [figures, reading]);
  return <CustomerVisitReportContext value={report}>{children}</CustomerVisitReportContext>;
}
