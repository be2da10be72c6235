import { fromAbsolute, getDayOfWeek, toCalendarDate, toZoned } from "@internationalized/date";
import type { Branch, OpeningSlot, WeekdayNumber } from "../../contracts/records/Branch.ts";
import type { Period } from "./listOccupied.ts";

const DAY = 24 * 60;

/** Hours that follow each other are one period, across midnight too. A branch that names none is always open. */
export function listOpeningHours({ weeklyOpeningHours }: Branch, window: Period, timeZone: string): Period[] {
  if (!weeklyOpeningHours) return [window];
  const dayOf = (time: number) => toCalendarDate(fromAbsolute(time * 1000, timeZone));
  const firstDay = dayOf(window.start);
  const lastDay = dayOf(window.end - 1);
  const periods: Period[] = [];
  // The hours of the evening before may reach into the first day.
  for (let day = firstDay.subtract({ days: 1 }); day.compare(lastDay) <= 0; day = day.add({ days: 1 })) {
    const hours = weeklyOpeningHours[String(getDayOfWeek(day, "en-US")) as WeekdayNumber];
    const toTime = (minutes: number) => {
      const time = toZoned(day.add({ days: Math.floor(minutes / DAY) }), timeZone);
      return (
        time
          .set({ hour: Math.floor(minutes / 60) % 24, minute: minutes % 60 })
          .toDate()
          .getTime() / 1000
      );
    };
    const slots = hours?.active === false ? [] : (hours?.slots ?? []);
    const open = slots
      .flatMap(readSlot)
      .map(({ start, end }) => ({ start: toTime(start), end: toTime(end) }));
    for (const period of open.sort((one, other) => one.start - other.start)) {
      const last = periods.at(-1);
      if (last && period.start <= last.end) last.end = Math.max(last.end, period.end);
      else periods.push(period);
    }
  }
  const midnight = toZoned(firstDay, timeZone).toDate().getTime() / 1000;
  return periods.filter(({ end }) => end > midnight);
}

/** In minutes after midnight. An end at or before the start belongs to the next day. */
function readSlot({ start: from, end: until }: OpeningSlot): { start: number; end: number }[] {
  const [start, end] = [readClock(from), readClock(until)];
  // From a minute before midnight until then is no time at all.
  if (!until || (start === DAY && end === DAY)) return [];
  return [{ start, end: end > start ? end : end + DAY }];
}

/** Midnight as the end of a day is written a minute before it. */
function readClock(clock = "00:00"): number {
  const [hour = 0, minute = 0] = clock.split(":").map(Number);
  const minutes = hour * 60 + minute;
  return minutes >= DAY - 1 ? DAY : minutes;
}
