/*
 * Draws the folding panel in which the history is narrowed to a range of days. The shared store
 * keeps Date objects while the picker works with calendar days, so values are converted both ways
 * in the same time zone.
 */
import { useTranslation } from "react-i18next";
import { timestampToCalendarDate } from "../../../core/time/calendarDates.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Fold } from "../../../design-system/behaviour/Fold.tsx";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { DateRangePicker } from "../../../design-system/dates/DateRangePicker.tsx";
import styles from "./history.module.css";
import { useCustomerHistoryFilterStore } from "./useCustomerHistoryFilterStore.ts";

/** Narrows the history to some days. */
export function CustomerHistoryFilterPanel() {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const { isFilterOpen, dateRange, setDateRange, resetFilters } = useCustomerHistoryFilterStore();
  // The picker gets a range only when both ends are set, but one end is enough for the clear
  // button, which also puts the category back to "all".
  const { start, end } = dateRange;
  // Dates count milliseconds and the helper takes seconds, so 1,700,000,000,000 becomes
  // 1,700,000,000.
  const toDay = (date: Date) => timestampToCalendarDate({ timestamp: date.getTime() / 1000, timeZone });
  return (
    <Fold isOpen={isFilterOpen} className={styles.filters}>
      <DateRangePicker
        label={t("DateRange")}
        fullWidth={false}
        value={start && end && { start: toDay(start), end: toDay(end) }}
        onChange={(range) =>
          setDateRange(
            range
              ? { start: range.start.toDate(timeZone), end: range.end.toDate(timeZone) }
              : { start: null, end: null },
          )
        }
      />
      {(start || end) && (
        <Button $size="small" iconName="close" buttonName={t("ClearHistoryFilters")} onPress={resetFilters}>
          {t("Clear")}
        </Button>
      )}
    </Fold>
  );
}
