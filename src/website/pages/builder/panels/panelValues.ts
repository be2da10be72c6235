// Reads what earlier versions of the builder have stored.
import type { ClosureNotice } from "../../../../../contracts/records/LandingPageWidget.ts";

/** Older entries hold the reason alone. */
export function normaliseClosureNotice(stored: unknown): ClosureNotice {
  const none: ClosureNotice = { enabled: false, startDate: null, endDate: null, reason: "" };
  if (typeof stored === "string" && stored !== "") return { ...none, enabled: true, reason: stored };
  if (typeof stored !== "object" || stored === null) return none;
  const { enabled, startDate, endDate, reason }: Partial<ClosureNotice> = stored;
  return {
    enabled: enabled ?? false,
    startDate: startDate || null,
    endDate: endDate || null,
    reason: reason ?? "",
  };
}
