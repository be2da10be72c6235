/*
 * Holds what a report's page shares: the period, the arrangement of widgets and whether the panel
 * for adding them is open. It joins two hooks and one state into a single context value.
 */
import { type ReactNode, useMemo, useState } from "react";
import type { DefaultDateRange } from "../../records/reportPeriod.ts";
import { AnalyticsContext } from "./AnalyticsContext.ts";
import { useReportDateRange } from "./useReportDateRange.ts";
import { type GetDefaultLayout, useWidgetLayout } from "./useWidgetLayout.ts";

export interface AnalyticsProviderProps {
  /** Names what the device remembers of this report. */
  collectionId: string;
  /** Where a report's layouts have a name of their own. */
  layoutId?: string | undefined;
  /**
   * Pass the same function on each render: while the person has no arrangement of their own, a new
   * one makes useWidgetLayout work out and store the default again.
   */
  getDefaultLayout: GetDefaultLayout;
  defaultDateRange?: DefaultDateRange | undefined;
  children: ReactNode;
}

export function AnalyticsProvider(props: AnalyticsProviderProps) {
  // For the collection "sales" the layout is named "analytics-sales", unless layoutId is given.
  const { collectionId, layoutId = `analytics-${collectionId}`, getDefaultLayout, defaultDateRange } = props;
  const [layout, setLayout, resetLayout] = useWidgetLayout(layoutId, getDefaultLayout);
  const period = useReportDateRange(collectionId, defaultDateRange);
  // Taken apart because the hook returns a new object on each render, which would defeat the memo
  // below.
  const { date, setDate, dateMode, setDateMode } = period;
  const [splitPanelOpen, setSplitPanelOpen] = useState(false);
  const value = useMemo(
    () => ({
      date,
      setDate,
      dateMode,
      setDateMode,
      splitPanelOpen,
      setSplitPanelOpen,
      layout,
      setLayout,
      resetLayout,
    }),
    [date, setDate, dateMode, setDateMode, splitPanelOpen, layout, setLayout, resetLayout],
  );
  return <AnalyticsContext value={value}>{props.children}</AnalyticsContext>;
}
