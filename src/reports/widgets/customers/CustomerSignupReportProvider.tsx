/*
 * Reads the signup figures for the period of the surrounding report and hands them, with the state
 * of the reading, to the widgets below. The period comes from useAnalytics, so this has to stand
 * inside an AnalyticsProvider.
 */
import { createContext, type ReactNode, useContext, useMemo } from "react";
import type { CustomerSignupFigures } from "../../records/customers/signupFigures.ts";
import { useCustomerSignupFigures } from "../../records/customers/useCustomerSignupFigures.ts";
import type { ReportReading } from "../../records/ReportReading.ts";
import { useAnalytics } from "../frame/AnalyticsContext.ts";

const CustomerSignupReportContext = createContext({} as CustomerSignupFigures & { reading: ReportReading });

/** Outside of the report it is an empty record. */
export const useCustomerSignupReportContext = () => useContext(CustomerSignupReportContext);

export function CustomerSignupReportProvider({ children }: { children: ReactNode }) {
  const { figures, reading } = useCustomerSignupFigures(useAnalytics().date);
  // Spread first, so that reading wins over a figure of the same name. The memo spares consumers a
  // render while both parts stay the same.
  const report = useMemo(() => ({ ...figures, reading }), [figures, reading]);
  return <CustomerSignupReportContext value={report}>{children}</CustomerSignupReportContext>;
}
