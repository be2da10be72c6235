/** The settings documents of a business and its branches. Each is owned by the feature it is for. */
export const SETTING_ID = {
  WEBSITE_CUSTOMISATION_1: "W_C_1",
  GOOGLE_INTEGRATION: "GG_INTG",
  META_INTEGRATION: "MT_INTG",
  BILLPLZ_INTEGRATION: "BPLZ_INTG",
  POS: "POS",
  WHATSAPP_TEMPLATE: "WHATSAPP_T",
  COMMISSIONS: "COMMISSIONS",
  QUOTATION: "QUOTATION",
  BOOKING: "BOOKING",
  REWARD_PROGRAMS: "REWARD_PROGRAMS",
  RESERVE_WITH_GOOGLE: "reserveWithGoogle",
} as const;
export type SETTING_ID = (typeof SETTING_ID)[keyof typeof SETTING_ID];
