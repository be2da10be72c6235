import clsx from "clsx";
import { useRef } from "react";
import { useTranslation } from "react-i18next";
import { timestampToCalendarDate } from "../../../core/time/calendarDates.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { usePresence } from "../../../design-system/behaviour/usePresence.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { DateRangePicker } from "../../../design-system/dates/DateRangePicker.tsx";
import styles from "./history.module.css";
import { useCustomerHistoryFilterStore } from "./useCustomerHistoryFilterStore.ts";

/** Narrows the history to some days. */
export function CustomerHistoryFilterPanel() {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const { isFilterOpen, dateRange, setDateRange, resetFilters } = useCustomerHistoryFilterStore();
  const panel = useRef<HTMLDivElement>(null);
  const { isDrawn, isLeaving } = usePresence(isFilterOpen, panel);
  if (!isDrawn) return null;

  const { start, end } = dateRange;
  const toDay = (date: Date) => timestampToCalendarDate({ timestamp: date.getTime() / 1000, timeZone });
  return (
    <div ref={panel} inert={isLeaving} className={clsx(styles.panel, isLeaving && styles.closing)}>
      <div className={styles.filters}>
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
      </div>
    </div>
  );
}
