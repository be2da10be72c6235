/** The texts that customers agree to before a booking. */
export const LONG_TEXT_PURPOSE = {
  orvellaClientPrivacyNotice: "orvellaClientPrivacyNotice",
  orvellaClientBookingPolicy: "orvellaClientBookingPolicy",
} as const;
export type LONG_TEXT_PURPOSE = (typeof LONG_TEXT_PURPOSE)[keyof typeof LONG_TEXT_PURPOSE];

export interface LongText {
  businessId: string;
  purpose: LONG_TEXT_PURPOSE;
  /** Markup; empty before the first save. */
  text: string;
}
