/*
 * Checks the funnel's records in the browser's own session storage, and the age of a campaign
 * against a clock that stands still.
 */
import { afterEach, expect, test, vi } from "vitest";
import { isAttributionExpired } from "./campaignAttribution.ts";
import { getFunnelSessionId, markFunnelEventSent, wasFunnelEventSent } from "./funnelSession.ts";

afterEach(() => {
  sessionStorage.clear();
  vi.useRealTimers();
});

test("a tab keeps its session and remembers what it has sent, whatever else was stored there", () => {
  const sessionId = getFunnelSessionId();
  expect(sessionId).toMatch(/^fs_[\w-]{21}$/);
  expect(getFunnelSessionId()).toBe(sessionId);
  sessionStorage.clear();
  expect(getFunnelSessionId()).not.toBe(sessionId);

  // Text that is no JSON counts as an empty list, and the next mark replaces it.
  sessionStorage.setItem("orvella_funnel_sent_events", "{broken");
  expect(wasFunnelEventSent("brochure_visit")).toBe(false);
  markFunnelEventSent("signup_page_visit");
  markFunnelEventSent("brochure_visit");
  expect(["signup_page_visit", "brochure_visit", "signup_submitted"].map(wasFunnelEventSent)).toEqual([
    true,
    true,
    false,
  ]);
});

test("a campaign counts for 30 days to the millisecond", () => {
  // The clock stands at 30 * 24 * 60 * 60 * 1000 = 2,592,000,000. Saved at 0, a campaign is
  // exactly as old as the limit and still counts; saved at -1, it is one millisecond over.
  vi.useFakeTimers({ now: 2_592_000_000 });
  expect(isAttributionExpired(0)).toBe(false);
  expect(isAttributionExpired(-1)).toBe(true);
});
