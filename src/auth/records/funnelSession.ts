// The sign-up funnel counts a visit once in each browser tab. A tab that keeps nothing counts anew.
import { createRandomId } from "../../core/values/createRandomId.ts";

const SESSION_ID_KEY = "orvella_funnel_session_id";
const SENT_EVENTS_KEY = "orvella_funnel_sent_events";

export function getFunnelSessionId(): string {
  const stored = sessionStorage.getItem(SESSION_ID_KEY);
  if (stored) return stored;
  const sessionId = `fs_${createRandomId()}`;
  // Saved before it is returned, so that later calls in this tab find the same id until the
  // storage is cleared.
  sessionStorage.setItem(SESSION_ID_KEY, sessionId);
  return sessionId;
}

export const wasFunnelEventSent = (eventType: string): boolean => readSentEvents().includes(eventType);

export function markFunnelEventSent(eventType: string): void {
  // Writes the whole list again with one more entry. A type marked twice stands in it twice, which
  // the lookup does not mind.
  sessionStorage.setItem(SENT_EVENTS_KEY, JSON.stringify([...readSentEvents(), eventType]));
}

function readSentEvents(): unknown[] {
  try {
    const events: unknown = JSON.parse(sessionStorage.getItem(SENT_EVENTS_KEY) ?? "[]");
    // Valid JSON may still be null or an object, while the callers need a list to search and to
    // spread.
    return Array.isArray(events) ? events : [];
  } catch {
    return [];
  }
}
