/*
 * Narrows the customer's history down to what was chosen and draws it as a list or a table. The
 * choice comes from a filter store and the history from the context of the profile. The control
 * bar and the filter panel get no props from here.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import {
  filterHistoryByCategory,
  filterHistoryByDateRange,
  sortHistoryNewestFirst,
} from "../../records/history/historyPipeline.ts";
import { CustomerHistoryControlBar } from "../../widgets/history/CustomerHistoryControlBar.tsx";
import { CustomerHistoryFilterPanel } from "../../widgets/history/CustomerHistoryFilterPanel.tsx";
import { CustomerHistoryList } from "../../widgets/history/CustomerHistoryList.tsx";
import { CustomerHistoryTable } from "../../widgets/history/CustomerHistoryTable.tsx";
import { useCustomerHistoryFilterStore } from "../../widgets/history/useCustomerHistoryFilterStore.ts";
import { useCustomerDetails } from "./useCustomerDetails.ts";

/** What happened to the customer, as far as it was chosen. */
export function RecentActivitiesTab() {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const history = useCustomerDetails().customer?.history;
  const { selectedCategory, dateRange, viewMode } = useCustomerHistoryFilterStore();
  // Worked out again only when the history, the choice or the time zone changes. A missing history
  // counts as an empty one.
  const items = useMemo(() => {
    const ofCategory = filterHistoryByCategory(history ?? [], selectedCategory);
    // The zone decides on which day something happened: 01:00 on 2 July in Kuala Lumpur is still
    // 17:00 on 1 July in UTC. Sorting comes last and so has fewer entries to handle.
    const ofDays = filterHistoryByDateRange(ofCategory, dateRange.start, dateRange.end, timeZone);
    return sortHistoryNewestFirst(ofDays);
  }, [history, selectedCategory, dateRange, timeZone]);

  function drawHistory() {
    // The whole history is looked at before the filtered items. Otherwise a customer without any
    // history would be told that nothing matches the filter.
    if (!history?.length) return <EmptyState variant="table" title={t("NoHistory")} />;
    if (items.length === 0) {
      return (
        <EmptyState variant="table" title={t("NoMatchingHistory")}>
          {t("NoMatchingItemsDescription")}
        </EmptyState>
      );
    }
    // The view mode need not be part of the key below, since another component starts afresh
    // anyway.
    const History = viewMode === "list" ? CustomerHistoryList : CustomerHistoryTable;
    // How far somebody has scrolled in one selection says nothing about the next.
    return <History key={`${selectedCategory} ${dateRange.start} ${dateRange.end}`} items={items} />;
  }
  return (
    <Stack>
      <CustomerHistoryControlBar />
      <CustomerHistoryFilterPanel />
      {drawHistory()}
    </Stack>
  );
}
