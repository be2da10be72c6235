/*
 * Keeps which month a page shows and offers the ways to change it. Only the id of the month is
 * state; the month itself, its label and its neighbours are worked out from it at each render. The
 * list of months is built from the running month, which is found anew from the clock each time.
 */
import { useMemo, useState } from "react";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { TimeFormat } from "../../../core/time/TimeFormat.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { findMonth, listMonths, type Month } from "../../records/months.ts";

export interface MonthItem extends Month {
  /** "May". */
  label: string;
}

export type MonthChoice = ReturnType<typeof useMonthChoice>;

/** The month that a page looks at, which is the running one at first. */
export function useMonthChoice() {
  const { timeZone, format, toZonedDateTime } = useTimeZone();
  const now = nowInSeconds();
  const current = findMonth(now, timeZone);
  // Depends on the start of the running month and not on now, which would rebuild the list
  // whenever a second has passed.
  const monthItems = useMemo(
    () =>
      listMonths(current.fromDateTime, timeZone).map(
        (item): MonthItem => ({
          ...item,
          label: format(item.fromDateTime, { format: TimeFormat.CUSTOM, customFormat: "LLL" }),
        }),
      ),
    [current.fromDateTime, timeZone, format],
  );
  const [selectedId, setSelectedMonth] = useState(current.id);
  // An id that is not in the list falls back to the running month.
  const month = monthItems.find(({ id }) => id === selectedId) ?? current;
  // There is no wrapping round: before index 0 and after the last index the result is undefined.
  const findNeighbour = (step: number) =>
    monthItems[monthItems.findIndex(({ id }) => id === month.id) + step];
  return {
    month,
    monthItems,
    selectedLabel: format(month.fromDateTime, { format: TimeFormat.DATE_MONTH_YEAR }),
    /** The day of the month, in the running month alone. */
    today: month.id === current.id ? toZonedDateTime(now).day : undefined,
    setSelectedMonth,
    canTurn: (step: 1 | -1) => findNeighbour(step) !== undefined,
    // Swipes come here without asking canTurn, so at an end the present month is selected again.
    turn: (step: 1 | -1) => setSelectedMonth((findNeighbour(step) ?? month).id),
  };
}
