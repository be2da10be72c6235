/*
 * Shows a timestamp as a date on a button that opens a read-only calendar in a popover. The label
 * and the calendar's day both come from the same timestamp and useTimeZone.
 */
import { useRef, useState } from "react";
import { timestampToCalendarDate } from "../../../core/time/calendarDates.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { LateCalendar } from "../../calendars/LateCalendar.tsx";
import { TableCellPopover } from "../../lists/TableCellPopover.tsx";
import type { CellContext } from "../table/ColumnDefinition.ts";
import styles from "./DatePopoverCell.module.css";

/** In px. */
const MIN_WIDTH = 300;

/** Unix seconds, of which the day is shown. Pressed, it shows the day in its month. */
export function DatePopoverCell({ value }: Pick<CellContext, "value">) {
  const { timeZone, formatTime } = useTimeZone();
  // Also measured while open: the popover takes the trigger's width but at least MIN_WIDTH, so a
  // trigger of 120 px gives 300 and one of 420 px gives 420.
  const triggerRef = useRef<HTMLButtonElement>(null);
  // The calendar is mounted only while this is true, so its defaultValue is worked out again at
  // each opening.
  const [isOpen, setOpen] = useState(false);
  const timestamp = typeof value === "number" ? value : undefined;
  // Stands below the hooks, which have to run in every render. 0 is a number and is formatted like
  // others.
  if (timestamp === undefined) return "-";
  return (
    <>
      <button
        type="button"
        ref={triggerRef}
        className={styles.trigger}
        onPointerEnter={LateCalendar.prepare}
        onFocus={LateCalendar.prepare}
        onClick={() => setOpen(true)}
      >
        {formatTime({ timestamp, format: DATE_FORMAT.LEGACY_DATE })}
      </button>
      {isOpen && (
        <TableCellPopover
          isOpen
          setOpen={setOpen}
          triggerRef={triggerRef}
          placement="bottom start"
          offset={4}
          popoverWidth={Math.max(MIN_WIDTH, triggerRef.current?.offsetWidth ?? 0)}
        >
          <div className={styles.month}>
            <LateCalendar
              size="small"
              isReadOnly
              defaultValue={timestampToCalendarDate({ timeZone, timestamp })}
            />
          </div>
        </TableCellPopover>
      )}
    </>
  );
}
