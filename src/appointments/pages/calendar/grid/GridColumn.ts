import type { CalendarDate } from "@internationalized/date";
import type { ColumnMember } from "../../../records/calendar/CalendarState.ts";
import type { Bookings } from "../../../records/calendar/calendarDays.ts";

/** A day of the week view, or a member of the day view. */
export interface GridColumn {
  /** In the day view: the member's id, "others" or "all". */
  memberId?: string;
  member?: ColumnMember | undefined;
  date: CalendarDate;
  /** For screen readers. */
  name: string;
  events: Bookings;
}
