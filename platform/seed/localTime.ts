// Days and times on the clock of the seeded businesses. Malaysia keeps one offset all year.
export const SEED_TIME_ZONE = "Asia/Kuala_Lumpur";

export const MINUTE = 60;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;
const OFFSET = 8 * HOUR;

/** Days are counted from 1 January 1970. */
export const dayOf = (time: number) => Math.floor((time + OFFSET) / DAY);

/** Unix seconds of a time of day, in minutes after midnight. */
export const timeOn = (day: number, minutes = 0) => day * DAY - OFFSET + minutes * MINUTE;

/** 0 is Sunday. */
export const weekdayOf = (day: number) => (day + 4) % 7;

/** "2026-12-26". */
export const dateOf = (day: number) => new Date(day * DAY * 1000).toISOString().slice(0, 10);
