/*
 * Reports a funnel event to the funnel service, together with the tab's session, the campaign that
 * is remembered and the page it came from. The list of sent events in session storage decides
 * whether anything is sent at all.
 */
import type { FunnelEventType } from "../../../contracts/records/FunnelEvent.ts";
import { SETTINGS } from "../../core/configuration/settings.ts";
import { accountApi } from "../../core/services/serviceClients.ts";
import { getFunnelSessionId, markFunnelEventSent, wasFunnelEventSent } from "./funnelSession.ts";
import { getUTMParametersForBackend } from "./utmAttribution.ts";

export async function trackFunnelEvent(eventType: FunnelEventType, url: string): Promise<void> {
  // Nothing is awaited between this check and the mark, so two calls shortly after each other
  // cannot both pass.
  if (wasFunnelEventSent(eventType)) return;
  // Before it leaves: a visit may get lost, but never counts twice.
  markFunnelEventSent(eventType);
  // Each of these is undefined when no campaign is remembered or its address lacked that
  // parameter.
  const { utm_source, utm_medium, utm_campaign, utm_content } = getUTMParametersForBackend();
  await accountApi.POST("/funnel-event", {
    baseUrl: SETTINGS.funnelService,
    body: {
      eventType,
      sessionId: getFunnelSessionId(),
      utmSource: utm_source,
      utmMedium: utm_medium,
      utmCampaign: utm_campaign,
      utmContent: utm_content,
      metadata: { url, referrer: document.referrer },
    },
  });
}
