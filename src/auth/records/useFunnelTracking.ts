import { useEffect } from "react";
import type { FunnelEventType } from "../../../contracts/records/FunnelEvent.ts";

/** Counts a visit of this page, once in each browser tab. The page does not wait for it. */
export function useFunnelTracking(eventType: FunnelEventType): void {
  useEffect(() => {
    const { pathname } = location;
    import("./trackFunnelEvent.ts")
      .then(({ trackFunnelEvent }) => trackFunnelEvent(eventType, pathname))
      .catch(() => {
        // No visitor needs to hear of it.
      });
  }, [eventType]);
}
