import { useEffect, useEffectEvent } from "react";
import { useMinuteClock } from "./useMinuteClock.ts";
import { useTimeZone } from "./useTimeZone.ts";

/** Calls `begin` at first, and again whenever a new day has begun for the business. */
export function useEachDay(begin: (startOfDay: number) => void): void {
  const { startOfDay } = useTimeZone();
  const today = startOfDay(useMinuteClock());
  const beginLatest = useEffectEvent(begin);
  useEffect(() => beginLatest(today), [today]);
}
