/** A visitor's step on the way to an account, with the campaign that brought them. */
export interface FunnelEvent {
  eventType: FunnelEventType;
  /** Of the browser tab. */
  sessionId: string;
  utmSource?: string;
  utmMedium?: string;
  utmCampaign?: string;
  utmContent?: string;
  metadata: { url: string; referrer: string };
}

export type FunnelEventType = "signup_page_visit" | "brochure_page_visit";
