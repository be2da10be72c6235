/** Unix seconds. */
export type TimeRange = { startTime: number | null; endTime: number | null };

/** A free time that is offered. */
export type SuggestedSlot = { id: string; startTime: number; endTime: number };
