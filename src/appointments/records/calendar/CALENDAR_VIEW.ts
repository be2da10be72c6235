/**
 * Lists the views of the calendar, each value spelled like its key.
 */
export const CALENDAR_VIEW = {
  MONTH: "MONTH",
  WEEK: "WEEK",
  DAY: "DAY",
  AGENDA: "AGENDA",
  SLOT: "SLOT",
} as const;
/**
 * Taken from the keys, so each value must equal its key.
 */
export type CALENDAR_VIEW = keyof typeof CALENDAR_VIEW;
