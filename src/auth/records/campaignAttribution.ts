/** Local storage keeps here which campaign brought a person. */
export const CAMPAIGN_ATTRIBUTION_KEY = "orvella_campaign_attribution";

const THIRTY_DAYS = 30 * 24 * 60 * 60 * 1000;

/** A campaign counts for 30 days from when it was saved, in milliseconds since 1970. */
export const isAttributionExpired = (savedAt: number): boolean => Date.now() - savedAt > THIRTY_DAYS;
