import { createContext, useContext } from "react";
import type { useReportDateRange } from "./useReportDateRange.ts";
import type { WidgetLayoutItem } from "./useWidgetLayout.ts";

/** What a report's page, its date selector and its figures share. */
interface AnalyticsContextValue extends ReturnType<typeof useReportDateRange> {
  /** The widgets that can be added are shown. */
  splitPanelOpen: boolean;
  setSplitPanelOpen: (isOpen: boolean) => void;
  layout: readonly WidgetLayoutItem[];
  setLayout: (layout: WidgetLayoutItem[]) => void;
  resetLayout: () => void;
}

export const AnalyticsContext = createContext({} as AnalyticsContextValue);

/** Outside of a report it is an empty record. */
export const useAnalytics = () => useContext(AnalyticsContext);
