/*
 * Draws the controls above a customer's history: category tabs, a switch between list and table,
 * and the toggle of the filter panel. It holds no state of its own. Each control writes to the
 * shared filter store, and what reads that store follows.
 */
import { useTranslation } from "react-i18next";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { FilterToggleButton } from "../../../design-system/display/FilterToggleButton.tsx";
import { Tabs } from "../../../design-system/tabs/Tabs.tsx";
import { HISTORY_CATEGORY } from "../../records/history/HISTORY_CATEGORY.ts";
import styles from "./history.module.css";
import { useCustomerHistoryFilterStore } from "./useCustomerHistoryFilterStore.ts";

/**
 * Keyed by the current view: while "list" is shown, a press sets "table" and the button is named
 * "TableView".
 */
const OTHER_VIEW = {
  list: { view: "table", i18nLabel: "TableView" },
  table: { view: "list", i18nLabel: "ListView" },
} as const;

/** Chooses what the history shows, and how. */
export function CustomerHistoryControlBar() {
  const { t } = useTranslation();
  // One end of the date range is enough to mark the toggle as filtering; the selected category
  // does not count.
  const { selectedCategory, setSelectedCategory, viewMode, setViewMode, ...filter } =
    useCustomerHistoryFilterStore();
  const { view, i18nLabel } = OTHER_VIEW[viewMode];
  return (
    <div className={styles.controls}>
      <Tabs
        variant="pill"
        size="small"
        aria-label={t("Category")}
        items={HISTORY_CATEGORY}
        selectedItem={selectedCategory}
        onItemSelected={setSelectedCategory}
      />
      <div className={styles.views}>
        <IconButton
          iconName={viewMode}
          $size="small"
          extraTouchPadding
          buttonName={t(i18nLabel)}
          onPress={() => setViewMode(view)}
        />
        <FilterToggleButton
          variant="collapse"
          label={t("Filters")}
          isOpen={filter.isFilterOpen}
          setOpen={filter.toggleFilter}
          hasFilters={filter.dateRange.start !== null || filter.dateRange.end !== null}
        />
      </div>
    </div>
  );
}
