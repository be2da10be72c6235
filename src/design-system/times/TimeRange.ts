/** Unix seconds. */
export type TimeRange = {
  startTime: number | null;
  endTime: number | null;
  /** By hand, and not with a free time or a new start. */
  isEndSet?: boolean;
};

/** A free time that is offered. */
export type SuggestedSlot = { id: string; startTime: number; endTime: number };
