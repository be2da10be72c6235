// Days and times on the clock of the seeded businesses. Malaysia keeps one offset all year.
export const SEED_TIME_ZONE = "Asia/Kuala_Lumpur";

export const MINUTE = 60;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

/** On the first day of 1982 Malaysia put its clocks half an hour on, to that of its eastern states. */
const EASTERN_TIME = { since: 4383 * DAY - 8 * HOUR, offset: 8 * HOUR, before: 7.5 * HOUR };
const offsetAt = (time: number) => (time < EASTERN_TIME.since ? EASTERN_TIME.before : EASTERN_TIME.offset);

/** Days are counted from 1 January 1970. */
export const dayOf = (time: number) => Math.floor((time + offsetAt(time)) / DAY);

/** Unix seconds of a time of day, in minutes after midnight. */
export const timeOn = (day: number, minutes = 0) => {
  const time = day * DAY + minutes * MINUTE;
  return time - offsetAt(time - EASTERN_TIME.offset);
};

/** 0 is Sunday. */
export const weekdayOf = (day: number) => (day + 4) % 7;

/** "2026-12-26". */
export const dateOf = (day: number) => new Date(day * DAY * 1000).toISOString().slice(0, 10);
