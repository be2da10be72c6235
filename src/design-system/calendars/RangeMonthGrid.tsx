import { type CalendarDate, isSameMonth } from "@internationalized/date";
import type { RangeCalendarState } from "react-stately/useRangeCalendarState";
import styles from "./calendar.module.css";
import { MonthTable } from "./MonthTable.tsx";
import { RangeDayCell } from "./RangeDayCell.tsx";

export type RangeMonthGridProps = { state: RangeCalendarState; monthStart: CalendarDate; locale: string };

/** The days of one month alone, so that no day stands on two months side by side. */
export function RangeMonthGrid({ state, monthStart, locale }: RangeMonthGridProps) {
  return (
    <MonthTable state={state} monthStart={monthStart} locale={locale} className={styles.range}>
      {(date) =>
        isSameMonth(date, monthStart) ? (
          <RangeDayCell key={date.day} state={state} date={date} />
        ) : (
          <td key={date.day} />
        )
      }
    </MonthTable>
  );
}
