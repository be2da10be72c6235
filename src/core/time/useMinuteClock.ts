import { useEffect, useState } from "react";
import { nowInSeconds } from "./nowInSeconds.ts";

/** The present in Unix seconds, anew with every minute. */
export function useMinuteClock(): number {
  const [now, setNow] = useState(nowInSeconds);
  useEffect(() => {
    const tick = () => setNow(nowInSeconds());
    const timer = setTimeout(tick, (60 - (now % 60)) * 1000);
    // A device that wakes up has missed its ticks.
    document.addEventListener("visibilitychange", tick);
    return () => {
      clearTimeout(timer);
      document.removeEventListener("visibilitychange", tick);
    };
  }, [now]);
  return now;
}
