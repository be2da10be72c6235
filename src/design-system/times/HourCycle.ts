/** The hours of a clock. */
export type HourCycle = 12 | 24;

export const DEFAULT_HOUR_CYCLE: HourCycle = 12;
