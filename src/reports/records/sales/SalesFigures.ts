import type { Payment } from "../../../../contracts/records/Payment.ts";
import type { SalesReportMeta } from "../../../../contracts/records/SalesReport.ts";
import type { SalesReportData } from "../../../../contracts/records/SalesReportData.ts";
import type { ReportWindow } from "../reportPeriod.ts";

/** The figures of a period, from the reports service or from payments; those that no answer has brought are missing. */
export interface SalesFigures extends Partial<SalesReportData>, Partial<ReportWindow> {
  meta?: SalesReportMeta | undefined;
  /** The latest of the period, or all of them. */
  payments?: Payment[] | undefined;
  /** What a point of the two series stands for; a day without it. */
  effectiveGranularity?: "daily" | "monthly" | undefined;
  isLongPeriod?: boolean | undefined;
}

/** What the tables of figures need to be put into words. */
export interface SalesWords {
  t: (key: string) => string;
  /** The business's, as its record has it. */
  currency: string;
  /** The business's. */
  timeZone: string;
  canViewCommissionValues: boolean;
  /** Undefined for somebody who has left. */
  nameMember: (userId: string) => string | undefined;
  /** A method of the business's own has no text. */
  namePaymentMethod: (method: string) => string;
}
