/** Where a campaign runs, in the order in which screens offer it. */
export const CAMPAIGN_PLATFORM = {
  GOOGLE: "google",
  FACEBOOK: "facebook",
  INSTAGRAM: "instagram",
  REDDIT: "reddit",
  TIKTOK: "tiktok",
  EMAIL: "email",
  SMS: "sms",
  OTHER: "other",
} as const;
export type CAMPAIGN_PLATFORM = (typeof CAMPAIGN_PLATFORM)[keyof typeof CAMPAIGN_PLATFORM];
