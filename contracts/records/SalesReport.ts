import type { Payment } from "./Payment.ts";
import type { SalesReportData, SeriesPoint } from "./SalesReportData.ts";

/** The sales figures as the reports service sends them. */
export interface SalesReport {
  data: SalesReportFigures;
  meta: SalesReportMeta;
}

export interface SalesReportFigures
  extends Omit<SalesReportData, "dailySalesAggregation" | "dailyCollectionAggregation"> {
  salesTimeSeries: SeriesPoint[];
  collectionTimeSeries: SeriesPoint[];
  /** The latest ones first; empty without `listsAvailable`. */
  recentPayments: Payment[];
}

export interface SalesReportMeta {
  /** What one point of the two series stands for: "yyyy-MM-dd" or "yyyy-MM". */
  granularity: "daily" | "monthly";
  recordCount: number;
  recentPaymentsLimit: number;
  /** False where the period is too long to list payments. */
  listsAvailable: boolean;
  /** In Unix seconds. */
  generatedAt: number;
  message?: string;
}

/** Where a file lies that the service has made. */
export interface ReportFile {
  downloadUrl?: string;
  fileName?: string;
}
