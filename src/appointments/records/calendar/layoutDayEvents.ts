// How bookings that overlap share a column.
import type { Booking } from "../../../../contracts/records/Booking.ts";

/** The booking itself is left as it is, so that a tile can tell that it has not changed. */
interface LaidOutEvent<Event> {
  event: Event;
  columnIndex: number;
  totalColumns: number;
}

type Period = Pick<Booking, "startTime" | "endTime">;

/** By their starts. Bookings that only touch do not overlap; those without times come last. */
export function layoutDayEvents<Event extends Period>(events: readonly Event[]): LaidOutEvent<Event>[] {
  const timed = events
    .flatMap((event) =>
      event.startTime && event.endTime ? { event, start: event.startTime, end: event.endTime } : [],
    )
    .sort((one, other) => one.start - other.start || other.end - one.end);
  const laidOut: LaidOutEvent<Event>[] = [];
  let group: Omit<LaidOutEvent<Event>, "totalColumns">[] = [];
  let columnEnds: number[] = [];

  function closeGroup() {
    laidOut.push(...group.map((placed) => ({ ...placed, totalColumns: columnEnds.length })));
    group = [];
    columnEnds = [];
  }

  for (const { event, start, end } of timed) {
    if (columnEnds.every((columnEnd) => columnEnd <= start)) closeGroup();
    const free = columnEnds.findIndex((columnEnd) => columnEnd <= start);
    const columnIndex = free === -1 ? columnEnds.length : free;
    columnEnds[columnIndex] = end;
    group.push({ event, columnIndex });
  }
  closeGroup();

  const untimed = events.filter(({ startTime, endTime }) => !startTime || !endTime);
  return [...laidOut, ...untimed.map((event) => ({ event, columnIndex: 0, totalColumns: 1 }))];
}
