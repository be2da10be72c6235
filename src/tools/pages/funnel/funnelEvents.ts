/*
 * Holds the funnel's event types and campaign fields as constant lists, derives the types from
 * them, and posts one event to the funnel service. Every result, good or bad, comes back as a
 * `FunnelOutcome`, so callers need no try/catch.
 */
import { SETTINGS } from "../../../core/configuration/settings.ts";

/**
 * The order counts: a full run on the debug page sends the events in this sequence.
 */
export const FUNNEL_EVENT_TYPES = [
  "campaign_click",
  "brochure_visit",
  "signup_page_visit",
  "signup_submitted",
] as const;
export type TestedFunnelEvent = (typeof FUNNEL_EVENT_TYPES)[number];

export const CAMPAIGN_FIELDS = [
  { name: "campaignId", label: "Campaign ID", placeholder: "e.g. camp_abc123" },
  { name: "utmSource", label: "UTM Source", placeholder: "e.g. facebook" },
  { name: "utmMedium", label: "UTM Medium", placeholder: "e.g. cpc" },
  { name: "utmCampaign", label: "UTM Campaign", placeholder: "e.g. summer_promo" },
  { name: "utmContent", label: "UTM Content", placeholder: "e.g. banner_v1" },
  { name: "refCode", label: "Ref Code", placeholder: "e.g. ref_xyz" },
] as const;
export type CampaignValues = Partial<Record<(typeof CAMPAIGN_FIELDS)[number]["name"], string>>;

export const FUNNEL_ENDPOINT = `${SETTINGS.funnelService}/funnel-event`;

export interface FunnelOutcome {
  status: "success" | "error";
  response?: unknown;
  error?: string;
}

/** As a visitor's browser would: without saying who is signed in, and as often as asked. */
export async function sendFunnelEvent(
  eventType: TestedFunnelEvent,
  sessionId: string,
  campaign: CampaignValues,
): Promise<FunnelOutcome> {
  // Leaves out fields that are missing or empty: `{ utmSource: "facebook", refCode: "" }` yields
  // only the pair for `utmSource`, so no blank `refCode` is sent.
  const given = CAMPAIGN_FIELDS.flatMap(({ name }) => (campaign[name] ? [[name, campaign[name]]] : []));
  const metadata = { source: "debug-page", url: location.pathname };
  try {
    const answer = await fetch(FUNNEL_ENDPOINT, {
      method: "POST",
      headers: { "Content-Type": "application/json" },
      body: JSON.stringify({
        eventType,
        sessionId,
        ...Object.fromEntries(given),
        platform: "debug",
        metadata,
      }),
    });
    // Read before `ok` is checked, so that the body of an HTTP error can be shown too. A body that
    // is not JSON throws here and is reported by the catch below.
    const response: unknown = await answer.json();
    return answer.ok
      ? { status: "success", response }
      : { status: "error", response, error: `HTTP ${answer.status}` };
  } catch (failure) {
    return { status: "error", error: (failure instanceof Error && failure.message) || "Unknown error" };
  }
}
